using Zarn.Online;

namespace Zarn.LiveOps;

/// <summary>What lets the league's staff speak and act while the game runs, each with what it needs.</summary>
internal sealed class LiveOpsManagers(OnlineSDK online, BasicManagers basics, OnlineSettings settings)
{
    public RemoteSwitchManager Switches { get; } = online.Add(new RemoteSwitchManager(settings.AppVersion, basics.Parameters));

    public LiveOperatablesManager Popups { get; } = online.Add(new LiveOperatablesManager(online, basics.Switches));
}
