using Material.Icons;
using SkiaSharp;
using Zarn.Engine.Input;

namespace Zarn.UI.Panels;

/// <summary>A row of a list that unfolds its details when it is pressed.</summary>
public class FoldingRow : Folding, IListed
{
    private const float HeadHeight = 168, HeightOfName = 128, TextGap = 30;

    private readonly ListRow _head;
    private readonly Icon _arrow = new(MaterialIconKind.ChevronDown, Palette.TextDiamond2);

    /// <summary>The body is folded up at first, and made when it is first shown.</summary>
    public FoldingRow(TextData title, TextData detail, Func<Element> body) : base(body) =>
        Head = _head = new ListRow(title, detail) { Right = [_arrow], IsSwitch = true, Press = () => Opened = !Opened, Height = detail.IsNullOrEmpty ? HeightOfName : Place.Auto, Least = new(0, detail.IsNullOrEmpty ? 0 : HeadHeight), TextGap = TextGap };

    /// <summary>Stands before the texts, 88 to 96 wide.</summary>
    public Element? Picture { get => _head.Picture; set => _head.Picture = value; }

    /// <summary>The second line.</summary>
    protected TextData Detail { set => _head.Detail = value; }

    protected override void Draw(SKCanvas canvas)
    {
        if (IsAnyBodySeen)
            ListRow.DrawOpened(canvas, this);
    }

    private protected override void OnToggled() => _arrow.Kind = Opened ? MaterialIconKind.ChevronUp : MaterialIconKind.ChevronDown;
}
