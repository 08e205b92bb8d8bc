using Zarn.Engine.Input;
using Zarn.Engine.Motion;
using Zarn.UI.Sounds;

namespace Zarn.UI;

/// <summary>What everything to press has in common: it is large enough for a finger, it sinks, and it can be heard.</summary>
public abstract class ButtonBase : Pressable
{
    private const float SmallestSide = 72;

    private Tween? _sinking;

    protected ButtonBase() => Least = new(SmallestSide);

    /// <summary>What the player hears at a press.</summary>
    public string Sound { get; init; } = Sfx.Click;

    /// <summary>How far it is pressed down, from 0 to 1.</summary>
    protected float Sunk
    {
        get;
        private set
        {
            field = value;
            OnSinking();
        }
    }

    /// <summary>Called at every change of <see cref="Sunk"/>.</summary>
    protected virtual void OnSinking() => Redraw();

    /// <inheritdoc/>
    public override void PointerClick(PointerEvent pointer)
    {
        // A long press that means something of its own is no click besides.
        if (!pointer.Held || Get<LongPress>() is null) base.PointerClick(pointer);
    }

    /// <inheritdoc/>
    protected override void OnPressing()
    {
        if (HasListeners) this.PlaySfx(Sound);
    }

    /// <inheritdoc/>
    protected override void OnStateChanged()
    {
        float depth = State == ControlState.Pressed ? 1 : 0;
        _sinking?.Kill();
        if (!ActiveInTree) Sunk = depth;
        else if (Sunk != depth) _sinking = this.Animate(() => Sunk, value => Sunk = value, depth, Motions.Press);
        base.OnStateChanged();
    }

    /// <inheritdoc/>
    protected override void OnDisabled()
    {
        base.OnDisabled();
        OnStateChanged();
    }
}
