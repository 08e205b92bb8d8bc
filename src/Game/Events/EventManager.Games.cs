using Zarn.Events.Configuration;
using Zarn.Online;
using Zarn.Online.Errors;
using Zarn.Online.Http;
using Zarn.Online.Json;
using Zarn.Online.Parameters;
using Zarn.Online.Tracking;
using Zarn.SportsData;

namespace Zarn.Events;

// What the player does for the line-up while its games run.
internal sealed partial class EventManager
{
    private const int FreeModifiersVersion = 2;

    private static readonly OnlineCall _swap = Call(FeatureEventCode.SwapLineups, RetryConfig.EventSwap) with { Key = "apply_swap" };
    private static readonly OnlineCall _applyModifier = Call(FeatureEventCode.ApplyModifier, RetryConfig.EventModifier) with { Key = "applymodifiers" };
    private static readonly OnlineCall _applyCoachBooster = Call(FeatureEventCode.ApplyCoachBooster, RetryConfig.EventModifier) with { Key = "applycoachbooster" };

    private bool _isBuyingModifier;
    private bool _isCallingCoach;

    public async Task<OnlineAsyncResult<EventLineup>> SwapLineup(ZarnEvent zarnEvent, IReadOnlyList<Swap> swaps)
    {
        float salaryBefore = _lineups.GetValueOrDefault(zarnEvent.Id)?.Salary ?? 0;
        OnlineAsyncResult<EventLineup> swapped =
            await Change(zarnEvent, ZarnHttpRequest.Post($"{Url()}/events/{zarnEvent.Id}/lineups/swap", new { Swaps = swaps }), _swap, Replace(zarnEvent));
        if (swapped.IsSuccess)
        {
            TrackingEvents.SendPlayerSwap(Tracked(zarnEvent), $"{zarnEvent.Type}", StartOf(zarnEvent),
                [.. swaps.Select(static swap => (swap.ActiveAthleteId, swap.BenchedAthleteId))], salaryBefore, swapped.Result.Salary, zarnEvent.Constraint.SalaryCap);
        }
        return swapped;
    }

    public Task<OnlineAsyncResult<EventLineup>> ApplyFreeModifier(ZarnEvent zarnEvent, int slotIndex, ModifierConfig modifier) =>
        ApplyModifier(zarnEvent, slotIndex, modifier.Id, isFree: true, (int)modifier.Cost, () => _store.ConsumeAdrenaline((int)modifier.Cost));

    public Task<OnlineAsyncResult<EventLineup>> ApplyModifier(ZarnEvent zarnEvent, int slotIndex, Guid modifierId) =>
        ApplyModifier(zarnEvent, slotIndex, modifierId, isFree: false, cost: 0, () => _store.RemoveModifier(modifierId));

    public async Task<OnlineAsyncResult<EventLineup>> ApplyCoachBooster(ZarnEvent zarnEvent, GameId gameId)
    {
        if (_isCallingCoach)
            return TooFast(FeatureEventCode.ApplyCoachBooster);
        _isCallingCoach = true;
        try
        {
            string url = $"{Url()}/events/{zarnEvent.Id}/games/{Uri.EscapeDataString($"{gameId}")}/coachbooster";
            return await Change(zarnEvent, ZarnHttpRequest.Post(url, JsonHelper.Empty), _applyCoachBooster, Replace(zarnEvent));
        }
        finally
        {
            _isCallingCoach = false;
        }
    }

    private static DateTime StartOf(ZarnEvent zarnEvent) => zarnEvent.GetLiveSchedule()?.GameTimeUTC ?? TimeUtils.ServerTime();

    /// <summary>A second press before the first has its answer. Nobody wants to pay twice.</summary>
    private static Code TooFast(FeatureEventCode step) => ServiceError.CreateZarnError(FeatureCode.Event, step);

    private async Task<OnlineAsyncResult<EventLineup>> ApplyModifier(ZarnEvent zarnEvent, int slot, Guid modifierId, bool isFree, int cost, Action pay)
    {
        if (_isBuyingModifier)
            return TooFast(FeatureEventCode.ApplyModifier);
        _isBuyingModifier = true;
        try
        {
            ZarnHttpRequest request = ZarnHttpRequest.Post(
                $"{Url(FreeModifiersVersion)}/events/{zarnEvent.Id}/modifiers", new { modifiers = new[] { new { modifierId, slotId = slot, free = isFree } } });
            OnlineAsyncResult<EventLineup> applied = await Change(zarnEvent, request, _applyModifier, lineup =>
            {
                Replace(zarnEvent)(lineup);
                pay();
            });
            if (applied.Failed)
            {
                // It may be that there was less to pay with than we knew.
                Background.Observe(_store.RequestInventoryAsync(_leaving));
            }
            else
            {
                Guid athlete = applied.Result.ActiveSlots.ElementAtOrDefault(slot)?.CardValue?.ZarnId ?? Guid.Empty;
                TrackingEvents.SendModifierApplied(
                    Tracked(zarnEvent), StartOf(zarnEvent), modifierId, athlete, cost, applied.Result.GetAdrenalineLeft(zarnEvent.Constraint));
            }
            return applied;
        }
        finally
        {
            _isBuyingModifier = false;
        }
    }

    private Action<EventLineup> Replace(ZarnEvent zarnEvent) => lineup => _lineups[zarnEvent.Id] = lineup;
}
