/*
 * Draws a draggable grip at the right of a ScrollView, deriving its length and position from the
 * view's Offset and Range on each use, so no second scroll position is kept. The view calls Follow
 * in its frame step, which fades the grip in or out. Dragging goes back through DragBar, which
 * clamps the offset and moves the content.
 */
using System.Numerics;
using SkiaSharp;
using Zarn.Engine.Drawing;
using Zarn.Engine.Input;
using Zarn.Engine.Motion;

namespace Zarn.Engine.Layout;

/// <summary>Shows the position in a list, and can be dragged. Visible while the list moves or the pointer is near.</summary>
internal sealed class ScrollBar : Element, IPointerTarget, IPointerClick, IPointerDrag
{
    private const float Thin = 8, Wide = 16, FromEdge = 8, Near = 40, Shortest = 72;

    private readonly ScrollView _view;
    private bool _isShown, _isPointedAt, _isHeld;
    private float _gripped;
    private Tween? _fading, _growing;

    public ScrollBar(ScrollView view)
    {
        _view = view;
        Place = new Place(new(1, 0), Vector2.One, new(1, 0), default, new(FromEdge + Wide, 0));
        Opacity = 0;
    }

    /// <summary>Whether the pointer is over the list.</summary>
    public bool IsPointerNear { get; set; }

    public Cursor Cursor => Cursor.Arrow;

    private float Way => Height - 2 * FromEdge - Length;

    /// <summary>
    /// The visible share of the content, applied to the track but never below Shortest. With Height
    /// 600 and Range.Y 1800 it is 584 * 600 / 2400 = 146, which leaves a Way of 438.
    /// </summary>
    private float Length => Math.Max(Shortest, (Height - 2 * FromEdge) * Height / (Height + _view.Range.Y));

    private float Top => FromEdge + Way * Math.Clamp(_view.Offset.Y / _view.Range.Y, 0, 1);

    /// <summary>The current width, between thin and wide.</summary>
    private float Thickness { get; set => Redraw(ref field, value); } = Thin;

    /// <summary>Called once per frame.</summary>
    public void Follow(bool isMoving)
    {
        bool isWanted = _view is { UpAndDown: true, Scrollable: true, Range.Y: > 1 } && (isMoving || _isHeld || (IsPointerNear && IsNear()));
        if (isWanted == _isShown)
            return;
        // Only a change gets here, so a running fade isn't restarted each frame.
        _isShown = isWanted;
        _fading?.Kill();
        _fading = this.FadeTo(isWanted ? 1 : 0, Motions.Quick);
    }

    public void PointedAt(bool isPointedAt)
    {
        _isPointedAt = isPointedAt;
        ShowThickness();
    }

    /// <summary>Does nothing, but keeps a press on the bar from reaching the elements below.</summary>
    public void PointerClick(PointerEvent pointer) { }

    public void BeginDrag(PointerEvent pointer)
    {
        (_isHeld, _gripped) = (true, _view.Offset.Y);
        ShowThickness();
    }

    public void Drag(PointerEvent pointer)
    {
        // Scales grip travel to content travel: with a Way of 438 and a Range.Y of 1800, 73 units
        // of pointer movement scroll 300. Measuring from the press, not the last event, keeps the
        // grip aligned after the pointer overshoots an end.
        if (Way > 0)
            _view.DragBar(_gripped + (pointer.Position.Y - pointer.PressPosition.Y) * _view.Range.Y / Way);
    }

    public void EndDrag(PointerEvent pointer)
    {
        _isHeld = false;
        ShowThickness();
    }

    /// <summary>
    /// _isShown turns false when fading out begins, so a fading grip already lets presses through.
    /// </summary>
    protected internal override bool CatchesInputAt(Vector2 point) => _isShown && point.Y >= Top && point.Y < Top + Length;

    protected internal override void Draw(SKCanvas canvas) =>
        canvas.DrawRoundRect(Width - FromEdge - Thickness, Top, Thickness, Length, Thickness / 2, Thickness / 2, Brush.Fill(Stage.Current.Hand.ScrollBar));

    protected override void OnDisabled()
    {
        (_isShown, _isPointedAt, _isHeld, Opacity, Thickness) = (false, false, false, 0, Thin);
    }

    /// <summary>
    /// Compares X only, within 56 units of the right edge; IsPointerNear covers the rest.
    /// </summary>
    private bool IsNear() => _view.FromCanvas(Stage.Current.Input.Pointer).X > _view.Width - FromEdge - Thin - Near;

    private void ShowThickness()
    {
        _growing?.Kill();
        _growing = this.Animate(() => Thickness, value => Thickness = value, _isPointedAt || _isHeld ? Wide : Thin, Motions.Quick);
    }
}
