/*
 * Builds a live event in memory and acts as its play provider, standings and leaderboard at once,
 * so that a page can run without the league. The constructor sets up the event, its main game and
 * a first score; calls such as Pass, Earn, Rank and End then move it on step by step. A play of
 * the main game passes through Happen, which stores it, renews the score and only then tells
 * listeners. Services hands a page the state that these calls change.
 */
using Zarn.Events;
using Zarn.EventScreens;
using Zarn.Online;
using Zarn.SportsData;
using Zarn.SportsData.Leaderboards;
using Zarn.SportsData.LeagueInfo;
using Zarn.SportsData.Plays;
using Zarn.SportsData.Schedules;
using Zarn.SportsData.Scores;

namespace Zarn.GameCenter;

/// <summary>A game without a league, with a line-up of the player. Its plays happen when a picture or test says so.</summary>
internal sealed class GameExample : IPlayProvider, IEventStandings, ILeaderboardManager
{
    /// <summary>
    /// Earn numbers the line-up from 1, so five athletes take 1 to 5 and the bench goes on with 6
    /// and 7. More than five values would run into these numbers.
    /// </summary>
    private const int FirstOnBench = 6;

    private static readonly float[] _points = [31.52f, 22.8f, 9.4f, 14.08f, 8.6f];

    private readonly List<EventPlayData> _plays = [];
    private readonly Live<DeckScore?> _score = new(null);
    private readonly EventWeekend _weekend = new();
    private int _place = 312;
    private readonly List<MatchScore> _scores = [];

    public GameExample(params (TeamId Home, TeamId Away)[] games)
    {
        Event = _weekend.Add(games.Length == 1 ? "Sunday Early" : "Sunday Special", -1, EventStatus.Live, games)[2];
        // The order counts: 5 and 0 are also the cards that Pass names as receiver and passer, and
        // Earn gives the first score receiving yards and the second passing yards.
        EventWeekend.Register(Event, 5, 0, 2, 1, 3, 6, 4);
        Game = Event.GetLiveSchedule()!;
        Rankings = this;
        Earn(_points);
    }

    public event Action<EventPlayData>? OnNewPlayByPlay;

    public event Action<Guid>? OnLeaderboardUpdated;

    event Action? ILeaderboardManager.OnPageFetched { add { } remove { } }

    /// <summary>A game between GB and NYJ in the second quarter.</summary>
    public static GameExample SecondQuarter()
    {
        GameExample example = new((TeamId.GB, TeamId.NYJ));
        // Each pass starts where the one before ended: 25 + 8 = 33, 33 + 17 = 50, and 22 more from
        // midfield reach the NYJ 28. The downs agree: 8 yards on first and 10 leave second and 2,
        // and the next 17 bring a new first down.
        example.Pass(8, 25, TeamId.GB, 1, 10);
        example.Pass(17, 33, TeamId.GB, 2, 2);
        example.Pass(22, 50, TeamId.None, 1, 10);
        return example;
    }

    /// <summary>An event with three games, of which one is live.</summary>
    public static GameExample Special()
    {
        GameExample example = new((TeamId.GB, TeamId.NYJ), (TeamId.KC, TeamId.SF), (TeamId.PHI, TeamId.CHI));
        // Cards 10, 11 and 12 take the places of 2, 1 and 4, while 5 and 0 stay in front, where
        // Earn expects the receiver and the passer.
        EventWeekend.Register(example.Event, 5, 0, 10, 11, 3, 6, 12);
        foreach (GameplaySchedule later in example.Event.ScheduleList.Skip(1))
            later.Status = ScheduleStatus.Upcoming;
        return example;
    }

    public ZarnEvent Event { get; }

    public GameplaySchedule Game { get; }

    /// <summary>The ranking of the event.</summary>
    public ILeaderboardManager Rankings { get; set; }

    /// <summary>
    /// Each read builds a new record around the same state. Rankings is copied at that moment, so
    /// replace it before handing the services to a page.
    /// </summary>
    public GameCenterServices Services => new()
    {
        Events = _weekend.Services with { Standings = this },
        Plays = this,
        Games = _weekend.Games,
        Rankings = Rankings,
        FindAthlete = static athlete => EventWeekend.Cards.FirstOrDefault(card => card.ZarnId == athlete),
        FetchScores = (_, _) => Task.FromResult(OnlineAsyncResult.Success(_scores)),
        IsCutOff = IsCutOff,
    };

    /// <summary>Whether the connection to the league is lost.</summary>
    public Live<bool> IsCutOff { get; init; } = new(false);

    /// <summary>Adds a pass from Holloway to Banks.</summary>
    public void Pass(int yards, int from, TeamId half, int down, int toGo, bool scores = false) => Happen(new PlayData
    {
        Team = TeamId.GB,
        Opponent = TeamId.NYJ,
        Down = down,
        Distance = toGo,
        YardLine = from,
        YardLineTerritory = half,
        YardsToEndZone = half == TeamId.GB ? 100 - from : from,
        YardsGained = yards,
        IsScoringPlay = scores,
        PlayType = KtzPlayType.PlayFromScrimmage,
        PlaySubType = KtzPlaySubType.Pass,
        PlayStats =
        [
            Line(scores ? StatType.PassingYardsTD : StatType.PassingYards, 0, "D. Holloway", "12", yards),
            Line(scores ? StatType.ReceivingYardsTD : StatType.ReceivingYards, 5, "T. Banks", "11", yards),
        ],
    });

    /// <summary>Adds any other play, in the same minute.</summary>
    public void Happen(PlayData play)
    {
        (play.PlayId, play.PlayTime) = ((uint)_plays.Count + 1, (uint)(TimeUtils.ServerTime() - DateTime.UnixEpoch).TotalSeconds);
        play.Description ??= "(7:05) (Shotgun) D.Holloway pass short left to T.Banks for 22 yards, down at the NYJ 28.";
        (play.Quarter, play.TimeRemainingMinutes, play.TimeRemainingSeconds) = (play.Quarter == 1 ? 2 : play.Quarter, 7, 5);
        (play.AwayScore, play.HomeScore, play.AwayTimeouts, play.HomeTimeouts) = (17, play.IsScoringPlay ? 27 : 21, 3, 2);
        // Earn looks for the latest play with statistics, so the play must be stored first.
        // Listeners come last and find both the play and its score.
        _plays.Add(new EventPlayData { GameId = Game.GameKey, Play = play });
        // This puts the default points back, so a test that wants others calls Earn after the
        // play, not before.
        Earn(_points);
        OnNewPlayByPlay?.Invoke(_plays[^1]);
    }

    /// <summary>Lets the coach help in the game from now on.</summary>
    public void CallCoach() => _weekend.Contests.ApplyCoachBooster(Event, Game.GameKey);

    /// <summary>Ends the event.</summary>
    public void End()
    {
        // No EndGame play is added here. For a single game without one, the page waits its thirty
        // seconds of silence before it opens the result.
        foreach (GameplaySchedule game in Event.ScheduleList)
            game.Status = ScheduleStatus.Ended;
        Event.RefreshEventStatus();
        // The status changed inside events that the list already held. Showing a new copy of the
        // list lets followers of AvailableEvents, such as the page with its check for a past
        // event, look again.
        _weekend.Contests.Show([.. _weekend.Contests.AvailableEvents.Value]);
    }

    /// <summary>Adds other games to the week: live, finished and upcoming ones.</summary>
    public GameExample InAWeekOfGames()
    {
        // Home comes first in teams and score, and the clock is quarter, minutes, seconds: DEN
        // leads SEA 14 to 10 with 2:41 left in the second quarter. A play without a type becomes a
        // timeout.
        AddRunning((TeamId.DEN, TeamId.SEA), (14, 10), clock: (2, 2, 41), new PlayData { Team = TeamId.SEA, Opponent = TeamId.DEN, Down = 3, Distance = 4, YardLine = 4, YardLineTerritory = TeamId.DEN });
        AddRunning((TeamId.PHI, TeamId.CHI), (24, 3), clock: (2, 11, 19), new PlayData { Team = TeamId.PHI, Opponent = TeamId.CHI, Down = 2, Distance = 6, YardLine = 41, YardLineTerritory = TeamId.PHI });
        AddRunning((TeamId.MIN, TeamId.ARI), (13, 13), clock: (2, 0, 0), new PlayData { PlayType = KtzPlayType.EndQuarter, Team = TeamId.MIN, Opponent = TeamId.ARI, YardLine = 35, YardLineTerritory = TeamId.MIN, YardsToEndZone = 65 });
        AddRunning((TeamId.DAL, TeamId.LV), (0, 7), clock: (1, 0, 52), new PlayData { PlayType = KtzPlayType.InjuryUpdate, Team = TeamId.LV, Opponent = TeamId.DAL, YardLine = 15, YardLineTerritory = TeamId.DAL, YardsToEndZone = 15 });
        // A home win, an away win and a tie. Only these finished games get an entry in _scores,
        // under the key that AddGame returns.
        foreach ((TeamId home, TeamId away, int homeScore, int awayScore) in new[] { (TeamId.KC, TeamId.SF, 27, 17), (TeamId.BUF, TeamId.MIA, 13, 31), (TeamId.TB, TeamId.NO, 20, 20) })
            _scores.Add(new MatchScore { GameKey = AddGame(home, away, -5, ScheduleStatus.Ended).Value, HomeScore = homeScore, AwayScore = awayScore });
        foreach ((TeamId home, TeamId away, int hours) in new[] { (TeamId.LAR, TeamId.DET, 3), (TeamId.TEN, TeamId.PIT, 3), (TeamId.NE, TeamId.CAR, 28), (TeamId.GB, TeamId.NYJ, 76) })
            AddGame(home, away, hours, ScheduleStatus.Upcoming);
        return this;
    }

    /// <summary>Makes the result official, and gives the player rewards.</summary>
    public GameExample Rewarded()
    {
        _weekend.Reward(Event);
        return this;
    }

    /// <summary>Begins another game of the player.</summary>
    public void KickOff()
    {
        EventWeekend.Register(_weekend.Add("Sunday Late", 0, EventStatus.Live, (TeamId.KC, TeamId.SF))[1], 10, 11, 12, 13, 14);
        _weekend.Contests.Show([.. _weekend.Contests.AvailableEvents.Value]);
    }

    /// <summary>Adds two more live events with line-ups of the player.</summary>
    public GameExample WithOtherEvents()
    {
        EventWeekend.Register(_weekend.Add("Sunday Special", -1, EventStatus.Live, (TeamId.GB, TeamId.NYJ), (TeamId.KC, TeamId.SF))[1], 10, 11, 9, 12, 4);
        EventWeekend.Register(_weekend.Add("Sunday Early", -1, EventStatus.Live, (TeamId.KC, TeamId.SF))[1], 10, 11, 12, 13, 14);
        return this;
    }

    /// <summary>Sets the points of the athletes. The first two earned some of theirs with the last play.</summary>
    public void Earn(params float[] points) => _score.Value = new EventDeckScoreData
    {
        EventId = Event.Id,
        TotalScore = points.Sum(),
        FantasyPoints = points.Sum(),
        CardScores = [.. points.Select((earned, index) => new CardScore
        {
            HashCode = index + 1,
            TotalScore = earned,
            StatsScores = index > 1 || _plays.FindLast(static play => play.Play.PlayStats is not null) is not { Play: var last } ? [] : [new StatsScores
            {
                // Only the first two athletes get a statistic, and only once a play with
                // statistics exists. The search covers the plays of other games too, but
                // AddRunning is given none with statistics, so the play found belongs to the main
                // game. The amounts are fixed and are a part of the earned points, not added to
                // them.
                GameId = Game.GameKey,
                PlayId = last.PlayId,
                Quarter = last.Quarter,
                QuarterRemainingSeconds = last.ClockSeconds,
                Action = index == 0 ? "Receiving Yards" : "Passing Yards",
                ActionQuantity = "22",
                FantasyPoints = index == 0 ? 4.2f : 0.88f,
            }],
        })],
        BenchScore = new BenchScore { CardScores = [new CardScore { HashCode = FirstOnBench, TotalScore = 12.4f }, new CardScore { HashCode = FirstOnBench + 1, TotalScore = 16.5f }] },
        ModifierScores = [.. Modifiers],
        CoachBoosterScores = [.. CoachBoosters],
    };

    /// <summary>The modifiers that the next score will hold.</summary>
    public List<ModifierScores> Modifiers { get; } = [];

    /// <summary>The coach boosters that the next score will hold.</summary>
    public List<CoachBoosterScores> CoachBoosters { get; } = [];

    /// <summary>Changes the player's place in the ranking.</summary>
    public void Rank(int place = 312)
    {
        // The place is set before the event is raised, so a listener that asks for the position at
        // once gets the new one.
        _place = place;
        OnLeaderboardUpdated?.Invoke(Event.Id);
    }

    public EventPlayData? GetLastPlayForGame(GameId gameId) => _plays.FindLast(play => play.GameId == gameId);

    public IReadOnlyList<EventPlayData> GetAllGamePlay(GameId gameId) => _plays.FindAll(play => play.GameId == gameId);

    public IDisposable SubscribeEvent(Guid eventId) => new CancellationTokenSource();

    public ILive<DeckScore?> GetDeckScore(ZarnEvent zarnEvent) => _score;

    /// <summary>
    /// The cast and the null-forgiving marks hold because Earn is the only writer of _score, and
    /// the constructor already calls it.
    /// </summary>
    public Task<OnlineAsyncResult<DeckScoreHistory>> FetchDeckScore(ZarnEvent zarnEvent, CancellationToken cancellationToken) =>
        Task.FromResult(OnlineAsyncResult.Success(new DeckScoreHistory((EventDeckScoreData)_score.Value!, new PartialDeckScoreHistory { CardScores = _score.Value!.CardScores })));

    /// <summary>
    /// Goes through Rankings, not this object, so a ranking that was put in its place is followed
    /// too.
    /// </summary>
    public ILive<ProfileLeaderBoardScore?> FollowPosition(ZarnEvent zarnEvent) => Rankings.FollowOwn(zarnEvent.Id);

    public Task<(int Home, int Away)?> GetFinalScore(GameplaySchedule game, CancellationToken cancellationToken) => Task.FromResult<(int, int)?>((27, 17));

    public Task<OnlineAsyncResult<ProfileLeaderBoardScore>> GetMyLeaderboardPosition(Guid eventId, CancellationToken cancellationToken) =>
        Task.FromResult(OnlineAsyncResult.Success(new ProfileLeaderBoardScore { EventId = eventId, Position = _place, ProfileCount = 8412, Score = 86, IsLive = true }));

    /// <summary>
    /// Throws at the call instead of returning a failed task. An example that shows ranking pages
    /// must set Rankings to another manager.
    /// </summary>
    public Task<OnlineAsyncResult<EventLeaderboardData>> GetLeaderboardPage(Guid eventId, int page, CancellationToken cancellationToken) => throw new NotSupportedException();

    public Task<OnlineAsyncResult<int>> GetNumberOfParticipant(Guid eventId, CancellationToken cancellationToken) => Task.FromResult(OnlineAsyncResult.Success(8412));

    public EventLeaderboardData? GetLeaderboard(Guid eventId) => null;

    /// <summary>
    /// Adds a game with a single play, without raising OnNewPlayByPlay. The score, clock and
    /// timeouts set here overwrite those in the given play.
    /// </summary>
    private void AddRunning((TeamId Home, TeamId Away) sides, (int Home, int Away) score, (int Quarter, int Minutes, int Seconds) clock, PlayData play)
    {
        (play.PlayId, play.PlayType) = (1, play.PlayType == KtzPlayType.None ? KtzPlayType.Timeout : play.PlayType);
        (play.HomeScore, play.AwayScore, play.HomeTimeouts, play.AwayTimeouts) = (score.Home, score.Away, 3, 2);
        (play.Quarter, play.TimeRemainingMinutes, play.TimeRemainingSeconds) = clock;
        _plays.Add(new EventPlayData { GameId = AddGame(sides.Home, sides.Away, -1, ScheduleStatus.Live), Play = play });
    }

    /// <summary>
    /// The key comes from the teams, such as "DEN-SEA", so adding the same home team and guests
    /// twice gives the same key. Week and season are copied from the main game, which puts the new
    /// one into the same week.
    /// </summary>
    private GameId AddGame(TeamId home, TeamId away, int hours, ScheduleStatus status)
    {
        DateTime kickoff = TimeUtils.ServerTime().AddHours(hours);
        GameId id = new($"{home}-{away}");
        Schedule game = new() { GameKey = id, HomeTeam = home, AwayTeam = away, DateTimeUTC = kickoff, Date = kickoff, Week = Game.Week, Season = Game.Season, SeasonType = Game.SeasonType };
        _weekend.Games.Add(game, status);
        return id;
    }

    /// <summary>
    /// The card must be a valid index of EventWeekend.Cards. Its ZarnId is what FindAthlete looks
    /// for, which ties the statistic to a card that can be drawn.
    /// </summary>
    private static PlayStats Line(StatType type, int card, string name, string number, int yards) =>
        new() { Type = type, Team = TeamId.GB, AthleteId = EventWeekend.Cards[card].ZarnId, PlayerName = name, UniformNumber = number, Yards = yards };
}
