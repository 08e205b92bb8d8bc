using System.Numerics;

namespace Zarn.DevTools.Toolbox.Geometry;

/// <summary>A circle in space. The normal can have any length.</summary>
public readonly record struct Circle(Vector3 Center, float Radius, Vector3 Normal);

/// <summary>A line with an origin and a direction, which can have any length.</summary>
public readonly record struct Ray(Vector3 Origin, Vector3 Direction);

/// <summary>Finds directions and closest points in space.</summary>
public static class VectorUtility
{
    private const float ShortestDirection = 0.00001f;

    /// <summary>
    /// The closest point on the circle's line. For a point on the circle's axis, all are equally close, and the centre is returned.
    /// </summary>
    public static Vector3 FindClosestPointOnCircle(Vector3 point, Circle circle)
    {
        Vector3 offset = point - circle.Center;
        float square = circle.Normal.LengthSquared();
        if (square > 0)
            offset -= circle.Normal * (Vector3.Dot(offset, circle.Normal) / square);
        return circle.Center + offset.ToDirection() * circle.Radius;
    }

    /// <summary>The closest point on the whole line, including the part behind the origin.</summary>
    public static Vector3 FindClosestPointOnRay(Vector3 point, Ray ray)
    {
        Vector3 direction = ray.Direction.ToDirection();
        return ray.Origin + direction * Vector3.Dot(point - ray.Origin, direction);
    }

    /// <summary>The position on the ground, without the height.</summary>
    public static Vector2 ToVector2(this Vector3 v) => new(v.X, v.Z);

    /// <summary>The vector with length 1; zero when it is too short to have a direction.</summary>
    internal static Vector3 ToDirection(this Vector3 v)
    {
        float length = v.Length();
        return length > ShortestDirection ? v / length : Vector3.Zero;
    }
}
