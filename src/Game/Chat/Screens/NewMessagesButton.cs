/*
 * Lays out an arrow and a localized text in one row and draws a light ground behind them, as wide
 * as the row needs at a fixed height.
 */
using System.Numerics;
using Material.Icons;
using SkiaSharp;

namespace Zarn.Chat.Screens;

/// <summary>Appears when new messages have come below the visible ones, and scrolls down to them.</summary>
internal sealed class NewMessagesButton : ButtonBase
{
    private const float ButtonHeight = 80, Side = 32, IconSize = 40;

    private readonly Row _content = new()
    {
        Place = Place.Fill(Side, 0, Side, 0),
        Gap = 16,
        Children = [new Icon(MaterialIconKind.ArrowDownBold, Palette.OnLight, IconSize), new LocalizedText(Texts.Chat_NewMessages, TextStyle.Label with { Weight = 700 }, Palette.OnLight)],
    };

    public NewMessagesButton() => Children = [_content];

    /// <summary>
    /// The row is inset by Side at both ends, so the same amount is added here; without it the text
    /// would get less room than it measured.
    /// </summary>
    protected override Vector2 MeasureContent(float width) => new(_content.Measure(width).X + 2 * Side, ButtonHeight);

    protected override void DrawGround(SKCanvas canvas) => canvas.DrawRoundRect(0, 0, Width, Height, Outline.Radius, Outline.Radius, Brush.Fill(Palette.Light));
}
