using SkiaSharp;
using Zarn.UI.Football;

namespace Zarn.UI.Stadium;

/// <summary>The lights in a picture of the stadium.</summary>
internal enum StadiumLights
{
    /// <summary>The stadium without any lights.</summary>
    None,
    /// <summary>Only the rings of lamps, to be drawn over the dark stadium.</summary>
    Bowl,
    /// <summary>Only the left floodlight.</summary>
    Left,
    /// <summary>Only the right one.</summary>
    Right,
    /// <summary>The stadium with all its lights.</summary>
    All,
}

/// <summary>The blurred stadium behind a wide window, or only some of its lights, as large as the window.</summary>
/// <param name="Size">The size of the window.</param>
/// <param name="Lights">The lights in the picture.</param>
internal sealed record FarStadium(SKSize Size, StadiumLights Lights) : Artwork
{
    private const float Blur = 3, WallY = 1180, TurfY = 1230, FloodlightAside = 660;

    /// <summary>The perspective of the field: the horizon, and the distances of its lines, of which the first is the nearest.</summary>
    private const float Horizon = 1140, FirstLine = 0.00214f, Yards = 0.00097f, FarthestLine = 0.0111f;

    private static readonly Color _middle = Color.Rgb(0x435D99), _near = Color.Rgb(0x2F4271), _far = Color.Rgb(0x141E38), _turf = Color.Rgb(0x0F4530), _otherTurf = Color.Rgb(0x0D3D2A);

    public static Bowl Bowl { get; } = new(5, 141, 1240, 766, 83, 0.62f, 8.5f) { WallY = 1124, ShowsUnlit = true };

    public override SKSize Box => Size;

    private StadiumPlan Plan => new(new(Size.Width, Size.Height));

    public override void Draw(SKCanvas canvas)
    {
        using SKImageFilter blur = SKImageFilter.CreateBlur(Blur, Blur, SKShaderTileMode.Clamp, null, new SKRect(0, 0, Size.Width, Size.Height));
        using SKPaint outOfFocus = new() { ImageFilter = blur };
        canvas.SaveLayer(outOfFocus);
        if (Lights is StadiumLights.None or StadiumLights.All)
            DrawPlace(canvas);
        if (Lights is StadiumLights.Bowl or StadiumLights.All)
            Bowl.Draw(canvas, Plan.Middle, lit: 1);
        if (Lights is StadiumLights.Left or StadiumLights.All)
            DrawFloodlight(canvas, UprightStadium.Floodlight, -1);
        if (Lights is StadiumLights.Right or StadiumLights.All)
            DrawFloodlight(canvas, UprightStadium.Floodlight.Mirrored(0), 1);
        canvas.Restore();
    }

    private void DrawFloodlight(SKCanvas canvas, Floodlight light, int side) =>
        (light with { At = new(Plan.Middle + side * Plan.Scale * FloodlightAside, light.At.Y) }).Draw(canvas);

    private void DrawPlace(SKCanvas canvas)
    {
        const float middleY = 700, radius = 3275;
        using SKShader sky = Shade.Round(new SKPoint(Plan.Middle, middleY), radius, (0, _middle), (0.25f, _near), (0.7f, _far), (1, Palette.Ink));
        canvas.Fill(new SKRect(0, 0, Size.Width, WallY), sky);
        if (Lights == StadiumLights.None)
            Bowl.Draw(canvas, Plan.Middle, lit: 0);
        canvas.DrawRect(0, WallY, Size.Width, TurfY - WallY, Brush.Fill(_far.Mix(Palette.Ink, 0.75f)));
        DrawTurf(canvas);
        using SKShader dusk = Shade.Down(TurfY, Size.Height, (0, Sketch.Ink(0.42f)), (0.66f, Sketch.Ink(0)), (1, Sketch.Ink(0)));
        canvas.Fill(new SKRect(0, TurfY, Size.Width, Size.Height), dusk);
    }

    /// <summary>Draws stripes of grass between the lines, and the small yard marks.</summary>
    private void DrawTurf(SKCanvas canvas)
    {
        const float thickness = 0.021f, markWidth = 0.1f;
        canvas.DrawRect(0, TurfY, Size.Width, Size.Height - TurfY, Brush.Fill(_turf));
        for (int line = -1; FirstLine + line * Yards < FarthestLine; line++)
        {
            float below = 1 / (FirstLine + line * Yards), near = 1 / (FirstLine + (line - 0.5f) * Yards), far = 1 / (FirstLine + (line + 0.5f) * Yards);
            if (line % 2 == 0)
                canvas.DrawRect(0, Horizon + far, Size.Width, near - far, Brush.Fill(_otherTurf));
            canvas.DrawRect(0, Horizon + below, Size.Width, thickness * below, Brush.Fill(Sketch.White(0.4f)));
            for (int yard = 1; yard < 5; yard++)
            {
                float mark = 1 / (FirstLine + (line + yard / 5f) * Yards);
                foreach (float aside in (ReadOnlySpan<float>)[-2.8f, -0.46f - markWidth, 0.46f, 2.7f])
                    canvas.DrawRect(Plan.Middle + aside * mark, Horizon + mark, markWidth * mark, thickness / 2 * mark, Brush.Fill(Sketch.White(0.3f)));
            }
        }
    }
}
