/*
 * Builds the platform's managers in one constructor, registers them with the online SDK through
 * Add and exposes them as read-only properties. The order of construction follows the
 * dependencies: Agreement goes into attribution, advertisements and support, and Audio and
 * AdsLibrary go into Ads. The constructor also subscribes to account deletion and to changes of
 * the online state.
 */
using Zarn.Accounts;
using Zarn.Online;
using Zarn.Online.Parameters;
using Zarn.Platform.Ads;
using Zarn.Platform.Attribution;
using Zarn.Platform.Consent;
using Zarn.Platform.Push;
using Zarn.Platform.Support;
using Zarn.Store;
using Zarn.UI.Sounds;

namespace Zarn.Platform;

/// <summary>The managers for what the platform offers, such as advertisements, notifications and support, each made with what it needs.</summary>
internal sealed class PlatformManagers
{
    public PlatformManagers(OnlineSDK online, BasicManagers basics, AccountsManagers accounts, StoreManagers store, OnlineSettings settings, PlatformSettings platform)
    {
        Agreement = online.Add(new UserAgreementManager(
            online, basics.Switches, new PretendedPrivacy(settings.Storage, platform, accounts.Accounts.DeleteAccount), new PretendedConsent(settings.Storage, platform), platform));
        // Deleting the account has to clear the agreement as well as the attribution data, hence
        // the two subscriptions to this event.
        accounts.Accounts.OnAccountDeleted += Agreement.Forget;
        PretendedAttribution attribution = new();
        accounts.Accounts.OnAccountDeleted += attribution.Forget;
        Attribution = online.Add(new AttributionManager(online, Agreement, attribution, platform, settings.AppVersion));
        // Passed as a function, so the switch is read when AudioManager calls it and not fixed
        // here.
        Audio = online.Add(new AudioManager(() => basics.Switches.GetFeatureSwitch(FeatureSwitch.NoSound)));
        online.OnOnlineChange += Audio.OnlineChange;
        AdsLibrary = new PretendedAds(online, basics.Errands);
        // Needs Agreement, Audio and AdsLibrary, so it can't move above them.
        Ads = online.Add(new AdsManager(online, basics, store, Agreement, Audio, AdsLibrary, settings.AppVersion));
        Support = online.Add(new SupportManager(online, Agreement, new PretendedSupport(online), platform));
        Push = online.Add(new PushNotificationsManager(online, new PretendedPush()));
    }

    public UserAgreementManager Agreement { get; }

    public AttributionManager Attribution { get; }

    public AdsManager Ads { get; }

    /// <summary>The library that loads advertisements.</summary>
    public PretendedAds AdsLibrary { get; }

    public SupportManager Support { get; }

    public PushNotificationsManager Push { get; }

    public AudioManager Audio { get; }
}
