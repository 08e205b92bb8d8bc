using System.Numerics;
using SkiaSharp;
using Zarn.Engine.Drawing;
using Zarn.Engine.Input;

namespace Zarn.Engine.Text;

/// <summary>The links in a text. Each can be pressed by itself; beside them, the pointer goes through the text to the elements below.</summary>
public partial class Label : IPointerDown, IPointerUp, IPointerClick, IPointerTarget, ISelectable
{
    private const float PointedTouch = 0.5f, AroundLink = 8, LinkRadius = 12, RingWidth = 4;

    private TextPart? _pressed, _reached;
    private bool _isPointedAt, _isHeld;

    /// <summary>Raised with the link's id when a link is pressed, by pointer or keyboard.</summary>
    public event Action<string>? LinkPressed;

    /// <summary>The colour of links without a colour tag; null for that of the text.</summary>
    public ColorSetting? LinkColor { get; set => Redraw(ref field, value); }

    public Cursor Cursor => Cursor.Hand;

    public bool TakesFocus => LinkPressed is not null && InteractableInTree && NextLink(null, 1) is not null;

    public void PointedAt(bool isPointedAt) => Redraw(ref _isPointedAt, isPointedAt);

    public void PointerDown(PointerEvent pointer)
    {
        _pressed = LinkAt(FromCanvas(pointer.Position));
        Redraw(ref _isHeld, true);
    }

    public void PointerUp(PointerEvent pointer) => Redraw(ref _isHeld, false);

    public void PointerClick(PointerEvent pointer)
    {
        // A press that began on another link counts for neither.
        if (_pressed is { Link: { } link } pressed && pressed == LinkAt(FromCanvas(pointer.Position)))
            Guard.Raise(LinkPressed, link);
    }

    public void Selected() => _reached = NextLink(null, 1);

    public void Deselected() => _reached = null;

    /// <summary>Tab and the arrow keys go through the links before they leave the text.</summary>
    public bool KeyDown(Key key, KeyModifiers modifiers)
    {
        bool back = key is Key.Left or Key.Up || (key == Key.Tab && modifiers.HasFlag(KeyModifiers.Shift));
        if (key is Key.Enter or Key.Space && _reached?.Link is { } link)
        {
            Guard.Raise(LinkPressed, link);
            return true;
        }
        if (key is not (Key.Tab or Key.Left or Key.Right or Key.Up or Key.Down) || NextLink(_reached, back ? -1 : 1) is not { } next)
            return false;
        Redraw(ref _reached, next);
        return true;
    }

    public void DrawFocus(SKCanvas canvas)
    {
        if (_reached is { } link)
            DrawAround(canvas, link, Brush.Stroke(Stage.Current.Hand.Ring, RingWidth), AroundLink + RingWidth);
    }

    /// <summary>Only links take the pointer.</summary>
    protected internal override bool CatchesInputAt(Vector2 point) => LinkPressed is not null && LinkAt(point) is not null;

    private void DrawTouch(SKCanvas canvas)
    {
        if (LinkPressed is null || !(_isHeld || _isPointedAt))
            return;
        if ((_isHeld ? _pressed : LinkAt(FromCanvas(Stage.Current.Input.Pointer))) is { } link)
            DrawAround(canvas, link, Brush.Fill(Stage.Current.Hand.Touch.GetColor().Fade(_isHeld ? 1 : PointedTouch)), AroundLink);
    }

    private void DrawAround(SKCanvas canvas, TextPart link, SKPaint paint, float around)
    {
        TextLayout layout = Settled();
        float top = Offset(AlignDown, Height - layout.Height);
        foreach (Area area in layout.AreasOf(link))
            canvas.DrawRoundRect(area.Left - around, area.Top + top - around, area.Width + 2 * around, area.Height + 2 * around, LinkRadius, LinkRadius, paint);
    }

    private TextPart? LinkAt(Vector2 point)
    {
        if (_text.IsLiteral)
            return null;
        TextLayout layout = Settled();
        return layout.LinkAt(point.X, point.Y - Offset(AlignDown, Height - layout.Height));
    }

    /// <summary>The next or previous link; the first or last one when <paramref name="from"/> is null.</summary>
    private TextPart? NextLink(TextPart? from, int direction)
    {
        ReadOnlySpan<TextPart> parts = _text.Parts;
        int at = direction > 0 ? 0 : parts.Length - 1;
        if (from is not null)
        {
            at = parts.IndexOf(from);
            if (at < 0)
                return null;
            at += direction;
        }
        for (; at >= 0 && at < parts.Length; at += direction)
            if (parts[at].Link is not null)
                return parts[at];
        return null;
    }
}
