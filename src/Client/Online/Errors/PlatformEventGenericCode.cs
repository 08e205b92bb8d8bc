namespace Zarn.Online.Errors;

/// <summary>Why an event answer could not be used.</summary>
public enum PlatformEventGenericCode
{
    Generic = 0,
    ParsingFailed = 1,
}
