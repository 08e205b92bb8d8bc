using System.Numerics;
using Material.Icons;
using SkiaSharp;

namespace Zarn.UI.Marks;

/// <summary>The colour of a tag, by its importance.</summary>
public enum TagKind
{
    /// <summary>A fact.</summary>
    Plain,
    /// <summary>Something that deserves attention.</summary>
    Lit,
    /// <summary>An amount that is left.</summary>
    Good,
    /// <summary>The red zone, or an amount that is exceeded.</summary>
    Alarm,
    /// <summary>A running modifier.</summary>
    Boost,
}

/// <summary>A few words on a small ground of their own.</summary>
public class Tag : Element
{
    private const float UsualHeight = 48, LargeHeight = 56, UsualSide = 16, LargeSide = 20, IconSize = 28;

    private readonly TagKind _kind;
    private readonly float _side;
    private readonly LocalizedText _text;
    private readonly Row _content;

    /// <summary>The tag is as wide as its text. A large one fits beside large numbers.</summary>
    public Tag(TextData text, TagKind kind = TagKind.Plain, MaterialIconKind? icon = null, bool isLarge = false)
    {
        _kind = kind;
        _side = isLarge ? LargeSide : UsualSide;
        _text = new LocalizedText(text, TextStyle.Button with { Size = isLarge ? 30 : 24 }, Ink);
        _content = new Row { Place = Place.Fill(_side, 0, _side, 0), Gap = 8, Along = Align.Centre, Children = [_text] };
        if (icon is { } shape)
            _content.Children.Insert(0, new Icon(shape, Ink, IconSize));
        Height = isLarge ? LargeHeight : UsualHeight;
        Children = [_content];
    }

    public TextData Text { get => _text.TextData; set => _text.TextData = value; }

    protected override Vector2 MeasureContent(float width) => _content.Measure(width - 2 * _side) + new Vector2(2 * _side, 0);

    protected override void Draw(SKCanvas canvas) => DrawGround(canvas, Brush.Fill(_kind switch
    {
        TagKind.Lit => Palette.Light,
        TagKind.Good => Palette.PositiveFill,
        TagKind.Alarm => Palette.NegativeFill,
        TagKind.Boost => Palette.Boost,
        _ => Palette.Default_2,
    }));

    private protected virtual void DrawGround(SKCanvas canvas, SKPaint paint) => canvas.DrawRoundRect(0, 0, Width, Height, 8, 8, paint);

    private ColorSetting Ink => _kind switch
    {
        TagKind.Lit => Palette.OnLight,
        TagKind.Good => Palette.OnPositive,
        TagKind.Alarm => Palette.OnNegative,
        TagKind.Boost => Palette.Ink,
        _ => Palette.TextDiamond1,
    };
}

/// <summary>A tag that hangs from the left edge of its tile.</summary>
public sealed class Flag : Tag
{
    private const float FromTop = 24;

    public Flag(TextData text) : base(text, TagKind.Lit) => Position = new(0, FromTop);

    private protected override void DrawGround(SKCanvas canvas, SKPaint paint)
    {
        const float radius = 8;
        canvas.Save();
        canvas.ClipRect(new SKRect(0, 0, Width, Height));
        canvas.DrawRoundRect(-radius, 0, Width + radius, Height, radius, radius, paint);
        canvas.Restore();
    }
}
