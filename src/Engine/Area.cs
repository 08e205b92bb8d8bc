using System.Numerics;

namespace Zarn.Engine;

/// <summary>A rectangle whose sides are horizontal and vertical.</summary>
public readonly record struct Area(float Left, float Top, float Right, float Bottom)
{
    /// <summary>Distance between the sides.</summary>
    public float Width => Right - Left;

    /// <summary>Distance between top and bottom.</summary>
    public float Height => Bottom - Top;

    /// <summary>The middle.</summary>
    public Vector2 Centre => new((Left + Right) / 2, (Top + Bottom) / 2);

    /// <summary>Whether a point lies inside.</summary>
    public bool Contains(Vector2 point) => point.X >= Left && point.X < Right && point.Y >= Top && point.Y < Bottom;

    /// <summary>Whether the other one lies inside, or reaches beyond the edges by no more than <paramref name="tolerance"/>.</summary>
    public bool Contains(in Area other, float tolerance = 0) => other.Left >= Left - tolerance && other.Top >= Top - tolerance
        && other.Right <= Right + tolerance && other.Bottom <= Bottom + tolerance;

    /// <summary>Whether a point lies inside or on the edge. Rounding errors are allowed for.</summary>
    public bool Touches(Vector2 point)
    {
        const float slack = 0.01f;
        return point.X >= Left - slack && point.X <= Right + slack && point.Y >= Top - slack && point.Y <= Bottom + slack;
    }

    /// <summary>The part that both cover.</summary>
    public Area Cut(in Area other) =>
        new(Math.Max(Left, other.Left), Math.Max(Top, other.Top), Math.Min(Right, other.Right), Math.Min(Bottom, other.Bottom));

    /// <summary>The smallest one around both.</summary>
    public Area Join(in Area other) =>
        new(Math.Min(Left, other.Left), Math.Min(Top, other.Top), Math.Max(Right, other.Right), Math.Max(Bottom, other.Bottom));

    /// <summary>The smallest one around four points.</summary>
    public static Area Around(Vector2 a, Vector2 b, Vector2 c, Vector2 d)
    {
        Vector2 low = Vector2.Min(Vector2.Min(a, b), Vector2.Min(c, d)), high = Vector2.Max(Vector2.Max(a, b), Vector2.Max(c, d));
        return new(low.X, low.Y, high.X, high.Y);
    }
}
