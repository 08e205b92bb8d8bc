using System.Numerics;
using SkiaSharp;
using Zarn.Engine;
using Zarn.Engine.Drawing;
using Zarn.Engine.Input;
using Zarn.Engine.Layout;
using Zarn.Engine.Motion;
using Zarn.Engine.Text;
using Zarn.Localisation;
using Zarn.UI.Colors;

namespace Zarn.UI.Tabs;

/// <summary>Small buttons of which one is chosen, to filter a list or to set something.</summary>
public sealed class FilterChips : NavBar
{
    private const float ChipHeight = 72, Distance = 12;

    /// <summary>Chips that stand for 0, 1, 2 …, set like positions: large and narrow.</summary>
    public FilterChips(params IEnumerable<TextData> texts) : this(texts.Select((text, index) => new Chip(text, index, Chip.Short))) { }

    /// <summary>Chips with texts, pictures or numbers of their own.</summary>
    public FilterChips(params IEnumerable<Chip> chips) : base(chips)
    {
        Gap = Distance;
        Place = Place.Top(height: ChipHeight);
        Padding = new Insets(ListRow.SideMargin, 0);
    }
}

/// <summary>One chip.</summary>
public sealed class Chip : NavbarButtonWrapper
{
    private const float Side = 20, Radius = 16;

    private readonly LocalizedText? _text;
    private readonly Row _content;

    /// <summary>A few words.</summary>
    public Chip(TextData text, int menuIndex, TextStyle? style = null) : this(menuIndex, new LocalizedText(text, style ?? TextStyle.Label)) { }

    /// <summary>A picture, with or without a text after it.</summary>
    public Chip(Element picture, int menuIndex, TextData text = default) : this(menuIndex, text.IsNullOrEmpty ? null : new LocalizedText(text, TextStyle.Label)) =>
        _content.Children.Insert(0, picture);

    private Chip(int menuIndex, LocalizedText? text) : base(menuIndex)
    {
        _text = text;
        _content = new Row { Place = Place.Fill(Side, 0, Side, 0), Gap = 12, Along = Align.Centre, Children = text is null ? [] : [text] };
        Children = [_content];
        OnStateChanged();
    }

    /// <summary>How the short names of positions are set.</summary>
    public static TextStyle Short { get; } = TextStyle.Number with { Size = 40 };

    /// <inheritdoc/>
    protected override Vector2 MeasureContent(float width) => _content.Measure(width - 2 * Side) + new Vector2(2 * Side, 0);

    /// <inheritdoc/>
    protected override void Draw(SKCanvas canvas)
    {
        Color ground = IsActive ? Palette.Light.GetColor() : Palette.Default_2.GetColor().Mix(Palette.Default_3.GetColor(), Sunk);
        canvas.DrawRoundRect(0, 0, Width, Height, Radius, Radius, Brush.Fill(ground));
    }

    /// <inheritdoc/>
    protected override void SetActiveVisuals()
    {
        base.SetActiveVisuals();
        if (ActiveInTree) this.LightUp();
    }

    /// <inheritdoc/>
    protected override void OnStateChanged()
    {
        _text?.Color = State == ControlState.Disabled ? Palette.TextDiamond5 : IsActive ? Palette.OnLight : Palette.TextDiamond2;
        base.OnStateChanged();
    }
}
