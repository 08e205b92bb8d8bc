using Zarn.Events.Configuration;
using Zarn.Online;
using Zarn.SportsData;
using Zarn.SportsData.Schedules;

namespace Zarn.Events;

/// <summary>
/// The events and the player's line-ups in them; use it on the main thread. Every change of a line-up is carried to its end and applied even
/// when the player has left the screen.
/// </summary>
public interface IEventManager : IScoredEvents
{
    /// <summary>In this time before a kick-off the player chooses and changes athletes.</summary>
    private static readonly TimeSpan _beforeKickoff = TimeSpan.FromMinutes(2);

    /// <summary>Raised when the league has accepted a line-up, a new one or a changed one.</summary>
    event Action? OnRegisterLineupFinished;

    /// <summary>
    /// All events of the weeks loaded so far, with their status and the player's line-up. Raised when any of these changes.
    /// </summary>
    ILive<IReadOnlyList<ZarnEvent>> AvailableEvents { get; }

    /// <summary>The event in its present state; null when its week isn't loaded.</summary>
    ZarnEvent? GetEventFromId(Guid id) => AvailableEvents.Value.FirstOrDefault(one => one.Id == id);

    /// <summary>The live events in which the player has a line-up.</summary>
    IReadOnlyList<ZarnEvent> GetRegisteredLiveEvents() =>
        [.. AvailableEvents.Value.Where(one => one is { EventStatus: EventStatus.Live, Lineup: not null })];

    /// <summary>Whether a game of the player is live or about to begin.</summary>
    bool IsOwnGameOn() => AvailableEvents.Value.Where(static one => one.Lineup is not null).SelectMany(static one => one.ScheduleList)
        // For up to a second after its kick-off a game is still upcoming, and after a start it is unknown until the league has answered.
        .Any(static game => game.Status != ScheduleStatus.Ended && game.GameTimeUTC - TimeUtils.ServerTime() <= _beforeKickoff);

    /// <summary>Loads the events of some weeks and the player's line-ups in them. Fails when either can't be loaded.</summary>
    Task<OnlineAsyncResult<List<ZarnEvent>>> Fetch(IReadOnlyCollection<WeekInfos> weeks, CancellationToken cancellationToken);

    /// <summary>Loads this week and the next.</summary>
    Task<OnlineAsyncResult<List<ZarnEvent>>> FetchCurrentWeeks(CancellationToken cancellationToken);

    /// <summary>Whether this week and the next were loaded a moment ago, so that a screen needn't ask again.</summary>
    bool AreCurrentWeeksNew => false;

    /// <summary>Registers a line-up, which replaces an earlier one.</summary>
    /// <param name="zarnEvent">The event.</param>
    /// <param name="activeCards">One card for each active slot.</param>
    /// <param name="benchedCards">At most one card for each slot of the bench.</param>
    Task<OnlineAsyncResult<EventLineup>> RegisterLineup(ZarnEvent zarnEvent, IReadOnlyList<Guid> activeCards, IReadOnlyList<Guid> benchedCards);

    /// <summary>Withdraws the line-up, as long as no game has begun.</summary>
    Task<OnlineAsyncResult<EventLineup>> UnregisterLineup(ZarnEvent zarnEvent);

    /// <summary>Swaps athletes with others on the bench while their games run, in this order.</summary>
    Task<OnlineAsyncResult<EventLineup>> SwapLineup(ZarnEvent zarnEvent, IReadOnlyList<Swap> swaps);

    /// <summary>Buys a modifier with adrenaline for the card in an active slot.</summary>
    Task<OnlineAsyncResult<EventLineup>> ApplyFreeModifier(ZarnEvent zarnEvent, int slotIndex, ModifierConfig modifier);

    /// <summary>Uses a modifier that the player owns on the card in an active slot.</summary>
    Task<OnlineAsyncResult<EventLineup>> ApplyModifier(ZarnEvent zarnEvent, int slotIndex, Guid modifierId);

    /// <summary>Uses the coach booster for all the line-up's athletes in a game.</summary>
    Task<OnlineAsyncResult<EventLineup>> ApplyCoachBooster(ZarnEvent zarnEvent, GameId gameId);

    /// <summary>The line-ups of other managers in an event.</summary>
    Task<OnlineAsyncResult<LineupList>> GetOtherPlayersLineupForEvent(Guid eventId, IReadOnlyList<Guid> profileIds, CancellationToken cancellationToken);
}

/// <summary>Two cards that change places.</summary>
/// <param name="ActiveAthleteId">The id of the card that leaves the field. The wire names both ids after the athlete.</param>
/// <param name="BenchedAthleteId">The id of the card that comes in from the bench.</param>
/// <param name="ActiveSlotId">The slot on the field.</param>
/// <param name="BenchedSlotId">The slot on the bench.</param>
public sealed record Swap(Guid ActiveAthleteId, Guid BenchedAthleteId, int ActiveSlotId, int BenchedSlotId);
