using Zarn.Engine.Input;
using Zarn.Engine.Motion;
using Zarn.UI.Sounds;

namespace Zarn.UI.Overlays;

/// <summary>
/// Something that lies over the screen until the player is done with it. Escape and a tap beside it dismiss it. Once closed
/// it is gone; each opening takes a new one.
/// </summary>
public abstract class Modal : Element
{
    private readonly Blocker _blocker;
    private BackAction? _back;
    private FocusScope? _focus;
    private (Element Owner, Behaviour Tie)? _owner;
    private Tween? _motion;

    private protected Modal(ColorSetting shade)
    {
        Place = Place.Fill();
        _blocker = new Blocker(shade)
        {
            Tapped = () =>
            {
                // A second press of whoever has just opened it isn't meant for it.
                if (!IsNew && !Stays)
                    DismissByTap();
            },
        };
        Children = [_blocker];
    }

    /// <summary>Raised when it begins to close, whatever the reason.</summary>
    public event Action? Closed;

    /// <summary>Whether it is open or waits for its turn.</summary>
    public bool IsOpen { get; private set; }

    /// <summary>Whether Enter gives its answer at once. Where that costs something and nobody has asked for it, the first Enter only shows what the next one will press.</summary>
    public bool LeadsToAnswer { private get; init; } = true;

    /// <summary>Whether it waits for an answer, so that turning away from it does nothing, and isn't heard either.</summary>
    protected internal virtual bool Stays => false;

    /// <summary>Whether it has only just come up, so that another press may still belong to the one that opened it.</summary>
    private protected bool IsNew { get; private set; }

    /// <summary>Whether it keeps the player from what lies below; unless it does, that is in reach beside it.</summary>
    private protected bool CoversInput { init => _blocker.BlocksInput = value; }

    /// <summary>What the player hears when it comes up; nothing where the press that opened it says enough.</summary>
    private protected virtual string? Sound => null;

    /// <summary>Leaves what is above this height bright, and in reach of the player.</summary>
    private protected float ShadeFrom { set => _blocker.Place = Place.Fill(0, value, 0, 0); }

    /// <summary>Closes it as if it had been answered elsewhere: no action of its own runs.</summary>
    public void Close()
    {
        if (!IsOpen)
            return;
        IsOpen = false;
        LetGo();
        OnClosing();
        Guard.Raise(Closed);
        // A listener or an action may have opened it again.
        if (!IsOpen)
            Leave();
    }

    /// <summary>The player turns away from it.</summary>
    protected virtual void Dismiss() => Close();

    /// <summary>The player taps beside it.</summary>
    protected virtual void DismissByTap()
    {
        this.PlaySfx(Sfx.Back);
        Dismiss();
    }

    /// <summary>Escape, or a hand that draws it away.</summary>
    private protected void TurnAway()
    {
        if (!Stays)
            Dismiss();
    }

    /// <summary>Called when it begins to close.</summary>
    private protected virtual void OnClosing() { }

    /// <summary>How the panel comes in.</summary>
    private protected abstract Tween Enter(Pace pace);

    /// <summary>Where the keyboard begins, if that isn't the primary button.</summary>
    private protected virtual Element? FirstForKeys => null;

    /// <summary>How the panel goes.</summary>
    private protected abstract Tween Exit(Pace pace);

    /// <summary>The hand has taken hold of the panel.</summary>
    private protected void StopMoving() => _motion?.Kill();

    /// <summary>Dims what lies below, from 0 to 1 for as much as usual.</summary>
    private protected void Dim(float share) => _blocker.Opacity = share;

    /// <summary>Puts it on the stage; closes it by itself when its owner hides.</summary>
    private protected void OpenIn(Element parent, Element? owner)
    {
        _motion?.Kill();
        (IsOpen, BlocksInput) = (true, true);
        _back ??= Add(new BackAction(TurnAway));
        _focus ??= Add(new FocusScope { Asks = LeadsToAnswer, Wanted = () => FirstForKeys });
        if (owner is not null)
            _owner = (owner, owner.Add(new ClosesWithOwner(this)));
        if (Parent != parent)
            parent.Children.Add(this);
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        if (!IsOpen)
            return;
        IsNew = true;
        After(PressToEnd.SecondPress, () => IsNew = false);
        if (Sound is { } sound)
            this.PlaySfx(sound);
        _motion?.Kill();
        _motion = new TweenSequence().Join(Enter(Motions.Panel)).Join(_blocker.FadeTo(1, Motions.Panel).From(0));
    }

    /// <summary>What is on its way out looks as before, but hears neither pointer nor keys and no longer follows its owner.</summary>
    private void LetGo()
    {
        BlocksInput = false;
        if (_back is { } back)
            Remove(back);
        if (_focus is { } focus)
            Remove(focus);
        if (_owner is var (owner, tie))
            owner.Remove(tie);
        (_back, _focus, _owner) = (null, null, null);
    }

    private void Leave()
    {
        _motion?.Kill();
        if (!ActiveInTree)
        {
            Destroy();
            return;
        }
        PressShield.Raise();
        Pace pace = Motions.Panel.Leaving;
        _motion = new TweenSequence().Join(Exit(pace)).Join(_blocker.FadeTo(0, pace)).Then(Destroy);
    }

    private sealed class ClosesWithOwner(Modal modal) : Behaviour
    {
        protected override void OnDisabled() => modal.Close();
    }
}
