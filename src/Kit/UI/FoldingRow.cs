using Material.Icons;
using SkiaSharp;
using Zarn.Engine;
using Zarn.Engine.Drawing;
using Zarn.Engine.Input;
using Zarn.Engine.Layout;
using Zarn.Engine.Motion;
using Zarn.Localisation;
using Zarn.UI.Colors;

namespace Zarn.UI;

/// <summary>A row that unfolds what belongs to it, and folds it up again.</summary>
public class FoldingRow : Column, IListed
{
    private const float HeadHeight = 168, TextGap = 30;

    private readonly ListRow _head;
    private readonly Icon _arrow = new(MaterialIconKind.ChevronDown, Palette.TextDiamond2);
    private readonly Element _window = new() { Place = Place.Top(height: 0), Mask = Mask.Rectangle, Active = false };
    private readonly Func<Element> _makeBody;
    private Element? _body;
    private Tween? _folding;

    /// <summary>Folded up. The body is made when it is first seen.</summary>
    public FoldingRow(TextData title, TextData detail, Func<Element> body)
    {
        _makeBody = body;
        _head = new ListRow(title, detail) { Right = [_arrow], Press = () => Opened = !Opened, Least = new(0, HeadHeight), TextGap = TextGap };
        Place = Place.Top();
        Children = [_head, _window];
    }

    /// <summary>Raised with the new state at every change.</summary>
    public event Action<bool>? Toggled;

    /// <summary>What stands before the texts, 88 to 96 wide.</summary>
    public Element? Picture { get => _head.Picture; set => _head.Picture = value; }

    /// <summary>Whether the body is seen.</summary>
    public bool Opened
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            _arrow.Kind = value ? MaterialIconKind.ChevronUp : MaterialIconKind.ChevronDown;
            List?.Begin(this);
            Fold();
            Guard.Raise(Toggled, value);
        }
    }

    private FoldingRows? List => FindAbove<FoldingRows>();

    /// <inheritdoc/>
    protected override void Draw(SKCanvas canvas)
    {
        if (_window.Active) ListRow.DrawOpened(canvas, this);
    }

    private void Fold()
    {
        _body ??= _makeBody();
        if (_body.Parent is null) _window.Children = [_body];
        _folding?.Kill();
        _window.Active = true;
        if (!ActiveInTree) Rest();
        else _folding = _window.HeightTo(Opened ? _body.Measure(Width).Y : 0, Motions.Panel).OnUpdate(() => List?.Hold()).Then(Rest);
    }

    /// <summary>Open it is as high as the body, whatever that does.</summary>
    private void Rest()
    {
        _window.Height = Opened ? Place.Auto : 0;
        _window.Active = Opened;
        List?.End(this);
    }
}
