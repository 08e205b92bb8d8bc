using Zarn.SportsData.Live;
using Zarn.SportsData.Plays;

namespace Zarn.SportsData.Schedules;

/// <summary>Every real game of the season and how far it is, for everybody who shows games.</summary>
public static class GameplayScheduleManager
{
    private static Dictionary<GameId, GameplaySchedule> _games = [];
    private static readonly List<GameplaySchedule> _localGames = [];
    private static GameStatusWatch? _watch;
    private static LiveDataManager? _live;

    static GameplayScheduleManager() => Statics.OnReset(() =>
    {
        Shutdown();
        _localGames.Clear();
    });

    /// <summary>True once we know of each game whether it is over.</summary>
    public static bool AreGameplaySchedulesStatusReady { get; private set; }

    public static IReadOnlyDictionary<GameId, GameplaySchedule> GameplayScheduleDictionary => _games;

    /// <summary>The scripted games of the tutorial. They outlive a change of the player.</summary>
    public static IReadOnlyList<GameplaySchedule> LocalGameplayScheduleList => _localGames;

    public static void AddLocalGame(Schedule game) => _localGames.Add(new GameplaySchedule(game, ScheduleStatus.Live));

    public static GameplaySchedule? GetGameplayScheduleForGameId(GameId gameId) =>
        _games.GetValueOrDefault(gameId) ?? _localGames.Find(game => game.GameKey == gameId);

    /// <summary>Takes over what the league, or the end of a watched game, tells.</summary>
    public static void UpdateClientGameplayScheduleStatus(GameStatus gameStatus)
    {
        if (!_games.TryGetValue(new GameId(gameStatus.Id), out GameplaySchedule? game))
            return;
        game.Status = gameStatus.Status switch
        {
            // The answer may have been on its way when the game ended.
            _ when IsOver(game) => ScheduleStatus.Ended,
            Status.NotStarted => ScheduleStatus.Upcoming,
            Status.Started => ScheduleStatus.Live,
            Status.Ended => ScheduleStatus.Ended,
            _ => game.Status,
        };
    }

    /// <summary>Moves the games on whose kick-off or end has come since.</summary>
    public static void RefreshGameplayScheduleStatus()
    {
        foreach (GameplaySchedule game in _games.Values)
        {
            if (game.Status is ScheduleStatus.Upcoming or ScheduleStatus.Live)
                game.Status = StatusOf(game, ScheduleStatus.Live);
        }
    }

    /// <summary>Begins with no games and whom to ask about them.</summary>
    internal static void Initialize(SportManager season, LiveDataManager live)
    {
        Shutdown();
        _live = live;
        _watch = new GameStatusWatch(season);
    }

    /// <summary>Forgets the season's games.</summary>
    internal static void Shutdown()
    {
        _watch?.Dispose();
        (_live, _watch) = (null, null);
        AreGameplaySchedulesStatusReady = false;
        _games = [];
    }

    internal static void Take(IReadOnlyList<Schedule> schedules)
    {
        Dictionary<GameId, GameplaySchedule> games = [];
        foreach (Schedule schedule in schedules)
        {
            GameplaySchedule game = new(schedule, ScheduleStatus.Unknown);
            // The schedule may be late: what the league has told us of a game holds until it says more.
            bool isTold = _games.GetValueOrDefault(schedule.GameKey)?.Status is ScheduleStatus.Live or ScheduleStatus.Ended;
            game.Status = StatusOf(game, isTold ? _games[schedule.GameKey].Status : ScheduleStatus.Unknown);
            games[schedule.GameKey] = game;
        }
        _games = games;
        AreGameplaySchedulesStatusReady |= !KeysOf(ScheduleStatus.Unknown).Any();
        _watch?.Start();
    }

    internal static void Take(IReadOnlyList<GameStatus> statuses)
    {
        foreach (GameStatus game in statuses)
            UpdateClientGameplayScheduleStatus(game);
        AreGameplaySchedulesStatusReady = true;
    }

    /// <summary>Asks the league again how far the running games are, now rather than later.</summary>
    internal static void AskForStatuses()
    {
        RefreshGameplayScheduleStatus();
        _watch?.Start();
    }

    internal static IEnumerable<string> KeysOf(params ScheduleStatus[] statuses) =>
        _games.Where(game => statuses.Contains(game.Value.Status)).Select(game => game.Key.Value);

    private static ScheduleStatus StatusOf(GameplaySchedule game, ScheduleStatus unlessKnown)
    {
        if (game.IsScheduleUpcoming())
            return ScheduleStatus.Upcoming;
        return IsOver(game) ? ScheduleStatus.Ended : unlessKnown;
    }

    private static bool IsOver(GameplaySchedule game) =>
        game.IsStatusFinal() || _live?.GetLastPlayForGame(game.GameKey)?.Play.PlayType == KtzPlayType.EndGame;
}
