using SkiaSharp;

namespace Zarn.UI.Panels;

/// <summary>A ground for elements that belong together. They stand below each other.</summary>
public class Panel : Column
{
    /// <summary>The radius of its corners. A picture that reaches them needs <c>Mask = Mask.Rounded(Panel.Radius)</c></summary>
    public const float Radius = 16;

    private const float Space = 32;

    /// <summary>The panel has a padding. Set it to 0 for rows and pictures that reach the edges.</summary>
    public Panel() => Padding = new Insets(Space);

    protected override void Draw(SKCanvas canvas) => canvas.DrawRoundRect(0, 0, Width, Height, Radius, Radius, Brush.Fill(Palette.Default_1));
}
