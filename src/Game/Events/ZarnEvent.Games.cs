using System.Text.Json.Serialization;
using Zarn.SportsData;
using Zarn.SportsData.Schedules;
using Zarn.Store.Cards;

namespace Zarn.Events;

// The event's games, and the event's status, which depends on them.
public sealed partial record ZarnEvent
{
    /// <summary>The event's status at the last call of <see cref="RefreshEventStatus"/>.</summary>
    [JsonIgnore]
    public EventStatus EventStatus { get => _course.Status; internal set => _course.Status = value; }

    /// <summary>The game that is live, or the last one that was.</summary>
    [JsonIgnore]
    public GameplaySchedule? LiveSchedule { get => _course.LiveSchedule; internal set => _course.LiveSchedule = value; }

    /// <summary>The season's games, among which the event finds its own; null until the event manager sets it.</summary>
    [JsonIgnore]
    public GameplayScheduleManager? SeasonGames { get; set; }

    /// <summary>The event's games with their present times and status.</summary>
    [JsonIgnore]
    public IReadOnlyList<GameplaySchedule> ScheduleList =>
        [.. Games.Select(game => SeasonGames?.GetGameplayScheduleForGameId(game.Id)).OfType<GameplaySchedule>()];

    public bool HasGame(GameId gameId) => Games.Exists(game => game.Id == gameId);

    /// <summary>Whether one of its games is live.</summary>
    public bool HasLiveGame() => ScheduleList.Any(IsLive);

    public bool IsMultiGameEvent() => ScheduleList.Count > 1;

    /// <summary>Whether one of its games has begun, which ends the registration.</summary>
    public bool IsEventStarted() => ScheduleList.Any(game => game.GameTimeUTC < TimeUtils.ServerTime());

    /// <summary>The live game, or the first one if none is live.</summary>
    public GameplaySchedule? GetLiveSchedule() => ScheduleList is [var first, ..] games ? games.FirstOrDefault(IsLive, first) : null;

    /// <summary>The last game that hasn't begun, or the first one if all have.</summary>
    public GameplaySchedule? GetNextGameSchedule()
    {
        if (ScheduleList is not [var first, ..] games)
            return null;
        return games.Where(game => game.GameTimeUTC > TimeUtils.ServerTime()).MaxBy(game => game.GameTimeUTC) ?? first;
    }

    /// <summary>When <see cref="GetNextGameSchedule"/> begins; <see cref="DateTime.MinValue"/> while no game is known.</summary>
    public DateTime GetKickoff() => GetNextGameSchedule()?.GameTimeUTC ?? DateTime.MinValue;

    public GameplaySchedule? GetLastSchedule() => ScheduleList.MaxBy(game => game.GameTimeUTC);

    /// <summary>Whether the game of the card's athlete has this status.</summary>
    public bool HasPlayerInGameWithStatus(CardValue card, ScheduleStatus status) =>
        ScheduleList.Any(game => game.Status == status && game.IsTeamPlaying(card.Team));

    public HashSet<TeamId> GetCurrentTeamsIdInEvent() => [.. ScheduleList.SelectMany(game => new[] { game.AwayTeam, game.HomeTeam })];

    /// <summary>Updates the event's status: live if any game is live, else upcoming if any game is.</summary>
    /// <returns>Whether the status has changed.</returns>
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

/// <summary>Whether an event is upcoming, live or over.</summary>
public enum EventStatus
{
    /// <summary>The event's games are unknown.</summary>
    Invalid = -1,
    Upcoming = 0,
    Live = 1,
    Past = 2,
}
