namespace Zarn.Engine.Drawing;

/// <summary>The outline outside of which a subtree isn't drawn: none, the element's rectangle, or that with round corners.</summary>
public readonly record struct Mask
{
    private readonly float _radiusAndOne;

    private Mask(float radius) => _radiusAndOne = radius + 1;

    /// <summary>Nothing is cut off.</summary>
    public static Mask None => default;

    /// <summary>The element's rectangle.</summary>
    public static Mask Rectangle => new(0);

    /// <summary>The element's rectangle with round corners.</summary>
    public static Mask Rounded(float radius) => new(radius);

    /// <summary>Whether anything is cut off.</summary>
    public bool Cuts => _radiusAndOne > 0;

    /// <summary>Radius of the corners.</summary>
    public float Radius => _radiusAndOne - 1;
}
