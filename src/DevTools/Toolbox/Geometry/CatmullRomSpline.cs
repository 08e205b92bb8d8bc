using System.Numerics;

namespace Zarn.DevTools.Toolbox.Geometry;

/// <summary>A point of a spline, with the curve's direction there, and a horizontal vector of length 0.5 at a right angle to it.</summary>
public readonly record struct CatmullRomSplinePoint(Vector3 Position, Vector3 Tangent, Vector3 Normal);

/// <summary>
/// A smooth curve through control points. Each section between two control points has as many points as the resolution says. Only the
/// last section has a point at its end: the end of an open curve, or the start of a closed one.
/// </summary>
public static class CatmullRomSpline
{
    /// <summary>All points, in a new list.</summary>
    public static List<CatmullRomSplinePoint> GenerateSplinePoints(IReadOnlyList<Vector3> controlPoints, bool closedLoop, int resolution)
    {
        List<CatmullRomSplinePoint> points = [];
        GenerateSplinePointsNonAlloc(points, controlPoints, closedLoop, resolution);
        return points;
    }

    /// <summary>All points, in an existing list, which is cleared first.</summary>
    public static void GenerateSplinePointsNonAlloc(List<CatmullRomSplinePoint> splinePoints, IReadOnlyList<Vector3> controlPoints, bool closedLoop, int resolution)
    {
        CheckResolution(resolution);
        splinePoints.Clear();
        splinePoints.EnsureCapacity(CalculateGeneratedPointsToGenerate(controlPoints.Count, closedLoop, resolution));
        splinePoints.AddRange(GenerateSplinePointsSequence(controlPoints, closedLoop, resolution));
    }

    /// <summary>All points as a sequence. Each is worked out when it is needed.</summary>
    public static IEnumerable<CatmullRomSplinePoint> GenerateSplinePointsSequence(IReadOnlyList<Vector3> controlPoints, bool closedLoop, int resolution)
    {
        CheckResolution(resolution);
        int count = controlPoints.Count, stretches = CountStretches(count, closedLoop);
        for (int i = 0; i < stretches; i++)
        {
            bool isLast = i == stretches - 1;
            Vector3 start = controlPoints[i], end = controlPoints[(i + 1) % count];
            Vector3 before = i > 0 || closedLoop ? controlPoints[(i + count - 1) % count] : start;
            Vector3 after = !isLast || closedLoop ? controlPoints[(i + 2) % count] : end;
            // With a resolution of 1, the last section too has only its first point.
            float steps = isLast && resolution > 1 ? resolution - 1 : resolution;
            for (int k = 0; k < resolution; k++)
                yield return Evaluate(start, end, (end - before) / 2, (after - start) / 2, k / steps);
        }
    }

    /// <summary>The number of points that the curve will have.</summary>
    public static int CalculateGeneratedPointsToGenerate(int controlPoints, bool closedLoop, int resolution) =>
        resolution * CountStretches(controlPoints, closedLoop);

    private static int CountStretches(int controlPoints, bool closedLoop) => closedLoop ? controlPoints : int.Max(controlPoints - 1, 0);

    private static void CheckResolution(int resolution)
    {
        if (resolution < 1)
            throw new ArgumentException("Resolution must be > 0", nameof(resolution));
    }

    private static CatmullRomSplinePoint Evaluate(Vector3 start, Vector3 end, Vector3 tanPoint1, Vector3 tanPoint2, float t)
    {
        Vector3 tangent = CalculateTangent(start, end, tanPoint1, tanPoint2, t);
        return new(CalculatePosition(start, end, tanPoint1, tanPoint2, t), tangent, NormalFromTangent(tangent));
    }

    private static Vector3 CalculatePosition(Vector3 start, Vector3 end, Vector3 tanPoint1, Vector3 tanPoint2, float t)
    {
        float t2 = t * t, t3 = t2 * t;
        return start * (2 * t3 - 3 * t2 + 1) + tanPoint1 * (t3 - 2 * t2 + t) + end * (3 * t2 - 2 * t3) + tanPoint2 * (t3 - t2);
    }

    private static Vector3 CalculateTangent(Vector3 start, Vector3 end, Vector3 tanPoint1, Vector3 tanPoint2, float t)
    {
        float t2 = t * t;
        return ((start - end) * (6 * t2 - 6 * t) + tanPoint1 * (3 * t2 - 4 * t + 1) + tanPoint2 * (3 * t2 - 2 * t)).ToDirection();
    }

    private static Vector3 NormalFromTangent(Vector3 tangent) => Vector3.Cross(tangent, Vector3.UnitY).ToDirection() / 2;
}
