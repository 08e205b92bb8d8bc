namespace Zarn.Engine.Input;

/// <summary>The state of a control, which decides its look.</summary>
public enum ControlState
{
    /// <summary>It can be pressed.</summary>
    Normal,
    /// <summary>The pointer is down on it.</summary>
    Pressed,
    /// <summary>It is the chosen one, such as the current tab.</summary>
    Selected,
    /// <summary>It can't be pressed.</summary>
    Disabled,
}

/// <summary>An element that can be pressed, by pointer or keyboard. Derived classes decide its look.</summary>
public class Pressable : Element, IPointerDown, IPointerUp, IPointerClick, IPointerTarget, ISelectable
{
    private bool _down;
    private bool _pointedAt;
    private bool _kept;
    private bool _isAnnounced;

    /// <summary>The action of a press, given where the element is built.</summary>
    public Action? Press { get; init; }

    /// <summary>Raised after <see cref="Press"/>. For listeners that are added later.</summary>
    public event Action? Pressed;

    /// <summary>Whether the next press undoes what this one does. The second press of a double press then doesn't count.</summary>
    public bool IsSwitch { get; init; }

    /// <summary>
    /// Whether it is a screen's way back, which each has at the same place. Quick presses there lead back through several screens.
    /// </summary>
    public bool LeadsBack { get; init; }

    /// <summary>Whether a press has any effect.</summary>
    protected virtual bool HasListeners => Press is not null || Pressed is not null;

    /// <summary>Whether a press would do anything now: not when it is disabled, and not on the current tab.</summary>
    public bool Reacts => HasListeners && !_kept && InteractableInTree;

    /// <summary>Whether it keeps its selected look, as the current tab does.</summary>
    public bool KeepSelected
    {
        get => _kept;
        set => Change(ref _kept, value);
    }

    /// <summary>Whether a press may still become a drag. Then it counts as a press only when it ends.</summary>
    protected virtual bool MayBeDragged => false;

    /// <summary>Its current state.</summary>
    public ControlState State => !InteractableInTree ? ControlState.Disabled
        : _down ? ControlState.Pressed
        : _kept ? ControlState.Selected
        : ControlState.Normal;

    /// <summary>Whether the pointer is over it and could press it.</summary>
    public bool IsPointedAt => _pointedAt && Reacts;

    public Cursor Cursor => Reacts ? Cursor.Hand : Cursor.Arrow;

    public bool TakesFocus => HasListeners && InteractableInTree;

    /// <summary>Whether it is the screen's main action. The focus begins here.</summary>
    public virtual bool IsNextThing => false;

    /// <summary>Presses it from code. That works on a disabled one too.</summary>
    public void Click()
    {
        Action? listeners = Pressed;
        if (Press is { } press)
            Guard.Call(press);
        Guard.Raise(listeners);
    }

    public virtual void PointedAt(bool isPointedAt) => Change(ref _pointedAt, isPointedAt);

    public virtual void PointerDown(PointerEvent pointer)
    {
        if (!InteractableInTree)
            return;
        Change(ref _down, true);
        _isAnnounced = !MayBeDragged;
        // An element that was made anew during a press doesn't announce the press a second time.
        if (_isAnnounced && Stage.Current.Input.PressedThisFrame)
            OnPressing();
    }

    public virtual void PointerUp(PointerEvent pointer) => Change(ref _down, false);

    public virtual void PointerClick(PointerEvent pointer)
    {
        if (!InteractableInTree)
            return;
        if (!_isAnnounced)
            OnPressing();
        _isAnnounced = false;
        Click();
    }

    public virtual void Selected() { }

    public virtual void Deselected() { }

    public virtual bool KeyDown(Key key, KeyModifiers modifiers)
    {
        // A popup may cover the element. Then neither the pointer nor a key can press it.
        if (key is not (Key.Enter or Key.Space) || !InteractableInTree || !Stage.Current.Input.Reaches(this))
            return false;
        Change(ref _down, true);
        Change(ref _down, false);
        OnPressing();
        Click();
        return true;
    }

    public virtual void DrawFocus(SkiaSharp.SKCanvas canvas) { }

    /// <summary>Called when the player presses it, before it does anything; not for a press from code.</summary>
    protected virtual void OnPressing() { }

    /// <summary>Called when <see cref="State"/> or <see cref="IsPointedAt"/> may have changed.</summary>
    protected virtual void OnStateChanged() => Redraw();

    protected override void OnInteractableChanged() => OnStateChanged();

    protected override void OnEnabled() => OnStateChanged();

    protected override void OnDisabled() => (_down, _pointedAt) = (false, false);

    private void Change(ref bool flag, bool value)
    {
        if (flag == value)
            return;
        flag = value;
        OnStateChanged();
    }
}
