using Zarn.Engine;

namespace Zarn.Online;

// What the main menu waits for. The managers settle it from any thread and in any order.
public sealed partial class OnlineSDK
{
    private int _settled;

    /// <summary>What is settled so far.</summary>
    public OnlineRequiredConfig Settled => (OnlineRequiredConfig)Volatile.Read(ref _settled);

    /// <summary>Settles one thing that the main menu waits for, well or badly. The last one makes the online side ready.</summary>
    public void SetConfigFlag(OnlineRequiredConfig activeFlag)
    {
        OnlineRequiredConfig before = (OnlineRequiredConfig)Interlocked.Or(ref _settled, (int)activeFlag);
        if (before != OnlineRequiredConfig.All && (before | activeFlag) == OnlineRequiredConfig.All)
            MainThread.Post(BecomeReady);
    }

    private void BecomeReady()
    {
        // Signing out may have been faster.
        if (State != EOnlineSDKState.WaitForData || Settled != OnlineRequiredConfig.All)
            return;
        ChangeState(EOnlineSDKState.Ready);
        Guard.Raise(OnOnlineChange, true);
    }

    private void ClearConfigFlags() => Interlocked.Exchange(ref _settled, 0);
}
