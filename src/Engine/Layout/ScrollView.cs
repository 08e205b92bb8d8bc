using System.Numerics;
using Zarn.Engine.Drawing;
using Zarn.Engine.Input;
using Zarn.Engine.Motion;

namespace Zarn.Engine.Layout;

/// <summary>
/// Shows a part of content that is larger than the view. It scrolls by dragging, with inertia, by the wheel and by a bar at the right.
/// </summary>
public class ScrollView : Element, IPointerDrag, IPointerWheel, IPointerHover, IEachFrame
{
    private const float WheelStep = 160;
    private const float Friction = 0.135f;
    private const float StopBelow = 20;
    private const float Elasticity = 0.1f;
    private const float Slack = 0.01f;

    /// <summary>How much of the old page stays in sight when the keyboard turns a page.</summary>
    private const float PageOverlap = 80;

    /// <summary>How much is shown around the element to which the focus has moved.</summary>
    private const float AroundRevealed = 96;

    private readonly Canvas _content;
    private readonly ScrollBar _bar;
    private Vector2 _velocity;
    private Vector2 _told = new(float.NaN);
    private Vector2 _gripped;
    private Vector2 _glideFrom, _glideTo;
    private float _glided;
    private bool _dragging;
    private bool _gliding;
    private bool _isInHand;

    /// <summary>A view that scrolls up and down.</summary>
    public ScrollView()
    {
        Mask = Mask.Rectangle;
        _content = new Canvas(this);
        _bar = new ScrollBar(this);
        Children = [_content, _bar];
        CatchesInput = true;
    }

    /// <summary>The element that is scrolled, such as a column or a row.</summary>
    public required Element Content
    {
        get => _content.Children[0];
        init
        {
            value.SkipsHiddenChildren = true;
            _content.Children = [value];
        }
    }

    /// <summary>Whether it scrolls sideways.</summary>
    public bool Sideways { get; init; }

    /// <summary>Whether it scrolls up and down.</summary>
    public bool UpAndDown { get; init; } = true;

    /// <summary>Whether the player can scroll it. Code always can.</summary>
    public bool Scrollable { get; set; } = true;

    /// <summary>Whether it can be dragged a little beyond its ends.</summary>
    public bool Elastic { get; set; } = true;

    /// <summary>Whether it can be dragged beyond its ends even when all content fits.</summary>
    public bool Pullable { get; set; }

    /// <summary>Whether it takes a drag even at its end, instead of leaving it to the elements around it.</summary>
    public bool KeepsDrags { get; init; }

    /// <summary>How far the content is scrolled, from its top left, in units.</summary>
    public Vector2 Offset
    {
        get => -_content.Position;
        set
        {
            _isInHand = false;
            MoveTo(value, stop: true);
        }
    }

    /// <summary>The largest offset; zero when the content fits.</summary>
    public Vector2 Range => Vector2.Max(Vector2.Zero, ContentSize - Size);

    /// <summary>The speed of scrolling, in units a second.</summary>
    public Vector2 Velocity { get => _velocity; set => _velocity = value; }

    /// <summary>From 1 at the top to 0 at the bottom, and from 0 at the left to 1 at the right. When the content fits, it is 1 and 0.</summary>
    public Vector2 NormalisedPosition
    {
        get
        {
            Vector2 range = Range, offset = Offset;
            return new(range.X < Slack ? 0 : offset.X / range.X, range.Y < Slack ? 1 : 1 - offset.Y / range.Y);
        }
        set => Offset = new(value.X * Range.X, (1 - value.Y) * Range.Y);
    }

    /// <summary>The size of the content, as last laid out. Override it where the size is known earlier.</summary>
    protected virtual Vector2 ContentSize => _content.Size;

    /// <summary>How often the player has begun to scroll the view.</summary>
    internal int Takeovers { get; private set; }

    /// <summary>Raised at every movement, whether the player or the program caused it.</summary>
    public event Action<ScrollView>? Scrolled;

    /// <summary>Raised when a drag ends. The view may then be beyond its ends.</summary>
    public event Action? DragEnded;

    /// <summary>Stops scrolling.</summary>
    public void Stop() => (_velocity, _gliding) = (Vector2.Zero, false);

    /// <summary>The offset at which an element is in the middle, as far as the ends allow.</summary>
    public Vector2 OffsetThatCentres(Element element)
    {
        Area area = element.AreaIn(_content);
        return Vector2.Clamp(area.Centre - Size / 2, Vector2.Zero, Range);
    }

    public bool TakesDrag(Vector2 direction)
    {
        if (!Scrollable)
            return false;
        Vector2 offset = Offset, range = Range;
        return Math.Abs(direction.X) > Math.Abs(direction.Y) ? Sideways && CanGo(direction.X, offset.X, range.X) : UpAndDown && CanGo(direction.Y, offset.Y, range.Y);

        bool CanGo(float pulled, float offset, float range) => KeepsDrags || (pulled > 0 ? offset > Slack : offset < range - Slack);
    }

    public bool YieldsToDrag(Vector2 direction) =>
        Scrollable && (Math.Abs(direction.X) > Math.Abs(direction.Y) ? Sideways && GivesWay(Range.X) : UpAndDown && GivesWay(Range.Y));

    public void BeginDrag(PointerEvent pointer)
    {
        Stop();
        TakeOver();
        (_dragging, _gripped) = (true, Offset);
    }

    public void Drag(PointerEvent pointer)
    {
        Vector2 wanted = _gripped - Moving(pointer.Position - pointer.PressPosition);
        Vector2 within = Vector2.Clamp(wanted, Vector2.Zero, Range);
        Vector2 beyond = wanted - within;
        if (Elastic)
            within += new Vector2(GivesWay(Range.X) ? Resist(beyond.X, Width) : 0, GivesWay(Range.Y) ? Resist(beyond.Y, Height) : 0);
        MoveTo(within, stop: false);
    }

    public void EndDrag(PointerEvent pointer)
    {
        _velocity = -Moving(pointer.Velocity);
        _dragging = false;
        Guard.Raise(DragEnded);
    }

    bool IPointerWheel.GoesUpAndDown => Scrollable && UpAndDown && Range.Y > Slack;

    public bool TurnWheel(PointerEvent pointer)
    {
        if (!Scrollable)
            return false;
        Vector2 from = _gliding ? _glideTo : Offset;
        Vector2 to = Vector2.Clamp(from - Moving(pointer.Wheel) * WheelStep, Vector2.Zero, Range);
        if (Vector2.Distance(to, from) < Slack)
            return false;
        TakeOver();
        if (pointer.WheelIsSmooth)
            MoveTo(to, stop: true);
        else
            Glide(to);
        return true;
    }

    public void PointerEnter(PointerEvent pointer) => _bar.IsPointerNear = true;

    public void PointerExit(PointerEvent pointer) => _bar.IsPointerNear = false;

    /// <summary>Scrolls just so far that an element and some space around it are in sight.</summary>
    public void Reveal(Element element)
    {
        Area area = element.AreaIn(_content);
        Vector2 offset = _gliding ? _glideTo : Offset;
        Vector2 around = Vector2.Max(Vector2.Zero, Vector2.Min(new(AroundRevealed), (Size - new Vector2(area.Width, area.Height)) / 2));
        Vector2 least = new Vector2(area.Right, area.Bottom) + around - Size, most = new Vector2(area.Left, area.Top) - around;
        Vector2 to = Vector2.Clamp(Vector2.Min(Vector2.Max(offset, least), most), Vector2.Zero, Range);
        _isInHand = false;
        if (Vector2.Distance(to, offset) > Slack)
            Glide(Moving(to) + offset - Moving(offset));
    }

    /// <summary>Scrolls as Page Up, Page Down, Home and End do.</summary>
    public void Page(Key key)
    {
        Vector2 start = _gliding ? _glideTo : Offset, page = new(0, Height - PageOverlap);
        Vector2 to = key switch
        {
            Key.PageUp => start - page,
            Key.PageDown => start + page,
            Key.Home => start with { Y = 0 },
            _ => start with { Y = Range.Y },
        };
        TakeOver();
        Glide(Vector2.Clamp(to, Vector2.Zero, Range));
    }

    public void EachFrame()
    {
        if (_dragging)
            _velocity = -Moving(Stage.Current.Input.Velocity);
        Vector2 offset = Offset, range = Range;
        Vector2 within = Vector2.Clamp(offset, Vector2.Zero, range);
        if (_gliding)
        {
            _glided += Time.RealDelta / Motions.Quick.Seconds;
            _gliding = _glided < 1;
            Vector2 target = Vector2.Clamp(_glideTo, Vector2.Zero, range);
            MoveTo(_gliding ? Vector2.Lerp(_glideFrom, target, Eases.Settle(_glided)) : target, stop: false);
        }
        else if (!_dragging && offset != within && (_velocity != Vector2.Zero || Vector2.Distance(offset, within) > Slack))
        {
            _velocity = Vector2.Zero;
            Vector2 back = Vector2.Lerp(offset, within, 1 - MathF.Exp(-Time.RealDelta / Elasticity * 1.5f));
            MoveTo(Vector2.Distance(back, within) < 0.5f ? within : back, stop: false);
        }
        else if (!_dragging && _velocity != Vector2.Zero)
        {
            _velocity *= MathF.Pow(Friction, Time.RealDelta);
            if (_velocity.Length() < StopBelow)
                _velocity = Vector2.Zero;
            Vector2 next = offset + _velocity * Time.RealDelta;
            MoveTo(Elastic ? next : Vector2.Clamp(next, Vector2.Zero, range), stop: false);
        }
        Tell();
        bool isMoving = _dragging || Offset != offset;
        _bar.Follow(isMoving);
        OnFrame(isMoving);
    }

    protected override void OnDisabled()
    {
        _dragging = false;
        Stop();
    }

    protected override void OnResized()
    {
        // Content that scrolls sideways is as high as the view.
        if (Sideways)
            _content.InvalidateLayout();
    }

    /// <summary>As large as the content, unless a size is set.</summary>
    protected override Vector2 MeasureContent(float width) => Content.Measure(Sideways ? float.PositiveInfinity : width);

    /// <summary>Called at every movement, before listeners are told.</summary>
    protected virtual void OnMoved() { }

    /// <summary>Called once per frame. <paramref name="isMoving"/> is true while the view is dragged or still scrolling.</summary>
    protected virtual void OnFrame(bool isMoving) { }

    /// <summary>The player has begun to drag the bar, or moves it.</summary>
    internal void DragBar(float offset)
    {
        TakeOver();
        MoveTo(Offset with { Y = Math.Clamp(offset, 0, Range.Y) }, stop: true);
    }

    /// <summary>Moves the content by code while the player may be scrolling. A drag or a glide then goes on from the new place.</summary>
    public void Shift(Vector2 by)
    {
        if (by == Vector2.Zero)
            return;
        _gripped += by;
        _glideFrom += by;
        _glideTo += by;
        _content.Position -= by;
        _told = Offset;
    }

    /// <summary>
    /// Runs a change that adds or removes rows, and keeps the visible rows where they are. At the top it doesn't, so that new rows can
    /// be seen.
    /// </summary>
    public void KeepReading(IEnumerable<Element> rows, Action change)
    {
        (Element Row, float At)[] read = Offset.Y <= 0 ? [] : [.. rows.Select(row => (Row: row, Area: row.AreaIn(this))).Where(one => one.Area.Bottom > 0).Select(static one => (one.Row, one.Area.Top))];
        change();
        if (Array.Find(read, static one => one.Row.Exists) is ({ } first, var before))
            Hold(first, before);
    }

    /// <summary>Moves the content so that an element stands at this distance from the top of the view, as far as the ends allow.</summary>
    public void Hold(Element element, float top)
    {
        Stage.Current.LayOut();
        float wanted = Offset.Y + element.AreaIn(this).Top - top;
        Shift(new Vector2(0, Math.Clamp(wanted, 0, Range.Y) - Offset.Y));
    }

    private void TakeOver()
    {
        Takeovers++;
        _isInHand = true;
    }

    private bool GivesWay(float range) => range > Slack || Pullable;

    private Vector2 Moving(Vector2 way) => new(Sideways ? way.X : 0, UpAndDown ? way.Y : 0);

    private static float Resist(float beyond, float size) => size <= 0 ? 0
        : MathF.Sign(beyond) * (1 - 1 / (MathF.Abs(beyond) * 0.55f / size + 1)) * size;

    private void Glide(Vector2 to)
    {
        _velocity = Vector2.Zero;
        (_glideFrom, _glideTo, _glided, _gliding) = (Offset, to, 0, true);
    }

    private void MoveTo(Vector2 offset, bool stop)
    {
        if (stop)
            Stop();
        _content.Position = -offset;
        Tell();
    }

    private void Tell()
    {
        Vector2 offset = Offset;
        if (offset == _told)
            return;
        _told = offset;
        OnMoved();
        Guard.Raise(Scrolled, this);
        if (_isInHand)
            Stage.Current.Input.TellScrolled(this);
    }

    /// <summary>Holds the content. It is at least as large as the view in the direction in which it doesn't scroll.</summary>
    private sealed class Canvas : Element
    {
        private readonly ScrollView _view;

        public Canvas(ScrollView view)
        {
            _view = view;
            SkipsHiddenChildren = true;
        }

        protected override Vector2 MeasureContent(float width)
        {
            if (!HasChildren)
                return Vector2.Zero;
            Vector2 wanted = Children[0].Measure(_view.Sideways ? float.PositiveInfinity : _view.Width);
            return new(_view.Sideways ? wanted.X : _view.Width, _view.UpAndDown ? wanted.Y : _view.Height);
        }

        protected override void Arrange()
        {
            if (HasChildren)
                Put(Children[0], 0, 0, Width, Height);
        }
    }
}
