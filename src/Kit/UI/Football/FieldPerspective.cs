using SkiaSharp;

namespace Zarn.UI.Football;

/// <summary>Converts positions on a field to points in its picture, as seen from the stand.</summary>
internal readonly record struct FieldPerspective(float Width, float Height)
{
    /// <summary>Length of an end zone, as a share of the distance between the goal lines.</summary>
    public const float EndZone = 0.1f;

    private const float FarMargin = 84, NearMargin = -8;

    /// <param name="point">0 is the goal line at the left, 1 that at the right.</param>
    /// <param name="depth">0 is the far sideline, 1 the near one.</param>
    public SKPoint At(float point, float depth)
    {
        float share = (point + EndZone) / (1 + 2 * EndZone), margin = FarMargin + (NearMargin - FarMargin) * depth;
        return new(margin + (Width - 2 * margin) * share, Height * depth);
    }

    /// <summary>The area between two positions, from sideline to sideline.</summary>
    public SKPath Stripe(float from, float to) => Sketch.Polygon(At(from, 0), At(to, 0), At(to, 1), At(from, 1));
}
