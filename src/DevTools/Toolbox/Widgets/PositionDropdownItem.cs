/*
 * Shows one position as a row and leaves the choice to its owner: PositionForDropDown handles the
 * press, then compares each row's CardPosition with its Value to set the ticks.
 */
using Material.Icons;
using Zarn.Store.Cards;

namespace Zarn.DevTools.Toolbox.Widgets;

/// <summary>A position in a list to choose from: "QB", "Quarterback", and a tick while it is chosen.</summary>
public sealed class PositionDropdownItem : Row
{
    private const float RowHeight = 96, SymbolWidth = 88;

    /// <summary>
    /// Hidden until SelectToggleWhenValueChanged gets true.
    /// </summary>
    private readonly Icon _selected = new(MaterialIconKind.Check, Palette.Light) { Active = false };

    public PositionDropdownItem(CardPosition position)
    {
        CardPosition = position;
        Height = RowHeight;
        Gap = 24;
        Children =
        [
            new LocalizedText(CardLocalizationHelper.GetShortPosition(position), TextStyle.Number) { Width = SymbolWidth },
            new LocalizedText(CardLocalizationHelper.GetPosition(position), TextStyle.Body, Palette.TextDiamond2) { Grow = 1 },
            _selected,
        ];
    }

    public CardPosition CardPosition { get; }

    /// <summary>
    /// Changes this row alone, so the caller must also clear the row chosen before.
    /// </summary>
    public void SelectToggleWhenValueChanged(bool isOn) => _selected.Active = isOn;
}
