using Zarn.Engine;

namespace Zarn.Online;

// Waits for everything that the main menu needs. The managers report it from any thread and in any order.
public sealed partial class OnlineSDK
{
    private int _settled;

    /// <summary>What is finished so far.</summary>
    public OnlineRequiredConfig Settled => (OnlineRequiredConfig)Volatile.Read(ref _settled);

    /// <summary>Marks something as finished, whether it has succeeded or not. After the last one, the online side is ready.</summary>
    public void SetConfigFlag(OnlineRequiredConfig activeFlag)
    {
        OnlineRequiredConfig before = (OnlineRequiredConfig)Interlocked.Or(ref _settled, (int)activeFlag);
        if (before != OnlineRequiredConfig.All && (before | activeFlag) == OnlineRequiredConfig.All)
            MainThread.Post(BecomeReady);
    }

    private void BecomeReady()
    {
        // The player may have signed out meanwhile.
        if (State != EOnlineSDKState.WaitForData || Settled != OnlineRequiredConfig.All)
            return;
        ChangeState(EOnlineSDKState.Ready);
        Guard.Raise(OnOnlineChange, true);
    }

    private void ClearConfigFlags() => Interlocked.Exchange(ref _settled, 0);
}
