using SkiaSharp;

namespace Zarn.UI.Panels;

/// <summary>A ground for things that belong together, which stand on it below each other.</summary>
public class Panel : Column
{
    /// <summary>Radius of its corners. Pictures that reach them need <c>Mask = Mask.Rounded(Panel.Radius)</c></summary>
    public const float Radius = 16;

    private const float Space = 32;

    /// <summary>With space inside its edges; <c>Padding = 0</c> for rows and pictures, which reach them.</summary>
    public Panel() => Padding = new Insets(Space);

    protected override void Draw(SKCanvas canvas) => canvas.DrawRoundRect(0, 0, Width, Height, Radius, Radius, Brush.Fill(Palette.Default_1));
}
