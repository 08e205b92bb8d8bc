using SkiaSharp;
using Zarn.UI.Football;

namespace Zarn.UI.Stadium;

/// <summary>A dark ground with light in its middle: what every scene in the stadium stands in.</summary>
/// <param name="Size">Of the scene; only its ground grows with the window.</param>
/// <param name="MiddleY">Height of the light.</param>
/// <param name="Radius">Where the dark begins.</param>
/// <param name="Middle">Colour of the light.</param>
/// <param name="Near">Colour around it.</param>
/// <param name="Far">Colour further away.</param>
/// <param name="Edge">Colour at the end.</param>
internal sealed record Night(SKSize Size, float MiddleY, float Radius, Color Middle, (float At, Color Color) Near, (float At, Color Color) Far, Color Edge) : Artwork
{
    /// <summary>Where the light is, if not in the middle of the scene.</summary>
    public float? MiddleX { get; init; }

    public override SKSize Box => Size;

    /// <summary>The usual dark blue, where no team is meant.</summary>
    public static Night Blue(SKSize size, float middleY, float radius) =>
        new(size, middleY, radius, Color.Rgb(0x4C69AC), (0.45f, Color.Rgb(0x1E2D52)), (1, Palette.Ink), Palette.Ink);

    public override void Draw(SKCanvas canvas)
    {
        using SKShader light = Shade.Round(new SKPoint(MiddleX ?? Size.Width / 2, MiddleY), Radius, (0, Middle), Near, Far, (1, Edge));
        canvas.Fill(new SKRect(0, 0, Size.Width, Size.Height), light);
    }
}
