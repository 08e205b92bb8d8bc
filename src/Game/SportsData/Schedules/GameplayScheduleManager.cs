using Zarn.SportsData.Plays;

namespace Zarn.SportsData.Schedules;

/// <summary>All games of a season with their status, shared by all screens. Lessons have one of their own with their scripted games.</summary>
/// <param name="plays">The plays of these games. The last play ends a game, before the league's services know it.</param>
public sealed class GameplayScheduleManager(IPlayProvider? plays = null)
{
    private Dictionary<GameId, GameplaySchedule> _games = [];

    /// <summary>Whether it is known for each game whether it is over.</summary>
    public bool AreGameplaySchedulesStatusReady { get; private set; }

    public IReadOnlyDictionary<GameId, GameplaySchedule> GameplayScheduleDictionary => _games;

    public GameplaySchedule? GetGameplayScheduleForGameId(GameId gameId) => _games.GetValueOrDefault(gameId);

    /// <summary>Adds a game with a status.</summary>
    public GameplaySchedule Add(Schedule game, ScheduleStatus status) => _games[game.GameKey] = new GameplaySchedule(game, status);

    /// <summary>Updates the status of a game. False when that was known already.</summary>
    public bool UpdateClientGameplayScheduleStatus(GameStatus gameStatus)
    {
        if (!_games.TryGetValue(new GameId(gameStatus.Id), out GameplaySchedule? game))
            return false;
        ScheduleStatus known = game.Status;
        game.Status = gameStatus.Status switch
        {
            // The game may have ended after the league had sent this answer.
            _ when IsOver(game) => ScheduleStatus.Ended,
            Status.NotStarted => ScheduleStatus.Upcoming,
            Status.Started => ScheduleStatus.Live,
            Status.Ended => ScheduleStatus.Ended,
            _ => game.Status,
        };
        return game.Status != known;
    }

    /// <summary>Updates games whose kick-off or end has come since the last call.</summary>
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
            // A known live or ended status is kept, because the schedule may be late.
            bool isTold = _games.GetValueOrDefault(schedule.GameKey)?.Status is ScheduleStatus.Live or ScheduleStatus.Ended;
            game.Status = StatusOf(game, isTold ? _games[schedule.GameKey].Status : ScheduleStatus.Unknown);
            games[schedule.GameKey] = game;
        }
        _games = games;
        AreGameplaySchedulesStatusReady |= !KeysOf(ScheduleStatus.Unknown).Any();
    }

    /// <summary>Takes several statuses. True when one of them is new.</summary>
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
