using System.Numerics;
using SkiaSharp;
using Zarn.Engine.Drawing;
using Zarn.Engine.Input;

namespace Zarn.Engine.Text;

/// <summary>The links in a text: they answer the hand each for itself, and all other text lets it through to what it stands on.</summary>
public partial class Label : IPointerDown, IPointerUp, IPointerClick, IPointerTarget, ISelectable
{
    private const float PointedTouch = 0.5f, AroundLink = 8, LinkRadius = 12, RingWidth = 4;

    private TextPart? _pressed, _reached;
    private bool _isPointedAt, _isHeld;

    /// <summary>Raised with the link's id when one is pressed and released, or reached by the keyboard and pressed there.</summary>
    public event Action<string>? LinkPressed;

    /// <summary>Colour of the links that no tag colours; without one they are like the rest.</summary>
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
        // Released on another link than it was pressed on, a click means neither.
        if (_pressed is { Link: { } link } pressed && pressed == LinkAt(FromCanvas(pointer.Position)))
            Guard.Raise(LinkPressed, link);
    }

    public void Selected() => _reached = NextLink(null, 1);

    public void Deselected() => _reached = null;

    /// <summary>Tab and the arrows go from link to link before they leave the text.</summary>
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

    /// <summary>Only links stop the pointer.</summary>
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

    /// <summary>The link after or before another one; the first or last when there is no other.</summary>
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
