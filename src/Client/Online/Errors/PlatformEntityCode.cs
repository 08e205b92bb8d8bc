namespace Zarn.Online.Errors;

/// <summary>Why published content could not be read.</summary>
public enum PlatformEntityCode
{
    Generic = 0,
    CacheMandatory = 1,
    FetchingExtendedStorage = 2,
}
