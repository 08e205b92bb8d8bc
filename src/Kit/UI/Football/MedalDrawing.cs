/*
 * Draws a medal in a square of 100 units: an optional blurred shadow, a scalloped rim with a
 * diagonal metal gradient, a plain coin, and one to three strokes on top. Metals supplies the
 * colours, and ColorOf passes on the middle one. Medal also uses Scallops and DrawMarks, for the
 * outline of a medal that isn't reached.
 */
using SkiaSharp;

namespace Zarn.UI.Football;

/// <summary>A medal in the colours of its metal.</summary>
internal sealed record MedalDrawing(MedalMetal Metal) : Artwork
{
    public const float Size = 100;
    private const int Points = 16;
    private const float Middle = Size / 2, Outer = 46, Inner = 41.4f, Coin = 32.2f;
    private const float ShadowBelow = 4.5f, ShadowSoftness = 6;
    private const float MarkWidth = 9.2f, MarkHeight = 33.12f, MarkDistance = 16.56f;

    /// <summary>
    /// One path is shared by all medals, so users must not change or dispose it.
    /// </summary>
    public static readonly SKPath Scallops = MakeScallops();

    /// <summary>Whether it throws a shadow on the things behind it.</summary>
    public bool ThrowsShadow { get; init; }

    public override SKSize Box => new(Size, Size);

    /// <summary>
    /// With a shadow this is 4.5 + 3 * 6 = 22.5 units, as a Gaussian blur has all but faded three
    /// sigmas out.
    /// </summary>
    public override float Overhang => ThrowsShadow ? ShadowBelow + 3 * ShadowSoftness : 0;

    /// <summary>The colour of a score bar that has reached this medal.</summary>
    public static Color ColorOf(MedalMetal metal) => Metals(metal).Base;

    public override void Draw(SKCanvas canvas)
    {
        if (ThrowsShadow)
            DrawShadow(canvas);
        (Color light, Color plain, Color dark) = Metals(Metal);
        using SKShader metal = Shade.Across(Scallops.Bounds, new(0, 0), new(1, 1), (0, light), (0.45f, plain), (1, dark));
        canvas.Fill(Scallops, metal);
        // Round joins soften the tips, which reach 46 + 3.68 / 2 = 47.84 units from the middle and
        // so stay inside the box. Shader and join are reset after drawing, because the shader is
        // disposed when the method ends.
        SKPaint edge = Brush.Stroke(Color.White, 3.68f);
        (edge.Shader, edge.StrokeJoin) = (metal, SKStrokeJoin.Round);
        canvas.DrawPath(Scallops, edge);
        (edge.Shader, edge.StrokeJoin) = (null, SKStrokeJoin.Miter);
        canvas.DrawCircle(Middle, Middle, Coin, Brush.Fill(plain));
        canvas.DrawCircle(Middle, Middle, Coin, Brush.Stroke(dark.Fade(0.5f), 2.76f));
        DrawMarks(canvas, Metal, Palette.Ink);
    }

    /// <summary>One stroke for bronze, two for silver, three for gold.</summary>
    public static void DrawMarks(SKCanvas canvas, MedalMetal metal, ColorSetting color)
    {
        int count = (int)metal;
        // Centres the group of strokes. For gold it is 2 * 16.56 + 9.2 = 42.32 wide and starts at
        // 50 - 21.16 = 28.84; for bronze it starts at 45.4.
        float left = Middle - ((count - 1) * MarkDistance + MarkWidth) / 2;
        SKPaint paint = Brush.Fill(color);
        for (int i = 0; i < count; i++)
            canvas.DrawRect(left + i * MarkDistance, Middle - MarkHeight / 2, MarkWidth, MarkHeight, paint);
    }

    /// <summary>A metal's colour in the light, its ordinary colour, and that in the shade.</summary>
    public static (Color Light, Color Base, Color Dark) Metals(MedalMetal metal) => metal switch
    {
        MedalMetal.Gold => (Color.Rgb(0xFFF1BF), Color.Rgb(0xFFCB47), Color.Rgb(0x9A6208)),
        MedalMetal.Silver => (Color.White, Color.Rgb(0xC3CFE2), Color.Rgb(0x5F6E8A)),
        _ => (Color.Rgb(0xFFD9BD), Color.Rgb(0xD98A52), Color.Rgb(0x7A3D15)),
    };

    private static void DrawShadow(SKCanvas canvas)
    {
        using SKMaskFilter blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, ShadowSoftness);
        SKPaint shadow = Brush.Fill(Sketch.Ink(0.55f));
        shadow.MaskFilter = blur;
        int saved = canvas.Save();
        canvas.Translate(0, ShadowBelow);
        canvas.DrawPath(Scallops, shadow);
        canvas.RestoreToCount(saved);
        // The blur is disposed on return, so the paint must not keep it.
        shadow.MaskFilter = null;
    }

    private static SKPath MakeScallops()
    {
        // Tips and notches alternate in steps of 11.25 degrees, clockwise from the tip at the top,
        // (50, 4). The cosine is subtracted because y grows downwards.
        SKPoint[] corners = new SKPoint[2 * Points];
        for (int i = 0; i < corners.Length; i++)
        {
            (float sine, float cosine) = MathF.SinCos(MathF.PI * i / Points);
            float radius = i % 2 == 0 ? Outer : Inner;
            corners[i] = new(Middle + radius * sine, Middle - radius * cosine);
        }
        return Sketch.Polygon(corners);
    }
}
