namespace Zarn.Online.Sdk;

/// <summary>Whether an analytics signal was taken.</summary>
public enum SignalResult
{
    Success = 0,
    SignalNameEmpty = 1,
}
