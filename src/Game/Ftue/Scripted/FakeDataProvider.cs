using Zarn.Events;
using Zarn.EventScreens;
using Zarn.GameCenter;
using Zarn.Online;
using Zarn.Shop.Cards;
using Zarn.SportsData.LeagueInfo;
using Zarn.SportsData.Plays;
using Zarn.SportsData.Schedules;
using Zarn.Store.Rewards;

namespace Zarn.Ftue.Scripted;

/// <summary>
/// The data of a lesson for the real pages: its own events, cards, money, plays and points in place of the player's. Nothing of it reaches
/// the league.
/// </summary>
internal sealed class FakeDataProvider
{
    /// <param name="game">The real services of the game centre, which this replaces in part.</param>
    /// <param name="cards">The real services of the collection, which this replaces in part.</param>
    /// <param name="events">The lesson's events.</param>
    /// <param name="games">The games of these events.</param>
    /// <param name="plays">The plays of these games.</param>
    /// <param name="ways">Where the buttons lead.</param>
    public FakeDataProvider(
        GameCenterServices game, CardServices cards, IReadOnlyList<ZarnEvent> events, GameplayScheduleManager games, IReadOnlyList<EventPlayData> plays, IEventDestinations ways)
    {
        ZarnEvent? first = events.Count > 0 ? events[0] : null;
        LessonRules rules = new(game.Events.Config);
        Store = new FtueSecondaryStoreManager(cards.DustConfig, cards.LevelupConfig);
        Match = new FtueGameManager(first, plays, rules);
        Events = new FtueEventManager(events, cards.CreateCard, rules, Match, Store);
        Events.AvailableEvents.Changed += Match.OnMatchLineupUpdate;
        Match.OnMatchLineupUpdate();
        EventScreens = game.Events with
        {
            Events = Events,
            // No clock jumps in a lesson, however far away its game is.
            Kickoffs = new Kickoffs(Events.AvailableEvents, LongestWait: null),
            Claims = new NoClaims(),
            Config = rules,
            Store = Store,
            Content = new LessonForecasts(first?.Players ?? [], game.FindAthlete),
            Standings = Match,
            Roster = Roster,
            Destinations = ways,
            ConnectionNotices = null,
            Ads = null,
        };
        GameCenter = game with
        {
            Events = EventScreens,
            Plays = Match,
            Games = games,
            Rankings = NoRankings.Instance,
            HasRankings = false,
            FetchScores = static (_, _) => Task.FromResult<OnlineAsyncResult<List<MatchScore>>>(new List<MatchScore>()),
            IsCutOff = new Live<bool>(false),
            MakeChatButton = null,
        };
        Cards = cards with
        {
            Store = Store,
            Purchases = new PrimaryStoreUiHelper(new RewardSequencerManager()),
            Roster = Roster,
            Events = Events,
            Ways = ways,
            Ads = null,
            BuySlots = static () => { },
            FindLesson = static () => null,
        };
    }

    /// <summary>The data of the training match. Its line-up may swap any two athletes.</summary>
    public static (FakeDataProvider Data, ZarnEvent Match) OfMatch(LessonPlace place)
    {
        GameplayScheduleManager games = new();
        ZarnEvent match = new FtueGameConfiguration(place.Services.Cards.CreateCard).ReadMatch(games);
        return (new FakeDataProvider(place.Services.GameCenter, place.Services.Cards, [match], games, FtueGameConfiguration.ReadPlays(), new LessonWays(place)), match);
    }

    public FtueSecondaryStoreManager Store { get; }

    public FtueGameManager Match { get; }

    public FtueEventManager Events { get; }

    public LimitedRosterManager Roster { get; } = new();

    public EventScreenServices EventScreens { get; }

    public GameCenterServices GameCenter { get; }

    public CardServices Cards { get; }
}
