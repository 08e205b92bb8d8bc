using Zarn.Online;
using Zarn.SportsData.Schedules;
using Zarn.Store;
using Zarn.Store.Cards;

namespace Zarn.Events.Selection;

/// <summary>
/// Chooses swaps between field and bench while games run. Nothing is sent before <see cref="Confirm"/>. An athlete who was swapped out can't
/// come back, so each can be in only one swap.
/// </summary>
public sealed class LineupSwapSelector : LineupRows
{
    private readonly List<(LineupSlot Field, LineupSlot Bench)> _exchanged = [];

    /// <summary>Begins with the line-up that is playing.</summary>
    public LineupSwapSelector(ZarnEvent zarnEvent, EventLineup lineup)
        : base(
            zarnEvent,
            Fill(zarnEvent, lineup.ActiveSlots, isBench: false),
            Fill(zarnEvent, lineup.BenchedSlots.Where(static player => !player.Locked), isBench: true))
    {
    }

    /// <summary>Whether somebody on the bench can come in now.</summary>
    public bool CanSwapAnybody => BenchSlots.Any(slot => GetSwappableTargetsInLineup(slot).Count > 0);

    /// <summary>Whether there is something to confirm.</summary>
    public bool HasSwaps => _exchanged.Count > 0;

    /// <summary>Why the swaps can't be confirmed; null when they can.</summary>
    public TextData? GetConfirmProblem() => GetBrokenRule();

    /// <summary>Whether the slot is part of a swap that isn't confirmed yet and can be undone.</summary>
    public bool CanUndo(LineupSlot slot) => _exchanged.Exists(swap => swap.Field == slot || swap.Bench == slot);

    /// <summary>The slots whose athletes can be swapped with the one in this slot.</summary>
    public IReadOnlyList<LineupSlot> GetSwappableTargetsInLineup(LineupSlot slot) =>
        CanSwap(slot) ? [.. (slot.IsBenchPlayer ? ActiveSlots : BenchSlots).Where(other => CanSwap(other) && Fit(slot, other))] : [];

    /// <summary>Handles a press on a slot: selects it, swaps it with the slot selected before, or undoes its swap.</summary>
    public void Press(LineupSlot slot)
    {
        if (_exchanged.FindIndex(swap => swap.Field == slot || swap.Bench == slot) is >= 0 and var done)
        {
            Undo(_exchanged[done]);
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

    /// <summary>
    /// Undoes what was chosen for athletes whose game has ended since. The league would refuse the other swaps along with theirs.
    /// </summary>
    public void UndoTooLate()
    {
        if (!Slots.Any(slot => (slot == SelectedSlot || CanUndo(slot)) && !IsPlaying(slot)))
            return;
        _exchanged.FindAll(swap => !IsPlaying(swap.Field) || !IsPlaying(swap.Bench)).ForEach(Undo);
        if (SelectedSlot is { } selected && !IsPlaying(selected))
            SelectedSlot = null;
        Tell();
    }

    /// <summary>Sends the swaps to the league.</summary>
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

    private bool CanSwap(LineupSlot slot) => !CanUndo(slot) && IsPlaying(slot);

    private bool IsPlaying(LineupSlot slot) => slot.Card is { } card && Event.HasPlayerInGameWithStatus(card, ScheduleStatus.Live);

    private void Undo((LineupSlot Field, LineupSlot Bench) swap)
    {
        swap.Field.Exchange(swap.Bench);
        _exchanged.Remove(swap);
    }
}
