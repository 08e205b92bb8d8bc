using System.Numerics;
using SkiaSharp;
using Zarn.Engine.Input;

namespace Zarn.Shop.Panels;

/// <summary>One offer over the whole width: its picture at the left, what it is, and at the right what it costs or a button.</summary>
internal sealed class OfferPanel : ButtonBase
{
    private const float UsualHeight = 176, UsualTextsAt = 281, TextGap = 24, Side = 32;

    private const float Faint = 0.35f;

    private readonly float _height;
    private readonly Element _picture;
    private readonly LocalizedText _title;

    /// <param name="picture">In its place; what reaches beyond the panel is cut off.</param>
    /// <param name="title">What it is.</param>
    /// <param name="detail">Something about it.</param>
    /// <param name="right">A price or a button.</param>
    /// <param name="height">Of the panel.</param>
    /// <param name="textsAt">Where the texts begin.</param>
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

    /// <summary>What can't be had now still says when it can.</summary>
    protected override void OnStateChanged()
    {
        bool isOff = State == ControlState.Disabled;
        _picture.Opacity = isOff ? Faint : 1;
        _title.Color = isOff ? Palette.TextDiamond3 : Palette.TextDiamond1;
        base.OnStateChanged();
    }
}
