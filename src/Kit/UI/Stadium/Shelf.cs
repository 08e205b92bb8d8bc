using SkiaSharp;
using Zarn.Engine.Drawing;
using Zarn.UI.Colors;
using Zarn.UI.Football;

namespace Zarn.UI.Stadium;

/// <summary>What goods stand on in the shop: lit ground in a club's colour that fades into the sheet below it.</summary>
/// <param name="Club">Whose colour; blue without a club.</param>
/// <param name="Floodlights">None for bronze, one for silver, two for gold, money and bundles.</param>
public sealed record Shelf(ClubLook? Club, int Floodlights) : Artwork
{
    private const float Width = 1080, Height = 800;

    private static readonly Color _plain = Color.Rgb(0x2A3F70);
    private static readonly Floodlight _left = new(new(216, 76), -32) { Columns = 4, Rows = 2, Strength = 0.34f, BeamLength = 920, BeamStart = 46, BeamEnd = 240 };
    private static readonly Floodlight _right = _left.Mirrored(Width);

    private readonly Color _sheet = Palette.Default_1.GetColor();

    /// <inheritdoc/>
    public override SKSize Box => new(Width, Height);

    /// <inheritdoc/>
    public override void Draw(SKCanvas canvas)
    {
        Color color = Club?.Home ?? _plain;
        canvas.ClipRect(new SKRect(0, 0, Width, Height));
        new Night(Box, 440, 669.6f, color.Mix(Color.White, 0.12f), (0.5f, color.Mix(Palette.Ink, 0.3f)), (1, color.Mix(Palette.Ink, 0.72f)), color.Mix(Palette.Ink, 0.72f)).Draw(canvas);
        if (Floodlights > 0) _left.DrawBeam(canvas);
        if (Floodlights > 1) _right.DrawBeam(canvas);
        if (Floodlights > 0) _left.DrawLamps(canvas);
        if (Floodlights > 1) _right.DrawLamps(canvas);
        Pool(canvas, 388.8f, 52, (0, Sketch.White(0.5f)), (0.55f, Sketch.White(0.16f)), (1, Sketch.White(0)));
        Pool(canvas, 272.8f, 30, (0, Sketch.Ink(0.8f)), (0.4f, Sketch.Ink(0.8f)), (1, Sketch.Ink(0)));
        using SKShader foot = Shade.Down(440, Height, (0, _sheet.Fade(0)), (1, _sheet));
        canvas.Fill(new SKRect(0, 440, Width, Height), foot);
    }

    private static void Pool(SKCanvas canvas, float across, float down, params ReadOnlySpan<(float, Color)> stops)
    {
        SKRect area = new(Width / 2 - across, 700 - down, Width / 2 + across, 700 + down);
        using SKShader light = Shade.Round(area, new(0.5f, 0.5f), 0.5f, stops);
        canvas.Fill(area, light);
    }
}
