/*
 * Keeps a lesson's events in memory and changes their line-ups there. Registering, swapping and
 * applying a modifier or coach booster each build a new EventLineup and hand it to Change, which
 * puts it into the event and then tells the listeners; UnregisterLineup clears it itself. The list
 * of events stays the same object, so listeners learn of a change through Tell and not through a
 * new value. The HashCode given in Fill stays with an athlete through swaps, and ScoreCalculator
 * finds his points and modifiers by it.
 */
using Zarn.Events;
using Zarn.Events.Configuration;
using Zarn.Online;
using Zarn.SportsData;
using Zarn.SportsData.Schedules;
using Zarn.Store;
using Zarn.Store.Cards;

namespace Zarn.Ftue.Scripted;

/// <summary>The events and line-ups of a lesson. It answers at once, and nothing reaches the league.</summary>
/// <param name="script">The events, with the line-ups that play.</param>
/// <param name="createCard">Finds a card in the catalog.</param>
/// <param name="rules">The settings of the coach booster.</param>
/// <param name="plays">The script's plays. Modifiers and boosters begin at the last one so far.</param>
/// <param name="purse">The lesson's own adrenaline.</param>
internal sealed class FtueEventManager(IReadOnlyList<ZarnEvent> script, Func<Guid, CardValue?> createCard, ILive<EventConfig> rules, IPlayProvider plays, ISecondaryStoreManager purse) : IEventManager
{
    /// <summary>A short delay, as if the league had to answer.</summary>
    private static readonly TimeSpan _coachAnswers = TimeSpan.FromMilliseconds(100);

    private readonly Live<IReadOnlyList<ZarnEvent>> _events = new(script);

    public event Action? OnRegisterLineupFinished;

    public ILive<IReadOnlyList<ZarnEvent>> AvailableEvents => _events;

    public IReadOnlyList<IScoredEvent> ScoredEvents => _events.Value;

    /// <summary>Tells all listeners that something about the events has changed, such as their kick-off.</summary>
    public void Tell() => _events.Tell();

    public Task<OnlineAsyncResult<List<ZarnEvent>>> Fetch(IReadOnlyCollection<WeekInfos> weeks, CancellationToken cancellationToken) => FetchCurrentWeeks(cancellationToken);

    public Task<OnlineAsyncResult<List<ZarnEvent>>> FetchCurrentWeeks(CancellationToken cancellationToken) =>
        Task.FromResult<OnlineAsyncResult<List<ZarnEvent>>>(_events.Value.ToList());

    public Task<OnlineAsyncResult<EventLineup>> RegisterLineup(ZarnEvent zarnEvent, IReadOnlyList<Guid> activeCards, IReadOnlyList<Guid> benchedCards)
    {
        Task<OnlineAsyncResult<EventLineup>> registered = Change(
            zarnEvent, new EventLineup { Id = Guid.NewGuid(), EventId = zarnEvent.Id, ActiveSlots = Fill(activeCards, 0), BenchedSlots = Fill(benchedCards, activeCards.Count) });
        // Raised after Change, so that listeners already find the new line-up in the event.
        Guard.Raise(OnRegisterLineupFinished);
        return registered;
    }

    /// <summary>
    /// The event gets null as its line-up, but the caller gets an empty EventLineup, so the answer
    /// still counts as a success with a value.
    /// </summary>
    public Task<OnlineAsyncResult<EventLineup>> UnregisterLineup(ZarnEvent zarnEvent)
    {
        zarnEvent.Lineup = null;
        Tell();
        return Task.FromResult<OnlineAsyncResult<EventLineup>>(new EventLineup());
    }

    /// <summary>
    /// Works on copies of both lists and uses the slot ids as indexes, which fits because Fill
    /// numbers each list from 0. The athlete takes the Id of his new place but keeps his CardId and
    /// HashCode. The one who goes out is locked, and ScoreCalculator gives a locked athlete on the
    /// bench no more points.
    /// </summary>
    public Task<OnlineAsyncResult<EventLineup>> SwapLineup(ZarnEvent zarnEvent, IReadOnlyList<Swap> swaps)
    {
        EventLineup lineup = LineupOf(zarnEvent);
        List<LineupPlayer> active = [.. lineup.ActiveSlots], bench = [.. lineup.BenchedSlots];
        foreach (Swap swap in swaps)
        {
            (active[swap.ActiveSlotId], bench[swap.BenchedSlotId]) = (
                bench[swap.BenchedSlotId] with { Id = swap.ActiveSlotId },
                active[swap.ActiveSlotId] with { Id = swap.BenchedSlotId, Locked = true });
        }
        return Change(zarnEvent, lineup with { ActiveSlots = active, BenchedSlots = bench });
    }

    public Task<OnlineAsyncResult<EventLineup>> ApplyFreeModifier(ZarnEvent zarnEvent, int slotIndex, ModifierConfig modifier)
    {
        purse.ConsumeAdrenaline((int)modifier.Cost);
        return Apply(zarnEvent, slotIndex, modifier.Id, modifier.Cost);
    }

    /// <summary>
    /// The modifier comes from the inventory and not from adrenaline, so its cost is 0 and
    /// ModifierSalary stays as it was.
    /// </summary>
    public Task<OnlineAsyncResult<EventLineup>> ApplyModifier(ZarnEvent zarnEvent, int slotIndex, Guid modifierId)
    {
        purse.RemoveModifier(modifierId);
        return Apply(zarnEvent, slotIndex, modifierId, cost: 0);
    }

    public async Task<OnlineAsyncResult<EventLineup>> ApplyCoachBooster(ZarnEvent zarnEvent, GameId gameId)
    {
        // The start is taken before the delay, so plays that happen meanwhile don't move it. The
        // line-up is read after the delay, because a swap made in that time would otherwise be
        // overwritten.
        CoachBoosterActivation booster = new() { GameId = gameId, Duration = rules.Value.CoachBooster.Duration, StartDate = GetLastPlayDate(zarnEvent) };
        await Task.Delay(_coachAnswers, Time.Provider);
        EventLineup lineup = LineupOf(zarnEvent);
        return await Change(zarnEvent, lineup with { CoachBoosters = [.. lineup.CoachBoosters, booster] });
    }

    public Task<OnlineAsyncResult<LineupList>> GetOtherPlayersLineupForEvent(Guid eventId, IReadOnlyList<Guid> profileIds, CancellationToken cancellationToken) =>
        Task.FromResult<OnlineAsyncResult<LineupList>>(new LineupList());

    /// <summary>
    /// The new line-up isn't in the event until Change stores it.
    /// </summary>
    private static EventLineup LineupOf(ZarnEvent zarnEvent) => zarnEvent.Lineup ?? new EventLineup { EventId = zarnEvent.Id };

    /// <summary>
    /// Ids are places within one list, while hash codes run on from the field to the bench. With 5
    /// active and 2 benched cards, the field gets 1 to 5 and the bench, with before = 5, gets 6 and
    /// 7.
    /// </summary>
    private List<LineupPlayer> Fill(IReadOnlyList<Guid> cards, int before) =>
        [.. cards.Select((card, place) => new LineupPlayer { Id = place, CardId = card, HashCode = before + place + 1, CardValue = createCard(card) })];

    private Task<OnlineAsyncResult<EventLineup>> Apply(ZarnEvent zarnEvent, int slot, Guid modifierId, uint cost)
    {
        EventLineup lineup = LineupOf(zarnEvent);
        LineupPlayer player = lineup.ActiveSlots[slot];
        // The modifier is tied to the athlete's HashCode, so it doesn't pass to the one who later
        // takes his slot. Its own number is the count so far plus 1, which stays unique because
        // modifiers are just appended; ScoreCalculator tells by it which ones have already begun.
        ModifierActivation modifier = new()
        {
            Slot = slot,
            CardId = player.CardId,
            HashCode = player.HashCode,
            ModifierId = modifierId,
            ModifierHashCode = lineup.Modifiers.Count + 1,
            StartDate = GetLastPlayDate(zarnEvent),
        };
        return Change(zarnEvent, lineup with { Modifiers = [.. lineup.Modifiers, modifier], ModifierSalary = lineup.ModifierSalary + cost });
    }

    /// <summary>
    /// Play time is written as a date counted from the Unix epoch, which ScoreCalculator turns back
    /// into seconds. Without a live game the result is the epoch itself, so the effect starts at 0.
    /// </summary>
    private DateTime GetLastPlayDate(ZarnEvent zarnEvent) =>
        zarnEvent.GetLiveSchedule() is { } game ? DateTime.UnixEpoch + plays.LastPlayData(game).GetLastPlayTime() : DateTime.UnixEpoch;

    private Task<OnlineAsyncResult<EventLineup>> Change(ZarnEvent zarnEvent, EventLineup lineup)
    {
        zarnEvent.Lineup = lineup;
        Tell();
        return Task.FromResult(OnlineAsyncResult.Success(lineup));
    }
}
