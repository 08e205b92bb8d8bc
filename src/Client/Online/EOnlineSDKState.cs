namespace Zarn.Online;

/// <summary>The stages of the online side. They are ordered: whatever is available in one is available in the later ones too.</summary>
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
