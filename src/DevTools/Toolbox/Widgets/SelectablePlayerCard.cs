using SkiaSharp;
using Zarn.Events;
using Zarn.EventScreens;
using Zarn.Store.Cards;
using Zarn.UI.Lineups;

namespace Zarn.DevTools.Toolbox.Widgets;

/// <summary>An athlete of a line-up with what he costs and adds, to be chosen from a list. One who was swapped out can't come back and isn't shown.</summary>
public sealed class SelectablePlayerCard : Element
{
    private const float LineWidth = 4;

    /// <param name="slot">Who it is.</param>
    /// <param name="salary">What he costs.</param>
    /// <param name="pressed">Told who was pressed.</param>
    public SelectablePlayerCard(LineupPlayer slot, int salary, Action<SelectablePlayerCard> pressed)
    {
        LineupPlayer = slot;
        Place = Place.Top();
        Active = slot is { Locked: false, CardValue: not null };
        if (slot.CardValue is not { } card)
            return;
        AthleteRow row = new() { Press = () => pressed(this) };
        row.Show(new AthleteLine
        {
            Face = card.GetFace(),
            Name = card.ShortNameText(),
            Detail = card.PositionText(),
            Bonus = card.Ability is { } ability ? Texts.Modifier_Bonus(TextData.Value((int)Math.Round(100 * ability.Value))) : default,
            Salary = NumberLocalizationHelper.FormatCurrency(salary),
        });
        Children = [row];
    }

    public LineupPlayer LineupPlayer { get; }

    /// <summary>Whether it is the one that was chosen.</summary>
    public bool IsSelected { get; set => Redraw(ref field, value); }

    protected internal override void DrawOver(SKCanvas canvas)
    {
        if (IsSelected)
            canvas.DrawRect(LineWidth / 2, LineWidth / 2, Width - LineWidth, Height - LineWidth, Brush.Stroke(Palette.Light, LineWidth));
    }
}
