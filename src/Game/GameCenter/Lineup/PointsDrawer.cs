using System.Numerics;
using Material.Icons;
using Zarn.Engine;
using Zarn.Engine.Drawing;
using Zarn.Engine.Layout;
using Zarn.Engine.Text;
using Zarn.GameCenter.Points;
using Zarn.UI;
using Zarn.UI.Colors;

namespace Zarn.GameCenter.Lineup;

/// <summary>Where an athlete's points come from, in short. A press tells it play by play.</summary>
internal sealed class PointsDrawer : ButtonBase
{
    private const float DrawerHeight = 112, LeftMargin = 152, RightMargin = 30, Top = 12, FigureGap = 18, ArrowSize = 40, ArrowGap = 16;

    private readonly Figure[] _figures;

    public PointsDrawer(AthletePoints points)
    {
        _figures = [.. points.Parts.Select(static part => new Figure(default, part.Name, TextStyle.Number) { Gap = FigureGap })];
        Row parts = new() { Grow = 1, Across = Align.Start, Children = [_figures[0]] };
        foreach (Figure figure in _figures.Skip(1))
        {
            parts.Children.Add(new Element { Grow = 1 });
            parts.Children.Add(figure);
        }
        Children =
        [
            new Row
            {
                Place = Place.Fill(LeftMargin, Top, RightMargin, 0),
                Gap = ArrowGap,
                Across = Align.Start,
                Children = [parts, new Icon(MaterialIconKind.ChevronRight, Palette.TextDiamond4, ArrowSize)],
            },
        ];
        Show(points);
    }

    /// <inheritdoc/>
    protected override Outline Outline => new(new Area(0, 0, Width, Height), 0);

    /// <inheritdoc/>
    protected override float RingDistance => -4;

    /// <inheritdoc/>
    protected override Vector2 MeasureContent(float width) => new(width, DrawerHeight);

    public void Show(AthletePoints points)
    {
        for (int i = 0; i < _figures.Length; i++)
            _figures[i].Number = GameTexts.Points(points.Parts[i].Points);
    }
}
