using System.Text.Json.Serialization;
using Zarn.Core.Json;
using Zarn.SportsData;
using Zarn.SportsData.Schedules;
using Zarn.Store.Catalog;

namespace Zarn.Events;

/// <summary>
/// A contest over one or more real games: which cards may play, and what there is to win. The definition never changes; the league publishes a
/// new one instead. Status and line-up do change, and <see cref="IEventManager"/> keeps them up to date.
/// </summary>
public sealed partial record ZarnEvent : IScoredEvent
{
    public Guid Id { get; init; }

    /// <summary>A name for content editors, which is shown only while the event has no title.</summary>
    public string DebugName { get; init; } = "";

    public string TitleEventName { get; init; } = "";

    /// <summary>The type's name as the league sends it, also one that this version doesn't know.</summary>
    [JsonPropertyName("Type")]
    public string TypeStr { get => field ?? $"{Type}"; init => (field, Type) = (value, RawNames.Find(value, ZarnEventType.Invalid)); }

    [JsonIgnore]
    public ZarnEventType Type { get; init; } = ZarnEventType.Invalid;

    /// <summary>The category's name as the league sends it, also one that this version doesn't know.</summary>
    [JsonPropertyName("EventCategory")]
    public string EventCategoryStr { get => field ?? $"{EventCategory}"; init => (field, EventCategory) = (value, RawNames.Find(value, ZarnEventCategory.Regular)); }

    [JsonIgnore]
    public ZarnEventCategory EventCategory { get; init; }

    public Mode Mode { get; init; }

    public Rarity Rarity { get; init; }

    /// <summary>The contest to which the event belongs. Its events differ only in their difficulty.</summary>
    public Guid? GroupId { get; init; }

    public Dates? Dates { get; init; }

    public Constraint Constraint { get; init; } = new();

    /// <summary>The league's number for how strong the cards are that it is made for. No rule of the game depends on it.</summary>
    public int Tier { get; init; }

    public EventRules Rules { get; init; } = new();

    /// <summary>The real games. They kick off together.</summary>
    public List<ZarnGame> Games { get; init; } = [];

    public SalaryRules SalaryRules { get; init; } = new();

    /// <summary>The athletes who may play.</summary>
    public List<Player> Players { get; init; } = [];

    /// <summary>Whether the event lends all its athletes, as old events did, even those whom their teams no longer lend.</summary>
    public bool LendsEverybody { get; init; }

    public UIData UIData { get; init; } = new();

    /// <summary>The points for each medal.</summary>
    public List<EventScoreTarget> TargetThresholds { get; init; } = [];

    /// <summary>Whether players may enter whatever cards they have, as in a lesson. The line-up itself still has to keep the rules.</summary>
    [JsonIgnore]
    public bool IsOpenToAll { get; init; }

    /// <summary>The name of an event that doesn't come from the league, such as a lesson; empty for all others.</summary>
    [JsonIgnore]
    public TextData OwnName { get; init; }

    private Course _course = new();

    /// <summary>The season week to which it belongs.</summary>
    [JsonIgnore]
    public EventWeekData Week { get; init; }

    /// <summary>The player's line-up; null when they don't take part.</summary>
    [JsonIgnore]
    public EventLineup? Lineup { get => _course.Lineup; internal set => _course.Lineup = value; }

    [JsonIgnore]
    public Guid? LineupId => Lineup?.Id;

    [JsonIgnore]
    public bool IsSpecialEvent => EventCategory == ZarnEventCategory.Special;

    /// <summary>Whether the event lends its athletes, so that the player needs no cards of their own.</summary>
    [JsonIgnore]
    public bool IsOfFreeAgents => Mode == Mode.FreeAgent;

    public string GetEventName() => string.IsNullOrWhiteSpace(TitleEventName) ? DebugName : TitleEventName;

    /// <summary>Whether registration has opened. It may have closed again since.</summary>
    public bool IsEventRegistrationAvailable() => Dates?.Availability?.Start < TimeUtils.ServerTime();

    /// <summary>Whether the event's planned time is over. A game may last longer than planned.</summary>
    public bool IsEventFinished() => Dates?.Availability?.End < TimeUtils.ServerTime();

    /// <summary>As long as a game runs, however long that takes, scores change.</summary>
    bool IScoredEvent.IsOver => IsEventFinished() && EventStatus != EventStatus.Live;

    /// <summary>Two objects are the same event if their ids are equal, whatever their status and line-up.</summary>
    public bool Equals(ZarnEvent? other) => other?.Id == Id;

    public override int GetHashCode() => Id.GetHashCode();

    /// <summary>Shares status and line-up with the older object for the same event, because some screens still show that one.</summary>
    internal void TakeOver(ZarnEvent before) => _course = before._course;

    /// <summary>The changing part of an event.</summary>
    private sealed class Course
    {
        public EventStatus Status { get; set; } = EventStatus.Invalid;

        public GameplaySchedule? LiveSchedule { get; set; }

        public EventLineup? Lineup { get; set; }
    }
}

/// <summary>Whether an event is a special one of its week.</summary>
public enum ZarnEventCategory
{
    Regular = 0,
    Special = 1,
}

/// <summary>Whether an event has a ranking, and whose cards it is played with.</summary>
[UnknownAs(Ranked)]
public enum Mode
{
    Ranked = 0,

    /// <summary>Places in the ranking bring no rewards.</summary>
    Unranked = 1,

    /// <summary>The event lends the athletes.</summary>
    FreeAgent = 2,
}

/// <param name="Id">The id of a game of the season.</param>
public sealed record ZarnGame(GameId Id);
