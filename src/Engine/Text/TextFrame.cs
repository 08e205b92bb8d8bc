using Zarn.Engine.Layout;

namespace Zarn.Engine.Text;

/// <summary>The place that a text may take. One that is too long first shrinks and is then cut with "…".</summary>
/// <param name="Width">Lines end here at the latest.</param>
/// <param name="MaxLines">0 for as many as it takes.</param>
/// <param name="SmallestScale">How far the text may shrink before it is cut; 1 keeps its size.</param>
public readonly record struct TextFrame(
    float Width,
    Align Align = Align.Start,
    int MaxLines = 0,
    float SmallestScale = 1)
{
    /// <summary>How far a text shrinks, unless its place says otherwise.</summary>
    public const float UsualShrinking = 0.7f;

    /// <summary>No limits: lines end where the text says so.</summary>
    public static TextFrame Free { get; } = new(float.PositiveInfinity);
}
