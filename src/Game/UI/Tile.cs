using System.Numerics;
using SkiaSharp;
using Zarn.Engine;
using Zarn.Engine.Drawing;
using Zarn.Engine.Input;
using Zarn.Engine.Layout;
using Zarn.Engine.Text;
using Zarn.Localisation;
using Zarn.UI.Colors;

namespace Zarn.UI;

/// <summary>Something to buy or to open: a picture, its name and its price on a panel, a third of the width.</summary>
public sealed class Tile : ButtonBase
{
    /// <summary>Width of a tile when three stand side by side.</summary>
    public const float UsualWidth = 317;

    private const float Radius = 16, TopSpace = 40, TopSpaceWithFlag = 88, Gap = 28, Foot = 40;

    private readonly Column _content;

    /// <summary>The picture is 168 wide, or as wide as a heap of money.</summary>
    public Tile(Element picture, TextData name, Element? price = null) : this(picture, new LocalizedText(name, TextStyle.Label), price) { }

    /// <summary>With a name that isn't the usual label, such as an amount.</summary>
    public Tile(Element picture, LocalizedText name, Element? price = null)
    {
        name.Align = Align.Centre;
        _content = new Column
        {
            Place = Place.Fill(),
            Padding = new Insets(16, TopSpace, 16, Foot),
            Gap = Gap,
            Across = Align.Centre,
            Children = price is null ? [picture, name] : [picture, name, price],
        };
        Width = UsualWidth;
        Children = [_content];
    }

    /// <summary>Says what is special about it, from its left edge.</summary>
    public TextData Flag
    {
        init
        {
            Children.Add(new Flag(value));
            InRowWithFlag = true;
        }
    }

    /// <summary>Keeps as much space at the top as a neighbour's flag takes.</summary>
    public bool InRowWithFlag { init => _content.Padding = _content.Padding with { Top = value ? TopSpaceWithFlag : TopSpace }; }

    /// <inheritdoc/>
    protected override Vector2 MeasureContent(float width) => _content.Measure(width);

    /// <inheritdoc/>
    protected override void Draw(SKCanvas canvas) =>
        canvas.DrawRoundRect(0, 0, Width, Height, Radius, Radius, Brush.Fill(Palette.Default_1.GetColor().Mix(Palette.Default_2.GetColor(), Sunk)));

    /// <inheritdoc/>
    protected override void OnStateChanged()
    {
        _content?.Opacity = State == ControlState.Disabled ? 0.35f : 1;
        base.OnStateChanged();
    }
}
