using Zarn.Engine.Motion;
using Zarn.UI.Sounds;

namespace Zarn.UI.Buttons;

/// <summary>A button that is on or off, and changes with every press.</summary>
public abstract class TwoWayButton : ButtonBase, IHasTip
{
    private Tween? _turning;
    private bool _isOn;

    private protected TwoWayButton(bool isOn)
    {
        SetValueWithoutNotify(isOn);
        IsSwitch = true;
        Pressed += () => IsOn = !IsOn;
    }

    /// <summary>Raised with the new state when the player or the code has changed it.</summary>
    public event Action<bool>? OnToggle;

    /// <summary>The name of the setting, for a button without a text beside it.</summary>
    public TextData Tip { get; init; }

    /// <summary>Whether it is on. Use <see cref="SetValueWithoutNotify"/> to set it without raising the event.</summary>
    public bool IsOn
    {
        get => _isOn;
        set
        {
            if (_isOn == value)
                return;
            _isOn = value;
            _turning?.Kill();
            if (ActiveInTree)
                _turning = this.Animate(() => Turned, Show, value ? 1 : 0, Motions.Quick);
            else
                Show(value ? 1 : 0);
            Guard.Raise(OnToggle, value);
        }
    }

    /// <summary>Switches it like a press would. Called by the row that it is in.</summary>
    internal void Turn()
    {
        Click();
        // Only now, because it may be the sounds that it has turned on.
        this.PlaySfx(IsOn ? Sfx.ToggleOn : Sfx.ToggleOff);
    }

    /// <summary>How far the animation from off to on has come, from 0 to 1.</summary>
    protected float Turned { get; private set; }

    /// <summary>Sets the state at once, without an animation and without raising the event.</summary>
    public void SetValueWithoutNotify(bool isOn)
    {
        _turning?.Kill();
        _isOn = isOn;
        Show(isOn ? 1 : 0);
    }

    protected override void OnPressing() => this.PlaySfx(IsOn ? Sfx.ToggleOff : Sfx.ToggleOn);

    /// <summary>Called at every change of <see cref="Turned"/>.</summary>
    protected virtual void OnTurned() => Redraw();

    private void Show(float turned)
    {
        Turned = turned;
        OnTurned();
    }
}
