using SkiaSharp;

namespace Zarn.UI.Cards;

/// <summary>A band of white light across a card, strongest on its frame.</summary>
internal static class CardGleam
{
    private const float BandWidth = CardMaterial.Width / 2, InWindow = 1 / 3f;

    /// <summary>The band leans 20 degrees to the right.</summary>
    private const float Lean = 0.364f;

    private static readonly SKPaint _light = new()
    {
        IsAntialias = true,
        Shader = SKShader.CreateLinearGradient(new(-BandWidth / 2, 0), new(BandWidth / 2, 0), [SKColors.White.WithAlpha(0), SKColors.White, SKColors.White.WithAlpha(0)], SKShaderTileMode.Clamp),
    };

    /// <param name="canvas">The canvas on which the card is drawn.</param>
    /// <param name="material">The card's material.</param>
    /// <param name="width">The card's width.</param>
    /// <param name="at">The band's middle at half height, in card widths from the left edge.</param>
    /// <param name="strength">From 0 to 1.</param>
    public static void Draw(SKCanvas canvas, CardMaterial material, float width, float at, float strength)
    {
        int saved = canvas.Save();
        canvas.Scale(width / CardMaterial.Width);
        canvas.ClipPath(material.Outline, antialias: true);
        Band(canvas, at, strength * material.Gloss * InWindow);
        canvas.ClipPath(material.Window, SKClipOperation.Difference, antialias: true);
        // The frame already has the light of the first band, so it needs only the difference.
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
