using System.Numerics;
using SkiaSharp;
using Zarn.Engine.Input;
using Zarn.UI.Football;
using Zarn.UI.Goods;

namespace Zarn.UI.Panels;

/// <summary>A panel for something to buy or open: a picture, a name and a price. It takes a third of the width.</summary>
public sealed class Tile : ButtonBase
{
    /// <summary>The width of a tile when three stand side by side.</summary>
    public const float UsualWidth = 317;

    private const float Radius = 16, TopSpace = 40, TopSpaceWithFlag = 88, Gap = 28, Foot = 32, PriceHeight = 32;
    private const float HeapSize = 192, TopSpaceOfHeap = 64, GapBelowHeap = 24, Faint = 0.35f;

    private readonly Column _content;
    private readonly LocalizedText _name;
    private readonly bool _isHeap;
    private readonly Element _picture;
    private readonly Element? _price;
    private Flag? _flag;
    private readonly Row _notAvailable = new()
    {
        Least = new(0, PriceHeight),
        Active = false,
        Children = [new LocalizedText(Texts.Shop_NotAvailable, TextStyle.Small, Palette.TextDiamond3)],
    };

    /// <summary>A tile with a picture 168 wide, and a name.</summary>
    public Tile(Element picture, TextData name, Element? price = null) : this(picture, new LocalizedText(name, TextStyle.Label), price, TopSpace, Gap) { }

    /// <summary>A tile with money, and its amount.</summary>
    public Tile(Heap heap, TextData amount, Element? price = null)
        : this(new Art(heap, HeapSize), new LocalizedText(amount, TextStyle.Head), price, TopSpaceOfHeap, GapBelowHeap) => _isHeap = true;

    private Tile(Element picture, LocalizedText name, Element? price, float topSpace, float gap)
    {
        (_picture, _name, _price) = (picture, name, price);
        name.Align = Align.Centre;
        _content = new Column
        {
            Place = Place.Fill(),
            Padding = new Insets(16, topSpace, 16, Foot),
            Gap = gap,
            Across = Align.Centre,
            Children = price is null ? [picture, name, _notAvailable] : [picture, name, price, _notAvailable],
        };
        Width = UsualWidth;
        Children = [_content];
    }

    /// <summary>A text on a flag at the left edge, for special offers; empty for none.</summary>
    public TextData Flag
    {
        set
        {
            _flag?.Destroy();
            _flag = value.IsNullOrEmpty ? null : new Flag(value);
            if (_flag is null)
                return;
            Children.Add(_flag);
            // Above money there is enough space already.
            if (!_isHeap)
                InRowWithFlag = true;
        }
    }

    /// <summary>Whether a tile beside it has a flag. Then this one leaves the same space at the top.</summary>
    public bool InRowWithFlag { set => _content.Padding = _content.Padding with { Top = value ? TopSpaceWithFlag : TopSpace }; }

    /// <summary>False if it isn't available now. A text then takes the place of the price, and the tile can't be pressed.</summary>
    public bool IsAvailable
    {
        get => !_notAvailable.Active;
        set
        {
            Interactable = value;
            _notAvailable.Active = !value;
            _price?.Active = value;
        }
    }

    protected internal override bool IsThing => true;

    protected override Vector2 MeasureContent(float width) => _content.Measure(width);

    protected override void DrawGround(SKCanvas canvas) => canvas.DrawRoundRect(0, 0, Width, Height, Radius, Radius, Brush.Fill(FindAbove<IOverScreen>() is null ? Palette.Default_1 : Palette.Default_2));

    /// <summary>Shows when it is available again, in place of "Not available".</summary>
    public void ShowWhenAgain(Element time) => _notAvailable.Children = [time];

    protected override void OnStateChanged()
    {
        bool isOff = State == ControlState.Disabled;
        _picture.Opacity = isOff ? Faint : 1;
        _name.Color = isOff ? Palette.TextDiamond3 : Palette.TextDiamond1;
        base.OnStateChanged();
    }
}
