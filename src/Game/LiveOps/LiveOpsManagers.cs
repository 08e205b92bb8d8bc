using Zarn.Accounts;
using Zarn.LiveOps.Popups;
using Zarn.Online;
using Zarn.UI.Pictures;

namespace Zarn.LiveOps;

/// <summary>The managers for popups and remote switches, by which the league's staff reach players while the game runs.</summary>
internal sealed class LiveOpsManagers(OnlineSDK online, BasicManagers basics, AccountsManagers accounts, OnlineSettings settings, ImageHelper images)
{
    public RemoteSwitchManager Switches { get; } = online.Add(new RemoteSwitchManager(settings.AppVersion, basics.Parameters));

    public ILiveImageManager Images { get; } = new LiveImageManager(images, accounts.Files);

    public PopupManager Popups { get; } = online.Add(new PopupManager(online, basics.Switches, basics.Clock));
}
