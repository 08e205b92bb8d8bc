using Zarn.Engine.Layout;
using Zarn.Engine.Text;
using Zarn.Events;
using Zarn.Events.Configuration;
using Zarn.Localisation;
using Zarn.Store;
using Zarn.UI;
using Zarn.UI.Colors;

namespace Zarn.GameCenter.Lineup;

/// <summary>Every modifier that suits an athlete.</summary>
internal sealed class ModifierDrawer : Column
{
    private const float NoticeHeight = 72;

    private readonly Sideline _sideline;
    private readonly ModifierRow[] _rows;
    private readonly LocalizedText _notice = new(TextStyle.Label, Palette.TextDiamond2) { Align = Align.Centre, Height = NoticeHeight };

    public ModifierDrawer(Sideline sideline, LineupPlayer slot)
    {
        CardPosition position = slot.CardValue!.Position;
        _sideline = sideline;
        _rows =
        [
            .. sideline.Rules.FreeModifiers.Modifiers
                .Where(modifier => modifier.Abilities.Count > 0 && ModifiersDatas.GetModifierLinkedPosition(modifier.Name).Contains(position))
                .GroupBy(static modifier => (modifier.Name, modifier.Time))
                .Select(same => new ModifierRow(sideline, [.. same])),
        ];
        Children = [.. _rows, _notice];
        Show(slot, sideline.GetModifiers(slot, sideline.GetGame(slot)));
    }

    public void Show(LineupPlayer slot, IReadOnlyList<RunningModifier> running)
    {
        foreach (ModifierRow row in _rows)
            row.Show(slot, running);
        uint cheapest = _sideline.Rules.FreeModifiers.Modifiers.Select(static modifier => modifier.Cost).DefaultIfEmpty().Min();
        _notice.TextData = _sideline.AdrenalineAllowed < cheapest ? Texts.Modifier_LimitReached
            : _sideline.Adrenaline < cheapest ? Texts.Modifier_NotEnoughAdrenaline
            : default;
        _notice.Active = !_notice.TextData.IsNullOrEmpty;
    }
}
