using Zarn.Engine.Layout;

namespace Zarn.Engine.Text;

/// <summary>The space for a text. A text that is too long is shrunk first and then cut with "…".</summary>
/// <param name="Width">The longest line.</param>
/// <param name="MaxLines">0 for as many as needed.</param>
/// <param name="SmallestScale">How far the text may shrink before it is cut; 1 for not at all.</param>
/// <param name="IsTyped">Whether somebody is typing it: no word then moves but the one that is typed.</param>
public readonly record struct TextFrame(
    float Width,
    Align Align = Align.Start,
    int MaxLines = 0,
    float SmallestScale = 1,
    bool IsTyped = false)
{
    /// <summary>How far texts may shrink by default.</summary>
    public const float UsualShrinking = 0.7f;

    /// <summary>Space without limits: lines end only at line breaks in the text.</summary>
    public static TextFrame Free { get; } = new(float.PositiveInfinity);
}
