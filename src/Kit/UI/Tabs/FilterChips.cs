using System.Numerics;
using SkiaSharp;
using Zarn.Engine.Input;
using Zarn.Engine.Motion;

namespace Zarn.UI.Tabs;

/// <summary>Small buttons of which one is chosen, for instance to filter a list.</summary>
public sealed class FilterChips : NavBar
{
    private const float ChipHeight = 72, Distance = 12;

    /// <summary>Chips with short texts and the values 0, 1, 2 …</summary>
    public FilterChips(params IEnumerable<TextData> texts) : this(texts.Select((text, index) => new Chip(text, index))) { }

    /// <summary>Chips with pictures, counts or values of their own.</summary>
    public FilterChips(params IEnumerable<Chip> chips) : base(chips)
    {
        Gap = Distance;
        Place = Place.Top(height: ChipHeight);
        Padding = new Insets(ListRow.SideMargin, 0);
    }
}

public sealed class Chip : NavbarButtonWrapper
{
    private const float Side = 12, Radius = 16;

    private readonly Element _sign;
    private readonly LocalizedText _count = new(TextStyle.Number) { Active = false };
    private readonly Row _content;

    /// <summary>A chip with a short text.</summary>
    public Chip(TextData text, int menuIndex) : this(new LocalizedText(text, TextStyle.Label), menuIndex) { }

    /// <summary>A chip with a picture, 72 high in chips of 96, and 44 beside a count.</summary>
    public Chip(Element picture, int menuIndex) : base(menuIndex)
    {
        _sign = picture;
        _content = new Row { Place = Place.Fill(Side, 0, Side, 0), Gap = 12, Along = Align.Centre, Children = [picture, _count] };
        Children = [_content];
        OnStateChanged();
    }

    /// <summary>Chips with the short names of positions, large and narrow, and the values 0, 1, 2 …</summary>
    public static IEnumerable<Chip> Positions(params IEnumerable<TextData> codes) =>
        codes.Select((code, index) => new Chip(new LocalizedText(code, TextStyle.Number with { Size = 40 }), index));

    /// <summary>The number of things that match the filter; null for none. A chip with 0 is grey, but can still be chosen.</summary>
    public int? Count
    {
        get;
        set
        {
            field = value;
            _count.Active = value is not null;
            _count.TextData = TextData.Value(value ?? 0);
            OnStateChanged();
        }
    }

    /// <summary>Changes the chip's text. One with a picture has none.</summary>
    public void SetButtonText(TextData text) => (_sign as LocalizedText)?.TextData = text;

    protected override Vector2 MeasureContent(float width) => _content.Measure(width - 2 * Side) + new Vector2(2 * Side, 0);

    protected override void DrawGround(SKCanvas canvas) =>
        canvas.DrawRoundRect(0, 0, Width, Height, Radius, Radius, Brush.Fill(IsActive ? Palette.Light : Palette.Default_2));

    protected override void SetActiveVisuals()
    {
        base.SetActiveVisuals();
        if (ActiveInTree)
            this.LightUp();
    }

    protected override void OnStateChanged()
    {
        _count.Color = State == ControlState.Disabled ? Palette.TextDiamond5 : IsActive ? Palette.OnLight : Count == 0 ? Palette.TextDiamond5 : Palette.TextDiamond2;
        if (_sign is LocalizedText text)
            text.Color = _count.Color;
        base.OnStateChanged();
    }
}
