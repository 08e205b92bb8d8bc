using SkiaSharp;
using Zarn.UI.Football;

namespace Zarn.UI.Stadium;

/// <summary>The background of all scenes in the stadium: dark, with a light in the middle.</summary>
/// <param name="Size">The size of the scene.</param>
/// <param name="MiddleY">The height of the light.</param>
/// <param name="Radius">The radius of the light.</param>
/// <param name="Middle">The colour of the light.</param>
/// <param name="Near">The colour around it.</param>
/// <param name="Far">The colour further away.</param>
/// <param name="Edge">The colour at the end.</param>
internal sealed record Night(SKSize Size, float MiddleY, float Radius, Color Middle, (float At, Color Color) Near, (float At, Color Color) Far, Color Edge) : Artwork
{
    /// <summary>The horizontal place of the light, if it isn't the middle of the scene.</summary>
    public float? MiddleX { get; init; }

    public override SKSize Box => Size;

    /// <summary>The usual dark blue, for scenes that aren't about a team.</summary>
    public static Night Blue(SKSize size, float middleY, float radius) =>
        new(size, middleY, radius, Color.Rgb(0x4C69AC), (0.45f, Color.Rgb(0x1E2D52)), (1, Palette.Ink), Palette.Ink);

    public override void Draw(SKCanvas canvas)
    {
        using SKShader light = Shade.Round(new SKPoint(MiddleX ?? Size.Width / 2, MiddleY), Radius, (0, Middle), Near, Far, (1, Edge));
        canvas.Fill(new SKRect(0, 0, Size.Width, Size.Height), light);
    }
}
