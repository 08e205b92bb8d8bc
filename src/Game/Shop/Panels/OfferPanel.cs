using System.Numerics;
using SkiaSharp;
using Zarn.Engine.Input;

namespace Zarn.Shop.Panels;

/// <summary>An offer over the whole width: its picture at the left, its texts, and at the right the price or a button.</summary>
internal sealed class OfferPanel : ButtonBase
{
    private const float UsualHeight = 176, UsualTextsAt = 281, TextGap = 24, Side = 32;

    private const float Faint = 0.35f;

    private readonly float _height;
    private readonly Element _picture;
    private readonly LocalizedText _title;

    /// <param name="picture">The picture with its place. Parts outside of the panel are cut off.</param>
    /// <param name="title">The title.</param>
    /// <param name="detail">The small text below it; may be empty.</param>
    /// <param name="right">The price or a button.</param>
    /// <param name="height">The height of the panel.</param>
    /// <param name="textsAt">The left edge of the texts.</param>
    public OfferPanel(Element picture, TextData title, TextData detail, Element? right, float height = UsualHeight, float textsAt = UsualTextsAt)
        : this(picture, new LocalizedText(title, TextStyle.Lead), detail.IsNullOrEmpty ? null : new LocalizedText(detail, TextStyle.Small, Palette.TextDiamond3), right, height, textsAt) { }

    public OfferPanel(Element picture, LocalizedText title, Element? detail, Element? right, float height, float textsAt)
    {
        (_picture, _title, _height) = (picture, title, height);
        Column texts = new() { Gap = TextGap, Grow = 1, Children = [title] };
        if (detail is not null)
            texts.Children.Add(detail);
        Row row = new() { Place = Place.Fill(textsAt, 0, Side, 0), Gap = TextGap, Children = [texts] };
        if (right is not null)
            row.Children.Add(right);
        Children = [new Element { Place = Place.Fill(), Mask = Mask.Rounded(Panel.Radius), Children = [picture] }, row];
    }

    protected override Vector2 MeasureContent(float width) => new(width, _height);

    protected override void DrawGround(SKCanvas canvas) => canvas.DrawRoundRect(0, 0, Width, Height, Panel.Radius, Panel.Radius, Brush.Fill(Palette.Default_1));

    /// <summary>Dims only the picture when the offer isn't available, so that the text that says when it will be stays readable.</summary>
    protected override void OnStateChanged()
    {
        bool isOff = State == ControlState.Disabled;
        _picture.Opacity = isOff ? Faint : 1;
        _title.Color = isOff ? Palette.TextDiamond3 : Palette.TextDiamond1;
        base.OnStateChanged();
    }
}
