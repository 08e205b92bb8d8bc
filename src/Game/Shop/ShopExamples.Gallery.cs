/*
 * Makes a complete shop in memory: a purse, offers, products for money and the services that the
 * shop's screens ask for. The constructor freezes the server time, gives the player currencies,
 * lets Fill create the goods and then hands the offers to the purse. AddPack, AddMoney, AddGame
 * and Exchange all build their offers with Make, and so does Sell, whose offers go into products
 * instead of the offer list. Quantities carry the direction of a trade: below zero is what the
 * player pays, above zero is what he gets. Catalog items are static and shared by all examples,
 * while offers and their ids belong to one example.
 */
using Zarn.Ads;
using Zarn.Events;
using Zarn.Online;
using Zarn.Online.Parameters;
using Zarn.SportsData;
using Zarn.Store;
using Zarn.Store.Billing;
using Zarn.Store.Cards;
using Zarn.Store.Catalog;
using Zarn.Store.Offers;
using Zarn.Store.Rewards;

namespace Zarn.Shop;

/// <summary>A shop and a player for pictures and tests, without a league.</summary>
internal sealed class ShopExample
{
    /// <summary>
    /// The fixed present of every example. End times are counted from it, so countdowns look the
    /// same on each run.
    /// </summary>
    public static readonly DateTime Now = new(2025, 10, 16, 19, 7, 24, DateTimeKind.Utc);

    /// <summary>
    /// Ids are made when the class loads, so refer to these items through the fields; names aren't
    /// used to find them.
    /// </summary>
    private static readonly ExtractedCatalogItem _coins = Money("coins", EZarnItemTag.Soft_currency), _diamonds = Money("diamonds", EZarnItemTag.Hard_currency),
        _adrenaline = Money("adrenaline", EZarnItemTag.Adrenaline), _slots = Money("card slots", EZarnItemTag.Collection_card_slot_currency);

    /// <summary>
    /// Tokens stand for something owned or already taken. Only the gift has a fixed id. The once
    /// token comes with the Locker room and the daily token with the free offers; TakeAllOnce gives
    /// both directly. The box tokens are bought for money and then exchanged for packs of one game.
    /// </summary>
    private static readonly ExtractedCatalogItem _gift = Token("gift") with { Id = new Guid("867532f7-4028-4931-8cf3-cdf53ab90ace") },
        _once = Token("once"), _daily = Token("daily"), _voucher = Token("voucher", EZarnItemTag.Voucher, EZarnItemTag.TopDraftPick2025),
        _box3 = Token("box of 3", EZarnItemTag.Claimable), _box12 = Token("box of 12", EZarnItemTag.Claimable);

    /// <summary>
    /// The position in this array is the grade used throughout: 0 is Classic, 1 Classic Plus and 2
    /// Dynasty. OddsOf tests for 0 and 2 by number, so a new or moved row needs a change there too.
    /// </summary>
    private static readonly (string Name, OfferTag Metal, uint Cards, int Coins, int Diamonds)[] _grades =
        [("Classic", OfferTag.Bronze, 4, 600, 30), ("Classic Plus", OfferTag.Silver, 5, 1500, 75), ("Dynasty", OfferTag.Gold, 8, 14500, 700)];

    /// <summary>
    /// One token for each grade, at the same index as in _grades. Must stay below _grades, since
    /// static fields are set from top to bottom and it would still be null here.
    /// </summary>
    private static readonly ExtractedCatalogItem[] _leaguePacks = [.. _grades.Select(static grade => Token($"{grade.Name} league pack", EZarnItemTag.Claimable))],
        _eventPacks = [.. _grades.Select(static grade => Token($"{grade.Name} event pack", EZarnItemTag.Claimable))];

    private readonly List<StoreOffer> _offers = [];
    /// <summary>
    /// Goods for money. Their offers aren't in _offers, so the purse isn't given them and a search
    /// through Offers doesn't find them.
    /// </summary>
    private readonly List<PrimaryStoreProduct> _products = [];

    /// <param name="isFilled">False for an empty shop.</param>
    public ShopExample(bool isFilled = true)
    {
        // This is static, so it stops the clock for the whole process, not just for this example,
        // and nothing here sets it back.
        TimeUtils.ServerTime = static () => Now;
        Purse.Give(StoreExamples.Currencies);
        if (isFilled)
            Fill();
        // Comes after Fill, so the purse is handed the finished list. An empty shop hands over an
        // empty list but still has currencies.
        Purse.Offer(_offers);
    }

    public Purse Purse { get; } = new();

    /// <summary>
    /// Without a value there are no games. It is set after the constructor has run, so Fill can't
    /// use it; Services reads it later.
    /// </summary>
    public Kickoffs Kickoffs { private get; init; } = new(new Live<IReadOnlyList<ZarnEvent>>([]), LongestWait: null);

    /// <summary>
    /// Not initialised here. A picture that needs card counts must call Init itself, after giving
    /// the cards.
    /// </summary>
    public LimitedRosterManager Roster { get; } = new();

    public IReadOnlyList<StoreOffer> Offers => _offers;

    public IReadOnlyList<PrimaryStoreProduct> Products => _products;

    /// <summary>
    /// Each read makes a new set of services around the same purse, roster, products and kickoffs.
    /// A popup and a menu that read it separately therefore still see the same player, but not the
    /// same Switches or Signposts.
    /// </summary>
    public ShopServices Services => new()
    {
        Store = Purse,
        Products = new Counter(_products),
        Purchases = new PrimaryStoreUiHelper(new RewardSequencerManager()),
        FirstRewards = new FTUERewardsManager(Purse, new Switches()),
        Switches = new Switches(FeatureSwitch.UseShopTag, FeatureSwitch.SpecialEventBundleBanner, FeatureSwitch.OfflinePopups, FeatureSwitch.LimitedRoster, FeatureSwitch.NavigationSwipe),
        Ways = new Signposts(),
        Roster = Roster,
        Ads = new Advertiser { HasAds = false, Rewards = new AdRewards(Purse).GetAvailability, Enabled = [AdPlacement.DailyFreeCardPack, AdPlacement.DailyFreeAdrenaline] },
        Kickoffs = Kickoffs,
        TopAthletes = static team => EventScreens.EventWeekend.Cards.Where(card => card.Team == team).Take(3),
        FetchPlayMoney = static _ => Task.FromResult(OnlineAsyncResult.Success(1m)),
        HelpPage = static () => "https://zarn.example/faq",
    };

    /// <summary>Gives the player the gift that waits in the shop.</summary>
    public void GiveGift() => Purse.Give(new StoreToken(_gift.Id, 1));

    /// <summary>Marks all offers that can be bought only once, and today's coins, as taken.</summary>
    public void TakeAllOnce() => Purse.Give(new StoreToken(_once.Id, 1), new StoreToken(_daily.Id, 1, Now.AddHours(5.2)));

    /// <summary>
    /// Order matters, because the pictures take the first offer that matches: team packs have to
    /// come before the packs of games.
    /// </summary>
    private void Fill()
    {
        foreach ((int grade, ExtractedCatalogItem token) in _leaguePacks.Index())
        {
            AddPack(grade, "league", [OfferTag.LeaguePack]);
            // Turns a league pack token, as found in the Locker room, into the cards of that
            // grade.
            _offers.Add(Exchange(grade, token, OfferTag.LeaguePack));
        }
        // Six offers for each team: three grades, each for coins and for diamonds.
        foreach (TeamId team in TeamsDatas.TeamsDatabase.Select(static team => team.TeamId))
            for (int grade = 0; grade < _grades.Length; grade++)
                AddPack(grade, "team", [StoreUtils.GetTeamOfferTag(team)]);
        // None gets no pack; OddsOf uses it for a row that isn't tied to one position.
        foreach (CardPosition position in Enum.GetValues<CardPosition>().Where(static position => position != CardPosition.None))
            for (int grade = 0; grade < _grades.Length; grade++)
                AddPack(grade, "position", [StoreUtils.GetTagFromCardPosition(position)]);

        // The server time is 19:07:24, so 5.1267 hours, or 5:07:36, ends this game's packs at
        // 00:15 the next day.
        AddGame("Thursday Night", 5.1267, TeamId.KC, TeamId.SF, isBanner: true);
        AddGame("Sunday Early", 70, TeamId.GB, TeamId.NYJ, isBanner: true);
        // The same teams and time as the banner above, but a group of its own. The empty name
        // isn't used for a game without a banner.
        AddGame("", 70, TeamId.GB, TeamId.NYJ);
        AddGame("", 74, TeamId.DEN, TeamId.LAR);
        AddGame("", 74, TeamId.PHI, TeamId.CHI);
        AddGame("", 78, TeamId.MIA, TeamId.BUF);

        Sell("80 diamonds", 0.99, OfferType.CurrencyPack, [OfferTag.Hard_currency], (_diamonds, 80));
        Sell("450 diamonds", 4.99, OfferType.CurrencyPack, [OfferTag.Hard_currency], (_diamonds, 450));
        // A picture finds this product by its title, and Sell compares the same title to set a
        // higher old price.
        Sell("1,000 diamonds", 7.99, OfferType.CurrencyPack, [OfferTag.Hard_currency, OfferTag.Best_offer], (_diamonds, 1000));
        Sell("2,200 diamonds", 19.99, OfferType.CurrencyPack, [OfferTag.Hard_currency], (_diamonds, 2200));
        Sell("6,000 diamonds", 49.99, OfferType.CurrencyPack, [OfferTag.Hard_currency], (_diamonds, 6000));
        Sell("13,000 diamonds", 99.99, OfferType.CurrencyPack, [OfferTag.Hard_currency], (_diamonds, 13000));
        // Has no price, so IsFree holds. The daily tag also makes AddMoney add the daily token to
        // what the player gets.
        AddMoney(OfferTag.Soft_currency, (_coins, 100), null, OfferTag.Daily);
        AddMoney(OfferTag.Soft_currency, (_coins, 1000), (_diamonds, -50));
        AddMoney(OfferTag.Soft_currency, (_coins, 2500), (_diamonds, -115));
        AddMoney(OfferTag.Soft_currency, (_coins, 6000), (_diamonds, -255));
        // The picture of a currency sheet finds this offer by its price, so no other offer should
        // cost 580 diamonds.
        AddMoney(OfferTag.Soft_currency, (_coins, 15000), (_diamonds, -580), OfferTag.Best_offer);
        // The 130 is the best offer. The others repeat the adrenaline tag, because the choice must
        // yield some tag.
        foreach ((int amount, int price) in new[] { (10, 15), (25, 35), (60, 80), (130, 160), (300, 350), (700, 780) })
            AddMoney(OfferTag.Adrenaline, (_adrenaline, amount), (_diamonds, -price), amount == 130 ? OfferTag.Best_offer : OfferTag.Adrenaline);
        // The smallest amount of slots costs coins, the larger ones diamonds.
        AddMoney(OfferTag.Collection_card_slot_currency, (_slots, 5), (_coins, -2500));
        AddMoney(OfferTag.Collection_card_slot_currency, (_slots, 10), (_diamonds, -90));
        AddMoney(OfferTag.Collection_card_slot_currency, (_slots, 25), (_diamonds, -200), OfferTag.Best_offer);

        // The once token among the items makes this a purchase that can be made only once. The
        // packs arrive as tokens: one Dynasty, three Classic Plus and two Classic.
        Sell("Locker room", 4.99, OfferType.Bundle, [OfferTag.FeaturedBundle],
            (_coins, 5000), (_diamonds, 100), (_adrenaline, 50), (_leaguePacks[2], 1), (_leaguePacks[1], 3), (_leaguePacks[0], 2), (_voucher, 1), (_once, 1));
        Sell("Classic Plus pack", 1.99, OfferType.CardPack, [OfferTag.PackOffers, OfferTag.LeaguePack, OfferTag.Silver], (_leaguePacks[1], 1));
        Sell("Dynasty pack", 9.99, OfferType.CardPack, [OfferTag.PackOffers, OfferTag.LeaguePack, OfferTag.Gold], (_leaguePacks[2], 1));
        // The payment brings only a token. The box that AddGame makes for a game takes that token
        // and gives the packs.
        Sell("Box of 3", 4.99, OfferType.Bundle, [OfferTag.EventBundle], (_box3, 1));
        Sell("Box of 12", 14.99, OfferType.Bundle, [OfferTag.EventBundle], (_box12, 1));
        // A bundle for 12,000 coins. It is an offer and not a product, so it goes straight into
        // the list.
        _offers.Add(Make("bundle.Film room", OfferType.Bundle, [OfferTag.Shop, OfferTag.FeaturedBundle], [(_coins, -12000), (_adrenaline, 120), (_leaguePacks[1], 6), (_leaguePacks[0], 5)],
            new OfferObj { UI = new OfferUiData { SortingIndex = 3 } }));
        // Exchanges the token from GiveGift for a Dynasty event pack token. It has no shop tag.
        _offers.Add(Make("gift.Dynasty event pack", OfferType.Consumable, [OfferTag.Reward], [(_gift, -1), (_eventPacks[2], 1)]));
        _offers.Add(Make("ads.Free pack", OfferType.CardPack, [OfferTag.Ads, OfferTag.Reward, OfferTag.DailyFreeCardPack, OfferTag.PackOffers, OfferTag.LeaguePack], [(_daily, 1)]));
        _offers.Add(Make("ads.10 adrenaline", OfferType.CurrencyPack, [OfferTag.Ads, OfferTag.Reward, OfferTag.DailyFreeAdrenaline], [(_adrenaline, 10), (_daily, 1)]));
    }

    /// <summary>
    /// Adds what is sold for one game. A banner game gets packs only; another game also gets
    /// exchanges for event tokens and three boxes.
    /// </summary>
    private void AddGame(string banner, double hours, TeamId home, TeamId away, bool isBanner = false)
    {
        // Shared by the game's packs and boxes through face, which ties them together as one
        // group.
        Guid group = Guid.NewGuid();
        OfferTag[] teams = [StoreUtils.GetTeamOfferTag(away), StoreUtils.GetTeamOfferTag(home)];
        OfferObj face = new() { GroupBundleID = group, BundleType = isBanner ? banner.ToLowerInvariant() : "game" };
        // Each pack ends when the given hours have passed. Its kind is the banner's name or the
        // word event, from which AddPack makes the name.
        for (int grade = 0; grade < _grades.Length; grade++)
            AddPack(grade, isBanner ? banner : "event", [.. teams, .. isBanner ? new[] { OfferTag.Featured, OfferTag.LimitedTime } : [OfferTag.Bundle]], face, Now.AddHours(hours));
        if (isBanner)
            return;
        // The event tokens are the same for all games, so the player chooses the game by the teams
        // on the exchange. These offers have no end time.
        for (int grade = 0; grade < _grades.Length; grade++)
            _offers.Add(Exchange(grade, _eventPacks[grade], teams));
        // Two Classic Plus and one Dynasty make the 3 packs of the box.
        AddBox((_box3, -1), 3, (1, 2), (2, 1));
        // The only box with a price in diamonds, by which a picture finds it. It holds 1 + 5 = 6
        // packs.
        AddBox((_diamonds, -380), 4, (0, 1), (1, 5));
        // 4 + 6 + 2 = 12 packs.
        AddBox((_box12, -1), 5, (0, 4), (1, 6), (2, 2));

        // Only a box for diamonds gets the shop tag, as the others are paid with a token that
        // comes from a product. The place becomes the sorting index, and face is copied, so the
        // group stays.
        void AddBox((ExtractedCatalogItem Item, int Quantity) price, int place, params (int Grade, int Count)[] packs) => _offers.Add(Make(
            "box.Box", OfferType.Bundle, [.. price.Item == _diamonds ? new[] { OfferTag.Shop, OfferTag.Bundle } : [], OfferTag.EventBundle, .. teams],
            [price, .. packs.Select(static pack => (_eventPacks[pack.Grade], pack.Count))], face with { UI = new OfferUiData { SortingIndex = place } }, Now.AddHours(hours)));
    }

    private void AddPack(int grade, string kind, OfferTag[] tags, OfferObj? face = null, DateTime? end = null)
    {
        (string name, OfferTag metal, uint cards, int coins, int diamonds) = _grades[grade];
        // The new pack id is shared by the two offers below, and Join uses it to make them one
        // pack with two prices. An id for each offer would show them as two packs.
        OfferObj obj = (face ?? new OfferObj()) with { PackId = Guid.NewGuid(), Probabilities = OddsOf(grade) };
        // Coins come first, so Join makes that the main offer and diamonds the second. A kind with
        // a space is a full name, as in Thursday Night; otherwise team with grade 0 becomes
        // Classic team pack.
        foreach ((ExtractedCatalogItem, int) price in new[] { (_coins, -coins), (_diamonds, -diamonds) })
            _offers.Add(Make($"pack.{(kind.Contains(' ', StringComparison.Ordinal) ? kind : $"{name} {kind} pack")}", OfferType.CardPack, [OfferTag.Shop, .. tags, metal, OfferTag.PackOffers], [price], obj, end, cards));
    }

    /// <summary>
    /// The price is one token and there is no shop tag, so PackOf passes over it. The cards come
    /// from the draw, not from the items.
    /// </summary>
    private static StoreOffer Exchange(int grade, ExtractedCatalogItem token, params OfferTag[] tags) => Make(
        $"pack.{token.Name}", OfferType.CardPack, [.. tags, _grades[grade].Metal, OfferTag.PackOffers], [(token, -1)], new OfferObj { Probabilities = OddsOf(grade) }, cards: _grades[grade].Cards);

    /// <summary>
    /// Callers pass the price as a negative quantity, such as -50 diamonds for 1,000 coins. A null
    /// price adds nothing to pay.
    /// </summary>
    private void AddMoney(OfferTag tag, (ExtractedCatalogItem, int) given, (ExtractedCatalogItem, int)? price, params OfferTag[] more) => _offers.Add(Make(
        "money", OfferType.CurrencyPack, [OfferTag.Shop, tag, .. more], [.. price is { } taken ? new[] { taken } : [], given, .. more.Contains(OfferTag.Daily) ? new[] { (_daily, 1) } : []]));

    private void Sell(string title, double price, OfferType type, OfferTag[] tags, params (ExtractedCatalogItem Item, int Quantity)[] items)
    {
        // Two titles get an old price of 9.99, so the Locker room shows 4.99 against 9.99. For the
        // rest both prices are equal.
        double old = title is "Locker room" or "1,000 diamonds" ? 9.99 : price;
        OfferObj face = new() { UI = new OfferUiData { OneTimePurchaseToken = items.Any(static item => item.Item == _once) ? $"{_once.Id}" : "" } };
        // The items are only what the player gets, since the price is in the product.
        _products.Add(new PrimaryStoreProduct(new Product(title, false, title, "", NumberLocalizationHelper.FormatCurrency(price, 2), NumberLocalizationHelper.FormatCurrency(old, 2), "USD", price), Guid.NewGuid(), Make($"product.{title}", type, [OfferTag.PrimaryStore, .. tags], items, face)));
    }

    /// <summary>
    /// With cards at 0 there is no draw; otherwise one draw of that many cards. The end sets both
    /// when the offer stops being visible and when it stops being valid. The lookup knows only the
    /// offer's own items and throws for another id.
    /// </summary>
    private static StoreOffer Make(
        string name, OfferType type, OfferTag[] tags, (ExtractedCatalogItem Item, int Quantity)[] items, OfferObj? face = null, DateTime? end = null, uint cards = 0) => new(new Offer
        {
            OfferId = Guid.NewGuid(),
            Name = name,
            Type = type,
            Tags = tags,
            Items = [.. items.Select(static item => new SpaceOfferItem { ItemId = item.Item.Id, Quantity = item.Quantity })],
            DynamicItemsGroups = cards == 0 ? [] : [new StoreDynamicItem { IterationCount = cards }],
            VisibleEndDate = end,
            ApplicableEndDate = end,
            Obj = face ?? OfferObj.None,
        }, id => items.First(item => item.Item.Id == id).Item);

    /// <summary>
    /// Shares within a row, and those of rarities and positions, add up to 1: 0.78 + 0.18 + 0.04
    /// for the higher grades. Only Dynasty has guaranteed draws, and their 1 + 2 + 5 must equal the
    /// 8 cards of its grade.
    /// </summary>
    private static ProbabilityBundle OddsOf(int grade) => new()
    {
        Cards =
        [
            .. grade == 2 ? [Row(RarityType.dynasty, CardPosition.None, 0.2f, 0.3f, 0.5f)] : Array.Empty<CardBundle>(),
            Row(RarityType.common, CardPosition.QB, 0.05f, 0.1f, 0.2f, 0.3f, 0.35f), Row(RarityType.common, CardPosition.RB, 0.05f, 0.1f, 0.2f, 0.3f, 0.35f),
            Row(RarityType.common, CardPosition.WR, 0.05f, 0.15f, 0.3f, 0.5f), Row(RarityType.common, CardPosition.TE, 0.1f, 0.25f, 0.65f), Row(RarityType.common, CardPosition.K, 0.4f, 0.6f),
        ],
        Draws = grade == 2
            ?
            [
                new DrawsBundle { RarityType = RarityType.dynasty, PlayerFantasyType = PlayerFantasyType.top3, Quantity = 1, MinTier = 1, MaxTier = 2 },
                new DrawsBundle { RarityType = RarityType.dynasty, Quantity = 2, MinTier = 1, MaxTier = 3 }, new DrawsBundle { Quantity = 5, MinTier = 1, MaxTier = 5 },
            ]
            : [],
        Rarities = new RarityBundle { Common = grade == 0 ? 0.94f : 0.78f, Premium = grade == 0 ? 0.05f : 0.18f, Legendary = grade == 0 ? 0.01f : 0.04f },
        Positions = new PositionBundle { QB = 0.12f, RB = 0.26f, WR = 0.34f, TE = 0.18f, K = 0.1f },
    };

    /// <summary>
    /// Tiers that are left out get 0, so a row for kickers needs only 0.4 and 0.6.
    /// </summary>
    private static CardBundle Row(RarityType rarity, CardPosition position, float first, float second, float third = 0, float fourth = 0, float fifth = 0) =>
        new() { RarityType = rarity, Position = position, Tiers = [new TierBundle { T1 = first, T2 = second, T3 = third, T4 = fourth, T5 = fifth }] };

    private static ExtractedCatalogItem Money(string name, EZarnItemTag tag) => new() { Id = Guid.NewGuid(), Name = name, Type = EZarnItemType.Currency, Tags = [tag] };

    /// <summary>
    /// Puts the general token tag before the given ones, so callers name only the extra tags.
    /// </summary>
    private static ExtractedCatalogItem Token(string name, params EZarnItemTag[] tags) => new() { Id = Guid.NewGuid(), Name = name, Type = EZarnItemType.Token, Tags = [EZarnItemTag.Token, .. tags] };

    /// <summary>
    /// The features named are on and all others off; without arguments nothing is on.
    /// </summary>
    public sealed class Switches(params FeatureSwitch[] on) : IFeatureSwitchesManager
    {
        public ILive<IReadOnlySet<FeatureSwitch>> On { get; } = new Live<IReadOnlySet<FeatureSwitch>>(on.ToHashSet());
    }

    private sealed class Counter(IReadOnlyList<PrimaryStoreProduct> products) : IPrimaryStoreManager
    {
        public bool IsAvailable => true;

        public IReadOnlyList<PrimaryStoreProduct> GetProducts() => products;

        /// <summary>
        /// Succeeds at once for any product id, with an empty change. It gives the player nothing
        /// and doesn't call onPaid.
        /// </summary>
        public Task<OnlineAsyncResult<InventoryChange>> BuyProduct(string productId, IReadOnlyList<TeamId>? game = null, Action? onPaid = null) =>
            Task.FromResult<OnlineAsyncResult<InventoryChange>>(new InventoryChange());
    }
}
