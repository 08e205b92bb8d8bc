namespace Zarn.Engine.Layout;

/// <summary>Space kept free inside the edges of a layout group.</summary>
public readonly record struct Insets(float Left, float Top, float Right, float Bottom)
{
    /// <summary>The same on all sides.</summary>
    public Insets(float all) : this(all, all, all, all) { }

    /// <summary>One value for left and right, and one for top and bottom.</summary>
    public Insets(float sides, float ends) : this(sides, ends, sides, ends) { }

    /// <summary>Left and right together.</summary>
    public float Across => Left + Right;

    /// <summary>Top and bottom together.</summary>
    public float Down => Top + Bottom;

    /// <summary>The same on all sides.</summary>
    public static implicit operator Insets(float all) => new(all);
}

/// <summary>The place of something in a space that is larger.</summary>
public enum Align
{
    /// <summary>Left or top.</summary>
    Start,
    /// <summary>In the middle.</summary>
    Centre,
    /// <summary>Right or bottom.</summary>
    End,
    /// <summary>It fills the space.</summary>
    Stretch,
}
