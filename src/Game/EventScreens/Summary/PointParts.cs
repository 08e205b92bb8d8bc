using Zarn.SportsData.Scores;

namespace Zarn.EventScreens.Summary;

/// <summary>A row that splits points into their sources, such as boosters and modifiers.</summary>
internal sealed class PointParts : Row
{
    private readonly Figure[] _parts;

    /// <param name="ofAthlete">Whether the points are those of a single card.</param>
    public PointParts(bool ofAthlete = false)
    {
        _parts =
        [
            PartOf(Texts.Generic_PointDisplay_Fantasy),
            PartOf(ofAthlete ? Texts.Generic_PlayerDrawer_PlayerBooster : Texts.Generic_PointDisplay_Ability),
            PartOf(ofAthlete ? Texts.Generic_PlayerDrawer_TeamBooster : Texts.Generic_PointyType_ManagerBooster),
            PartOf(Texts.Generic_PointDisplay_Modifiers),
        ];
        Padding = new Insets(ListRow.SideMargin, 0);
        Across = Align.Start;
        // The gaps share the space that is left, since the captions have different lengths in each language.
        foreach (Figure part in _parts)
        {
            if (Children.Count > 0)
                Children.Add(new Engine.Element { Grow = 1 });
            Children.Add(part);
        }
    }

    /// <summary>Shows a score; "--" until there is one.</summary>
    public void Show(DeckScore? score) => Show(score is null ? new float?[_parts.Length] : [.. ShownPoints.PartsOf(score)]);

    /// <summary>Shows points in this order: fantasy, card booster, coach booster, modifiers.</summary>
    public void Show(ReadOnlySpan<float?> points)
    {
        for (int i = 0; i < _parts.Length; i++)
            _parts[i].Number = EventTexts.ExactPoints(points[i]);
    }

    private static Figure PartOf(TextData name) => new(EventTexts.Unknown, name, TextStyle.Number) { Gap = 18 };
}
