/*
 * Draws a pressable strip of fixed height with an athlete's points split into parts and an arrow
 * at its right. It only displays: the owner passes an AthletePoints to Show for each new state.
 */
using System.Numerics;
using Material.Icons;
using Zarn.EventScreens.Summary;
using Zarn.GameCenter.Points;

namespace Zarn.GameCenter.Lineup;

/// <summary>The sources of an athlete's points; "--" until there is a score. A press opens them play by play.</summary>
internal sealed class PointsDrawer : ButtonBase
{
    private const float DrawerHeight = 112, LeftMargin = 152, RightMargin = 30, Top = 12, ArrowSize = 40, ArrowGap = 16;

    private readonly PointParts _parts = new(ofAthlete: true) { Padding = default, Grow = 1 };

    public PointsDrawer()
    {
        Children =
        [
            new Row
            {
                Place = Place.Fill(LeftMargin, Top, RightMargin, 0),
                Gap = ArrowGap,
                Across = Align.Start,
                Children = [_parts, new Icon(MaterialIconKind.ChevronRight, Palette.TextDiamond4, ArrowSize)],
            },
        ];
    }

    protected override Outline Outline => new(new Area(0, 0, Width, Height), 0);

    protected override float RingDistance => -4;

    protected override Vector2 MeasureContent(float width) => new(width, DrawerHeight);

    /// <summary>
    /// Only the numbers are handed over, without their names, so the order of points.Parts decides
    /// which number lands in which place.
    /// </summary>
    public void Show(AthletePoints points) => _parts.Show([.. points.Parts.Select(static part => (float?)part.Points)]);
}
