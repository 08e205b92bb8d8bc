using System.Numerics;
using SkiaSharp;

namespace Zarn.UI.Buttons;

/// <summary>Draws the ground of buttons. The orange one looks like a raised key, whose edge disappears as it is pressed.</summary>
internal static class ButtonGround
{
    public const float Radius = 16;
    public const float Edge = 8, SmallEdge = 6;

    private const float Sink = 4;

    /// <summary>How far the content of a raised button is moved from the middle.</summary>
    public static float Shift(float sunk) => Sink * (2 * sunk - 1);

    public static void Draw(SKCanvas canvas, Vector2 size, ColorSetting color) =>
        canvas.DrawRoundRect(0, 0, size.X, size.Y, Radius, Radius, Brush.Fill(color));

    public static void DrawRaised(SKCanvas canvas, Vector2 size, float sunk, float edge)
    {
        Draw(canvas, size, Palette.AccentPressed);
        Draw(canvas, size with { Y = size.Y - edge * (1 - sunk) }, Palette.Accent.GetColor().Mix(Palette.AccentPressed.GetColor(), sunk));
    }
}
