using Zarn.Engine.Layout;
using Zarn.Engine.Text;
using Zarn.Localisation;
using Zarn.SportsData.Scores;
using Zarn.UI;

namespace Zarn.EventScreens.Summary;

/// <summary>What the points of a line-up are made of, from edge to edge.</summary>
internal sealed class PointParts : Row
{
    private readonly Figure[] _parts =
    [
        PartOf(Texts.Generic_PointDisplay_Fantasy),
        PartOf(Texts.Generic_PointDisplay_Ability),
        PartOf(Texts.Generic_PointyType_ManagerBooster),
        PartOf(Texts.Generic_PointDisplay_Modifiers),
    ];

    public PointParts()
    {
        Padding = new Insets(ListRow.SideMargin, 0);
        Across = Align.Start;
        // What is left over is the distance between them, whatever the words are in a language.
        foreach (Figure part in _parts)
        {
            if (Children.Count > 0)
                Children.Add(new Engine.Element { Grow = 1 });
            Children.Add(part);
        }
    }

    /// <summary>Shows a score; "--" until there is one.</summary>
    public void Show(DeckScore? score)
    {
        _parts[0].Number = EventTexts.ExactPoints(score?.FantasyPoints);
        _parts[1].Number = EventTexts.ExactPoints(score?.PlayerAbilityPoints);
        _parts[2].Number = EventTexts.ExactPoints(score?.BoosterPoints);
        _parts[3].Number = EventTexts.ExactPoints(score?.ModifierPoints);
    }

    private static Figure PartOf(TextData name) => new(EventTexts.Unknown, name, TextStyle.Number) { Gap = 18 };
}
