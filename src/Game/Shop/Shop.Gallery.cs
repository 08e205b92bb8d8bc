/*
 * Builds the pictures and the short recorded strips that show the shop tab and the sheets and
 * popups over it. Each entry gets a ShopExample from a helper such as Filled, Taken or
 * TooManyCards, hands it to Menu, which returns a main menu opened on one shop page, and may then
 * act on that menu: turn a page, press a button, open a popup. Sheet is the short form for offer
 * sheets, with PackOf and Sold to look up the offer. Those lookups go by tags, titles and prices,
 * so they depend on what ShopExample puts in its shop.
 */
using System.Numerics;
using Zarn.Events;
using Zarn.EventScreens;
using Zarn.Gallery;
using Zarn.Shop.Details;
using Zarn.Shop.Panels;
using Zarn.SportsData;
using Zarn.Store;
using Zarn.Store.Billing;
using Zarn.Store.Cards;
using Zarn.Store.Catalog;
using Zarn.Store.Currencies;
using Zarn.Store.Offers;
using Zarn.UI.Avatars;
using Zarn.UI.Football;

namespace Zarn.Shop;

/// <summary>Pictures of the shop tab, and of the sheets that open from it.</summary>
internal sealed class ShopPictures : IPictures
{
    private static readonly Vector2 _wide = new(1440, 1920);

    /// <summary>
    /// A first pack that no example shop holds, so it is wrapped in ShopOffers directly. Its draws
    /// add up to ten cards: 1 + 1 + 2 + 3 + 2 + 1, with the two quarterbacks as separate draws. It
    /// lists no fixed items, so the lookup from id to catalog item can answer null. Odds are given
    /// for premium quarterbacks only: 0.25 + 0.25 + 0.5 = 1.
    /// </summary>
    private static readonly StoreOffer _first = new(
        new Offer
        {
            Name = "ftue.Starter pack",
            Type = OfferType.CardPack,
            Tags = [OfferTag.Ftue, OfferTag.PackOffers],
            DynamicItemsGroups = [Draw(EZarnItemTag.QB, 1), Draw(EZarnItemTag.QB, 1), Draw(EZarnItemTag.RB, 2), Draw(EZarnItemTag.WR, 3), Draw(EZarnItemTag.TE, 2), Draw(EZarnItemTag.K, 1)],
            Obj = new OfferObj { Probabilities = new ProbabilityBundle { Cards = [new CardBundle { RarityType = RarityType.premium, Position = CardPosition.QB, Tiers = [new TierBundle { T1 = 0.25f, T2 = 0.25f, T3 = 0.5f }] }] } },
        },
        static _ => null);

    /// <summary>
    /// Every read makes new pictures. Most entries build their shop inside the lambda, so nothing
    /// is filled until that picture is made, but each Sheet entry fills its shop during the read.
    /// Names come out in lower case, such as shop-cards and shop-cards-wide, and must stay
    /// distinct.
    /// </summary>
    public IEnumerable<Picture> All =>
    [
        .. Enum.GetValues<ShopPage>().Select(static page => new Picture($"shop-{page}".ToLowerInvariant(), () => Menu(Filled(), page)) { AlsoLight = true }),
        .. Enum.GetValues<ShopPage>().Select(static page => new Picture($"shop-{page}-wide".ToLowerInvariant(), () => Menu(Filled(), page)) { Size = _wide }),
        new("shop-cards-of-athlete", static () => Menu(Filled(), ShopPage.Cards)) { Then = static (_, menu) => menu.Find<ShopUI>()!.ShowPacks(TeamId.PHI, CardPosition.RB) },
        new("shop-cards-for-money", static () => Menu(Filled(), ShopPage.Cards)) { Then = static (_, menu) => menu.Find<CardsPanel>()!.Find<ScrollView>()!.NormalisedPosition = default },
        new("shop-featured-open", static () => Menu(Filled(), ShopPage.Featured)) { Then = static (stage, menu) => Open(stage, menu.Find<GameBanner>()!.Find<ButtonBase>()!) },
        new("shop-featured-taken", static () => Menu(Taken(), ShopPage.Featured)),
        new("shop-currencies-taken", static () => Menu(Taken(), ShopPage.Currencies)) { Then = static (_, menu) => menu.Find<ShopUI>()!.ShowPage(CurrencyType.MainCurrency) },
        new("shop-featured-jumping", static () => Menu(Taken(new ShopExample { Kickoffs = EventWeekend.Jumping }), ShopPage.Featured)),
        new("shop-currencies-jumping", static () => Menu(Taken(new ShopExample { Kickoffs = EventWeekend.Jumping }), ShopPage.Currencies)) { Then = static (_, menu) => menu.Find<ShopUI>()!.ShowPage(CurrencyType.MainCurrency) },
        new("shop-bundles-open", static () => Menu(Filled(), ShopPage.Bundles)) { Then = static (stage, menu) => Open(stage, menu.Find<FoldingPanel>()!.Find<ButtonBase>()!), AlsoLight = true },
        new("shop-bundles-none", static () => Menu(new ShopExample(isFilled: false), ShopPage.Bundles)),
        new("shop-loading", static () =>
        {
            ShopExample shop = new();
            // Set before Menu creates the tab, so the page is built while the delayed offers still
            // count as not ready, although the shop is filled.
            shop.Purse.DelayedOffersReady = false;
            return Menu(shop, ShopPage.Featured);
        }),
        Sheet("shop-pack", static shop => PackOf(shop, OfferTag.PHI, OfferTag.Silver)),
        Sheet("shop-pack-on-its-way", static shop =>
        {
            ShopOffers pack = PackOf(shop, OfferTag.PHI, OfferTag.Bronze);
            // Only the id of the main offer, the one for coins, is marked. That is enough, because
            // IsOnItsWay looks for either of the pack's two offers. Sheet calls this after the
            // menu was built from the same shop, so the change reaches a menu that already exists.
            shop.Purse.OnTheirWay.Value = new HashSet<Guid> { pack.Offer.Id };
            return pack;
        }),
        Sheet("shop-pack-classic", static shop => PackOf(shop, OfferTag.LeaguePack, OfferTag.Bronze)),
        Sheet("shop-pack-draws", static shop => PackOf(shop, OfferTag.PHI, OfferTag.Gold)),
        Sheet("shop-pack-position", static shop => PackOf(shop, OfferTag.Position_wr, OfferTag.Silver)),
        Sheet("shop-pack-event", static shop => PackOf(shop, OfferTag.GB, OfferTag.Bundle, OfferTag.Silver)),
        Sheet("shop-pack-first", static _ => new ShopOffers(_first)),
        Sheet("shop-bundle", static shop => Sold(shop, "Locker room")),
        Sheet("shop-bundle-for-coins", static shop => new ShopOffers(shop.Offers.First(static offer => offer.Name == "Film room"))),
        Sheet("shop-box", static shop => new ShopOffers(shop.Offers.First(static offer => offer is { IsEventBundle: true, HardCurrencyCost: > 0 }))),
        Sheet("shop-currency", static shop => new ShopOffers(shop.Offers.First(static offer => offer.HardCurrencyCost == 580))),
        Sheet("shop-currency-free", static shop => new ShopOffers(shop.Offers.First(static offer => offer.IsDailyOffer))),
        Sheet("shop-diamonds", static shop => Sold(shop, "1,000 diamonds")),
        new("shop-gift-popup", static () => Menu(Filled(), ShopPage.Featured)) { Then = static (_, menu) => PreregistrationGiftPopup.TryOpen(Filled().Services, menu, answered: static () => { }), AlsoLight = true },
        new("shop-slots", static () => Menu(TooManyCards(), ShopPage.Cards)) { Then = static (_, _) => new RosterSlotsPopup(TooManyCards().Services).Open(), AlsoLight = true },
        new("shop-adrenaline-needed", static () => Menu(Filled(), ShopPage.Cards)) { Then = static (_, _) => new AdrenalinePopup(Filled().Services, 120).Open() },
        new("shop-overflow", static () => Menu(TooManyCards(), ShopPage.Cards)) { Then = static (_, _) => LimitedRosterOverflowPopup.OpenIfNeeded(TooManyCards().Services.Roster, new Signposts()), AlsoLight = true },
        new("shop-odds-first", static () => Menu(Filled(), ShopPage.Cards)) { Then = static (_, _) => OpenOdds(new ShopOffers(_first)) },
        new("shop-odds", static () => Menu(Filled(), ShopPage.Cards)) { Then = static (_, _) => OpenOdds(PackOf(Filled(), OfferTag.GB, OfferTag.Gold, OfferTag.Bundle)), AlsoLight = true },
    ];

    /// <summary>
    /// Each strip presses one button in a fresh menu. The last waits 0.8 seconds before its press
    /// and sets its own length of 0.6 seconds.
    /// </summary>
    public IEnumerable<Strip> Strips =>
    [
        new("shop-banner-opens", static () => Menu(Filled(), ShopPage.Featured), static (hand, menu) => hand.Press(menu.Find<GameBanner>()!.Find<ButtonBase>()!)),
        new("shop-game-opens", static () => Menu(Filled(), ShopPage.Bundles), static (hand, menu) => hand.Press(menu.Find<FoldingPanel>()!.Find<ButtonBase>()!)),
        new("shop-pack-comes", static () => Menu(Filled(), ShopPage.Cards), static (hand, menu) => hand.Press(menu.Find<Tile>()!)) { HasLights = true, Seconds = 0.6f, Before = static (hand, _) => hand.Wait(0.8f) },
    ];

    /// <summary>
    /// One draw of so many cards; a possible item needs both the given tag and the card tag.
    /// </summary>
    private static StoreDynamicItem Draw(EZarnItemTag kind, uint count) => new() { IterationCount = count, PossibleItems = [new StorePossibleItem { Tags = [kind, EZarnItemTag.Card] }] };

    private static Picture Sheet(string name, Func<ShopExample, ShopOffers> find)
    {
        // Filled once and captured, so the menu and the sheet share one shop. Offer ids are new in
        // each ShopExample, so an offer found in a second shop would be unknown to the purse
        // behind this menu.
        ShopExample shop = Filled();
        return new(name, () => Menu(shop, ShopPage.Cards)) { Then = (_, _) => OfferDetails.Open(shop.Services, find(shop), null), AlsoLight = true };
    }

    /// <summary>
    /// The services come from a new example, not from the shop that the pack was found in; only the
    /// pack's main offer is handed over.
    /// </summary>
    private static void OpenOdds(ShopOffers pack) => new PackProbabilities(new ShopExample().Services, pack.Offer).Open();

    private static void Open(Stage stage, ButtonBase head)
    {
        head.Click();
        // Lets 0.4 seconds pass on the stage after the click, so that the picture isn't taken at
        // the very moment of the press.
        stage.Step(TimeSpan.FromSeconds(0.4));
    }

    /// <summary>
    /// Finds the first pack on sale that has all the tags. The shop tag leaves out the offers that
    /// exchange a token. Fill adds team packs before games, so PHI with Silver gives the team pack,
    /// while GB with Bundle and Silver gives a game's pack. Throws if nothing matches.
    /// </summary>
    private static ShopOffers PackOf(ShopExample shop, params OfferTag[] tags) => ShopOffers.Join(shop.Offers.Where(offer => offer.HasTag(OfferTag.Shop) && tags.All(offer.HasTag))).First();

    private static ShopOffers Sold(ShopExample shop, string title)
    {
        PrimaryStoreProduct product = shop.Products.First(product => product.PrimaryStorePack.Title == title);
        // Sell gives every product an offer, so it can't be null here. The offer lives only in the
        // product, not in the shop's Offers.
        return new ShopOffers(product.Offer!, Product: product);
    }

    private static ShopExample Filled()
    {
        ShopExample shop = new();
        // Without this token the gift popup would have no gift to show.
        shop.GiveGift();
        return shop;
    }

    private static ShopExample Taken() => Taken(new ShopExample());

    /// <summary>
    /// Takes a ready shop, so a caller can set Kickoffs first, which is possible only while the
    /// example is being created.
    /// </summary>
    private static ShopExample Taken(ShopExample shop)
    {
        shop.TakeAllOnce();
        return shop;
    }

    private static ShopExample TooManyCards()
    {
        ShopExample shop = new();
        // Gives 99 copies of the first card and one of each other, to bring the player over the
        // slots he has. RosterSlotsPopup shows a number only when cards exceed slots.
        shop.Purse.Give(StoreExamples.Cards.Select(static (card, index) => card with { Quantity = index == 0 ? 99 : 1 }));
        // Comes after the cards, so the roster starts from a purse that already holds them. The
        // other helpers leave the roster without Init.
        shop.Roster.Init(shop.Purse, new Contests());
        return shop;
    }

    private static MainMenu Menu(ShopExample shop, ShopPage page)
    {
        CurrencyDisplay header = new(shop.Purse, new Signposts()) { Level = 14, HasNotifications = true, News = 3, Avatar = new Art(AvatarCatalog.Find(null, null, static _ => null), 88) };
        ShopUI tab = new(shop.Services);
        tab.ShowPage(page);
        // The panel function hands back the tab made above. If it made a new ShopUI, the page
        // chosen with ShowPage would be lost.
        MainMenu menu = new(header) { Panels = { [MainMenuSubMenus.Shop] = () => tab } };
        menu.Receive(MainMenuSubMenus.Shop);
        return menu;
    }
}
