using SkiaSharp;
using Zarn.Events;
using Zarn.EventScreens;
using Zarn.Store.Cards;
using Zarn.UI.Lineups;

namespace Zarn.DevTools.Toolbox.Widgets;

/// <summary>
/// An athlete of a line-up in a list to choose from, with his salary and bonus. Athletes who were swapped out aren't shown, because
/// they can't come back.
/// </summary>
public sealed class SelectablePlayerCard : Element
{
    private const float LineWidth = 4;

    /// <param name="slot">The athlete.</param>
    /// <param name="salary">His salary.</param>
    /// <param name="pressed">Called when he is pressed.</param>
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

    /// <summary>Whether he is selected.</summary>
    public bool IsSelected { get; set => Redraw(ref field, value); }

    protected internal override void DrawOver(SKCanvas canvas)
    {
        if (IsSelected)
            canvas.DrawRect(LineWidth / 2, LineWidth / 2, Width - LineWidth, Height - LineWidth, Brush.Stroke(Palette.Light, LineWidth));
    }
}
