namespace Zarn.Online.Errors;

/// <summary>Why a request was refused before it was sent.</summary>
public enum PlatformRequestManagerCode
{
    Generic = 0,
    ShuttingDown = 1,
    AlreadyRunning = 2,
    NoInternet = 3,
}
