using System.Numerics;
using System.Runtime.InteropServices;
using Zarn.Engine.Input;
using Zarn.Engine.Motion;
using Zarn.UI.Buttons;
using Zarn.UI.Football;
using Zarn.UI.Overlays;

namespace Zarn.UI.Lessons;

/// <summary>
/// Leads the player through a lesson on the real screens. It dims everything except the pieces that it explains, and blocks all presses that
/// aren't part of the lesson. The lesson lasts as long as the guide exists; when it is destroyed, all waiting calls are cancelled.
/// </summary>
/// <example><code>
/// await guide.Explain(new Saying(Texts.Drill_LineUp_Cards, Piece.Of&lt;CardSelection&gt;()));
/// await guide.AskFor(new Saying(Texts.Drill_LineUp_Filter), press: Piece.Of&lt;Chip&gt;(IsKickers), until: () => ShowsKickers);
/// </code></example>
public sealed class Guide : Element, ILateFrame
{
    private const float Distance = 24;

    private static readonly TimeSpan _pageComes = TimeSpan.FromSeconds(0.4);

    private readonly GuideBox _box;
    private readonly Spotlight _spotlight = new();
    private readonly List<Area> _lit = [];
    private Saying? _said;
    private Func<Element?>? _press;
    private Func<bool> _isDone = static () => false;
    private Area? _reachable;
    private HeldStill? _held;
    private readonly Action? _leave;
    private Behaviour[] _keys = [];
    private TimeSpan _shown, _pressed;
    private bool _isOver;
    private Tween? _boxMotion, _lightMotion;

    /// <param name="leave">Called by the cross and by Escape to end the lesson; null if the player can't leave it.</param>
    public Guide(Action? leave)
    {
        _leave = leave;
        _box = new GuideBox(GoOn, leave) { Active = false };
        Place = Place.Fill();
        Children = [new Ground(this) { Children = [_spotlight, _box] }];
        TakeKeys();
    }

    /// <summary>The team whose mascot speaks.</summary>
    public TeamLook? Team { get; set; }

    /// <summary>Whether the player plays freely for a while, and everything can be pressed.</summary>
    public bool IsPlayersTurn
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            // The screens below get the keyboard too, and Escape closes what the player opens there.
            if (value)
                Array.ForEach(_keys, Remove);
            else
                TakeKeys();
        }
    }

    /// <summary>Shows the guide above the screens and below all popups, until it is destroyed.</summary>
    public void Open() => OverlayHost.Current.Lessons.Children.Add(this);

    /// <summary>Shows a text until the player presses anywhere.</summary>
    public async Task Explain(Saying saying)
    {
        Show(saying, press: null);
        await Wait.Until(() => _isOver, Gone);
        await Hide();
    }

    /// <summary>
    /// Shows a text and lets the player press a piece until the goal is reached. A player who changes their mind on the way can press it again.
    /// Afterwards it is blocked, because a hasty second press would undo the first.
    /// </summary>
    public async Task AskFor(Saying saying, Func<Element?> press, Func<bool> until)
    {
        _isDone = until;
        Show(saying, press);
        await Wait.Until(until, Gone);
        await Hide();
    }

    /// <summary>Waits for a page or sheet that is opening, of which the next text speaks. The screens stay dimmed until then.</summary>
    public async Task WaitForPage()
    {
        _lightMotion?.Kill();
        await Wait.RealTime(_pageComes, Gone);
    }

    /// <summary>Follows the explained pieces, which move with their screens or are made anew. If nothing moves, there is nothing to do.</summary>
    public void LateFrame()
    {
        if (Stage.Current.IsMoving)
            Look();
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        Stage.Current.Input.KeyPressed += Listen;
        OverlayHost.Current.Toasts.HoldForLesson(true);
    }

    protected override void OnDisabled()
    {
        Stage.Current.Input.KeyPressed -= Listen;
        if (Stage.Current.Root.Exists)
            OverlayHost.Current.Toasts.HoldForLesson(false);
        base.OnDisabled();
    }

    protected override void OnDestroyed()
    {
        LetGo();
        base.OnDestroyed();
    }

    private void TakeKeys() => _keys = [Add(new FocusScope { Wanted = WhatToPress }), Add(_leave is null ? BackAction.Nothing() : new BackAction(_leave))];

    private void Show(Saying saying, Func<Element?>? press)
    {
        (_said, _press, _isOver) = (saying, press, false);
        _shown = _pressed = Time.Real;
        _box.Show(saying, Team, anyPressGoesOn: press is null);
        _box.Active = true;
        Look();
        _lightMotion?.Kill();
        _lightMotion = _spotlight.FadeTo(1, Motions.Panel);
        _boxMotion?.Kill();
        _boxMotion = new TweenSequence().Join(_box.FadeTo(1, Motions.Panel).From(0)).Join(_box.ScaleTo(1, Motions.Panel).From(new(0.96f)));
    }

    /// <summary>Hides the text, but keeps the screens dimmed for a moment, because mostly another text follows.</summary>
    private async Task Hide()
    {
        LetGo();
        (_press, _reachable, _isOver) = (null, null, true);
        _boxMotion?.Kill();
        _boxMotion = _box.FadeTo(0, Motions.Panel.Leaving);
        await _boxMotion.End;
        (_box.Active, _said) = (false, null);
        _lightMotion = _spotlight.FadeTo(0, Motions.Panel.Leaving).Delay(Motions.Press.Seconds);
    }

    /// <summary>
    /// Goes on to the next text. A press right after a text has appeared is ignored, as it was the second of a double press, and so is a hasty
    /// third one; but who goes on pressing is heard in the end.
    /// </summary>
    private void GoOn()
    {
        if (_said is null || _press is not null)
            return;
        _isOver |= Time.Real >= _pressed + InputState.DoublePressTime || Time.Real >= _shown + 2 * InputState.DoublePressTime;
        _pressed = Time.Real;
    }

    /// <summary>Enter and Space go on, or press the piece that the player has to press.</summary>
    private bool Listen(Key key, KeyModifiers modifiers)
    {
        InputState input = Stage.Current.Input;
        if (key is not (Key.Enter or Key.Space) || _said is null || !input.Reaches(_box))
            return false;
        if (_press is null)
            GoOn();
        else if (_press()?.Find<Pressable>() is { } pressable && input.Selected != pressable)
        {
            input.Selected = pressable;
            input.KeyDown(key, modifiers);
        }
        return true;
    }

    private bool MayPress(Vector2 at) =>
        _reachable?.Contains(at) == true || (_said?.OrPress is { } others && _said.Lit.Any(find => find() is { } piece && others(piece) && SeenPartOf(piece)?.Contains(at) == true));

    private Element? WhatToPress() => _press?.Invoke();

    private void Look()
    {
        if (_said is null)
            return;
        Stage.Current.LayOut();
        Element? pressed = WhatToPress();
        HoldStill(pressed);
        _reachable = SeenPartOf(pressed);
        _lit.Clear();
        for (int i = 0; i < _said.Lit.Count; i++)
        {
            if (SeenPartOf(_said.Lit[i]()) is { } piece)
                _lit.Add(piece);
        }
        _spotlight.Show(CollectionsMarshal.AsSpan(_lit), _reachable is { } area ? new Outline(area, (pressed as ButtonBase)?.Shape.Radius ?? Panel.Radius) : null);
        if (_reachable is { } reachable)
            _lit.Add(reachable);
        // While the text disappears, what it speaks of may be gone already.
        if (!_isOver)
            _box.Place = Stand(CollectionsMarshal.AsSpan(_lit));
    }

    /// <summary>The part of a piece that isn't cut off by masks or by the window.</summary>
    private static Area? SeenPartOf(Element? piece)
    {
        if (piece is not { ActiveInTree: true })
            return null;
        Area shape = (piece as ButtonBase)?.Shape.Area ?? new(0, 0, piece.Width, piece.Height);
        Vector2 corner = piece.ToCanvas(new(shape.Left, shape.Top)), end = piece.ToCanvas(new(shape.Right, shape.Bottom));
        Area seen = new Area(corner.X, corner.Y, end.X, end.Y).Cut(Stage.Current.Root.CanvasArea);
        for (Element? above = piece.Parent; above is not null; above = above.Parent)
            if (above.Mask.Cuts)
                seen = seen.Cut(above.CanvasArea);
        return seen is { Width: > 0, Height: > 0 } ? seen : null;
    }

    /// <summary>Keeps a list from scrolling while the player has to press one of its rows.</summary>
    private void HoldStill(Element? piece)
    {
        if (_held is { Exists: true } && _held.Owner == piece)
            return;
        LetGo();
        _held = piece?.Add(new HeldStill());
    }

    private void LetGo()
    {
        if (_held is { Exists: true } held)
            held.Owner.Remove(held);
        _held = null;
    }

    /// <summary>
    /// Places the text on the side with more room, in a wide window in the other column. The piece to press is last in the list, and is never
    /// covered.
    /// </summary>
    private Place Stand(ReadOnlySpan<Area> lit)
    {
        Vector2 canvas = Stage.Current.Canvas;
        Columns columns = new(canvas.X);
        float width = Math.Min(GuideBox.Widest, (columns.AreTwo ? columns.Width : canvas.X) - 2 * Distance);
        float height = _box.HeightAt(width), left = (canvas.X - width) / 2;
        if (lit.IsEmpty)
            return Place.At(left, (canvas.Y - height) / 2, width, height);
        Area all = lit[0];
        foreach (Area one in lit)
            all = all.Join(one);
        float top;
        if (columns.AreTwo)
        {
            bool isAtRight = all.Centre.X > canvas.X / 2;
            left = columns.At(isAtRight ? 1 : 0) + (columns.Width - width) / 2;
            top = all.Centre.Y - height / 2;
        }
        else
        {
            top = Beside(all);
            if (Math.Max(all.Top, canvas.Y - all.Bottom) < height + 2 * Distance)
                top = FindGap(lit, height) ?? Beside(lit[^1]);
        }
        return Place.At(left, Math.Clamp(top, Distance, Math.Max(Distance, canvas.Y - height - Distance)), width, height);

        float Beside(in Area area) => canvas.Y - area.Bottom > area.Top ? area.Bottom + Distance : area.Top - Distance - height;
    }

    /// <summary>Finds room for the text between the pieces, as near to the one to press as possible: its upper edge, or null if there is none.</summary>
    private static float? FindGap(ReadOnlySpan<Area> lit, float height)
    {
        float? nearest = null;
        Area pressed = lit[^1];
        foreach (Area one in lit)
        {
            foreach (float top in (ReadOnlySpan<float>)[one.Top - Distance - height, one.Bottom + Distance])
            {
                if (IsFree(lit, top, top + height) && (nearest is not { } known || Away(top) < Away(known)))
                    nearest = top;
            }
        }
        return nearest;

        float Away(float top) => Math.Abs(top + height / 2 - pressed.Centre.Y);
    }

    private static bool IsFree(ReadOnlySpan<Area> lit, float top, float bottom)
    {
        if (top < Distance || bottom > Stage.Current.Canvas.Y - Distance)
            return false;
        foreach (Area one in lit)
            if (one.Top < bottom && one.Bottom > top)
                return false;
        return true;
    }

    /// <summary>Blocks all presses except on the pieces that may be pressed.</summary>
    private sealed class Ground : Blocker
    {
        private readonly Guide _guide;

        public Ground(Guide guide)
        {
            _guide = guide;
            Tapped = guide.GoOn;
        }

        protected override bool CatchesInputAt(Vector2 point) =>
            !_guide.IsPlayersTurn && (!_guide.MayPress(ToCanvas(point)) || _guide._isDone());
    }

    /// <summary>Takes drags and the mouse wheel, and does nothing with them.</summary>
    private sealed class HeldStill : Behaviour, IPointerDrag, IPointerWheel
    {
        public void BeginDrag(PointerEvent pointer) { }

        public void Drag(PointerEvent pointer) { }

        public void EndDrag(PointerEvent pointer) { }

        public bool TurnWheel(PointerEvent pointer) => true;
    }
}
