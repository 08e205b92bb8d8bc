using SkiaSharp;

namespace Zarn.UI.Cards;

/// <summary>A band of white light across a card, strongest on its frame.</summary>
internal static class CardGleam
{
    private const float BandWidth = CardMaterial.Width / 2, InWindow = 1 / 3f;

    /// <summary>Its top leans 20 degrees to the right.</summary>
    private const float Lean = 0.364f;

    private static readonly SKPaint _light = new()
    {
        IsAntialias = true,
        Shader = SKShader.CreateLinearGradient(new(-BandWidth / 2, 0), new(BandWidth / 2, 0), [SKColors.White.WithAlpha(0), SKColors.White, SKColors.White.WithAlpha(0)], SKShaderTileMode.Clamp),
    };

    /// <param name="canvas">Where the card is drawn.</param>
    /// <param name="material">What the light falls on.</param>
    /// <param name="width">Width of the card.</param>
    /// <param name="at">Where its middle is at half height, in widths from the left edge.</param>
    /// <param name="strength">1 for all of it.</param>
    public static void Draw(SKCanvas canvas, CardMaterial material, float width, float at, float strength)
    {
        int saved = canvas.Save();
        canvas.Scale(width / CardMaterial.Width);
        canvas.ClipPath(material.Outline, antialias: true);
        Band(canvas, at, strength * material.Gloss * InWindow);
        canvas.ClipPath(material.Window, SKClipOperation.Difference, antialias: true);
        // What already lies there makes up for the rest.
        Band(canvas, at, strength * material.Gloss * (1 - InWindow));
        canvas.RestoreToCount(saved);
    }

    private static void Band(SKCanvas canvas, float at, float strength)
    {
        int saved = canvas.Save();
        canvas.Translate(at * CardMaterial.Width, CardMaterial.Height / 2);
        canvas.Skew(-Lean, 0);
        _light.Color = Color.White.Fade(strength);
        canvas.DrawRect(-BandWidth / 2, -CardMaterial.Height, BandWidth, 2 * CardMaterial.Height, _light);
        canvas.RestoreToCount(saved);
    }
}
