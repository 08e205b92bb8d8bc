/*
 * Sends the changes that a manager makes to a registered line-up during its games. Each public
 * method builds a request and hands it to ChangeInTurn, which runs changes one after another;
 * Change then sends it, and Replace stores and publishes the line-up that came back. On failure
 * these methods only pass the error on, because Change has already started to read the line-ups
 * and the inventory again. Modifiers also have a price, which is taken from the local store only
 * after the league has agreed.
 */
using Zarn.Core.Json;
using Zarn.Events.Configuration;
using Zarn.Online;
using Zarn.Online.Errors;
using Zarn.Online.Http;
using Zarn.Online.Parameters;
using Zarn.Online.Tracking;
using Zarn.SportsData;
using Zarn.Store.Cards;

namespace Zarn.Events;

// Changes to a line-up while its games run: swaps, modifiers and coach boosters.
internal sealed partial class EventManager
{
    /// <summary>
    /// The version in the address for all modifiers, bought or owned. The other changes use the
    /// default of Url, which is 1.
    /// </summary>
    private const int FreeModifiersVersion = 2;

    /// <summary>
    /// Change appends the event's id to each Key, as in "apply_swap_" followed by the id.
    /// </summary>
    private static readonly OnlineCall _swap = Call(FeatureEventCode.SwapLineups, RetryConfig.EventSwap) with { Key = "apply_swap" };
    private static readonly OnlineCall _applyModifier = Call(FeatureEventCode.ApplyModifier, RetryConfig.EventModifier) with { Key = "applymodifiers" };
    private static readonly OnlineCall _applyCoachBooster = Call(FeatureEventCode.ApplyCoachBooster, RetryConfig.EventModifier) with { Key = "applycoachbooster" };

    /// <summary>
    /// Holds only counts above zero: CountUntil removes an entry when its last request is answered.
    /// </summary>
    private readonly Dictionary<Guid, int> _pendingModifiers = [];

    /// <summary>The number of unanswered requests for each modifier.</summary>
    public IReadOnlyDictionary<Guid, int> PendingModifierRequests => _pendingModifiers;

    public Task<OnlineAsyncResult<EventLineup>> SwapLineup(ZarnEvent zarnEvent, IReadOnlyList<Swap> swaps)
    {
        // Read before the request, because Replace overwrites the stored line-up and the tracking
        // signal needs both salaries. It is 0 when no line-up is known.
        float salaryBefore = _lineups.GetValueOrDefault(zarnEvent.Id)?.Salary ?? 0;
        ZarnHttpRequest request = ZarnHttpRequest.Post($"{Url()}/events/{zarnEvent.Id}/lineups/swap", new { Swaps = swaps });
        return ChangeInTurn(async errand =>
        {
            OnlineAsyncResult<ChangedLineup> swapped = await Change(errand, zarnEvent, request, _swap);
            if (swapped.Failed)
                return swapped.Error;
            Replace(zarnEvent, swapped.Result);
            TrackingEvents.SendPlayerSwap(Tracked(zarnEvent), $"{zarnEvent.Type}", StartOf(zarnEvent),
                [.. swaps.Select(static swap => (swap.ActiveAthleteId, swap.BenchedAthleteId))], salaryBefore, swapped.Result.Lineup.Salary, zarnEvent.Constraint.SalaryCap);
            return swapped.Result.Lineup;
        });
    }

    public Task<OnlineAsyncResult<EventLineup>> ApplyFreeModifier(ZarnEvent zarnEvent, int slotIndex, ModifierConfig modifier) =>
        ApplyModifier(zarnEvent, slotIndex, modifier.Id, isFree: true, (int)modifier.Cost, () => _store.ConsumeAdrenaline((int)modifier.Cost));

    /// <summary>
    /// The cost goes only into the tracking signal and is 0 when the inventory doesn't hold the
    /// modifier. The price is the modifier itself, which the last argument removes.
    /// </summary>
    public Task<OnlineAsyncResult<EventLineup>> ApplyModifier(ZarnEvent zarnEvent, int slotIndex, Guid modifierId) =>
        ApplyModifier(zarnEvent, slotIndex, modifierId, isFree: false, _store.ModifiersInInventory.Value.GetValueOrDefault(modifierId)?.Cost ?? 0, () => _store.RemoveModifier(modifierId));

    public Task<OnlineAsyncResult<EventLineup>> ApplyCoachBooster(ZarnEvent zarnEvent, GameId gameId)
    {
        ZarnHttpRequest request = ZarnHttpRequest.Post($"{Url()}/events/{zarnEvent.Id}/games/{Uri.EscapeDataString($"{gameId}")}/coachbooster", JsonHelper.Empty);
        return ChangeInTurn(about: [zarnEvent.Id], work: async errand =>
        {
            OnlineAsyncResult<ChangedLineup> helped = await Change(errand, zarnEvent, request, _applyCoachBooster);
            if (helped.Failed)
                return helped.Error;
            Replace(zarnEvent, helped.Result);
            return helped.Result.Lineup;
        });
    }

    /// <summary>
    /// Start of the live game, or the current server time when none is live.
    /// </summary>
    private static DateTime StartOf(ZarnEvent zarnEvent) => zarnEvent.GetLiveSchedule()?.GameTimeUTC ?? TimeUtils.ServerTime();

    private Task<OnlineAsyncResult<EventLineup>> ApplyModifier(ZarnEvent zarnEvent, int slot, Guid modifierId, bool isFree, int cost, Action pay)
    {
        // Looked up at the press, not when the change gets its turn, because the card's id helps
        // to recognise a second press. It is null for an unknown line-up, an index outside the
        // active slots or a card missing from the catalog; Guid.Empty then takes its place.
        CardValue? athlete = _lineups.GetValueOrDefault(zarnEvent.Id)?.ActiveSlots.ElementAtOrDefault(slot)?.CardValue;
        ZarnHttpRequest request = ZarnHttpRequest.Post(
            $"{Url(FreeModifiersVersion)}/events/{zarnEvent.Id}/modifiers", new { modifiers = new[] { new { modifierId, slotId = slot, free = isFree } } });
        // A second press before the answer counts as the same request, so that nobody pays twice.
        Task<OnlineAsyncResult<EventLineup>> applied = ChangeInTurn(about: [zarnEvent.Id, modifierId, athlete?.Id ?? Guid.Empty], work: async errand =>
        {
            (int, int) before = Held();
            // The holdings are noted just before this, within the change's own turn, so the price
            // of an earlier change in the queue isn't mistaken for this one's. Example: with 5
            // adrenaline and a cost of 2, a balance still at 5 afterwards is paid down to 3. If it
            // already shows 3, paying again would leave 1, so the inventory is requested instead.
            OnlineAsyncResult<ChangedLineup> changed = await Change(errand, zarnEvent, request, _applyModifier);
            if (changed.Failed)
                return changed.Error;
            // An inventory that was read before the answer came may be without the price already. Only the league knows.
            if (Held() != before)
                Background.Observe(_store.RequestInventoryAsync(_leaving));
            else if (!changed.Result.IsReadAnew)
                pay();
            Replace(zarnEvent, changed.Result);
            // Comes after the payment, so that a price paid here is already missing from the
            // adrenaline it reports.
            TrackingEvents.SendModifierApplied(
                Tracked(zarnEvent), StartOf(zarnEvent), modifierId, athlete?.ZarnId ?? Guid.Empty, cost, _store.PlayerCurrencies.Value.AdrenalineQuantity);
            return changed.Result.Lineup;
        });
        // CountUntil runs up to its first await at once, so the modifier already counts as pending
        // when the caller gets the task.
        Background.Observe(CountUntil(applied, modifierId));
        return applied;

        (int Adrenaline, int Modifiers) Held() =>
            (_store.PlayerCurrencies.Value.AdrenalineQuantity, _store.ModifiersInInventory.Value.GetValueOrDefault(modifierId)?.Quantity ?? 0);
    }

    private async Task CountUntil(Task<OnlineAsyncResult<EventLineup>> applied, Guid modifierId)
    {
        _pendingModifiers[modifierId] = _pendingModifiers.GetValueOrDefault(modifierId) + 1;
        // An answer may carry a further task in End. The request stays pending until that is done
        // too.
        if ((await applied).End is { } end)
            await end;
        if (--_pendingModifiers[modifierId] == 0)
            _pendingModifiers.Remove(modifierId);
    }

    private void Replace(ZarnEvent zarnEvent, ChangedLineup changed)
    {
        // RefreshLineups has stored and published the line-ups already. If this one is gone, the
        // answer holds just an empty EventLineup, and storing that would put a line-up back where
        // none exists.
        if (changed.IsReadAnew)
            return;
        _lineups[zarnEvent.Id] = changed.Lineup;
        Publish();
    }
}
