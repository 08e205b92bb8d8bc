/*
 * Checks the points that a Catmull-Rom spline generates and the drawing of such points on a
 * canvas. The resolution is the number of points for each stretch between two control points, and
 * a closed curve has one stretch more, back to its start. The expected values are worked out from
 * short, straight control lines.
 */
using System.Numerics;
using SkiaSharp;
using Zarn.DevTools.Toolbox.Geometry;

namespace Zarn.DevTools.Tests.Toolbox;

public sealed class SplineTests
{
    private static readonly Vector3[] _line = [Vector3.Zero, new(1, 0, 0), new(2, 0, 0)];
    /// <summary>
    /// Two sides of a square, so the way back from the last point to the first is the diagonal
    /// through (50, 50).
    /// </summary>
    private static readonly Vector3[] _corner = [new(10, 10, 0), new(90, 10, 0), new(90, 90, 0)];

    [Fact]
    public void An_open_curve_ends_on_its_last_point_and_a_closed_one_on_its_first()
    {
        List<CatmullRomSplinePoint> open = CatmullRomSpline.GenerateSplinePoints(_line, closedLoop: false, resolution: 2);
        // Two stretches of 2 points make 4. The point halfway along the first is 0.5 + (0.5 - 1) /
        // 8 = 0.4375, with slopes of 0.5 at the start and 1 at the middle point. The last stretch
        // includes its end.
        Assert.Equal([0f, 0.4375f, 1f, 2f], open.Select(static point => point.Position.X));
        Assert.All(open, static point => Assert.Equal((Vector3.UnitX, new Vector3(0, 0, 0.5f)), (point.Tangent, point.Normal)));

        List<CatmullRomSplinePoint> closed = CatmullRomSpline.GenerateSplinePoints(_line, closedLoop: true, resolution: 4);
        // Three stretches of 4 points make 12, and the last one lands on the start.
        Assert.Equal((12, Vector3.Zero), (closed.Count, closed[^1].Position));
        Assert.Equal(12, CatmullRomSpline.CalculateGeneratedPointsToGenerate(_line.Length, closedLoop: true, resolution: 4));
    }

    [Fact]
    public void Too_few_points_make_no_curve_and_a_resolution_of_one_gives_the_start_of_each_stretch()
    {
        Assert.Empty(CatmullRomSpline.GenerateSplinePoints([], closedLoop: false, resolution: 3));
        Assert.Empty(CatmullRomSpline.GenerateSplinePoints([], closedLoop: true, resolution: 3));
        Assert.Empty(CatmullRomSpline.GenerateSplinePoints([Vector3.One], closedLoop: false, resolution: 3));
        // With one point for each stretch there is no room for the end, so 2 is missing.
        Assert.Equal([0f, 1f], CatmullRomSpline.GenerateSplinePoints(_line, closedLoop: false, resolution: 1).Select(static point => point.Position.X));
        // A curve along Y gets a zero normal, where one along X has a normal of length 0.5.
        Assert.All(CatmullRomSpline.GenerateSplinePoints([Vector3.Zero, Vector3.UnitY], closedLoop: false, resolution: 2),
            static point => Assert.Equal((Vector3.UnitY, Vector3.Zero), (point.Tangent, point.Normal)));
    }

    [Fact]
    public void A_refused_resolution_leaves_the_list_as_it_was()
    {
        List<CatmullRomSplinePoint> points = CatmullRomSpline.GenerateSplinePoints(_line, closedLoop: false, resolution: 2);
        // The resolution has to be checked before the list is cleared, or the 4 old points would
        // be lost.
        Assert.Throws<ArgumentException>(() => CatmullRomSpline.GenerateSplinePointsNonAlloc(points, _line, closedLoop: false, resolution: 0));
        Assert.Equal(4, points.Count);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Only_a_closed_curve_is_drawn_back_to_its_start(bool closed)
    {
        using SKBitmap picture = new(100, 100);
        using SKCanvas canvas = new(picture);
        // Leaves the picture transparent, so an alpha above 0 means that a line was drawn there.
        canvas.Clear();
        CatmullRomSplinePoint[] points = [.. _corner.Select(static position => new CatmullRomSplinePoint(position, default, default))];
        CatmullRomSplineGizmoDrawer.DrawSpline(canvas, points, closed, Color.White);
        Assert.Equal((true, true, closed), (IsDrawn(50, 10), IsDrawn(90, 50), IsDrawn(50, 50)));

        bool IsDrawn(int x, int y) => picture.GetPixel(x, y).Alpha > 0;
    }
}
