namespace Zarn.Online.Errors;

/// <summary>Why the client itself could not go on.</summary>
public enum PlatformZarnCode
{
    GenericError = 0,
    GenericSuccess = 1,
    FailedDeserialization = 2,
    UrlInvalid = 3,
}
