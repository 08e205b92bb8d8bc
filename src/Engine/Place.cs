using System.Numerics;

namespace Zarn.Engine;

/// <summary>
/// The place and size of an element in its parent. Anchors and pivot are shares from 0 to 1, counted from the top left; y points down.
/// On an axis where both anchors are the same, <see cref="Size"/> is the size; otherwise it is added to the distance between them.
/// </summary>
public readonly record struct Place(Vector2 AnchorMin, Vector2 AnchorMax, Vector2 Pivot, Vector2 Position, Vector2 Size)
{
    /// <summary>For a width or height: as large as the content.</summary>
    public const float Auto = float.NaN;

    /// <summary>Top left, as large as the content.</summary>
    public static Place Natural => At(0, 0);

    /// <summary>The whole parent except a margin on every side.</summary>
    public static Place Fill(float margin = 0) => Fill(margin, margin, margin, margin);

    /// <summary>The whole parent except these margins.</summary>
    public static Place Fill(float left, float top, float right, float bottom) =>
        new(Vector2.Zero, Vector2.One, Vector2.Zero, new(left, top), new(-left - right, -top - bottom));

    /// <summary>As large as the parent, but moved down by this share of its height.</summary>
    public static Place Down(float share) => Fill() with { AnchorMin = new(0, share), AnchorMax = new(1, 1 + share) };

    /// <summary>At a distance from the top left corner.</summary>
    public static Place At(float x, float y, float width = Auto, float height = Auto) =>
        new(Vector2.Zero, Vector2.Zero, Vector2.Zero, new(x, y), new(width, height));

    /// <summary>At a distance from the top right corner.</summary>
    public static Place AtRight(float right, float y, float width = Auto, float height = Auto) =>
        new(new(1, 0), new(1, 0), new(1, 0), new(-right, y), new(width, height));

    /// <summary>Along the top edge, as wide as the parent except the side margins.</summary>
    public static Place Top(float y = 0, float height = Auto, float margin = 0) =>
        new(Vector2.Zero, new(1, 0), Vector2.Zero, new(margin, y), new(-2 * margin, height));

    /// <summary>Along the bottom edge, at this distance above it.</summary>
    public static Place Bottom(float above = 0, float height = Auto, float margin = 0) =>
        new(new(0, 1), Vector2.One, new(0, 1), new(margin, -above), new(-2 * margin, height));

    /// <summary>At the middle of the top edge, at this distance below it.</summary>
    public static Place TopCentre(float y, float width = Auto, float height = Auto) =>
        new(new(0.5f, 0), new(0.5f, 0), new(0.5f, 0), new(0, y), new(width, height));

    /// <summary>At the middle of the bottom edge, at this distance above it.</summary>
    public static Place BottomCentre(float above, float width = Auto, float height = Auto) =>
        new(new(0.5f, 1), new(0.5f, 1), new(0.5f, 1), new(0, -above), new(width, height));

    /// <summary>In the middle of the parent's width, from this distance below its top edge down to its bottom.</summary>
    public static Place FillCentre(float width, float top = 0) =>
        new(new(0.5f, 0), new(0.5f, 1), new(0.5f, 0), new(0, top), new(width, -top));

    /// <summary>In the middle of the parent.</summary>
    public static Place Centre(float width = Auto, float height = Auto, float x = 0, float y = 0) =>
        new(new(0.5f), new(0.5f), new(0.5f), new(x, y), new(width, height));

    /// <summary>At the left edge, in the middle of the parent's height.</summary>
    public static Place Left(float x = 0, float width = Auto, float height = Auto) =>
        new(new(0, 0.5f), new(0, 0.5f), new(0, 0.5f), new(x, 0), new(width, height));

    /// <summary>At the right edge, in the middle of the parent's height.</summary>
    public static Place Right(float right = 0, float width = Auto, float height = Auto) =>
        new(new(1, 0.5f), new(1, 0.5f), new(1, 0.5f), new(-right, 0), new(width, height));
}
