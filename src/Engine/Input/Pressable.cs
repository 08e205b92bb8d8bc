namespace Zarn.Engine.Input;

/// <summary>How a control looks at the moment.</summary>
public enum ControlState
{
    /// <summary>It can be pressed.</summary>
    Normal,
    /// <summary>The pointer is down on it.</summary>
    Pressed,
    /// <summary>It is the one that was chosen, such as the tab one is on.</summary>
    Selected,
    /// <summary>It can't be pressed.</summary>
    Disabled,
}

/// <summary>Something to press, by pointer or keyboard. What it looks like is up to the class derived from it.</summary>
public class Pressable : Element, IPointerDown, IPointerUp, IPointerClick, IPointerTarget, ISelectable
{
    private bool _down;
    private bool _pointedAt;
    private bool _kept;
    private bool _isAnnounced;

    /// <summary>What it does, given where it is built.</summary>
    public Action? Press { get; init; }

    /// <summary>Raised after <see cref="Press"/>, for those who listen at run time.</summary>
    public event Action? Pressed;

    /// <summary>Whether anybody would notice a press.</summary>
    protected virtual bool HasListeners => Press is not null || Pressed is not null;

    /// <summary>Whether a press would change anything: not on what is disabled, nor on the tab that one is on.</summary>
    public bool Reacts => HasListeners && !_kept && InteractableInTree;

    /// <summary>Keeps the selected look, such as the tab one is on.</summary>
    public bool KeepSelected
    {
        get => _kept;
        set => Change(ref _kept, value);
    }

    /// <summary>Whether a press may still become a drag, so that it is one only when it is let go.</summary>
    protected virtual bool MayBeDragged => false;

    /// <summary>How it looks now.</summary>
    public ControlState State => !InteractableInTree ? ControlState.Disabled
        : _down ? ControlState.Pressed
        : _kept ? ControlState.Selected
        : ControlState.Normal;

    /// <summary>Whether the pointer has come to it and could press it.</summary>
    public bool IsPointedAt => _pointedAt && Reacts;

    public Cursor Cursor => Reacts ? Cursor.Hand : Cursor.Arrow;

    public bool TakesFocus => HasListeners && InteractableInTree;

    /// <summary>Whether it is what the screen is there for, so that the keyboard begins here.</summary>
    public virtual bool IsNextThing => false;

    /// <summary>Presses it from code: this works on a disabled one too.</summary>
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
        // What was made anew under the hand goes on with a press that was felt already.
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
        // What lies under a popup can't be pressed, and keys must not do it either.
        if (key is not (Key.Enter or Key.Space) || !InteractableInTree || !Stage.Current.Input.Reaches(this))
            return false;
        Change(ref _down, true);
        Change(ref _down, false);
        OnPressing();
        Click();
        return true;
    }

    public virtual void DrawFocus(SkiaSharp.SKCanvas canvas) { }

    /// <summary>Called as soon as the player's press is felt, before it does anything; not for a press from code.</summary>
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
