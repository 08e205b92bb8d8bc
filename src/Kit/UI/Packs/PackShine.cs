/*
 * Lays two parallel slanted reflections over the pack and lights its rim, from white at the top to
 * nothing at y 700.
 */
using SkiaSharp;
using Zarn.UI.Football;

namespace Zarn.UI.Packs;

/// <summary>The light on every large pack: two reflections and bright edges.</summary>
internal sealed record PackShine : Artwork
{
    private static readonly SKPath _wide = Sketch.Path("M150 0L230 0L60 840H-20Z"), _narrow = Sketch.Path("M262 0L282 0L112 840H92Z");

    public static PackShine Drawing { get; } = new();

    public override SKSize Box => new(PackDrawing.Width, PackDrawing.Height);

    public override void Draw(SKCanvas canvas) => canvas.Clipped(PackDrawing.Outline, () =>
    {
        canvas.Fill(_wide, Sketch.White(0.2f));
        canvas.Fill(_narrow, Sketch.White(0.14f));
        using SKShader light = Shade.Down(0, 700, (0, Color.White), (0.5f, Sketch.White(0.5f)), (1, Sketch.White(0)));
        using SKMaskFilter blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 9);
        // Both lines are centred on the outline, so the clip keeps only their inner half: 12 of 24
        // for the blurred glow, 3 of 6 for the sharp edge.
        canvas.Line(PackDrawing.Outline, light, 24, blur);
        canvas.Line(PackDrawing.Outline, light, 6);
    });
}
