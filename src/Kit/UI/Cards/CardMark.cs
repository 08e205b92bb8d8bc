using Material.Icons;
using SkiaSharp;
using Zarn.UI.Football;

namespace Zarn.UI.Cards;

/// <summary>A round sign on an upper corner of a card: the right one, or the left one if the right one shows that the card is in use.</summary>
public sealed record CardMark
{
    private const float Beyond = 8, IconSize = 0.62f, Faint = 0.45f;

    private readonly MaterialIconKind _icon;
    private readonly ColorSetting _ground, _ink;
    private readonly float _size;

    private CardMark(MaterialIconKind icon, ColorSetting ground, ColorSetting ink, float size = 56) => (_icon, _ground, _ink, _size) = (icon, ground, ink, size);

    /// <summary>A modifier is running.</summary>
    public static CardMark Modifier { get; } = new(MaterialIconKind.LightningBolt, Palette.Boost, Palette.Ink);

    /// <summary>A press takes back the choice of this card.</summary>
    public static CardMark Undo { get; } = new(MaterialIconKind.Undo, Palette.Default_3, Palette.TextDiamond1);

    /// <summary>The athlete's team is close to scoring.</summary>
    public static CardMark RedZone { get; } = new(MaterialIconKind.AlarmLight, Palette.NegativeFill, Palette.OnNegative, size: 44);

    /// <summary>The line-up has more cards of this kind than the rules allow.</summary>
    public static CardMark TooMany { get; } = new(MaterialIconKind.ExclamationThick, Palette.NegativeFill, Palette.OnNegative, size: 44);

    /// <summary>The text of the tip, for signs that don't explain themselves.</summary>
    public TextData Name { get; private init; }

    /// <summary>Something, such as an injury, may keep the athlete from playing.</summary>
    public static CardMark Status(MaterialIconKind icon, TextData name) => new(icon, Palette.Default_3, Palette.TextDiamond1, size: 44) { Name = name };

    internal void Draw(SKCanvas canvas, float cardWidth, bool isFaint, bool isLeft)
    {
        float radius = _size / 2, x = isLeft ? radius - Beyond : cardWidth + Beyond - radius, y = radius - Beyond, icon = IconSize * _size;
        int saved = isFaint ? canvas.SaveLayer(new SKRect(x - radius, y - radius, x + radius, y + radius), Brush.Fill(Color.White.Fade(Faint))) : canvas.Save();
        canvas.DrawCircle(x, y, radius, Brush.Fill(_ground));
        canvas.Icon(IconShapes.Of(_icon), x - icon / 2, y - icon / 2, icon, _ink.GetColor());
        canvas.RestoreToCount(saved);
    }
}
