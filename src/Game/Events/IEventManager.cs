using Zarn.Events.Configuration;
using Zarn.Online;
using Zarn.SportsData;
using Zarn.SportsData.Schedules;

namespace Zarn.Events;

/// <summary>
/// The events and the player's line-ups in them, on the main thread. What a player changes is carried to its end and taken over even when
/// they have left the screen meanwhile.
/// </summary>
public interface IEventManager : IScoredEvents
{
    /// <summary>Raised when the league has accepted a line-up, a new one or a changed one.</summary>
    event Action? OnRegisterLineupFinished;

    /// <summary>
    /// All events of the weeks that were asked for so far, each with how far it is and with the player's line-up. Changes when any of that does.
    /// </summary>
    ILive<IReadOnlyList<ZarnEvent>> AvailableEvents { get; }

    /// <summary>The event as it is now; absent when its week wasn't asked for.</summary>
    ZarnEvent? GetEventFromId(Guid id) => AvailableEvents.Value.FirstOrDefault(one => one.Id == id);

    /// <summary>Those that run and that the player takes part in.</summary>
    IReadOnlyList<ZarnEvent> GetRegisteredLiveEvents() =>
        [.. AvailableEvents.Value.Where(one => one is { EventStatus: EventStatus.Live, Lineup: not null })];

    /// <summary>When the next game begins that the player has a line-up for; absent while there is none.</summary>
    DateTime? GetNextKickoff() => AvailableEvents.Value.Where(static one => one.Lineup is not null)
        .SelectMany(static one => one.ScheduleList).Where(static game => game.IsScheduleUpcoming()).Min(static game => (DateTime?)game.GameTimeUTC);

    /// <summary>Fetches the events of some weeks and the player's line-ups in them. Fails when either isn't to be had.</summary>
    Task<OnlineAsyncResult<List<ZarnEvent>>> Fetch(IReadOnlyCollection<WeekInfos> weeks, CancellationToken cancellationToken);

    /// <summary>The same for this week and the next.</summary>
    Task<OnlineAsyncResult<List<ZarnEvent>>> FetchCurrentWeeks(CancellationToken cancellationToken);

    /// <summary>Whether that was done a moment ago, as at the start of the game.</summary>
    bool AreCurrentWeeksNew => false;

    /// <summary>Registers a line-up in place of an earlier one.</summary>
    /// <param name="zarnEvent">Where.</param>
    /// <param name="activeCards">A card for each active slot.</param>
    /// <param name="benchedCards">At most one for each slot of the bench.</param>
    Task<OnlineAsyncResult<EventLineup>> RegisterLineup(ZarnEvent zarnEvent, IReadOnlyList<Guid> activeCards, IReadOnlyList<Guid> benchedCards);

    /// <summary>Withdraws the line-up, as long as no game has begun.</summary>
    Task<OnlineAsyncResult<EventLineup>> UnregisterLineup(ZarnEvent zarnEvent);

    /// <summary>Lets athletes come in from the bench while their games run, in this order.</summary>
    Task<OnlineAsyncResult<EventLineup>> SwapLineup(ZarnEvent zarnEvent, IReadOnlyList<Swap> swaps);

    /// <summary>Buys a modifier with adrenaline, for the card in an active slot.</summary>
    Task<OnlineAsyncResult<EventLineup>> ApplyFreeModifier(ZarnEvent zarnEvent, int slotIndex, ModifierConfig modifier);

    /// <summary>Uses up an owned modifier, for the card in an active slot.</summary>
    Task<OnlineAsyncResult<EventLineup>> ApplyModifier(ZarnEvent zarnEvent, int slotIndex, Guid modifierId);

    /// <summary>Lets the coach help everybody in a game.</summary>
    Task<OnlineAsyncResult<EventLineup>> ApplyCoachBooster(ZarnEvent zarnEvent, GameId gameId);

    /// <summary>The line-ups of some managers.</summary>
    Task<OnlineAsyncResult<LineupList>> GetOtherPlayersLineupForEvent(Guid eventId, IReadOnlyList<Guid> profileIds, CancellationToken cancellationToken);
}

/// <summary>Two cards that change places.</summary>
/// <param name="ActiveAthleteId">The card that leaves the field. The names are those of the wire; both ids are those of cards.</param>
/// <param name="BenchedAthleteId">The card that comes in.</param>
/// <param name="ActiveSlotId">The place on the field.</param>
/// <param name="BenchedSlotId">The place on the bench.</param>
public sealed record Swap(Guid ActiveAthleteId, Guid BenchedAthleteId, int ActiveSlotId, int BenchedSlotId);
