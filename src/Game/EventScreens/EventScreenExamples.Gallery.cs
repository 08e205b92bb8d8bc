/*
 * Provides a small league in memory, so that the event screens can run without a server.
 * EventWeekend owns the store, contests, schedule, claims and standings, and its Services property
 * hands them to the screens. Add creates events, after which Register and Reward give them a
 * line-up and a claim; Mode must be set before Add, and LongestWait and Ads before Services is
 * read. Ids are made from plain numbers, which FindPrize later turns back into prizes.
 * EventSignposts stands at the exits and passes what was opened to Arrive.
 */
using Zarn.Ads;
using Zarn.Events;
using Zarn.Events.Claims;
using Zarn.Events.Configuration;
using Zarn.Online;
using Zarn.Online.Errors;
using Zarn.Online.Parameters;
using Zarn.SportsData;
using Zarn.SportsData.Athletes;
using Zarn.SportsData.Leaderboards;
using Zarn.SportsData.Schedules;
using Zarn.SportsData.Scores;
using Zarn.Store;
using Zarn.Store.Cards;
using Zarn.Store.Catalog;
using Zarn.Store.Currencies;
using Zarn.Store.Offers;
using Zarn.Store.Rewards;

namespace Zarn.EventScreens;

/// <summary>A week of events and a player for pictures and tests. The week is the one on the clock when this is made.</summary>
internal sealed class EventWeekend
{
    /// <summary>Items with this number or a higher one are packs.</summary>
    private const int FirstPack = 100;

    /// <summary>
    /// The order matters: Register picks cards by their index here, and GetPlayerInfo singles out
    /// index 6. The first ten play for GB or NYJ and the last five for KC or SF, which are the
    /// pairings in Jumping. This table and the boosters must stay above Cards, because static
    /// initialisers run from top to bottom and Cards would otherwise read null.
    /// </summary>
    private static readonly (string Name, CardPosition Position, TeamId Team, CardRarity Rarity, int Number, int Salary, float Points)[] _athletes =
    [
        ("Dante Holloway", CardPosition.QB, TeamId.GB, CardRarity.Common, 12, 6200, 18.2f),
        ("Jonah Pruitt", CardPosition.RB, TeamId.NYJ, CardRarity.Premium, 23, 5800, 15.9f),
        ("Owen Marsh", CardPosition.TE, TeamId.GB, CardRarity.Legendary, 86, 4400, 12.7f),
        ("Caleb Adair", CardPosition.K, TeamId.NYJ, CardRarity.Common, 3, 3400, 8.4f),
        ("Theo Lindqvist", CardPosition.QB, TeamId.GB, CardRarity.Common, 5, 4800, 15.1f),
        ("Tariq Banks", CardPosition.WR, TeamId.GB, CardRarity.Legendary, 11, 6000, 21.4f),
        ("Milo Sorensen", CardPosition.WR, TeamId.NYJ, CardRarity.Premium, 80, 6500, 17.3f),
        ("Andre Whitlock", CardPosition.WR, TeamId.GB, CardRarity.Common, 17, 6400, 13.6f),
        ("Luca Ferreira", CardPosition.WR, TeamId.NYJ, CardRarity.FreeAgent, 19, 6500, 10.2f),
        ("Ramon Delgado", CardPosition.RB, TeamId.GB, CardRarity.Legendary, 34, 5200, 12.8f),
        ("Rafael Quintero", CardPosition.QB, TeamId.KC, CardRarity.Legendary, 9, 8000, 24.6f),
        ("Darnell Voss", CardPosition.RB, TeamId.SF, CardRarity.Common, 31, 4000, 11.2f),
        ("Marcus Okonkwo", CardPosition.WR, TeamId.SF, CardRarity.Premium, 84, 7000, 16.8f),
        ("Emil Brandt", CardPosition.TE, TeamId.KC, CardRarity.Legendary, 88, 5000, 13.4f),
        ("Noah Kessler", CardPosition.K, TeamId.SF, CardRarity.FreeAgent, 4, 3000, 8.1f),
    ];

    /// <summary>
    /// Each position in the table of athletes needs an entry here unless all its cards are free
    /// agents, or the lookup in Cards throws while the type is being initialised.
    /// </summary>
    private static readonly Dictionary<CardPosition, AbilityType[]> _boosters = new()
    {
        [CardPosition.QB] = [AbilityType.PassingYards, AbilityType.PassingTouchdown],
        [CardPosition.RB] = [AbilityType.RushingYards, AbilityType.RushingTouchdown, AbilityType.Receptions],
        [CardPosition.WR] = [AbilityType.ReceivingYards, AbilityType.ReceivingTouchdown, AbilityType.Reception],
        [CardPosition.TE] = [AbilityType.Reception, AbilityType.ReceivingYards],
        [CardPosition.K] = [AbilityType.FieldGoals],
    };

    /// <summary>
    /// A switch that isn't listed is off for the whole life of the weekend.
    /// </summary>
    private readonly Switches _switches = new(
        FeatureSwitch.ScoreTargets, FeatureSwitch.ShowGameCenterBannerScreen, FeatureSwitch.NavigationSwipe, FeatureSwitch.LimitedRoster, FeatureSwitch.Ftue, FeatureSwitch.FtueIncentiveBanners,
        FeatureSwitch.GameCenterMenuGames);

    /// <summary>
    /// Read once, so that weeks, kick-offs and event dates are all measured from the same moment.
    /// </summary>
    private readonly DateTime _now = TimeUtils.ServerTime();
    private readonly WeekInfos[] _weeks;

    public EventWeekend(Season season = Season.REG)
    {
        // The newest week comes first: index 0 is week 7 and starts today, index 1 is week 6 and
        // starts seven days earlier, and index 6 is week 1. Add relies on this order when it picks
        // a week by index.
        _weeks = [.. Enumerable.Range(0, 7).Select(ago => new WeekInfos
        {
            SeasonYear = 2025, Week = 7 - ago, Season = season, StartDate = _now.Date.AddDays(-7 * ago), EndDate = _now.Date.AddDays(4 - 7 * ago),
        })];
        Purse.Give(StoreExamples.Currencies);
        // Free agents don't belong to the player. The screens get them through Services.FreeAgents
        // instead.
        Purse.Give(Cards.Where(static card => card.CardType != CardRarity.FreeAgent));
        FirstRewards = new FTUERewardsManager(Purse, _switches);
        FirstRewards.Init();
    }

    /// <summary>Two kick-offs are ahead, in a league whose clock jumps to them.</summary>
    public static Kickoffs Jumping
    {
        get
        {
            // LongestWait has to be set before Services is read, because Kickoffs receives it in
            // its constructor. Both events start later than these eight minutes, after 30 and 60
            // minutes.
            EventWeekend weekend = new() { LongestWait = TimeSpan.FromMinutes(8) };
            weekend.Add("Sunday Early", 0.5, EventStatus.Upcoming, (TeamId.GB, TeamId.NYJ));
            weekend.Add("Sunday Late", 1, EventStatus.Upcoming, (TeamId.KC, TeamId.SF));
            return weekend.Services.Kickoffs;
        }
    }

    /// <summary>
    /// One list for all weekends. Card ids run from 100 and ZarnIds from 200, so the two ranges
    /// don't meet with these 15 athletes. The booster is chosen by index modulo the number of
    /// boosters for the position: the running back at index 9 gets 9 % 3 = 0, the first one, and
    /// the one at index 11 gets the third. Free agents have none.
    /// </summary>
    public static IReadOnlyList<CardValue> Cards { get; } = [.. _athletes.Select(static (athlete, index) => new CardValue
    {
        Id = Id(100 + index),
        ZarnId = Id(200 + index),
        Name = athlete.Name,
        Position = athlete.Position,
        Team = athlete.Team,
        CardType = athlete.Rarity,
        Number = $"{athlete.Number}",
        Level = 2,
        Abilities = athlete.Rarity == CardRarity.FreeAgent ? [] : [new Ability { Name = _boosters[athlete.Position][index % _boosters[athlete.Position].Length], Value = athlete.Rarity == CardRarity.Legendary ? 0.25 : athlete.Rarity == CardRarity.Premium ? 0.15 : 0.08 }],
    })];

    public Purse Purse { get; } = new();

    public Contests Contests { get; } = new();

    /// <summary>
    /// Every event from Add refers to this one schedule and finds its games there by their ids.
    /// </summary>
    public GameplayScheduleManager Games { get; } = new();

    public LimitedRosterManager Roster { get; } = new();

    public FTUERewardsManager FirstRewards { get; }

    /// <summary>
    /// Starts as a player with many events behind him. OfferFirstRewards replaces the value with a
    /// fresh one.
    /// </summary>
    public Live<FirstSteps> FirstSteps { get; } = new(new FirstSteps(LineupsRegistered: 40, EventsCompleted: 38));

    public ClaimList Claims { get; } = new();

    public Standings Results { get; } = new();

    public Live<Guid?> Watched { get; } = new(null);

    /// <summary>The special rule of events that are added from now on.</summary>
    public SpecialGameMode Mode { get; set; } = SpecialGameMode.DoubleAdrenaline;

    /// <summary>Set this for a league whose clock jumps to the next kick-off.</summary>
    public TimeSpan? LongestWait { get; set; }

    /// <summary>Set this to show advertisements.</summary>
    public IAdsManager? Ads { get; set; }

    /// <summary>
    /// Each read makes a new object with new Kickoffs, Config and Destinations, while the store,
    /// contests, claims and standings stay the weekend's own. Keep one result if a test wants to
    /// look at its Destinations afterwards. FindPrizes reads only the first byte of an item's id,
    /// which is the lowest byte of the number given to Id, so item numbers must stay between 0 and
    /// 255.
    /// </summary>
    public EventScreenServices Services => new()
    {
        Ads = Ads,
        Kickoffs = new Kickoffs(Contests.AvailableEvents, LongestWait),
        Events = Contests,
        Claims = Claims,
        Config = new Live<EventConfig>(new EventConfig { LeaderboardRewards = [Rewards] }),
        Store = Purse,
        FirstRewards = FirstRewards,
        FirstSteps = FirstSteps,
        Content = new Papers(),
        Switches = _switches,
        Standings = Results,
        Roster = Roster,
        Destinations = new EventSignposts(),
        Watched = Watched,
        Weeks = () => _weeks,
        FreeAgents = static _ => Cards.Where(static card => card.CardType == CardRarity.FreeAgent),
        FindPrizes = static rewards => [.. rewards.Select(static reward => FindPrize(reward.ItemId.ToByteArray()[0], reward.Quantity))],
    };

    /// <summary>
    /// The ranges follow each other without a gap or an overlap, and the last has no end, so every
    /// place from 1 on wins something. Place 57, for example, falls into 11 to 100.
    /// </summary>
    private static LeaderboardRewardConfig Rewards { get; } = new()
    {
        Ranking =
        [
            Places(1, 1, Packs(OfferTag.Gold, 5), Money(CurrencyType.MainCurrency, 22500), Money(CurrencyType.HardCurrency, 500)),
            Places(2, 2, Packs(OfferTag.Gold, 3), Money(CurrencyType.MainCurrency, 12500), Money(CurrencyType.HardCurrency, 250)),
            Places(3, 3, Packs(OfferTag.Gold, 2), Money(CurrencyType.MainCurrency, 8500), Money(CurrencyType.HardCurrency, 150)),
            Places(4, 10, Packs(OfferTag.Silver, 2), Money(CurrencyType.MainCurrency, 5500), Money(CurrencyType.HardCurrency, 50)),
            Places(11, 100, Packs(OfferTag.Bronze, 2), Money(CurrencyType.MainCurrency, 2200), Money(CurrencyType.HardCurrency, 15)),
            Places(101, null, Money(CurrencyType.MainCurrency, 500)),
        ],
    };

    /// <summary>Makes the packs for a first line-up and a first finished event available.</summary>
    public void OfferFirstRewards()
    {
        FirstSteps.Value = new FirstSteps();
        // Makes two offers, with the numbers 6 and 7. They follow the lessons, which use 1 to 5 as
        // their event ids.
        Purse.Offer(Enumerable.Range(6, 2).Select(static id => new StoreOffer(new Offer
        {
            OfferId = Id(id),
            Tags = [OfferTag.Ftue, OfferTag.Bronze],
            Obj = new OfferObj { FTUEOfferType = EFTUEOfferType.TrainingCamp, TrainingCampEventId = id },
        }, static _ => null)));
    }

    /// <summary>Adds five lessons with rewards, of which the player has finished the first ones.</summary>
    public void OfferLessons(int done)
    {
        // Each lesson has a token, 90 to 94, and the offer below the lessons uses 89. It is a
        // constant because the static lambdas here can't capture a local variable.
        const int firstToken = 90;
        // One row for each lesson, in order. The number of rows decides how many lessons are
        // offered.
        SecondaryStoreItem[][] pay =
        [
            [Money(CurrencyType.MainCurrency, 200), Money(CurrencyType.AdrenalineCurrency, 5)],
            [Money(CurrencyType.MainCurrency, 200), Money(CurrencyType.AdrenalineCurrency, 10)],
            [Money(CurrencyType.MainCurrency, 300)],
            [Money(CurrencyType.MainCurrency, 300), Money(CurrencyType.AdrenalineCurrency, 5)],
            [Money(CurrencyType.MainCurrency, 500), Money(CurrencyType.HardCurrency, 20), Money(CurrencyType.AdrenalineCurrency, 10)],
        ];
        // Owning its token marks a lesson as done: with done = 2 the player gets tokens 90 and 91.
        // Zero gives none, and a negative number throws.
        Purse.Give(Enumerable.Range(0, done).Select(static lesson => new StoreToken(Id(firstToken + lesson), 1)));
        Purse.Offer(
        [
            .. pay.Select(static (items, lesson) => Pay(firstToken + lesson, new OfferObj { FTUEOfferType = EFTUEOfferType.TrainingCamp, TrainingCampEventId = lesson + 1 }, items)),
            Pay(firstToken - 1, new OfferObj { FTUEOfferType = EFTUEOfferType.ConnectionIncentive }, [Money(CurrencyType.HardCurrency, 20), Packs(OfferTag.Silver, 1)]),
        ]);

        // The token's number serves both as the offer's id and as an extra item in it, so taking
        // the offer also brings the token. The lookup compares ids to give the token its own type.
        static StoreOffer Pay(int token, OfferObj about, SecondaryStoreItem[] items) => new(
            new Offer { OfferId = Id(token), Tags = [OfferTag.Ftue], Items = [.. items.Select(static item => new SpaceOfferItem { ItemId = item.ItemId, Quantity = item.Quantity }), new SpaceOfferItem { ItemId = Id(token), Quantity = 1 }], Obj = about },
            id => new ExtractedCatalogItem { Id = id, Type = id == Id(token) ? EZarnItemType.FTUERewardsToken : EZarnItemType.Currency });
    }

    /// <summary>Adds an event over one or more games, once for each difficulty.</summary>
    public ZarnEvent[] Add(string name, double hoursUntilKickoff, EventStatus status, params (TeamId Home, TeamId Away)[] games)
    {
        List<ZarnGame> added = [];
        // All games of an event start at the same time. The caller must choose hours and status
        // that agree, since neither is derived from the other.
        foreach ((TeamId home, TeamId away) in games)
        {
            GameId id = new($"{Guid.NewGuid()}");
            DateTime kickoff = _now.AddHours(hoursUntilKickoff);
            // The schedule and the event's ZarnGame share this id. A kick-off more than 48 hours
            // ago belongs to week 6, and the same limit picks the event's week below, so change
            // both together.
            Games.Add(
                new Schedule { GameKey = id, HomeTeam = home, AwayTeam = away, DateTimeUTC = kickoff, Date = kickoff, Week = hoursUntilKickoff < -48 ? 6 : 7, Season = 2025, SeasonType = Season.REG },
                status switch { EventStatus.Live => ScheduleStatus.Live, EventStatus.Past => ScheduleStatus.Ended, _ => ScheduleStatus.Upcoming });
            added.Add(new ZarnGame(id));
        }
        // The shared id makes the difficulties one contest for EventGroups.
        Guid group = Guid.NewGuid();
        // Makes one event for each valid difficulty, in ascending order of the enum's values. Mode
        // changes a single rule, while the defaults in UIData keep the usual value for comparison:
        // with LowerSalaryCap a cap of 30000 becomes 30000 * 9 / 10 = 27000. The multiplication
        // must come first, because 9 / 10 is 0 in whole numbers. Zip takes each salary from the
        // athlete at the card's own index.
        ZarnEvent[] difficulties = [.. Enum.GetValues<ZarnEventType>().Where(static type => type != ZarnEventType.Invalid).Select(type => new ZarnEvent
        {
            Id = Guid.NewGuid(),
            GroupId = group,
            TitleEventName = name,
            Type = type,
            Games = added,
            SeasonGames = Games,
            Dates = new Dates(new Period(_now.AddDays(-7), _now.AddDays(7)), null),
            Week = new EventWeekData(_weeks[hoursUntilKickoff < -48 ? 1 : 0]),
            Constraint = new Constraint
            {
                SalaryCap = CapOf(type) * (Mode == SpecialGameMode.LowerSalaryCap ? 9 : 10) / 10,
                ModifiersCap = Mode == SpecialGameMode.DoubleAdrenaline ? 30 : 15,
                ActiveSlots = 5,
                BenchedSlots = Mode == SpecialGameMode.MoreBenchAllowed ? 4 : 2,
            },
            UIData = new UIData { GameMode = new GameMode { Id = Mode, DefaultAdrenaline = 15, DefaultSalaryCap = CapOf(type), DefaultBenchedSlots = 2 } },
            Rules = new EventRules
            {
                Positions =
                [
                    new CardTypeRule { Position = CardPosition.QB, Max = 1 },
                    new CardTypeRule { Position = CardPosition.K, Max = 1 },
                    .. Mode == SpecialGameMode.PositionEvents ? new CardTypeRule[] { new() { Position = CardPosition.WR, Min = 2 }, new() { Position = CardPosition.TE, Min = 1 } } : [],
                ],
                Rarities = type == ZarnEventType.Exhibition ? [] : [new CardRarityRule { Rarity = CardRarity.Premium, Min = 1 }, new CardRarityRule { Rarity = CardRarity.Legendary, Max = 2 }],
            },
            Players = [.. Cards.Zip(_athletes).Select(static one => new Player(one.First.ZarnId, one.Second.Salary))],
            TargetThresholds =
            [
                Target(ScoreTargetRank.Bronze, 80, Money(CurrencyType.MainCurrency, 250)),
                Target(ScoreTargetRank.Silver, 110, Money(CurrencyType.MainCurrency, 600), Money(CurrencyType.AdrenalineCurrency, 10)),
                Target(ScoreTargetRank.Gold, 140, Money(CurrencyType.HardCurrency, 25), Packs(OfferTag.Gold, 1)),
            ],
        })];
        // Runs before the events are shown, so that nobody who follows the list sees them without
        // a refreshed status.
        foreach (ZarnEvent one in difficulties)
            one.RefreshEventStatus();
        // The earlier events are passed along too, so that a weekend can be built up with several
        // calls.
        Contests.Show([.. Contests.AvailableEvents.Value, .. difficulties]);
        return difficulties;
    }

    /// <summary>Gives the player a line-up of these cards.</summary>
    public static void Register(ZarnEvent zarnEvent, params int[] cards) => zarnEvent.Lineup = new EventLineup
    {
        Id = Guid.NewGuid(),
        EventId = zarnEvent.Id,
        ActiveSlots = [.. cards.Take(5).Select(static (card, place) => new LineupPlayer { Id = place, CardId = Cards[card].Id, HashCode = place + 1, CardValue = Cards[card] })],
        BenchedSlots = [.. cards.Skip(5).Select(static (card, place) => new LineupPlayer { Id = place, CardId = Cards[card].Id, HashCode = place + 6, CardValue = Cards[card] })],
    };

    /// <summary>
    /// Each step of the enum's value adds 10000: value 1 gives 30000 and value 2 gives 40000.
    /// </summary>
    private static int CapOf(ZarnEventType difficulty) => 20000 + 10000 * (int)difficulty;

    /// <summary>
    /// The currency's own value becomes the item number, which must stay below FirstPack or
    /// FindPrize takes it for a pack.
    /// </summary>
    private static SecondaryStoreItem Money(CurrencyType currency, int amount) => new() { ItemId = Id((int)currency), Quantity = amount };

    internal static SecondaryStoreItem Packs(OfferTag strength, int count) => new() { ItemId = Id(FirstPack + (int)strength), Quantity = count };

    /// <summary>
    /// Reverses Money and Packs. Number 103 is a pack with the tag of value 3, and number 3 is the
    /// currency of value 3.
    /// </summary>
    private static Prize FindPrize(int id, int quantity) =>
        id < FirstPack ? new CurrencyPrize((CurrencyType)id, quantity) : new PackPrize(new StoreOffer(new Offer { Tags = [(OfferTag)(id - FirstPack)] }, static _ => null), quantity);

    private static EventScoreTarget Target(ScoreTargetRank rank, int points, params SecondaryStoreItem[] rewards) => new() { Rank = rank, Threshold = points, Rewards = [.. rewards] };

    private static LeaderboardRewardRankingConfig Places(int first, int? last, params SecondaryStoreItem[] rewards) => new() { RankStart = first, RankEnd = last, Rewards = [.. rewards] };

    /// <summary>
    /// Equal numbers give equal ids, so offers, tokens and items can be matched without keeping the
    /// objects.
    /// </summary>
    private static Guid Id(int number) => new(number, 0, 0, new byte[8]);

    /// <summary>Adds a reward for an event.</summary>
    public void Reward(ZarnEvent zarnEvent) => Claims.Give(new PlayerClaim
    {
        ClaimId = Guid.NewGuid(),
        Event = new ClaimEventMetadata { EventId = zarnEvent.Id },
        Items = [Money(CurrencyType.MainCurrency, 2800), Money(CurrencyType.HardCurrency, 15), Money(CurrencyType.AdrenalineCurrency, 10), Packs(OfferTag.Bronze, 2)],
    });

    private sealed class Papers : IContentManager
    {
        public ILive<WeekInfos?> CurrentWeekInfos { get; } = new Live<WeekInfos?>(null);

        public ILive<PlayerNewsList> LatestLeagueNews { get; } = new Live<PlayerNewsList>(new PlayerNewsList());

        public PlayerInfo GetPlayerInfo(Guid zarnId)
        {
            // An unknown id gives index -1, and with it an active player without a projection.
            int index = Cards.ToList().FindIndex(card => card.ZarnId == zarnId);
            return new PlayerInfo { Status = index == 6 ? InjuryStatus.Questionable : InjuryStatus.Active, Projection = index < 0 ? null : new PlayerInfoProjection("2025REG", 7, _athletes[index].Points, index + 1, []) };
        }

        /// <summary>
        /// No screen that runs on this weekend may fetch news. LatestLeagueNews holds an empty list
        /// instead.
        /// </summary>
        public Task<OnlineAsyncResult<PlayerNewsList>> FetchLeagueNews(CancellationToken cancellationToken) => throw new NotSupportedException();
    }

    private sealed class Switches(params FeatureSwitch[] on) : IFeatureSwitchesManager
    {
        public ILive<IReadOnlySet<FeatureSwitch>> On { get; } = new Live<IReadOnlySet<FeatureSwitch>>(on.ToHashSet());
    }

    /// <summary>Rewards without a league. Taking one always succeeds.</summary>
    internal sealed class ClaimList : IWaitingClaims
    {
        private readonly Live<IReadOnlyList<PlayerClaim>> _claims = new([]);

        public ILive<IReadOnlyList<PlayerClaim>> PlayerClaims => _claims;

        /// <summary>
        /// Stays empty, because AcceptClaim finishes at once and no claim is ever under way.
        /// </summary>
        public ILive<IReadOnlySet<Guid>> OnTheirWay { get; } = new Live<IReadOnlySet<Guid>>(new HashSet<Guid>());

        /// <summary>
        /// Sets a new list instead of changing the old one, so that the Live value itself changes
        /// and a list read earlier stays as it was.
        /// </summary>
        public void Give(PlayerClaim claim) => _claims.Value = [.. _claims.Value, claim];

        public Task<OnlineAsyncResult<List<PlayerClaim>>> GetClaims(CancellationToken cancellationToken) => Task.FromResult(OnlineAsyncResult.Success(PlayerClaims.Value.ToList()));

        public Task<OnlineAsyncResult<PlayerClaim>> AcceptClaim(Guid claimId)
        {
            // The claim must still be waiting: First throws for an unknown id, and so for a second
            // attempt at the same claim.
            PlayerClaim claim = _claims.Value.First(one => one.ClaimId == claimId);
            _claims.Value = [.. _claims.Value.Where(one => one.ClaimId != claimId)];
            return Task.FromResult(OnlineAsyncResult.Success(claim));
        }
    }

    /// <summary>Scores and places without a league, the same for every line-up.</summary>
    internal sealed class Standings : IEventStandings
    {
        /// <summary>
        /// The index plus one is the HashCode of a score. Register gives its active cards the codes
        /// 1 to 5, so these five values belong to them in order, while benched cards start at 6 and
        /// have no score.
        /// </summary>
        private static readonly float[] _points = [31.5f, 22.8f, 9.4f, 14.1f, 8.6f];

        private static readonly ProfileLeaderBoardScore _place = new() { Position = 312, ProfileCount = 8412, Score = 118 };

        /// <summary>
        /// Set this before a screen asks. Values that were handed out earlier don't change, as each
        /// call makes a new one.
        /// </summary>
        public bool Fails { get; set; }

        /// <summary>
        /// The total is 86.4 for the five cards plus 20.35, so 106.75: enough for the bronze target
        /// at 80, but not for silver at 110.
        /// </summary>
        public ILive<DeckScore?> GetDeckScore(ZarnEvent zarnEvent) => new Live<DeckScore?>(Fails ? null : new EventDeckScoreData
        {
            TotalScore = _points.Sum() + 20.35f,
            CardScores = [.. _points.Select(static (points, index) => new CardScore { HashCode = index + 1, TotalScore = points })],
        });

        /// <summary>
        /// Builds on GetDeckScore, so a missing score there becomes an error here.
        /// </summary>
        public Task<OnlineAsyncResult<DeckScoreHistory>> FetchDeckScore(ZarnEvent zarnEvent, CancellationToken cancellationToken) => Task.FromResult(
            GetDeckScore(zarnEvent).Value is EventDeckScoreData score ? OnlineAsyncResult.Success(new DeckScoreHistory(score, new PartialDeckScoreHistory { CardScores = score.CardScores })) : ServiceError.CreateZarnError(FeatureCode.DeckScore, FeatureDeckScoreCode.FetchOwnDeckScore));

        public ILive<ProfileLeaderBoardScore?> FollowPosition(ZarnEvent zarnEvent) => new Live<ProfileLeaderBoardScore?>(Fails ? null : _place);

        public Task<(int Home, int Away)?> GetFinalScore(GameplaySchedule game, CancellationToken cancellationToken) => Task.FromResult<(int, int)?>(Fails ? null : (27, 17));
    }
}

/// <summary>The ways out of the event screens, for pictures and tests.</summary>
internal sealed class EventSignposts : Signposts, IEventDestinations
{
    /// <summary>Called to open a game; does nothing when it is null.</summary>
    public Action<ZarnEvent>? Game { get; init; }

    public void WatchGame(ZarnEvent zarnEvent)
    {
        // The arrival comes first, so it has been passed on by the time Game runs.
        Arrive(zarnEvent.Id);
        Game?.Invoke(zarnEvent);
    }

    public void GoToGame(ZarnEvent zarnEvent) => Arrive(zarnEvent.Id);

    public void OpenSummary(ZarnEvent zarnEvent) => Arrive(zarnEvent.Id);

    public void ClaimRewards(ZarnEvent zarnEvent) => Arrive(zarnEvent.Id);

    public void ClaimOldRewards(Guid eventId) => Arrive(eventId);

    public void OpenRanking(ZarnEvent zarnEvent) => Arrive(zarnEvent.Id);

    /// <summary>
    /// Passes the card's id and not the event's, so a test has to compare with the card.
    /// </summary>
    public void OpenCard(CardValue card, ZarnEvent zarnEvent) => Arrive(card.Id);

    public void OpenCollection(ZarnEvent zarnEvent) => Arrive(zarnEvent.Id);

    public void OpenPack(StoreOffer pack) => Arrive(pack.Id);

    /// <summary>
    /// There is no object to name here, so the remaining amount itself is passed on.
    /// </summary>
    public void BuyAdrenaline(int remaining) => Arrive(remaining);
}
