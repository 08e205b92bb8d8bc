using System.Diagnostics.CodeAnalysis;
using System.Numerics;
using Zarn.Engine.Layout;

namespace Zarn.Engine.Input;

/// <summary>
/// Turns the window's input into events on elements. Tests use the same methods as the window, so they press exactly what a player
/// would.
/// </summary>
public sealed class InputState
{
    /// <summary>When the pointer moves farther than this, in canvas units, a press becomes a drag and isn't a click any more.</summary>
    public const float DragThreshold = 10;

    /// <summary>A press at the same spot within this time after the last one is the second of a double press.</summary>
    public static readonly TimeSpan DoublePressTime = TimeSpan.FromSeconds(0.4);

    /// <summary>How far from the last press the second one of a double press may be. A press further away is meant for something else.</summary>
    public const float DoublePressReach = 20;

    /// <summary>Seconds over which the pointer's speed is averaged.</summary>
    private const float HandMemory = 0.025f;

    /// <summary>A press becomes a long press when it is held for this long without moving.</summary>
    public static readonly TimeSpan HoldTime = TimeSpan.FromSeconds(0.5);

    private readonly Stage _stage;
    private readonly PointerEvent _event = new();
    private readonly List<Element> _hits = [];
    private readonly Queue<Action> _reports = new();
    // The elements that hear of a press are chosen when it begins, because they may be made anew while it is held.
    private readonly List<IPointerDrag> _draggable = [];
    private IPointerUp? _up;
    // Stays set after the press: the next one may be the second of a double press.
    private IPointerClick? _click;
    private IPointerHold? _hold;
    private IPointerDrag? _drag;
    private Area _pressedPlace;
    private FocusScope? _pressedScreen;
    private TimeSpan _pressedAt;
    private TimeSpan _releasedAt;
    // The end of the last press that was heard; null when a key was pressed or the wheel turned after that.
    private TimeSpan? _lastHeard;
    private bool _isHeard;
    private bool _moved;
    private bool _looksAround;
    private Vector2 _movedInFrame;

    internal InputState(Stage stage)
    {
        (_stage, Focus, Pointing) = (stage, new Focus(stage), new Pointing(stage));
        // After a change of the canvas, a resting pointer is over another element, and the window doesn't report that.
        stage.CanvasChanged += () => Pointing.Move(null, _event);
    }

    internal Focus Focus { get; }

    internal Pointing Pointing { get; }

    /// <summary>Where the pointer is, in canvas units.</summary>
    public Vector2 Pointer { get; private set; }

    /// <summary>The speed of the pointer while it is down, in units a second.</summary>
    public Vector2 Velocity => _event.Velocity;

    /// <summary>Whether the pointer is down.</summary>
    public bool IsDown { get; private set; }

    /// <summary>Whether the pointer went down in this frame.</summary>
    public bool PressedThisFrame { get; private set; }

    /// <summary>Real time when the pointer last moved.</summary>
    public TimeSpan LastMove { get; private set; }

    /// <summary>
    /// Real time of the last frame that the player can have seen when the pointer went down. The press may have come at any time since then, so in a
    /// slow frame before anything new could be seen.
    /// </summary>
    public TimeSpan SeenAtPress { get; private set; }

    /// <summary>Real time of the last press, key or wheel turn.</summary>
    public TimeSpan LastActivity { get; private set; }

    /// <summary>The component that gets keys and text. Setting null deselects.</summary>
    public ISelectable? Selected { get => Focus.Selected; set => Focus.Selected = value; }

    /// <summary>Raised when the player begins to drag something.</summary>
    public event Action<IPointerDrag>? DragBegan;

    /// <summary>Raised at every movement of a list that the player causes, by a drag, the wheel, the scroll bar or a key.</summary>
    public event Action<ScrollView>? Scrolled;

    /// <summary>Raised when the player presses an element, by pointer or keyboard, before it reacts.</summary>
    public event Action<Element>? Pressing;

    /// <summary>The element that the pointer has moved to and that a press would reach.</summary>
    public IPointerTarget? PointedAt => Pointing.Target;

    /// <summary>Whether the last press, by pointer or keyboard, was on this element or something on it.</summary>
    public bool WasLastIn(Element element) => Focus.WasLastIn(element);

    /// <summary>
    /// Raised for a key that the focused component didn't use. Listeners return whether they have used it. Escape arrives here as
    /// "back".
    /// </summary>
    public event Func<Key, KeyModifiers, bool>? KeyPressed;

    /// <summary>The pointer moved, in pixels of the window.</summary>
    public void PointerMoved(float x, float y) => Report(() =>
    {
        // A drag goes on even under an overlay.
        if (_stage.Overlay?.PointerMoved(new(x, y)) == true && !IsDown)
            Pointing.LetGo();
        else
            Move(_stage.ToCanvas(new(x, y)));
    });

    /// <summary>The pointer went down.</summary>
    public void PointerPressed(float x, float y) => PointerPressed(x, y, KeyModifiers.None);

    /// <summary>The pointer went down. With Shift it extends a selection.</summary>
    public void PointerPressed(float x, float y, KeyModifiers modifiers) => Report(() =>
    {
        _event.WithShift = modifiers.HasFlag(KeyModifiers.Shift);
        if (_stage.Overlay?.ButtonChanged(PointerButton.Left, isDown: true, new(x, y)) != true)
            Press(_stage.ToCanvas(new(x, y)));
    });

    /// <summary>The pointer went up.</summary>
    public void PointerReleased(float x, float y) => Report(() =>
    {
        if (_stage.Overlay?.ButtonChanged(PointerButton.Left, isDown: false, new(x, y)) != true)
            Release(_stage.ToCanvas(new(x, y)));
    });

    /// <summary>Another button than the left one went down or up. Only overlays use it.</summary>
    public void OtherButtonChanged(PointerButton button, bool isDown, float x, float y) =>
        Report(() => _stage.Overlay?.ButtonChanged(button, isDown, new(x, y)));

    /// <summary>The wheel was turned, up and left positive. With Shift it scrolls sideways.</summary>
    public void WheelTurned(float x, float y, KeyModifiers modifiers = KeyModifiers.None) => Report(() =>
    {
        Vector2 wheel = modifiers.HasFlag(KeyModifiers.Shift) ? new(x + y, 0) : new(x, y);
        if (_stage.Overlay?.WheelTurned(wheel) != true)
            Turn(wheel);
    });

    /// <summary>A key went down. While it is held, it comes repeatedly, but that only counts for writing and deleting.</summary>
    public void KeyDown(Key key, KeyModifiers modifiers, bool held = false) => Report(() =>
    {
        if (_stage.Overlay?.KeyDown(key, modifiers, held) == true)
            return;
        bool repeats = key is >= Key.Left and <= Key.PageDown || (Selected is { WantsText: true } && key is not (Key.Enter or Key.Tab));
        if (!held || repeats)
            TypeKey(key, modifiers);
    });

    /// <summary>Text was typed.</summary>
    public void TextTyped(string text) => Report(() =>
    {
        if (_stage.Overlay?.TextTyped(text) != true)
            Selected?.TextTyped(text);
    });

    /// <summary>An input method is composing text.</summary>
    public void TextComposing(string text, int caret) => Report(() => Selected?.TextComposing(text, caret));

    /// <summary>Presses once more at the same spot, because the pressed element has made way for the one below, which the player meant.</summary>
    public void PassOn(PointerEvent pointer)
    {
        Vector2 at = pointer.Position;
        Report(() =>
        {
            _lastHeard = null;
            Press(at);
            Release(at);
        });
    }

    /// <summary>Lets nobody hear the second press of a double press, because the first has led out of the game, and would do so twice.</summary>
    public void IgnoreSecondPress() => _click = null;

    /// <summary>All elements under a point that take input, the uppermost first. A new list, so it doesn't change with the tree.</summary>
    public IReadOnlyList<Element> HitsAt(Vector2 canvasPoint)
    {
        List<Element> hits = [];
        HitTest.Collect(_stage.Root, canvasPoint, hits);
        return hits;
    }

    /// <summary>Whether the pointer would reach the element's centre: nothing covers it, and no mask cuts it off.</summary>
    public bool Reaches(Element element) => element.Holds(Uppermost(element.CanvasArea.Centre));

    private Element? Uppermost(Vector2 canvasPoint)
    {
        _hits.Clear();
        HitTest.Collect(_stage.Root, canvasPoint, _hits);
        return _hits is [var first, ..] ? first : null;
    }

    /// <summary>The nearest component of a type, on the element or above it.</summary>
    public static T? NearestHandler<T>(Element? element) where T : class => element?.FindAbove<T>();

    /// <summary>Tells the window whether text input is wanted at the moment.</summary>
    public void SettleText() => _stage.Window.WantsText = Selected is { WantsText: true } || _stage.Overlay is { WantsText: true };

    /// <summary>
    /// Ends the press, the pointer's highlight and the focus on an element and all that lies on it, because the element is about to
    /// show something else.
    /// </summary>
    internal void Forget(Element element)
    {
        if (Selected is { } selected && element.Holds(selected.Owner))
            Focus.Lose();
        if (PointedAt is Component pointedAt && element.Holds(pointedAt.Owner))
            Pointing.LetGo();
        if (_click is not Component pressed || !element.Holds(pressed.Owner))
            return;
        LetGo();
        (_up, _click, _hold) = (null, null, null);
    }

    /// <summary>
    /// Ends a press without a click. Needed when the window goes out of sight, because then nobody reports that the pointer goes up.
    /// </summary>
    internal void TakeHandOff()
    {
        if (!IsDown)
            return;
        IsDown = false;
        _event.Velocity = Vector2.Zero;
        if (_drag is not null)
            EndDrag();
        else
            LetGo();
        ForgetPress();
    }

    /// <summary>Handles the input that was reported since the last frame.</summary>
    internal void Deliver()
    {
        PressedThisFrame = false;
        GoOnWithSuccessors();
        for (int i = _reports.Count; i > 0; i--)
            Guard.Call(_reports.Dequeue());
        if (IsDown)
            FollowHand();
        Focus.Check();
        // Some mice report a thousand moves a second, so the element under the pointer is looked up once a frame.
        if (_looksAround && !IsDown)
            Pointing.Move(Uppermost(Pointer), _event);
        _looksAround = false;
        Pointing.Check(_event);
        if (_drag is not null && !IsShown(_drag))
            EndDrag();
        if (IsDown && !_moved && !_event.Held && Time.Real - _pressedAt >= HoldTime)
        {
            _event.Held = true;
            if (IsShown(_hold))
                TellHeld(_hold);
        }
    }

    /// <summary>
    /// Parts of a screen may have been made anew while the player was pressing them or had the focus there. Press and focus go on with
    /// the new elements.
    /// </summary>
    internal void GoOnWithSuccessors()
    {
        Focus.GoOnWithSuccessors();
        Pointing.GoOnWithSuccessor();
        if (IsDown && _isHeard && !_moved && _click is Component { Exists: false } && _pressedScreen == Focus.Screen && Successor.Or(_click) is { } successor)
            GoOnPressing(successor);
    }

    // A method of its own, because its closure would otherwise be made in every frame.
    private void TellHeld(IPointerHold held) => Guard.Call(() => held.PointerHeld(_event));

    internal void TellScrolled(ScrollView list) => Guard.Raise(Scrolled, list);

    internal bool HasReports => _reports.Count > 0;

    private void Report(Action report) => _reports.Enqueue(report);

    private void Move(Vector2 position)
    {
        _event.Delta = position - Pointer;
        _event.Position = Pointer = position;
        _movedInFrame += _event.Delta;
        if (_event.Delta != Vector2.Zero)
            LastMove = Time.Real;
        if (IsDown && !_moved && Vector2.Distance(position, _event.PressPosition) > DragThreshold)
        {
            _moved = true;
            BeginDrag();
        }
        else if (_drag is { } drag)
            drag.Drag(_event);
        _looksAround = !IsDown;
    }

    private void Press(Vector2 position)
    {
        if (IsDown)
            return;
        Element? pressed = Uppermost(position);
        IPointerClick? click = NearestHandler<IPointerClick>(pressed);
        SeenAtPress = Time.Real - TimeSpan.FromSeconds(Time.RealDelta);
        _isHeard = !IsMeantForWhatWasThere(position, click);
        _event.Position = _event.PressPosition = Pointer = position;
        _event.Delta = _event.Velocity = _movedInFrame = Vector2.Zero;
        IsDown = PressedThisFrame = true;
        _moved = _event.Held = false;
        _pressedAt = LastActivity = Time.Real;
        _draggable.Clear();
        for (Element? element = pressed; element is not null; element = element.Parent)
        {
            if (element is IPointerDrag own)
                _draggable.Add(own);
            foreach (Behaviour behaviour in element.Behaviours)
                if (behaviour is IPointerDrag drag)
                    _draggable.Add(drag);
        }
        _hold = NearestHandler<IPointerHold>(pressed);
        if (!_isHeard)
            return;
        (_up, _click) = (NearestHandler<IPointerUp>(pressed), click);
        (_pressedPlace, _pressedScreen) = ((click as Component)?.Owner.CanvasArea ?? default, Focus.Screen);
        Focus.Follow(pressed);
        if (pressed is not null)
            Guard.Raise(Pressing, pressed);
        NearestHandler<IPointerDown>(pressed)?.PointerDown(_event);
    }

    private void Release(Vector2 position)
    {
        if (!IsDown)
            return;
        Move(position);
        FollowHand();
        IsDown = false;
        _releasedAt = LastActivity = Time.Real;
        if (_isHeard)
            _lastHeard = Time.Real;
        if (_drag is not null)
            EndDrag();
        else
        {
            IPointerClick? click = _isHeard ? _click : null;
            bool over = click is not null && IsUnderHand(click);
            LetGo();
            if (over && !_moved)
                Guard.Call(() => click!.PointerClick(_event));
        }
        ForgetPress();
    }

    private void ForgetPress()
    {
        (_up, _hold) = (null, null);
        _draggable.Clear();
    }

    /// <summary>
    /// Whether a press is the second one of a double press, and would hit something else than the first. The player hasn't seen that yet, so nobody
    /// hears of the press. It can still become a drag or a long press.
    /// </summary>
    private bool IsMeantForWhatWasThere(Vector2 position, IPointerClick? click) =>
        !_moved && Vector2.Distance(position, _event.PressPosition) < DoublePressReach
        && _lastHeard is { } first
        && SeenAtPress < _releasedAt + DoublePressTime
        // Impatient players press three times, so a press that isn't heard lengthens the wait; but who goes on pressing is heard in the end.
        && SeenAtPress < first + 2 * DoublePressTime
        // What the first press has opened may leave the pressed element in sight.
        && !(_pressedScreen == Focus.Screen && click is not Pressable { IsSwitch: true } && ReferenceEquals(click, Successor.Or(_click)))
        && (click, _click) is not (Pressable { LeadsBack: true }, Pressable { LeadsBack: true });

    /// <summary>Whether the pointer is over what is being pressed, or that has moved away from it.</summary>
    private bool IsUnderHand(IPointerClick click) => ReferenceEquals(NearestHandler<IPointerClick>(Uppermost(Pointer)), click) || SlippedAway(click);

    /// <summary>
    /// Whether the pressed element has moved away while the pointer rested, as one that was still sliding in does. The press still
    /// counts.
    /// </summary>
    private bool SlippedAway(IPointerClick click) =>
        IsShown(click) && ((Component)click).Owner is var owner && owner.CanvasArea != _pressedPlace && Reaches(owner);

    private void GoOnPressing(IPointerClick successor)
    {
        if (!IsUnderHand(successor))
            return;
        Element pressed = ((Component)successor).Owner;
        (_up, _click, _hold) = (NearestHandler<IPointerUp>(pressed), successor, NearestHandler<IPointerHold>(pressed));
        if (NearestHandler<IPointerDown>(pressed) is { } down)
            Guard.Call(() => down.PointerDown(_event));
    }

    private void BeginDrag()
    {
        Vector2 direction = _event.Position - _event.PressPosition;
        IPointerDrag? taker = _draggable.Find(drag => IsShown(drag) && drag.TakesDrag(direction))
            ?? _draggable.Find(drag => IsShown(drag) && drag.YieldsToDrag(direction));
        if (taker is null)
        {
            // Nothing can be dragged, so this still counts as a click if it ends on the same element.
            _moved = false;
            _event.PressPosition = _event.Position;
            return;
        }
        _drag = taker;
        Pointing.LetGo();
        // The press has become a drag of another element, so the pressed one is released.
        if (!ReferenceEquals(_up, taker))
            LetGo();
        taker.BeginDrag(_event);
        Guard.Raise(DragBegan, taker);
        taker.Drag(_event);
    }

    /// <summary>
    /// Updates the pointer's speed from its whole movement in the frame, because some devices report many small moves and others a few
    /// large ones.
    /// </summary>
    private void FollowHand()
    {
        if (Time.RealDelta <= 0)
            return;
        _event.Velocity = Vector2.Lerp(_movedInFrame / Time.RealDelta, _event.Velocity, MathF.Exp(-Time.RealDelta / HandMemory));
        _movedInFrame = Vector2.Zero;
    }

    private void LetGo()
    {
        if (_up is { } up && IsShown(up))
            Guard.Call(() => up.PointerUp(_event));
    }

    private static bool IsShown([NotNullWhen(true)] object? handler) => handler is Component { Exists: true, Owner.ActiveInTree: true };

    private void EndDrag()
    {
        IPointerDrag? drag = _drag;
        _drag = null;
        if (drag is not null)
            Guard.Call(() => drag.EndDrag(_event));
    }

    private void Turn(Vector2 wheel)
    {
        (LastActivity, _lastHeard) = (Time.Real, null);
        _event.Wheel = wheel;
        _event.WheelIsSmooth = wheel != new Vector2(MathF.Round(wheel.X), MathF.Round(wheel.Y));
        List<IPointerWheel> turned = [];
        for (Element? element = Uppermost(Pointer); element is not null; element = element.Parent)
            if (element.Get<IPointerWheel>() is { } own)
                turned.Add(own);
        if (turned.Exists(one => one.TurnWheel(_event)) || turned.Exists(static one => one.GoesUpAndDown))
            return;
        // Most wheels turn only up and down, and a row that lies sideways would seem stuck.
        _event.Wheel = new(wheel.X + wheel.Y, 0);
        _ = turned.Exists(one => one.TurnWheel(_event));
    }

    private void TypeKey(Key key, KeyModifiers modifiers)
    {
        (LastActivity, _lastHeard) = (Time.Real, null);
        if (key is Key.Enter or Key.Space && Focus.HasJustCome)
            return;
        if (key is Key.Enter or Key.Space && Selected is { } selected)
            Guard.Raise(Pressing, selected.Owner);
        if (Selected?.KeyDown(key, modifiers) == true)
            return;
        if (KeyPressed is not null)
        {
            // The newest listener is asked first, and the first to use the key ends the search.
            foreach (Func<Key, KeyModifiers, bool> listener in KeyPressed.GetInvocationList().Reverse().Cast<Func<Key, KeyModifiers, bool>>())
                if (listener(key, modifiers))
                    return;
        }
        Focus.Move(key, back: modifiers.HasFlag(KeyModifiers.Shift));
    }
}
