namespace Zarn.Engine.Input;

/// <summary>How a control looks at the moment.</summary>
public enum ControlState
{
    /// <summary>It can be pressed.</summary>
    Normal,
    /// <summary>The pointer is down on it.</summary>
    Pressed,
    /// <summary>It is the selected one, or is kept looking so.</summary>
    Selected,
    /// <summary>It can't be pressed.</summary>
    Disabled,
}

/// <summary>Something to press. What it looks like is up to the class derived from it.</summary>
public class Pressable : Element, IPointerDown, IPointerUp, IPointerClick, ISelectable
{
    private bool _down;
    private bool _selected;
    private bool _kept;

    /// <summary>What it does, given where it is built; <see cref="ForgetListeners"/> leaves it alone.</summary>
    public Action? Press { get; init; }

    /// <summary>Raised after <see cref="Press"/>, for those who listen at run time.</summary>
    public event Action? Pressed;

    /// <summary>Whether anybody would notice a press.</summary>
    protected bool HasListeners => Press is not null || Pressed is not null;

    /// <summary>Keeps the selected look without being selected, such as the tab one is on.</summary>
    public bool KeepSelected
    {
        get => _kept;
        set => Change(ref _kept, value);
    }

    /// <summary>How it looks now.</summary>
    public ControlState State => !InteractableInTree ? ControlState.Disabled
        : _down ? ControlState.Pressed
        : _selected || _kept ? ControlState.Selected
        : ControlState.Normal;

    /// <summary>Presses it from code: this works on a disabled one too.</summary>
    public void Click()
    {
        Action? listeners = Pressed;
        if (Press is { } press) Guard.Call(press);
        Guard.Raise(listeners);
    }

    /// <summary>Removes those who listen at run time.</summary>
    public void ForgetListeners() => Pressed = null;

    /// <inheritdoc/>
    public virtual void PointerDown(PointerEvent pointer)
    {
        if (InteractableInTree) Change(ref _down, true);
    }

    /// <inheritdoc/>
    public virtual void PointerUp(PointerEvent pointer) => Change(ref _down, false);

    /// <inheritdoc/>
    public virtual void PointerClick(PointerEvent pointer)
    {
        if (InteractableInTree) PressByPlayer();
    }

    /// <inheritdoc/>
    public void Selected() => Change(ref _selected, true);

    /// <inheritdoc/>
    public void Deselected() => Change(ref _selected, false);

    /// <inheritdoc/>
    public bool KeyDown(Key key, KeyModifiers modifiers)
    {
        // What lies under a popup can't be pressed, and keys must not do it either.
        if (key is not (Key.Enter or Key.Space) || !InteractableInTree || !Stage.Current.Input.Reaches(this)) return false;
        PressByPlayer();
        return true;
    }

    /// <summary>Called when the player presses it, before it does anything; not for a press from code.</summary>
    protected virtual void OnPressing() { }

    /// <summary>Called when <see cref="State"/> may have changed.</summary>
    protected virtual void OnStateChanged() => Redraw();

    /// <inheritdoc/>
    protected override void OnInteractableChanged() => OnStateChanged();

    /// <inheritdoc/>
    protected override void OnEnabled() => OnStateChanged();

    /// <inheritdoc/>
    protected override void OnDisabled() => _down = false;

    private void PressByPlayer()
    {
        OnPressing();
        Click();
    }

    private void Change(ref bool flag, bool value)
    {
        if (flag == value) return;
        flag = value;
        OnStateChanged();
    }
}
