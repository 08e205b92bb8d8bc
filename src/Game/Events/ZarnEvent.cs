using System.Text.Json.Serialization;
using Zarn.Core.Json;
using Zarn.SportsData.Schedules;
using Zarn.SportsData;

namespace Zarn.Events;

/// <summary>
/// A contest over one or more real games: who may take part with which cards, and what there is to win. The definition never changes;
/// the league publishes a new one. What happens to it here (status, line-up) is kept up to date by <see cref="IEventManager"/>.
/// </summary>
public sealed partial record ZarnEvent : IScoredEvent
{
    public Guid Id { get; init; }

    /// <summary>For people who make content; what the event is called as long as it has no title.</summary>
    public string DebugName { get; init; } = "";

    public string TitleEventName { get; init; } = "";

    public ZarnEventType Type { get; init; } = ZarnEventType.Invalid;

    public ZarnEventCategory EventCategory { get; init; }

    public Mode Mode { get; init; }

    public Rarity Rarity { get; init; }

    /// <summary>Events of one group are the same contest, one for each difficulty.</summary>
    public Guid? GroupId { get; init; }

    public Dates? Dates { get; init; }

    public Constraint Constraint { get; init; } = new();

    public EventRules Rules { get; init; } = new();

    /// <summary>They kick off together.</summary>
    public List<ZarnGame> Games { get; init; } = [];

    public SalaryRules SalaryRules { get; init; } = new();

    /// <summary>Everybody who may be lined up.</summary>
    public List<Player> Players { get; init; } = [];

    /// <summary>Whether also those can be lined up without a card whom their teams don't lend any more, as in events of former times.</summary>
    public bool LendsEverybody { get; init; }

    public UIData UIData { get; init; } = new();

    /// <summary>The medals.</summary>
    public List<EventScoreTarget> TargetThresholds { get; init; } = [];

    /// <summary>Whether it can be entered whatever cards one has, as in a lesson. A line-up keeps the rules all the same.</summary>
    [JsonIgnore]
    public bool IsOpenToAll { get; init; }

    /// <summary>What an event is called that isn't the league's, as in a lesson; empty for all others.</summary>
    [JsonIgnore]
    public TextData OwnName { get; init; }

    private Course _course = new();

    /// <summary>The season week it belongs to.</summary>
    [JsonIgnore]
    public EventWeekData Week { get; init; }

    /// <summary>The player's line-up; absent when they don't take part.</summary>
    [JsonIgnore]
    public EventLineup? Lineup { get => _course.Lineup; internal set => _course.Lineup = value; }

    [JsonIgnore]
    public Guid? LineupId => Lineup?.Id;

    [JsonIgnore]
    public bool IsSpecialEvent => EventCategory == ZarnEventCategory.Special;

    /// <summary>Whether the event lends its athletes, so that no card of the player is kept.</summary>
    [JsonIgnore]
    public bool IsOfFreeAgents => Mode == Mode.FreeAgent;

    public string GetEventName() => string.IsNullOrWhiteSpace(TitleEventName) ? DebugName : TitleEventName;

    /// <summary>Whether line-ups could be registered at all since. It doesn't tell whether they still can.</summary>
    public bool IsEventRegistrationAvailable() => Dates?.Availability?.Start < TimeUtils.ServerTime();

    /// <summary>Whether the time of the event is over. A game may take longer than was planned.</summary>
    public bool IsEventFinished() => Dates?.Availability?.End < TimeUtils.ServerTime();

    /// <summary>The same event, whatever has happened to it.</summary>
    public bool Equals(ZarnEvent? other) => other?.Id == Id;

    public override int GetHashCode() => Id.GetHashCode();

    /// <summary>For an event whose definition was fetched again: shares its course with the old object, because some screens still show that one.</summary>
    internal void TakeOver(ZarnEvent before) => _course = before._course;

    /// <summary>What happens to an event.</summary>
    private sealed class Course
    {
        public EventStatus Status { get; set; } = EventStatus.Invalid;

        public GameplaySchedule? LiveSchedule { get; set; }

        public EventLineup? Lineup { get; set; }
    }
}

/// <summary>Whether an event stands out among the others of its week.</summary>
[UnknownAs(Regular)]
public enum ZarnEventCategory
{
    Regular = 0,
    Special = 1,
}

/// <summary>What an event is about.</summary>
[UnknownAs(Ranked)]
public enum Mode
{
    Ranked = 0,

    /// <summary>Without prizes for places.</summary>
    Unranked = 1,

    /// <summary>Played with athletes whom the event lends.</summary>
    FreeAgent = 2,
}

/// <param name="Id">A game of the season.</param>
public sealed record ZarnGame(GameId Id);
