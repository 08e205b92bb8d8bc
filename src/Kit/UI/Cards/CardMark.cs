using Material.Icons;
using SkiaSharp;
using Zarn.UI.Football;

namespace Zarn.UI.Cards;

/// <summary>A round sign that sticks out of an upper corner of a card: the right one, unless that says already that the card is in use.</summary>
public sealed record CardMark
{
    private const float Beyond = 8, IconSize = 0.62f, Faint = 0.45f;

    private readonly MaterialIconKind _icon;
    private readonly ColorSetting _ground, _ink;
    private readonly float _size;

    private CardMark(MaterialIconKind icon, ColorSetting ground, ColorSetting ink, float size = 56) => (_icon, _ground, _ink, _size) = (icon, ground, ink, size);

    /// <summary>A modifier is running.</summary>
    public static CardMark Modifier { get; } = new(MaterialIconKind.LightningBolt, Palette.Boost, Palette.Ink);

    /// <summary>A press takes back what was chosen.</summary>
    public static CardMark Undo { get; } = new(MaterialIconKind.Undo, Palette.Default_3, Palette.TextDiamond1);

    /// <summary>The athlete's team is close to scoring.</summary>
    public static CardMark RedZone { get; } = new(MaterialIconKind.AlarmLight, Palette.NegativeFill, Palette.OnNegative, size: 44);

    /// <summary>The rules don't allow this many of them.</summary>
    public static CardMark TooMany { get; } = new(MaterialIconKind.ExclamationThick, Palette.NegativeFill, Palette.OnNegative, size: 44);

    /// <summary>What the sign alone doesn't say.</summary>
    public TextData Name { get; private init; }

    /// <summary>Something may keep the athlete from playing.</summary>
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
