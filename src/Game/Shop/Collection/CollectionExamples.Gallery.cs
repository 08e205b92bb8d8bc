using System.Collections.Immutable;
using Zarn.Events;
using Zarn.EventScreens;
using Zarn.Online;
using Zarn.Online.Parameters;
using Zarn.Shop.Cards;
using Zarn.SportsData;
using Zarn.SportsData.Athletes;
using Zarn.SportsData.LeagueInfo;
using Zarn.SportsData.Schedules;
using Zarn.Store;
using Zarn.Store.Cards;
using Zarn.Store.Catalog;
using Zarn.Store.Crafting;
using Zarn.Store.Currencies;
using Zarn.Store.Offers;
using Zarn.Store.Rewards;
using Zarn.UI.Cards;

namespace Zarn.Shop.Collection;

/// <summary>A collection with its services for pictures and tests, without a league.</summary>
internal sealed class CollectionExample
{
    /// <summary>
    /// The order of the rows matters: a row's index goes into the card's ids and its tier, and
    /// Thorne and the locked card are picked by index. Insert new athletes at the end. Level is the
    /// level at which the collection holds the card, and Quantity the copies outside a lineup;
    /// Banks has 0 because his card is the locked one.
    /// </summary>
    private static readonly (string Name, CardPosition Position, TeamId Team, CardRarity Rarity, int Number, int Level, int Quantity)[] _athletes =
    [
        ("Rafael Quintero", CardPosition.QB, TeamId.KC, CardRarity.Unique, 9, 1, 1),
        ("Tariq Banks", CardPosition.WR, TeamId.GB, CardRarity.Legendary, 11, 3, 0),
        ("Emil Brandt", CardPosition.TE, TeamId.KC, CardRarity.Legendary, 88, 3, 1),
        ("Owen Marsh", CardPosition.TE, TeamId.GB, CardRarity.Legendary, 86, 3, 1),
        ("Isaiah Thorne", CardPosition.RB, TeamId.PHI, CardRarity.Legendary, 27, 3, 1),
        ("Femi Adeyemi", CardPosition.RB, TeamId.NO, CardRarity.Premium, 52, 1, 1),
        ("Marcus Okonkwo", CardPosition.WR, TeamId.SF, CardRarity.Premium, 84, 1, 1),
        ("Jonah Pruitt", CardPosition.RB, TeamId.NYJ, CardRarity.Premium, 23, 1, 2),
        ("Milo Sorensen", CardPosition.WR, TeamId.NYJ, CardRarity.Premium, 80, 3, 1),
        ("Wes Tate", CardPosition.QB, TeamId.PIT, CardRarity.Premium, 7, 1, 1),
        ("Cole Vanterpool", CardPosition.QB, TeamId.NYJ, CardRarity.Premium, 14, 1, 1),
        ("Caleb Adair", CardPosition.K, TeamId.NYJ, CardRarity.Common, 3, 1, 1),
        ("Reggie Ash", CardPosition.WR, TeamId.GB, CardRarity.Common, 83, 1, 1),
        ("Dante Holloway", CardPosition.QB, TeamId.GB, CardRarity.Common, 12, 1, 1),
        ("Theo Lindqvist", CardPosition.QB, TeamId.GB, CardRarity.Common, 5, 1, 1),
        ("Andre Whitlock", CardPosition.WR, TeamId.GB, CardRarity.Common, 17, 1, 1),
        ("Darnell Voss", CardPosition.RB, TeamId.SF, CardRarity.Common, 31, 1, 1),
        ("Pavel Zeller", CardPosition.K, TeamId.PHI, CardRarity.Common, 2, 1, 1),
    ];

    private readonly EventWeekend _weekend = new();

    private readonly LimitedRosterManager _roster = new();

    /// <param name="slots">The number of slots.</param>
    /// <param name="isEmpty">Whether to begin without cards.</param>
    public CollectionExample(int slots = 22, bool isEmpty = false)
    {
        // The dust and the number of slots are set here over the shared example currencies; "with"
        // makes a changed copy, so other users of those keep their values.
        Purse.Give(StoreExamples.Currencies with { CollectionCardSlotQuantity = slots, DustQuantity = 3400 });
        _roster.Init(Purse, _weekend.Contests);
        Event = _weekend.Add("Sunday Early", 2, EventStatus.Upcoming, (TeamId.GB, TeamId.NYJ))[0];
        // An empty collection still has its currencies, roster and event, but no cards, locked
        // cards or offers.
        if (isEmpty)
            return;
        Purse.Give(Cards);
        // Locks Banks, row 1, in a lineup of the event. His team, GB, plays in it, so the lineup
        // fits the match.
        Purse.UpdateLockedCards([new LineupCards(Event.Id, [Cards[1].Id])]);
        // Unlike the call above, this one leaves out cards without a free copy. Banks drops out,
        // and 17 athletes with 18 copies remain, since Pruitt has two.
        Purse.Give(Cards.Where(static card => card.Quantity > 0));
        // Makes the recycling and level-up offers for each athlete at each level, not just for the
        // levels held, so a card that was levelled up finds its next offers too. Recycling takes
        // one copy; levelling up takes one and gives one of the next level. At the top level
        // LevelUpId is empty, and the filter at the end drops that offer.
        Purse.Offer(_all.SelectMany(static card => new[]
        {
            new Offer { OfferId = card.DustId, Type = OfferType.DustingOffer, Items = [new SpaceOfferItem { ItemId = card.Id, Quantity = -1 }] },
            new Offer { OfferId = card.LevelUpId, Type = OfferType.LevelUpOffer, Items = [new SpaceOfferItem { ItemId = card.Id, Quantity = -1 }, new SpaceOfferItem { ItemId = NextOf(card), Quantity = 1 }] },
        }).Where(static offer => offer.OfferId != Guid.Empty).Select(static offer => new StoreOffer(offer, static id => new ExtractedCatalogItem { Id = id })));
    }

    /// <summary>Every athlete at every level.</summary>
    private static readonly CardValue[] _all = [.. Enumerable.Range(0, _athletes.Length).SelectMany(static index => Enumerable.Range(1, CardFace.TopLevel).Select(level => Make(index, level)))];

    /// <summary>
    /// Holds one card for each row, at the row's own level and index. Static initialisers run from
    /// top to bottom, so this and _all must stay below _athletes, which they read at once.
    /// </summary>
    public static ImmutableList<CardValue> Cards { get; } = [.. Enumerable.Range(0, _athletes.Length).Select(static index => Make(index, _athletes[index].Level))];

    /// <summary>
    /// Relies on Thorne being the fifth row of _athletes.
    /// </summary>
    public static CardValue Thorne => Cards[4];

    public Purse Purse { get; } = new();

    /// <summary>The event in which one of the cards plays.</summary>
    public ZarnEvent Event { get; }

    /// <summary>
    /// Each read makes new services around the same purse, roster and weekend. Keep the result if
    /// its live values have to stay the same objects. CreateCard searches all levels by card id,
    /// whereas FindAthlete searches by ZarnId, which all levels share, and so returns the level
    /// that the collection holds. Both give null for an unknown id.
    /// </summary>
    public CardServices Services => new()
    {
        Store = Purse,
        Purchases = new PrimaryStoreUiHelper(new RewardSequencerManager()),
        Roster = _roster,
        Events = _weekend.Contests,
        Content = new Papers(),
        League = new Table(),
        Switches = new Switches(),
        Ways = new Signposts(),
        DustConfig = new Live<DustConfig?>(_dust),
        LevelupConfig = new Live<LevelupConfig?>(_levels),
        CreateCard = static id => Array.Find(_all, card => card.Id == id),
        FindAthlete = static athlete => Cards.Find(card => card.ZarnId == athlete),
        BuySlots = static () => new Signposts().GoToShop(CurrencyType.CollectionCardSlot),
    };

    /// <summary>
    /// Values for recycling by rarity and level. At level 3 a Common card gives 90 dust and 60
    /// soft, a Premium one 160 and 240, a Legendary one 600 and 1200. Unique cards give 2700 dust,
    /// and no soft value is set for them.
    /// </summary>
    private static readonly DustConfig _dust = new()
    {
        Dusting = new DustData
        {
            Common = Levels(static level => new DustInfo { CardLevel = level, DustValue = (uint)(10 * level * level), SoftValue = (uint)(20 * level) }),
            Premium = Levels(static level => new DustInfo { CardLevel = level, DustValue = (uint)(40 << (level - 1)), SoftValue = (uint)(80 * level) }),
            Legendary = Levels(static level => new DustInfo { CardLevel = level, DustValue = (uint)(150 << (level - 1)), SoftValue = (uint)(300 << (level - 1)) }),
            Unique = Levels(static level => new DustInfo { CardLevel = level, DustValue = (uint)(900 * level) }),
        },
    };

    /// <summary>
    /// Costs of leaving a level: from level 2 a Premium card needs 600 and 800 soft, a Legendary
    /// one 1600 and 3000 soft. Common cards have no soft cost set, and Unique ones have no entry.
    /// </summary>
    private static readonly LevelupConfig _levels = new()
    {
        LevelUp = new LevelData
        {
            Common = Levels(static level => new LevelInfo { CardLevel = level, NextLevelValue = (uint)(40 * level) }),
            Premium = Levels(static level => new LevelInfo { CardLevel = level, NextLevelValue = (uint)(300 * level), NextLevelSoftValue = (uint)(400 * level) }),
            Legendary = Levels(static level => new LevelInfo { CardLevel = level, NextLevelValue = (uint)(800 << (level - 1)), NextLevelSoftValue = (uint)(1500 << (level - 1)) }),
        },
    };

    /// <summary>
    /// Makes one entry for each level from 1 to the top, so the entry for a level stands at index
    /// level - 1.
    /// </summary>
    private static List<T> Levels<T>(Func<int, T> make) => [.. Enumerable.Range(1, CardFace.TopLevel).Select(make)];

    /// <summary>A card of the collection at any level.</summary>
    public static CardValue Make(int index, int level)
    {
        (string name, CardPosition position, TeamId team, CardRarity rarity, int number, _, int quantity) = _athletes[index];
        // The bonus grows with the level except for Unique: a Legendary card at level 3 has 0.25,
        // a Premium one 0.21 and a Common one 0.12.
        double bonus = rarity switch { CardRarity.Unique => 0.4, CardRarity.Legendary => 0.1 + 0.05 * level, CardRarity.Premium => 0.12 + 0.03 * level, _ => 0.06 + 0.02 * level };
        return new CardValue
        {
            Id = IdOf(index, level),
            ZarnId = Id(2, 0, index),
            DustId = Id(3, level, index),
            LevelUpId = level < CardFace.TopLevel ? Id(4, level, index) : default,
            Name = name,
            Position = position,
            Team = team,
            CardType = rarity,
            Number = $"{number}",
            Level = level,
            MaxLevel = CardFace.TopLevel,
            Tier = 1 + index % 3,
            Quantity = quantity,
            Career = "From Lafayette, Louisiana. Has never signaled for a fair catch he didn’t regret.",
            Abilities = [new Ability { Name = AbilityOf(position), Value = bonus }],
        };
    }

    /// <summary>
    /// Matches by ZarnId, the id that doesn't change with the level. Gives an empty id at the top
    /// level, where no next card exists.
    /// </summary>
    private static Guid NextOf(CardValue card) => _all.FirstOrDefault(other => other.ZarnId == card.ZarnId && other.Level == card.Level + 1)?.Id ?? default;

    private static Guid IdOf(int index, int level) => Id(1, level, index);

    /// <summary>
    /// Kind, level and index fill separate parts of the id, so ids of different kinds can't
    /// collide. The kinds are 1 for the card, 2 for the athlete, 3 for recycling and 4 for
    /// levelling up. The array must have exactly eight bytes, or Guid throws.
    /// </summary>
    private static Guid Id(int kind, int level, int index) => new(kind, (short)level, (short)index, new byte[8]);

    /// <summary>
    /// Receivers and tight ends share the last case.
    /// </summary>
    private static AbilityType AbilityOf(CardPosition position) => position switch
    {
        CardPosition.QB => AbilityType.PassingYards,
        CardPosition.RB => AbilityType.RushingYards,
        CardPosition.K => AbilityType.FieldGoals,
        _ => AbilityType.Reception,
    };

    /// <summary>News and expected points for Thorne, and for no other athlete.</summary>
    private sealed class Papers : IContentManager
    {
        private const string Story = """
            Thorne ran for 204 yards against the Bricklayers, a team record. He sat out Wednesday with a sore ankle, took half of the snaps on Thursday and is expected to start. The Pitmasters give up 4.9 yards a carry, the most in the league, and lost two of their linebackers last Sunday. Rookie Dez Calloway takes the third downs until Thorne is back at full speed, which his coaches expect in a week or two.
            """;

        /// <summary>
        /// Season and week agree with those of Thorne's projection below; change them together.
        /// </summary>
        public ILive<WeekInfos?> CurrentWeekInfos { get; } = new Live<WeekInfos?>(new WeekInfos { Week = 7, Season = Season.REG, SeasonYear = 2025 });

        public ILive<PlayerNewsList> LatestLeagueNews { get; } = new Live<PlayerNewsList>(new PlayerNewsList());

        /// <summary>
        /// Other athletes get an empty PlayerInfo, not null. The ranking falls by 0.7 points a
        /// place: the first card has 21.4, and the fifth 18.6 with rank 5.
        /// </summary>
        public PlayerInfo GetPlayerInfo(Guid zarnId) => zarnId != Thorne.ZarnId ? new PlayerInfo() : new PlayerInfo
        {
            ZarnId = zarnId,
            Status = InjuryStatus.Questionable,
            Projection = new PlayerInfoProjection("2025REG", 7, 17.6f, 3, [.. Cards.Select(static (card, place) => new PlayerInfoRank(card.ZarnId, 21.4f - 0.7f * place, place + 1, false))]),
            NextMatch = new PlayerInfoMatch(TeamId.KC, PlayerInfoMatch.Place.Away, 12),
            News = [new PlayerNews { Title = "Thorne’s 204 yards are a Kites record", Team = "PHI", Updated = TimeUtils.ServerTime(), Content = Story }],
        };

        /// <summary>
        /// Throws at the call itself instead of returning a failed task.
        /// </summary>
        public Task<OnlineAsyncResult<PlayerNewsList>> FetchLeagueNews(CancellationToken cancellationToken) => throw new NotSupportedException();
    }

    private sealed class Table : ILeagueInfoManager
    {
        public IReadOnlyList<Standing> Standings { get; } = [new Standing { Team = "KC", Wins = 5, Losses = 1 }];

        public IReadOnlyList<MatchScore> FinalScores => [];

        public IReadOnlyList<MatchScore> WeekScores => [];

        /// <summary>
        /// Answers at once with the same standings for any season. ToList gives the caller a list
        /// of its own.
        /// </summary>
        public Task<OnlineAsyncResult<List<Standing>>> GetStandings(int seasonYear, Season seasonType, CancellationToken cancellationToken) => Task.FromResult(OnlineAsyncResult.Success(Standings.ToList()));

        public Task<OnlineAsyncResult<List<MatchScore>>> GetFinalScores(int seasonYear, CancellationToken cancellationToken) => throw new NotSupportedException();

        public Task<OnlineAsyncResult<List<MatchScore>>> GetWeekScores(int seasonYear, Season seasonType, int week, CancellationToken cancellationToken) => throw new NotSupportedException();
    }

    private sealed class Switches : IFeatureSwitchesManager
    {
        public ILive<IReadOnlySet<FeatureSwitch>> On { get; } = new Live<IReadOnlySet<FeatureSwitch>>(new HashSet<FeatureSwitch> { FeatureSwitch.PlayerProjections, FeatureSwitch.LimitedRoster });
    }
}
