using Zarn.Online;
using Zarn.SportsData.Schedules;
using Zarn.Store;
using Zarn.Store.Cards;

namespace Zarn.Events.Selection;

/// <summary>
/// Chooses who comes in from the bench while games run. Nothing happens before the choice is confirmed. Who was swapped out doesn't come
/// back, so every athlete is in one exchange at most.
/// </summary>
public sealed class LineupSwapSelector : LineupRows
{
    private readonly List<(LineupSlot Field, LineupSlot Bench)> _exchanged = [];

    /// <summary>Begins with the line-up as it plays.</summary>
    public LineupSwapSelector(ZarnEvent zarnEvent, EventLineup lineup)
        : base(
            zarnEvent,
            Fill(zarnEvent, lineup.ActiveSlots, isBench: false),
            Fill(zarnEvent, lineup.BenchedSlots.Where(static player => !player.Locked), isBench: true))
    {
    }

    /// <summary>Whether there is something to confirm.</summary>
    public bool HasSwaps => _exchanged.Count > 0;

    /// <summary>What the player reads instead of confirming; absent when nothing is in the way.</summary>
    public TextData? GetConfirmProblem() => GetBrokenRule();

    /// <summary>Whether the slot holds an athlete who has just changed places, and may go back as long as nothing is confirmed.</summary>
    public bool CanUndo(LineupSlot slot) => _exchanged.Exists(swap => swap.Field == slot || swap.Bench == slot);

    /// <summary>Who can change places with the athlete in a slot.</summary>
    public IReadOnlyList<LineupSlot> GetSwappableTargetsInLineup(LineupSlot slot) =>
        CanSwap(slot) ? [.. (slot.IsBenchPlayer ? ActiveSlots : BenchSlots).Where(other => CanSwap(other) && Fit(slot, other))] : [];

    /// <summary>Selects an athlete, lets him change places with the one selected before, or takes that back.</summary>
    public void Press(LineupSlot slot)
    {
        if (_exchanged.FindIndex(swap => swap.Field == slot || swap.Bench == slot) is >= 0 and var done)
        {
            _exchanged[done].Field.Exchange(_exchanged[done].Bench);
            _exchanged.RemoveAt(done);
            SelectedSlot = null;
        }
        else if (SelectedSlot is { } selected && GetSwappableTargetsInLineup(selected).Contains(slot))
        {
            selected.Exchange(slot);
            _exchanged.Add(slot.IsBenchPlayer ? (selected, slot) : (slot, selected));
            SelectedSlot = null;
        }
        else
        {
            SelectedSlot = slot == SelectedSlot ? null : slot;
        }
        Tell();
    }

    /// <summary>Lets the league do it.</summary>
    public Task<OnlineAsyncResult<EventLineup>> Confirm(IEventManager events) =>
        events.SwapLineup(Event, [.. _exchanged.Select(static swap => new Swap(swap.Bench.Card!.Id, swap.Field.Card!.Id, swap.Field.Id, swap.Bench.Id))]);

    private static IEnumerable<LineupSlot> Fill(ZarnEvent zarnEvent, IEnumerable<LineupPlayer> players, bool isBench)
    {
        foreach (LineupPlayer player in players)
        {
            LineupSlot slot = new(player.Id, isBench, isBench ? CardPosition.None : GetRequiredPosition(zarnEvent, player.Id));
            slot.SetPlayerCard(player.CardValue, player.CardValue is { } card ? zarnEvent.GetSalaryForPlayer(card) ?? 0 : 0, player.HashCode);
            yield return slot;
        }
    }

    private static bool Fit(LineupSlot one, LineupSlot other) => one.Fits(other.Card!.Position) && other.Fits(one.Card!.Position);

    private bool CanSwap(LineupSlot slot) =>
        slot.Card is { } card && !CanUndo(slot) && Event.HasPlayerInGameWithStatus(card, ScheduleStatus.Live);
}
