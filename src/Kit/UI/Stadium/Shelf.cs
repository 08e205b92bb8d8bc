using SkiaSharp;
using Zarn.UI.Football;

namespace Zarn.UI.Stadium;

/// <summary>The lit ground below goods in the shop, in a team's colour. It fades into the sheet below.</summary>
/// <param name="Team">The team whose colour it has; null for blue.</param>
/// <param name="Floodlights">None for bronze, one for silver, two for gold, money and bundles.</param>
/// <param name="Height">The height of the scene. The goods stand 100 above its bottom.</param>
public sealed record Shelf(TeamLook? Team, int Floodlights, float Height = Shelf.UsualHeight) : Artwork
{
    /// <summary>The height on a sheet that fills the screen.</summary>
    public const float UsualHeight = 800;

    internal const float Width = 1080;

    internal static readonly Floodlight Left = new(new(216, 76), -32) { Columns = 4, Rows = 2, Strength = 0.34f, BeamLength = 920, BeamStart = 46, BeamEnd = 240 };
    internal static readonly Floodlight Right = Left.Mirrored(Width);

    private const float PoolAboveFoot = 100, FadeHeight = 360;

    private readonly ShelfGround _ground = new(Team, Height);
    private readonly Color _sheet = Palette.Default_1.GetColor();

    public override SKSize Box => new(Width, Height);

    public override void Draw(SKCanvas canvas)
    {
        canvas.ClipRect(new SKRect(0, 0, Width, Height));
        _ground.Draw(canvas);
        if (Floodlights > 0)
            Left.Draw(canvas);
        if (Floodlights > 1)
            Right.Draw(canvas);
        DrawFoot(canvas, Height, _sheet);
    }

    /// <summary>Draws the light below the goods, and the beginning of the sheet, which covers the beams.</summary>
    internal static void DrawFoot(SKCanvas canvas, float height, Color sheet)
    {
        Pool(canvas, height, 388.8f, 52, (0, Sketch.White(0.5f)), (0.55f, Sketch.White(0.16f)), (1, Sketch.White(0)));
        Pool(canvas, height, 272.8f, 30, (0, Sketch.Ink(0.8f)), (0.4f, Sketch.Ink(0.8f)), (1, Sketch.Ink(0)));
        using SKShader foot = Shade.Down(height - FadeHeight, height, (0, sheet.Fade(0)), (1, sheet));
        canvas.Fill(new SKRect(0, height - FadeHeight, Width, height), foot);
    }

    private static void Pool(SKCanvas canvas, float height, float across, float down, params ReadOnlySpan<(float, Color)> stops)
    {
        float middle = height - PoolAboveFoot;
        SKRect area = new(Width / 2 - across, middle - down, Width / 2 + across, middle + down);
        using SKShader light = Shade.Round(area, new(0.5f, 0.5f), 0.5f, stops);
        canvas.Fill(area, light);
    }
}

/// <summary>The dark background of the goods.</summary>
internal sealed record ShelfGround(TeamLook? Team, float Height) : Artwork
{
    private const float MiddleShare = 0.55f, Radius = 669.6f;

    private static readonly Color _plain = Color.Rgb(0x2A3F70);

    public override SKSize Box => new(Shelf.Width, Height);

    public override void Draw(SKCanvas canvas)
    {
        Color color = Team?.Home ?? _plain;
        new Night(Box, MiddleShare * Height, Radius, color.Mix(Color.White, 0.12f), (0.5f, color.Mix(Palette.Ink, 0.3f)), (1, color.Mix(Palette.Ink, 0.72f)), color.Mix(Palette.Ink, 0.72f)).Draw(canvas);
    }
}
