/*
 * Makes a ModifierRow for each name and duration that suits the athlete's position, with at most
 * one notice below them. The rows are chosen once, in the constructor; Show then only refreshes
 * them and the notices, so a slot with another position needs a new drawer.
 */
using Zarn.Events;
using Zarn.Store;
using Zarn.Store.Cards;

namespace Zarn.GameCenter.Lineup;

/// <summary>Lists the modifiers that help an athlete.</summary>
internal sealed class ModifierDrawer : Column
{
    private const float NoticeHeight = 72;
    private const int LastQuarter = 4;

    private readonly Sideline _sideline;
    private readonly ModifierRow[] _rows;
    private readonly LocalizedText _used = new(Texts.Modifier_LimitReached, TextStyle.Label, Palette.TextDiamond2) { Align = Align.Centre, Height = NoticeHeight };
    private readonly Row _buy;
    private readonly LocalizedText _advice = new(Texts.Modifier_LeaveSome, TextStyle.Small, Palette.TextDiamond3) { Align = Align.Centre, Height = NoticeHeight };

    public ModifierDrawer(Sideline sideline, LineupPlayer slot)
    {
        CardPosition position = slot.CardValue!.Position;
        _sideline = sideline;
        // Rows and buttons read the first ability, so modifiers without one are dropped. RECEPTION
        // for 300 and for 600 seconds would make two rows.
        _rows =
        [
            .. sideline.Rules.FreeModifiers.Modifiers
                .Where(modifier => modifier.Abilities.Count > 0 && ModifiersDatas.GetModifierLinkedPosition(modifier.Name).Contains(position))
                .GroupBy(static modifier => (modifier.Name, modifier.Time))
                .Select(same => new ModifierRow(sideline, [.. same])),
        ];
        _buy = new Row { Height = NoticeHeight, Along = Align.Centre, Children = [new Link(Texts.Modifier_NotEnoughAdrenaline) { Press = sideline.BuyAdrenaline }] };
        Children = [.. _rows, _used, _buy, _advice];
        Show(slot, sideline.GetModifiers(slot, sideline.GetGame(slot)));
    }

    public void Show(LineupPlayer slot, IReadOnlyList<RunningModifier> running)
    {
        foreach (ModifierRow row in _rows)
            row.Show(slot, running);
        // The lowest cost of all modifiers, not just of those listed; 0 if there are none.
        uint cheapest = _sideline.Rules.FreeModifiers.Modifiers.Select(static modifier => modifier.Cost).DefaultIfEmpty().Min();
        _used.Active = _sideline.AdrenalineAllowed < cheapest;
        // The spent allowance goes first, since buying adrenaline wouldn't help then. With a
        // lowest cost of 3, an allowance of 2 shows _used, while an allowance of 10 and a balance
        // of 2 show this link.
        _buy.Active = !_used.Active && _sideline.Adrenaline < cheapest;
        // Without a game the comparison with null is false, so the advice stays hidden, as it does
        // from the fourth quarter on.
        _advice.Active = !_used.Active && !_buy.Active && _sideline.GetGame(slot)?.LastPlay.Quarter < LastQuarter;
    }
}
