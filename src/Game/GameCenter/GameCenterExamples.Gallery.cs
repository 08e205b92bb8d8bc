using Zarn.Engine;
using Zarn.Events;
using Zarn.EventScreens;
using Zarn.Online;
using Zarn.SportsData;
using Zarn.SportsData.Leaderboards;
using Zarn.SportsData.Plays;
using Zarn.SportsData.Schedules;
using Zarn.SportsData.Scores;

namespace Zarn.GameCenter;

/// <summary>A game that goes on as told, with a line-up of the player in it.</summary>
internal sealed class GameExample : IPlayProvider, IEventStandings, ILeaderboardManager
{
    private static readonly float[] _points = [31.52f, 22.8f, 9.4f, 14.08f, 8.6f];

    private readonly List<EventPlayData> _plays = [];
    private readonly Live<DeckScore?> _score = new(null);
    private readonly EventWeekend _weekend = new();

    public GameExample(params (TeamId Home, TeamId Away)[] games)
    {
        Event = _weekend.Add(games.Length == 1 ? "Sunday Early" : "Sunday Special", -1, EventStatus.Live, games)[2];
        EventWeekend.Register(Event, 5, 0, 2, 1, 3, 6, 4);
        Game = Event.GetLiveSchedule()!;
        Earn(_points);
    }

    public event Action<EventPlayData>? OnNewPlayByPlay;

    public event Action<Guid>? OnLeaderboardUpdated;

    event Action? ILeaderboardManager.OnPageFetched { add { } remove { } }

    /// <summary>NYJ at GB, in the second quarter.</summary>
    public static GameExample SecondQuarter()
    {
        GameExample example = new((TeamId.GB, TeamId.NYJ));
        example.Pass(8, 25, TeamId.GB, 1, 10);
        example.Pass(17, 33, TeamId.GB, 2, 2);
        example.Pass(22, 50, TeamId.None, 1, 10);
        return example;
    }

    public ZarnEvent Event { get; }

    public GameplaySchedule Game { get; }

    public GameCenterServices Services => new()
    {
        Events = _weekend.Services with { Standings = this },
        Plays = this,
        Rankings = this,
        IsCutOff = new Live<bool>(IsCutOff),
    };

    /// <summary>Whether the league can't be reached.</summary>
    public bool IsCutOff { get; init; }

    /// <summary>Holloway throws to Banks.</summary>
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

    /// <summary>Anything else that happens, in the same minute.</summary>
    public void Happen(PlayData play)
    {
        play.PlayId = (uint)_plays.Count + 1;
        (play.Quarter, play.TimeRemainingMinutes, play.TimeRemainingSeconds) = (play.Quarter == 1 ? 2 : play.Quarter, 7, 5);
        (play.AwayScore, play.HomeScore, play.AwayTimeouts, play.HomeTimeouts) = (17, play.IsScoringPlay ? 27 : 21, 3, 2);
        _plays.Add(new EventPlayData { GameId = Game.GameKey, Play = play });
        Earn(_points);
        OnNewPlayByPlay?.Invoke(_plays[^1]);
    }

    /// <summary>The athletes have so many points now, of which the first two got theirs with the last play.</summary>
    public void Earn(params float[] points) => _score.Value = new EventDeckScoreData
    {
        EventId = Event.Id,
        TotalScore = points.Sum(),
        FantasyPoints = points.Sum(),
        CardScores = [.. points.Select((earned, index) => new CardScore
        {
            HashCode = index + 1,
            TotalScore = earned,
            StatsScores = index > 1 || _plays.Count == 0 ? [] : [new StatsScores { GameId = Game.GameKey, PlayId = _plays[^1].Play.PlayId, FantasyPoints = index == 0 ? 4.2f : 0.88f }],
        })],
    };

    /// <summary>Everybody's places have changed.</summary>
    public void Rank() => OnLeaderboardUpdated?.Invoke(Event.Id);

    public EventPlayData? GetLastPlayForGame(GameId gameId) => _plays.LastOrDefault();

    public IReadOnlyList<EventPlayData> GetAllGamePlay(GameId gameId) => gameId == Game.GameKey ? _plays : [];

    public IDisposable SubscribeEvent(Guid eventId) => new CancellationTokenSource();

    public ILive<DeckScore?> GetDeckScore(ZarnEvent zarnEvent) => _score;

    public Task<OnlineAsyncResult<DeckScoreHistory>> FetchDeckScore(ZarnEvent zarnEvent, CancellationToken cancellationToken) =>
        Task.FromResult(OnlineAsyncResult.Success(new DeckScoreHistory((EventDeckScoreData)_score.Value!, new PartialDeckScoreHistory { CardScores = _score.Value!.CardScores })));

    public Task<OnlineAsyncResult<ProfileLeaderBoardScore>> GetPosition(ZarnEvent zarnEvent, CancellationToken cancellationToken) =>
        GetMyLeaderboardPosition(zarnEvent.Id, cancellationToken);

    public Task<(int Home, int Away)?> GetFinalScore(GameplaySchedule game, CancellationToken cancellationToken) => Task.FromResult<(int, int)?>((27, 17));

    public Task<OnlineAsyncResult<ProfileLeaderBoardScore>> GetMyLeaderboardPosition(Guid eventId, CancellationToken cancellationToken) =>
        Task.FromResult(OnlineAsyncResult.Success(new ProfileLeaderBoardScore { EventId = eventId, Position = 312, ProfileCount = 8412, Score = 86, IsLive = true }));

    public Task<OnlineAsyncResult<EventLeaderboardData>> GetLeaderboardPage(Guid eventId, int page, CancellationToken cancellationToken) => throw new NotSupportedException();

    public Task<OnlineAsyncResult<int>> GetNumberOfParticipant(Guid eventId, CancellationToken cancellationToken) => Task.FromResult(OnlineAsyncResult.Success(8412));

    public EventLeaderboardData? GetLeaderboard(Guid eventId) => null;

    private static PlayStats Line(StatType type, int card, string name, string number, int yards) =>
        new() { Type = type, Team = TeamId.GB, AthleteId = EventWeekend.Cards[card].ZarnId, PlayerName = name, UniformNumber = number, Yards = yards };
}
