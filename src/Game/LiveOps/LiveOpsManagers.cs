using Zarn.Accounts;
using Zarn.LiveOps.Popups;
using Zarn.Online;
using Zarn.UI.Pictures;

namespace Zarn.LiveOps;

/// <summary>What lets the league's staff speak and act while the game runs, each with what it needs.</summary>
internal sealed class LiveOpsManagers(OnlineSDK online, BasicManagers basics, AccountsManagers accounts, OnlineSettings settings, ImageHelper images)
{
    public RemoteSwitchManager Switches { get; } = online.Add(new RemoteSwitchManager(settings.AppVersion, basics.Parameters));

    public ILiveImageManager Images { get; } = new LiveImageManager(images, accounts.Files);

    public PopupManager Popups { get; } = online.Add(new PopupManager(online, basics.Switches, basics.Clock));
}
