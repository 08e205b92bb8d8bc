/*
 * Initialises and shuts down the ads service, loads and shows ads by type, and lists the offers
 * linked to ad placements. Until the service is initialised, ShowDebugUI offers just the button
 * for that; afterwards it opens DisplayAdsManagement, which calls Try for each ad type. The offers
 * can be opened in both cases. The window keeps no state of its own and asks AdsManager again at
 * each draw.
 */
using Zarn.Ads;
using Zarn.DevTools.Host;
using Zarn.DevTools.Menu;
using Zarn.DevTools.Toolbox.Mocks;
using Zarn.Platform.Ads;
using Zarn.Platform.Advertising;
using Zarn.Store.Offers;

namespace Zarn.DevTools.Windows.Online;

/// <summary>Loads and shows adverts of each kind, and shows the settings of each placement.</summary>
internal sealed class ImGuiAds : ImGuiBaseDebugWindow
{
    private const string NormalSegment = "standard", TestSegment = "test", InterstitialWithReward = " riv";

    public override string GetDebugName() => "Ads Managment";

    protected override void ShowDebugUI()
    {
        AdsManager ads = World.Platform.Ads;
        Gui.Text($"Last failure: {(ads.LastFailure is { } failure ? $"{failure}" : "none")}");
        if (!ads.NimbrelInitialized)
        {
            Gui.Text("Nimbrel is not initialized yet");
            if (Gui.Button("Initialize Nimbrel"))
                ads.InitializeNimbrel();
        }
        else if (Gui.Header("Ads management"))
            DisplayAdsManagement(ads);
        if (Gui.Header("Ads offers"))
            DisplayAdsOffers(ads);
    }

    private static void DisplayAdsManagement(AdsManager ads)
    {
        bool isTest = DebugSettings.EnableDebugAds.Value;
        // The segment goes into the loaded check, the load and the show alike, so switching the
        // debug setting also switches which ads the window asks about.
        string segment = isTest ? TestSegment : NormalSegment;
        // Returns right after the shutdown, so that the rest of this draw doesn't use the ads; the
        // next draw checks again whether they are initialised.
        if (Gui.Button("ShutDown Nimbrel"))
        {
            ads.ShutDownNimbrel();
            return;
        }
        if (Gui.Button("Show Ad Test Tool"))
            ads.ShowAdInspector();
        Try(ads, "Interstitial", "Load intertitial", AdTypeName.Interstitial, segment);
        Try(ads, "Rewarded", "Load Rewarded", AdTypeName.Rewarded, segment);
        // Left out in test mode. The suffix brings its own space, so the segment is "standard
        // riv".
        if (!isTest)
            Try(ads, "Rewarded Interstitial", "Load Rewarded Interstitial", AdTypeName.RewardedInterstitial, segment + InterstitialWithReward);
        // Both spawn buttons need the main menu and are left out while there is none.
        if (MainMenu.Instance is not { } menu)
            return;
        if (Gui.Button("Spawn Immersive"))
            SpawnedAds.SpawnImmersiveAd(menu, ads);
        if (Gui.Button("Spawn HalfTime Ad Popup"))
            SpawnedAds.SpawnHalfTimeAd(menu, ads);
    }

    /// <summary>
    /// Draws a status line and a load and a show button for one ad type. Loading is asked by type
    /// alone, but loaded by type and segment. Both are read once at the top, so the text and the
    /// buttons agree within a draw.
    /// </summary>
    private static void Try(AdsManager ads, string name, string load, AdTypeName type, string segment)
    {
        (bool isLoaded, bool isLoading) = (ads.IsLoaded(type, segment), ads.IsLoading(type));
        Gui.Text($"{name} Loaded: {isLoaded}{(isLoading ? ", one is on its way" : isLoaded ? "" : ", so there is none to show")}");
        using (Gui.Disabled(isLoading))
            if (Gui.Button(load))
                ads.Load(type, segment);
        Gui.SameLine();
        using (Gui.Disabled(!isLoaded))
            if (Gui.Button($"Show {name}"))
                ads.Show(type, segment);
    }

    private static void DisplayAdsOffers(AdsManager ads)
    {
        foreach (AdPlacement placement in Enum.GetValues<AdPlacement>())
        {
            // Placements without a linked offer are skipped.
            if (ads.GetLinkedOffer(placement) is not { } offer)
                continue;
            Gui.Text($"Offer Id : {offer.Id}");
            Gui.Text($"Offer Name : {offer.Name}");
            // The visible label is the same for each offer, so the offer's id is put into the
            // header's id to tell them apart.
            if (Gui.Header($"Rewards###ads_offer_rewards_{offer.Id}"))
            {
                using Scope indent = Gui.Indent();
                foreach (StoreOfferItem item in offer.Items)
                {
                    Gui.Text($"Item Id : {item.Id}");
                    Gui.Text($"Quantity : {item.Quantity}");
                }
            }
            Gui.Separator();
        }
    }
}
