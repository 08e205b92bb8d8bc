using System.Numerics;
using SkiaSharp;

namespace Zarn.DevTools.Toolbox.Geometry;

/// <summary>Draws a spline with its points and vectors, seen along the z axis.</summary>
public static class CatmullRomSplineGizmoDrawer
{
    private const float LineWidth = 2;

    /// <summary>Draws the curve.</summary>
    public static void DrawSpline(SKCanvas canvas, IReadOnlyList<CatmullRomSplinePoint> splinePoints, bool closedLoop, ColorSetting color)
    {
        for (int i = closedLoop ? 0 : 1; i < splinePoints.Count; i++)
            DrawLine(canvas, splinePoints[i > 0 ? i - 1 : splinePoints.Count - 1].Position, splinePoints[i].Position, color);
    }

    /// <summary>Draws the normals, with their length multiplied by the extrusion.</summary>
    public static void DrawNormals(SKCanvas canvas, IReadOnlyList<CatmullRomSplinePoint> splinePoints, float extrusion, ColorSetting color)
    {
        foreach (CatmullRomSplinePoint point in splinePoints)
            DrawLine(canvas, point.Position, point.Position + point.Normal * extrusion, color);
    }

    /// <summary>Draws the tangents, with their length multiplied by the extrusion.</summary>
    public static void DrawTangents(SKCanvas canvas, IReadOnlyList<CatmullRomSplinePoint> splinePoints, float extrusion, ColorSetting color)
    {
        foreach (CatmullRomSplinePoint point in splinePoints)
            DrawLine(canvas, point.Position, point.Position + point.Tangent * extrusion, color);
    }

    /// <summary>Draws a ring around each point of the curve.</summary>
    public static void DrawSplinePoints(SKCanvas canvas, IReadOnlyList<CatmullRomSplinePoint> splinePoints, float radius, ColorSetting color)
    {
        foreach (CatmullRomSplinePoint point in splinePoints)
            canvas.DrawCircle(point.Position.X, point.Position.Y, radius, Brush.Stroke(color, LineWidth));
    }

    /// <summary>Draws a disc on each control point.</summary>
    public static void DrawControlPoints(SKCanvas canvas, IReadOnlyList<Vector3> controlPoints, float radius, ColorSetting color)
    {
        foreach (Vector3 point in controlPoints)
            canvas.DrawCircle(point.X, point.Y, radius, Brush.Fill(color));
    }

    private static void DrawLine(SKCanvas canvas, Vector3 from, Vector3 to, ColorSetting color) =>
        canvas.DrawLine(from.X, from.Y, to.X, to.Y, Brush.Stroke(color, LineWidth));
}
