/*
 * Plays the event service against a single event held in memory. Registering, swapping, modifiers
 * and the coach booster each build a new line-up from the present one and pass it to Change, which
 * stores it in the shared script and then tells followers of the event list. Removing the line-up
 * does the same with null. Tasks come back already completed, except for the coach booster, which
 * waits a moment first. The event passed to a method is ignored, since the script is the only one.
 */
using Zarn.Events;
using Zarn.Events.Configuration;
using Zarn.Online;
using Zarn.SportsData;
using Zarn.SportsData.Schedules;
using Zarn.Store;

namespace Zarn.EventScreens.Tutorial;

/// <summary>The events service of the tutorial: its one scripted event answers at once, and the league never hears of it.</summary>
/// <param name="script">The event, with the line-up that plays.</param>
/// <param name="coach">What the coach booster does.</param>
/// <param name="plays">The script's plays. What is bought begins with the last one.</param>
/// <param name="purse">The tutorial's own adrenaline.</param>
public sealed class FtueEventManager(ZarnEvent script, CoachBoosterConfig coach, IPlayProvider plays, ISecondaryStoreManager purse) : IEventManager
{
    /// <summary>As if the league had thought about it.</summary>
    private static readonly TimeSpan _coachAnswers = TimeSpan.FromMilliseconds(100);

    /// <summary>
    /// The list stays the same while the script inside it is mutated, so followers learn of a
    /// change only through Tell.
    /// </summary>
    private readonly Live<IReadOnlyList<ZarnEvent>> _events = new([script]);

    public event Action? OnRegisterLineupFinished;

    public ILive<IReadOnlyList<ZarnEvent>> AvailableEvents => _events;

    public IReadOnlyList<IScoredEvent> ScoredEvents => _events.Value;

    public Task<OnlineAsyncResult<List<ZarnEvent>>> Fetch(IReadOnlyCollection<WeekInfos> weeks, CancellationToken cancellationToken) => FetchCurrentWeeks(cancellationToken);

    public Task<OnlineAsyncResult<List<ZarnEvent>>> FetchCurrentWeeks(CancellationToken cancellationToken) =>
        Task.FromResult<OnlineAsyncResult<List<ZarnEvent>>>(_events.Value.ToList());

    public Task<OnlineAsyncResult<EventLineup>> RegisterLineup(ZarnEvent zarnEvent, IReadOnlyList<Guid> activeCards, IReadOnlyList<Guid> benchedCards)
    {
        Task<OnlineAsyncResult<EventLineup>> registered = Change(new EventLineup { Id = Guid.NewGuid(), EventId = script.Id, ActiveSlots = Fill(activeCards, 0), BenchedSlots = Fill(benchedCards, activeCards.Count) });
        // Raised after Change, so handlers already find the new line-up in the script.
        Guard.Raise(OnRegisterLineupFinished);
        return registered;
    }

    public Task<OnlineAsyncResult<EventLineup>> UnregisterLineup(ZarnEvent zarnEvent)
    {
        script.Lineup = null;
        _events.Tell();
        return Task.FromResult<OnlineAsyncResult<EventLineup>>(new EventLineup());
    }

    public Task<OnlineAsyncResult<EventLineup>> SwapLineup(ZarnEvent zarnEvent, IReadOnlyList<Swap> swaps)
    {
        // The swaps work on copies, so the stored line-up stays untouched if an index is out of
        // range.
        EventLineup lineup = Lineup;
        List<LineupPlayer> active = [.. lineup.ActiveSlots], bench = [.. lineup.BenchedSlots];
        foreach (Swap swap in swaps)
        {
            (active[swap.ActiveSlotId], bench[swap.BenchedSlotId]) = (
                bench[swap.BenchedSlotId] with { Id = swap.ActiveSlotId },
                active[swap.ActiveSlotId] with { Id = swap.BenchedSlotId, Locked = true });
        }
        return Change(lineup with { ActiveSlots = active, BenchedSlots = bench });
    }

    public Task<OnlineAsyncResult<EventLineup>> ApplyFreeModifier(ZarnEvent zarnEvent, int slotIndex, ModifierConfig modifier)
    {
        purse.ConsumeAdrenaline((int)modifier.Cost);
        return Apply(slotIndex, modifier.Id, modifier.Cost);
    }

    public Task<OnlineAsyncResult<EventLineup>> ApplyModifier(ZarnEvent zarnEvent, int slotIndex, Guid modifierId)
    {
        purse.RemoveModifier(modifierId);
        // Costs nothing here, because an owned modifier is taken from the purse instead of
        // adrenaline, so ModifierSalary stays as it is.
        return Apply(slotIndex, modifierId, cost: 0);
    }

    public async Task<OnlineAsyncResult<EventLineup>> ApplyCoachBooster(ZarnEvent zarnEvent, GameId gameId)
    {
        // The start is fixed before the wait, so plays that arrive meanwhile don't move it. The
        // line-up is read after the wait, so changes made meanwhile are kept.
        CoachBoosterActivation booster = new() { GameId = gameId, Duration = coach.Duration, StartDate = GetLastPlayDate() };
        await Task.Delay(_coachAnswers, Time.Provider);
        return await Change(Lineup with { CoachBoosters = [.. Lineup.CoachBoosters, booster] });
    }

    public Task<OnlineAsyncResult<LineupList>> GetOtherPlayersLineupForEvent(Guid eventId, IReadOnlyList<Guid> profileIds, CancellationToken cancellationToken) =>
        Task.FromResult<OnlineAsyncResult<LineupList>>(new LineupList());

    /// <summary>
    /// Without a line-up this is a new, empty one on each read, which isn't stored until it goes
    /// through Change.
    /// </summary>
    private EventLineup Lineup => script.Lineup ?? new EventLineup { EventId = script.Id };

    /// <summary>
    /// Ids restart at 0 in each list, but hash codes run on across both: after five active cards,
    /// the first on the bench has Id 0 and HashCode 6.
    /// </summary>
    private static List<LineupPlayer> Fill(IReadOnlyList<Guid> cards, int before) =>
        [.. cards.Select((card, place) => new LineupPlayer { Id = place, CardId = card, HashCode = before + place + 1 })];

    private Task<OnlineAsyncResult<EventLineup>> Apply(int slot, Guid modifierId, uint cost)
    {
        EventLineup lineup = Lineup;
        LineupPlayer player = lineup.ActiveSlots[slot];
        ModifierActivation modifier = new()
        {
            Slot = slot,
            CardId = player.CardId,
            HashCode = player.HashCode,
            ModifierId = modifierId,
            ModifierHashCode = lineup.Modifiers.Count + 1,
            StartDate = GetLastPlayDate(),
        };
        return Change(lineup with { Modifiers = [.. lineup.Modifiers, modifier], ModifierSalary = lineup.ModifierSalary + cost });
    }

    /// <summary>
    /// Counts the last play's time from the Unix epoch; without a live game it is the epoch itself.
    /// </summary>
    private DateTime GetLastPlayDate() => script.GetLiveSchedule() is { } game ? DateTime.UnixEpoch + plays.LastPlayData(game).GetLastPlayTime() : DateTime.UnixEpoch;

    private Task<OnlineAsyncResult<EventLineup>> Change(EventLineup lineup)
    {
        script.Lineup = lineup;
        _events.Tell();
        return Task.FromResult(OnlineAsyncResult.Success(lineup));
    }
}
