/*
 * Draws the same control points twice, as an open curve and as a closed one, and works the spline
 * out again on each draw.
 */
using System.Numerics;
using SkiaSharp;
using Zarn.Gallery;

namespace Zarn.DevTools.Toolbox.Geometry;

/// <summary>Pictures of an open and a closed spline through five points.</summary>
internal sealed class GeometryPictures : IPictures
{
    public IEnumerable<Picture> All =>
    [
        new("toolbox-spline", static () => new Element
        {
            Place = Place.Fill(),
            Children =
            [
                new Curve(closed: false) { Place = Place.At(140, 160, 800, 700) },
                new Curve(closed: true) { Place = Place.At(140, 1020, 800, 700) },
            ],
        }),
    ];

    private sealed class Curve(bool closed) : Element
    {
        /// <summary>
        /// With z at 0 throughout, the tangents lie in the drawn plane, while normals would point
        /// along z and show no length.
        /// </summary>
        private static readonly Vector3[] _through = [new(0, 300, 0), new(250, 0, 0), new(500, 250, 0), new(800, 350, 0), new(400, 700, 0)];

        protected override void Draw(SKCanvas canvas)
        {
            // Four sections of 8 give 32 points when open, five give 40 when closed.
            List<CatmullRomSplinePoint> points = CatmullRomSpline.GenerateSplinePoints(_through, closed, resolution: 8);
            CatmullRomSplineGizmoDrawer.DrawTangents(canvas, points, 40, Palette.Default_5);
            CatmullRomSplineGizmoDrawer.DrawSpline(canvas, points, closed, Palette.Accent);
            CatmullRomSplineGizmoDrawer.DrawSplinePoints(canvas, points, 8, Palette.Accent);
            // Drawn last, so these discs lie over the smaller rings at the same positions.
            CatmullRomSplineGizmoDrawer.DrawControlPoints(canvas, _through, 12, Palette.Default_5);
        }
    }
}
