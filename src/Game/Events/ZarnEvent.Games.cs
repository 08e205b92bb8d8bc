using System.Text.Json.Serialization;
using Zarn.SportsData;
using Zarn.SportsData.Schedules;
using Zarn.Store.Cards;

namespace Zarn.Events;

// The event's games, and how far it is by them.
public sealed partial record ZarnEvent
{
    /// <summary>How far the event was when its games were last looked at.</summary>
    [JsonIgnore]
    public EventStatus EventStatus { get => _course.Status; internal set => _course.Status = value; }

    /// <summary>The game that runs, afterwards the one that ran last.</summary>
    [JsonIgnore]
    public GameplaySchedule? LiveSchedule { get => _course.LiveSchedule; internal set => _course.LiveSchedule = value; }

    /// <summary>Where it looks up its games; without it none is known.</summary>
    [JsonIgnore]
    public GameplayScheduleManager? SeasonGames { get; set; }

    /// <summary>The games as the season knows them.</summary>
    [JsonIgnore]
    public IReadOnlyList<GameplaySchedule> ScheduleList =>
        [.. Games.Select(game => SeasonGames?.GetGameplayScheduleForGameId(game.Id)).OfType<GameplaySchedule>()];

    public bool HasGame(GameId gameId) => Games.Exists(game => game.Id == gameId);

    /// <summary>Whether one of its games runs.</summary>
    public bool HasLiveGame() => ScheduleList.Any(IsLive);

    public bool IsMultiGameEvent() => ScheduleList.Count > 1;

    /// <summary>Whether a game has begun, after which nobody can register.</summary>
    public bool IsEventStarted() => ScheduleList.Any(game => game.GameTimeUTC < TimeUtils.ServerTime());

    /// <summary>The game that runs; without one the first.</summary>
    public GameplaySchedule? GetLiveSchedule() => ScheduleList is [var first, ..] games ? games.FirstOrDefault(IsLive, first) : null;

    /// <summary>The last game that is to come; once all have begun, the first.</summary>
    public GameplaySchedule? GetNextGameSchedule()
    {
        if (ScheduleList is not [var first, ..] games)
            return null;
        return games.Where(game => game.GameTimeUTC > TimeUtils.ServerTime()).MaxBy(game => game.GameTimeUTC) ?? first;
    }

    /// <summary>When that begins; long ago as long as no game is known.</summary>
    public DateTime GetKickoff() => GetNextGameSchedule()?.GameTimeUTC ?? DateTime.MinValue;

    public GameplaySchedule? GetLastSchedule() => ScheduleList.MaxBy(game => game.GameTimeUTC);

    /// <summary>Whether the card's athlete has a game here that is so far.</summary>
    public bool HasPlayerInGameWithStatus(CardValue card, ScheduleStatus status) =>
        ScheduleList.Any(game => game.Status == status && game.IsTeamPlaying(card.Team));

    public HashSet<TeamId> GetCurrentTeamsIdInEvent() => [.. ScheduleList.SelectMany(game => new[] { game.AwayTeam, game.HomeTeam })];

    /// <summary>Looks at its games again. One that runs decides, then one that is to come.</summary>
    /// <returns>Whether the event is at another stage than before.</returns>
    internal bool RefreshEventStatus()
    {
        IReadOnlyList<GameplaySchedule> games = ScheduleList;
        EventStatus before = EventStatus;
        if (games.FirstOrDefault(IsLive) is { } live)
            (LiveSchedule, EventStatus) = (live, EventStatus.Live);
        else if (games.Any(game => game.Status == ScheduleStatus.Upcoming))
            EventStatus = EventStatus.Upcoming;
        else
            EventStatus = games.Any(game => game.Status == ScheduleStatus.Ended) ? EventStatus.Past : EventStatus.Invalid;
        return EventStatus != before;
    }

    private static bool IsLive(GameplaySchedule game) => game.Status == ScheduleStatus.Live;
}

/// <summary>How far an event is.</summary>
public enum EventStatus
{
    /// <summary>Nothing is known of its games.</summary>
    Invalid = -1,
    Upcoming = 0,
    Live = 1,
    Past = 2,
}
