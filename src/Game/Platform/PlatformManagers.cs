using Zarn.Accounts;
using Zarn.Online;
using Zarn.Online.Parameters;
using Zarn.Platform.Ads;
using Zarn.Store;
using Zarn.UI.Sounds;

namespace Zarn.Platform;

/// <summary>What stands between the game and the machine that it runs on, each with what it needs.</summary>
internal sealed class PlatformManagers
{
    public PlatformManagers(OnlineSDK online, BasicManagers basics, AccountsManagers accounts, StoreManagers store, OnlineSettings settings)
    {
        Agreement = online.Add(new UserAgreementManager(settings.Storage, accounts.Accounts));
        Audio = online.Add(new AudioManager(() => basics.Switches.GetFeatureSwitch(FeatureSwitch.NoSound)));
        online.OnOnlineChange += Audio.OnlineChange;
        AdsLibrary = new PretendedAds(online);
        Ads = online.Add(new AdsManager(online, basics, store, Agreement, Audio, AdsLibrary, settings.AppVersion));
        Support = online.Add(new SupportManager(online));
    }

    public UserAgreementManager Agreement { get; }

    public AdsManager Ads { get; }

    /// <summary>Where advertisements come from.</summary>
    public PretendedAds AdsLibrary { get; }

    public SupportManager Support { get; }

    public AudioManager Audio { get; }
}
