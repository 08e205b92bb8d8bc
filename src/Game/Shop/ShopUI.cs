/*
 * Shows the shop as a row of tabs above a strip of pages, which all read one live stock of offers.
 * Stock() replaces that stock when the store's offers or products change or a date passes, and
 * ShowOrWait() then chooses between the pages and the waiting lamps. A chosen tab ends in the
 * Chosen handler, which shows its page, updates the gift mark and tracks the visit.
 */
using Zarn.Online.Parameters;
using Zarn.Online.Tracking;
using Zarn.Shop.Panels;
using Zarn.SportsData;
using Zarn.Store.Billing;
using Zarn.Store.Cards;
using Zarn.Store.Currencies;
using Zarn.Store.Offers;
using Zarn.UI.Tabs;

namespace Zarn.Shop;

/// <summary>The shop tab of the main menu.</summary>
public sealed class ShopUI : Element, IReturnedTo
{
    private const string AnalyticsName = "Shop";
    private const float TabsHeight = 96, BesideTabs = 12;

    /// <summary>How long the shop waits for all offers before it shows those that are loaded.</summary>
    private static readonly TimeSpan _patience = TimeSpan.FromSeconds(5), _tick = TimeSpan.FromSeconds(1);

    private readonly ShopServices _shop;
    private readonly Live<ShopStock> _stock = new(ShopStock.Empty);
    /// <summary>
    /// The order of the tabs must match the numbers of ShopPage, because an index is cast to that
    /// enum and back.
    /// </summary>
    private readonly SegmentedTabs _tabs = new(Texts.Shop_Featured, Texts.Shop_Bundles, Texts.Shop_Cards, Texts.Adrenaline, Texts.Shop_Currencies) { Padding = new Insets(BesideTabs, 0), IsByWords = true };
    private readonly PanelStrip _pages;
    private readonly DailyGift _daily;
    private readonly Lamps _waiting = Lamps.InRow();
    private IReadOnlyDictionary<Guid, StoreOffer>? _offers;
    private IReadOnlyList<PrimaryStoreProduct> _products = [];
    private bool _isPatient = true;

    public ShopUI(ShopServices shop)
    {
        _shop = shop;
        _pages = new PanelStrip(_tabs.Current, MakePage)
        {
            Place = Place.Fill(0, TabsHeight, 0, 0),
            Active = false,
            Next = side => shop.Switches.GetFeatureSwitch(FeatureSwitch.NavigationSwipe) ? _tabs.Next(side) : null,
            Drawn = _tabs.Choose,
        };
        _tabs.Chosen += page =>
        {
            _pages.Show(page);
            MarkGift();
            Tell();
        };
        Children = [_tabs, _pages, _waiting];
        Follow(shop.Store.Offers, _ => Stock());
        _daily = Add(new DailyGift(shop.Store, MarkGift));
    }

    public void ShowPage(ShopPage page) => _tabs.Choose((int)page);

    /// <summary>Opens the page that sells a currency.</summary>
    public void ShowPage(CurrencyType currency)
    {
        // Every other currency, card slots included, leads to the adrenaline page. The page must
        // be switched first, since GoTo works on the panel that is then current.
        ShowPage(currency is CurrencyType.MainCurrency or CurrencyType.HardCurrency ? ShopPage.Currencies : ShopPage.Adrenaline);
        (_pages.CurrentPanel as MoneyPanel)?.GoTo(currency);
    }

    /// <summary>Opens the packs that may contain an athlete of this team and position.</summary>
    public void ShowPacks(TeamId team, CardPosition position)
    {
        ShowPage(ShopPage.Cards);
        (_pages.CurrentPanel as CardsPanel)?.GoTo(team, position);
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        Tell();
        After(_patience, () =>
        {
            _isPatient = false;
            ShowOrWait();
        });
        // An offer can begin or end while the store's offers stay the same, so the clock is
        // checked each second too.
        Every(_tick, () =>
        {
            if (IsOutdated)
                Stock();
        });
    }

    public void ReturnedTo() => Tell();

    /// <summary>
    /// ChangesAt is the earliest date still ahead when the stock was made: with changes at 10:00
    /// and 12:00, a stock from 9:00 is outdated from 10:00 on. Without such dates it is
    /// DateTime.MaxValue, as in the empty stock.
    /// </summary>
    private bool IsOutdated => TimeUtils.ServerTime() >= _stock.Value.ChangesAt;

    /// <summary>Updates the offers. Pages whose offers haven't changed stay as they are.</summary>
    private void Stock()
    {
        IReadOnlyDictionary<Guid, StoreOffer> offers = _shop.Store.Offers.Value;
        IReadOnlyList<PrimaryStoreProduct> products = _shop.Products.GetProducts();
        // The offers are compared by reference, the products one by one in order. _offers starts
        // as null, so the first dictionary makes a stock.
        if (offers != _offers || IsOutdated || !products.SequenceEqual(_products))
        {
            (_offers, _products) = (offers, products);
            _stock.Value = new ShopStock(
                offers.Values, products, _shop.Store.GetLinkedOffersByToken,
                needsShopTag: _shop.Switches.GetFeatureSwitch(FeatureSwitch.UseShopTag),
                sellsSlots: _shop.Switches.GetFeatureSwitch(FeatureSwitch.LimitedRoster));
        }
        ShowOrWait();
    }

    private void ShowOrWait()
    {
        // Once patience has run out it stays so, and the pages show even if the delayed offers
        // never come.
        _pages.Active = _shop.Store.DelayedOffersReady || !_isPatient;
        _waiting.Active = !_pages.Active;
    }

    /// <summary>
    /// The mark depends on both the open tab and the gift, so the Chosen handler and DailyGift each
    /// call this.
    /// </summary>
    private void MarkGift() =>
        ((SegmentedTab)_tabs.SubMenuButtons[(int)ShopPage.Currencies]).HasNews = _tabs.Current != (int)ShopPage.Currencies && _daily.IsWaiting;

    /// <summary>
    /// A page chosen while the shop is hidden isn't tracked here; OnEnabled reports the current one
    /// later.
    /// </summary>
    private void Tell()
    {
        if (ActiveInTree)
            TrackingEvents.SendSubMenuOpenedEvent(AnalyticsName, $"{(ShopPage)_tabs.Current}");
    }

    private Element MakePage(int page) => (ShopPage)page switch
    {
        ShopPage.Featured => new FeaturedPanel(_shop, _stock),
        ShopPage.Bundles => new BundlesPanel(_shop, _stock),
        ShopPage.Cards => new CardsPanel(_shop, _stock),
        ShopPage.Adrenaline => new MoneyPanel(_shop, _stock, CurrencyType.AdrenalineCurrency, CurrencyType.CollectionCardSlot),
        _ => new MoneyPanel(_shop, _stock, CurrencyType.HardCurrency, CurrencyType.MainCurrency),
    };
}
