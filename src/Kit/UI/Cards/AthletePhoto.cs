using SkiaSharp;
using Zarn.UI.Football;

namespace Zarn.UI.Cards;

/// <summary>Draws the league's photo of an athlete in the window of his card, in the same light as drawn athletes.</summary>
internal static class AthletePhoto
{
    /// <summary>Where the photo ends: below, the names stand on a dark ground.</summary>
    private const float Foot = 650;

    /// <summary>False if the file is gone or can't be read.</summary>
    public static bool TryDraw(SKCanvas canvas, string path, CardMaterial material, Kit kit)
    {
        using SKImage? photo = SKImage.FromEncodedData(path);
        if (photo is null)
            return false;
        SKRect window = material.Window.Bounds;
        window.Bottom = Math.Min(window.Bottom, Foot);
        // The photo fills the window, whatever its shape. If it is too high, its lower end is cut off, where there is no face.
        float scale = Math.Max(window.Width / photo.Width, window.Height / photo.Height), width = photo.Width * scale;
        SKRect area = SKRect.Create(window.MidX - width / 2, window.Top, width, photo.Height * scale);
        canvas.Clipped(material.Window, () =>
        {
            // On a layer of its own the light falls only on the athlete, even if the photo has a transparent background.
            int saved = canvas.SaveLayer();
            canvas.DrawImage(photo, area, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
            DrawLight(canvas, window, material.Light, kit);
            canvas.RestoreToCount(saved);
        });
        return true;
    }

    private static void DrawLight(SKCanvas canvas, SKRect window, AthleteLight light, Kit kit)
    {
        Color home = kit.Team.Home.Mix(Palette.Ink, 0.4f);
        using SKShader dusk = Shade.Down(window.Top, window.Bottom, (0, light.RimColor.Fade(0.16f * light.Rim)), (0.35f, home.Fade(0)), (1, home.Fade(0.2f + 0.8f * light.Shade)));
        using SKPaint paint = new() { Shader = dusk, BlendMode = SKBlendMode.SrcATop };
        canvas.DrawRect(window, paint);
    }
}
