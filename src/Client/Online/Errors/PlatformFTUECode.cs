namespace Zarn.Online.Errors;

/// <summary>Why first-time rewards are not there.</summary>
public enum PlatformFTUECode
{
    Generic = 0,
    FSDisable = 1,
    OffersNotReceived = 2,
}
