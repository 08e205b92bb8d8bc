/*
 * Builds the shop's first page from the present stock and hides one-time offers once they are used
 * up. The base class calls Choose to see whether the offers have changed and, if so, empties the
 * zones and calls Show, which fills them from top to bottom. Panels that may vanish are registered
 * through AddOnce, each with a check. ShowWhatIsLeft runs these checks at the end of Show and when
 * the store's tokens change, so hiding a panel needs no rebuild.
 */
using Zarn.Ads;
using Zarn.Online.Parameters;
using Zarn.Shop.Details;
using Zarn.Store;
using Zarn.Store.Cards;
using Zarn.Store.Offers;
using Zarn.Store.Packs;
using Zarn.UI.Football;
using Zarn.UI.Packs;

namespace Zarn.Shop.Panels;

/// <summary>
/// The first page of the shop: a gift, the next big games, the starter pack, and bundles. Offers that can be had only once disappear when the
/// player has them.
/// </summary>
internal sealed class FeaturedPanel : ShopPanelBase
{
    private const float Distance = 24, BelowTitle = 32, BundleWidth = 281, BundleAt = -8, StarterWidth = 112, StarterAt = 80, StarterTop = 8;

    /// <summary>Panels of offers that can be had only once, and whether each is still available.</summary>
    private readonly List<(Element Panel, Func<bool> IsOpen)> _once = [];
    /// <summary>
    /// True if the starter pack was absent at the last rebuild. It limits the warning to the first
    /// of several rebuilds without the pack: absent, absent, present, absent logs twice.
    /// </summary>
    private bool _isStarterMissed;

    public FeaturedPanel(ShopServices shop, ILive<ShopStock> stock) : base(shop, stock, top: Distance) => Follow(shop.Store.Tokens, _ => ShowWhatIsLeft());

    /// <summary>
    /// The base compares this sequence with the last one, so the starter pack and the gift are
    /// included although Show looks both up itself. Otherwise their arrival alone would not rebuild
    /// the page.
    /// </summary>
    protected override IEnumerable<ShopOffers> Choose(ShopStock stock) =>
        stock.Banners.SelectMany(static banner => banner.Items).Concat(stock.FeaturedBundles)
            .Concat(new[] { Shop.FirstRewards.GetIntroductionPackFTUEOffer(), WaitingGift.Find(Shop.Store) }.OfType<StoreOffer>().Select(static offer => new ShopOffers(offer)));

    protected override void Show(ShopStock stock)
    {
        _once.Clear();
        Column first = AddZone();
        if (WaitingGift.Find(Shop.Store) is { } gift)
            AddOnce(first, new PreregistrationGift(Shop, gift), () => WaitingGift.Find(Shop.Store) is not null);
        if (MakeAds() is { } ads)
            first.Children.Add(ads);

        // Banners with the same key share a zone and at most one title. Those neither daily nor
        // limited get (false, null) whatever their end, so they stand together without a
        // countdown.
        foreach (IGrouping<(bool IsDaily, DateTime? End), GameBundle> banners in stock.Banners.GroupBy(GetEnd))
        {
            Column list = AddZone();
            if (banners.Key.End is { } end)
            {
                TextData beforeCountdown = banners.Key.IsDaily ? Texts.Daily_Reset_Time : Texts.Limited_Offer_Reset_Time;
                // The zone's gap of 24 and this padding of 8 add up to the 32 of BelowTitle.
                list.Children.Add(new KickoffTitle(Shop.Kickoffs, end, beforeCountdown) { Padding = new Insets(0, 0, 0, BelowTitle - Distance) });
            }
            foreach (GameBundle banner in banners)
                list.Children.Add(MakeBanner(banner));
        }

        // The starter pack and the bundles are added to the zone of the last banners.
        Column bundles = Zones.Children.Count > 1 ? (Column)Zones.Children[^1] : AddZone();
        if (Shop.FirstRewards.GetIntroductionPackFTUEOffer() is { } starter)
            AddOnce(bundles, MakeStarter(new ShopOffers(starter)), () => Shop.FirstRewards.IsIntroductionPackFTUEOfferApplicable);
        else if (!_isStarterMissed)
            Logger.WarningAll(LogCategory.Ftue, "ShopUI TryCreateFtueIntroductionOffer: Introduction Pack FTUE Offer should not be null, can't be displayed in shop.");
        _isStarterMissed = Shop.FirstRewards.GetIntroductionPackFTUEOffer() is null;
        foreach (ShopOffers bundle in stock.FeaturedBundles)
        {
            // The purse goes directly above the first bundle that has a product; once it is there,
            // later bundles add no second one.
            if (bundles.Find<PlayMoney>(withHidden: true) is null && MakePurse([bundle]) is { } purse)
            {
                purse.Padding = default;
                // The purse speaks for all bundles with a product, so it stays until the last of
                // them is gone, not just the one it was made for.
                AddOnce(bundles, purse, () => stock.FeaturedBundles.Any(other => other.Product is not null && IsLeft(other)));
            }
            AddOnce(bundles, MakeBundle(bundle), () => IsLeft(bundle));
        }
        ShowWhatIsLeft();
    }

    /// <summary>
    /// A bundle without a one-time token is always left; one with a token is left until the store
    /// has details for that token.
    /// </summary>
    private bool IsLeft(ShopOffers bundle) => bundle.Offer.OneTimePurchaseToken is not { } token || Shop.Store.GetTokenDetails(token) is null;

    private Column AddZone()
    {
        Column zone = new() { Padding = new Insets(ListRow.SideMargin, 0), Gap = Distance };
        Zones.Children.Add(zone);
        return zone;
    }

    private void AddOnce(Column list, Element panel, Func<bool> isOpen)
    {
        list.Children.Add(panel);
        _once.Add((panel, isOpen));
    }

    /// <summary>
    /// The order matters: a zone is active only if one of its panels is, and the top padding
    /// depends on the first panel still visible. A zone that got no panels is hidden too, so it
    /// leaves no gap.
    /// </summary>
    private void ShowWhatIsLeft()
    {
        foreach ((Element panel, Func<bool> isOpen) in _once)
            panel.Active = isOpen();
        foreach (Element zone in Zones.Children)
            zone.Active = zone.Children.Any(static panel => panel.Active);
        Element? first = Zones.Children.FirstOrDefault(static zone => zone.Active)?.Children.First(static panel => panel.Active);
        // A KickoffTitle is a SectionHeader, so a page that begins with one gets 48 above it; a
        // gift, an ad row or a banner gets 24.
        Zones.Padding = Zones.Padding with { Top = first is SectionHeader ? AboveTitle : Distance };
    }

    /// <summary>Whether a banner is for a day, and when it ends; null if that isn't worth a title.</summary>
    private static (bool IsDaily, DateTime? End) GetEnd(GameBundle banner) => (banner.IsDaily, banner.IsDaily || banner.IsLimited ? banner.Ends : null);

    private GameBanner MakeBanner(GameBundle game)
    {
        GameBanner banner = new(Shop, game);
        // Subscribe before setting IsOpen: restoring an unfolded banner raises Toggled, and
        // Remember then replaces the removed panel with this one. Otherwise the base would find
        // the old panel gone and forget that the game was unfolded.
        banner.Toggled += isOpen => Remember(game.Id, banner, isOpen);
        banner.IsOpen = IsUnfolded(game.Id);
        return banner;
    }

    private Row? MakeAds()
    {
        AdPlacement[] daily = [AdPlacement.DailyFreeCardPack, AdPlacement.DailyFreeAdrenaline];
        AdPanel[] ads = [.. daily.Where(Shop.Ads.IsAdPlacementEnabled).Select(place => new AdPanel(Shop, place) { Grow = 1 })];
        return ads.Length == 0 ? null : new Row { Gap = Distance, Children = [.. ads] };
    }

    private OfferPanel MakeStarter(ShopOffers starter)
    {
        Pack pack = new(starter.Offer.GetLook(), StarterWidth) { Position = new(StarterAt, StarterTop) };
        return MakePanel(starter, pack, starter.Offer.GetPackName());
    }

    private OfferPanel MakeBundle(ShopOffers bundle)
    {
        BundleContents contents = BundleContents.Of(bundle.Offer, Shop.Store);
        return MakePanel(bundle, new Art(contents.Draw(isLarge: false), BundleWidth) { Position = new(BundleAt, 0) }, contents.GetName(bundle));
    }

    private OfferPanel MakePanel(ShopOffers item, Element picture, TextData name)
    {
        bool isOnce = item.Offer.OneTimePurchaseToken is not null || item.Offer.IsFTUEOffer;
        OfferPanel panel = new(picture, name, isOnce ? Texts.Shop_OnceOnly : default, ShopPrices.Make(item, isWhole: true));
        panel.Pressed += () => OfferDetails.Open(Shop, item, panel);
        return panel;
    }
}
