namespace Zarn.Online;

/// <summary>How far the online side has come. The order counts: later states hold all that earlier ones promise.</summary>
public enum EOnlineSDKState
{
    Invalid = 0,
    Shutdown = 1,
    Prepared = 2,
    Initialized = 3,
    Logout = 4,
    Logined = 5,
    WaitForData = 6,
    Ready = 7,
}
