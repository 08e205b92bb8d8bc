namespace Zarn.Online.Errors;

/// <summary>Why a claim answer could not be used.</summary>
public enum SpecificClaimCode
{
    Generic = 0,
    JSONParseFail = 1,
}
