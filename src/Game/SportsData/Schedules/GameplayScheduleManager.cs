using Zarn.SportsData.Plays;

namespace Zarn.SportsData.Schedules;

/// <summary>Every game of a season and how far it is, for everybody who shows games. Whoever has games of his own to show makes one for them.</summary>
/// <param name="plays">Tells what happens in them. A game ends with its last play, which the league's services hear of later.</param>
public sealed class GameplayScheduleManager(IPlayProvider? plays = null)
{
    private Dictionary<GameId, GameplaySchedule> _games = [];

    /// <summary>True once we know of each game whether it is over.</summary>
    public bool AreGameplaySchedulesStatusReady { get; private set; }

    public IReadOnlyDictionary<GameId, GameplaySchedule> GameplayScheduleDictionary => _games;

    public GameplaySchedule? GetGameplayScheduleForGameId(GameId gameId) => _games.GetValueOrDefault(gameId);

    /// <summary>Adds a game that is so far.</summary>
    public GameplaySchedule Add(Schedule game, ScheduleStatus status) => _games[game.GameKey] = new GameplaySchedule(game, status);

    /// <summary>Takes over what the league, or the end of a watched game, tells. False when that was known.</summary>
    public bool UpdateClientGameplayScheduleStatus(GameStatus gameStatus)
    {
        if (!_games.TryGetValue(new GameId(gameStatus.Id), out GameplaySchedule? game))
            return false;
        ScheduleStatus known = game.Status;
        game.Status = gameStatus.Status switch
        {
            // The answer may have been on its way when the game ended.
            _ when IsOver(game) => ScheduleStatus.Ended,
            Status.NotStarted => ScheduleStatus.Upcoming,
            Status.Started => ScheduleStatus.Live,
            Status.Ended => ScheduleStatus.Ended,
            _ => game.Status,
        };
        return game.Status != known;
    }

    /// <summary>Moves the games on whose kick-off or end has come since.</summary>
    public void RefreshGameplayScheduleStatus()
    {
        foreach (GameplaySchedule game in _games.Values)
        {
            if (game.Status is ScheduleStatus.Upcoming or ScheduleStatus.Live)
                game.Status = StatusOf(game, ScheduleStatus.Live);
        }
    }

    internal void Take(IReadOnlyList<Schedule> schedules)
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
    }

    /// <summary>True when one of them is news.</summary>
    internal bool Take(IReadOnlyList<GameStatus> statuses)
    {
        bool isNews = false;
        foreach (GameStatus game in statuses)
            isNews |= UpdateClientGameplayScheduleStatus(game);
        AreGameplaySchedulesStatusReady = true;
        return isNews;
    }

    internal IEnumerable<string> KeysOf(params ScheduleStatus[] statuses) =>
        _games.Where(game => statuses.Contains(game.Value.Status)).Select(game => game.Key.Value);

    private ScheduleStatus StatusOf(GameplaySchedule game, ScheduleStatus unlessKnown)
    {
        if (game.IsScheduleUpcoming())
            return ScheduleStatus.Upcoming;
        return IsOver(game) ? ScheduleStatus.Ended : unlessKnown;
    }

    private bool IsOver(GameplaySchedule game) =>
        game.IsStatusFinal() || plays?.GetLastPlayForGame(game.GameKey)?.Play.PlayType == KtzPlayType.EndGame;
}
