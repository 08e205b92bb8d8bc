using System.Numerics;

namespace Zarn.DevTools.Toolbox.Geometry;

/// <summary>A circle in space. Its normal may have any length.</summary>
public readonly record struct Circle(Vector3 Center, float Radius, Vector3 Normal);

/// <summary>Where a line begins and where it goes. The direction may have any length.</summary>
public readonly record struct Ray(Vector3 Origin, Vector3 Direction);

/// <summary>Directions and closest points in space.</summary>
public static class VectorUtility
{
    private const float ShortestDirection = 0.00001f;

    /// <summary>The point of the circle's line that is closest; its centre when the point lies on its axis, where all are equally far.</summary>
    public static Vector3 FindClosestPointOnCircle(Vector3 point, Circle circle)
    {
        Vector3 offset = point - circle.Center;
        float square = circle.Normal.LengthSquared();
        if (square > 0)
            offset -= circle.Normal * (Vector3.Dot(offset, circle.Normal) / square);
        return circle.Center + offset.ToDirection() * circle.Radius;
    }

    /// <summary>The closest point of the whole line, also behind the ray's origin.</summary>
    public static Vector3 FindClosestPointOnRay(Vector3 point, Ray ray)
    {
        Vector3 direction = ray.Direction.ToDirection();
        return ray.Origin + direction * Vector3.Dot(point - ray.Origin, direction);
    }

    /// <summary>The place on the ground, without the height.</summary>
    public static Vector2 ToVector2(this Vector3 v) => new(v.X, v.Z);

    /// <summary>The same direction with length 1, or zero for what is too short to have one.</summary>
    internal static Vector3 ToDirection(this Vector3 v)
    {
        float length = v.Length();
        return length > ShortestDirection ? v / length : Vector3.Zero;
    }
}
