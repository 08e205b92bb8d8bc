using Zarn.Engine.Input;
using Zarn.Engine.Motion;
using Zarn.UI.Sounds;

namespace Zarn.UI.Overlays;

/// <summary>
/// The base of everything that lies over the screen until the player closes it, such as sheets and popups. Escape and a tap beside it close
/// it. A closed one is destroyed, so make a new one for each opening.
/// </summary>
public abstract class Modal : Element
{
    private readonly Blocker _blocker;
    private BackAction? _back;
    private FocusScope? _focus;
    private (Element Owner, Behaviour Tie)? _owner;
    private Tween? _motion;
    private TimeSpan _shownAt;

    private protected Modal(ColorSetting shade)
    {
        Place = Place.Fill();
        _blocker = new Blocker(shade)
        {
            Tapped = () =>
            {
                // Who was pressing as it opened hasn't read it yet.
                if (!Stays && !IsUnasked && Stage.Current.Input.SeenAtPress - _shownAt >= InputState.DoublePressTime)
                    DismissByTap();
            },
        };
        Children = [_blocker];
    }

    /// <summary>Raised when it begins to close, whatever the reason.</summary>
    public event Action? Closed;

    /// <summary>Whether it is visible or waits for its turn.</summary>
    public bool IsOpen { get; private set; }

    /// <summary>Whether something else has closed it, such as another screen, before the player has answered.</summary>
    public bool HadToMakeWay { get; private set; }

    /// <summary>
    /// Whether the first Enter presses the answer. Set it to false if the answer costs something and the popup has opened by itself: the first
    /// Enter then only shows which button the next one presses.
    /// </summary>
    public bool LeadsToAnswer { private get; init; } = true;

    /// <summary>Whether the player has to answer. Escape and taps beside it then do nothing, and make no sound.</summary>
    protected internal virtual bool Stays => false;

    /// <summary>Whether it has opened by itself.</summary>
    internal bool IsUnasked { get; private set; }

    /// <summary>Whether it blocks the screen below.</summary>
    private protected bool CoversInput { init => _blocker.BlocksInput = value; }

    /// <summary>The sound of its opening; null if the press that opened it has a sound already.</summary>
    private protected virtual string? Sound => null;

    /// <summary>The part of the screen above this height stays bright, and can be pressed.</summary>
    private protected float ShadeFrom { set => _blocker.Place = Place.Fill(0, value, 0, 0); }

    /// <summary>Closes it without running any of its actions.</summary>
    public void Close()
    {
        if (!IsOpen)
            return;
        IsOpen = false;
        LetGo();
        OnClosing();
        Guard.Raise(Closed);
        // A listener may have opened it again.
        if (!IsOpen)
            Leave();
    }

    /// <summary>Closes it because something else takes its place, or its owner has gone. Does nothing if it is closing already.</summary>
    internal void MakeWay()
    {
        HadToMakeWay |= IsOpen;
        Close();
    }

    /// <summary>
    /// Call this when it has opened by itself. The player gets a moment to see it before it hears any press, and a press beside it, which was
    /// meant for what it covers, is no answer.
    /// </summary>
    internal void ComeUnasked()
    {
        IsUnasked = true;
        Children.Add(new FirstLook { Behaviours = [BackAction.Nothing()] });
    }

    /// <summary>Called when the player turns away from it.</summary>
    protected virtual void Dismiss() => Close();

    /// <summary>Called when the player taps beside it.</summary>
    protected virtual void DismissByTap()
    {
        this.PlaySfx(Sfx.Back);
        Dismiss();
    }

    /// <summary>Called by Escape, or when the player swipes it away.</summary>
    private protected void TurnAway()
    {
        if (!Stays)
            Dismiss();
    }

    /// <summary>Called when it begins to close.</summary>
    private protected virtual void OnClosing() { }

    /// <summary>The animation with which the panel appears.</summary>
    private protected abstract Tween Enter(Pace pace);

    /// <summary>What gets the keyboard focus first, or holds it, if that isn't the primary button.</summary>
    private protected virtual Element? FirstForKeys => null;

    /// <summary>The animation with which the panel disappears.</summary>
    private protected abstract Tween Exit(Pace pace);

    /// <summary>Stops the animation, because the player drags the panel.</summary>
    private protected void StopMoving() => _motion?.Kill();

    /// <summary>Dims the screen below; 1 is the usual strength.</summary>
    private protected void Dim(float share) => _blocker.Opacity = share;

    /// <summary>Adds it to the stage. It closes when its owner is hidden.</summary>
    private protected void OpenIn(Element parent, Element? owner)
    {
        _motion?.Kill();
        (IsOpen, HadToMakeWay, BlocksInput) = (true, false, true);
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
        _shownAt = Time.Real;
        if (Sound is { } sound)
            this.PlaySfx(sound);
        _motion?.Kill();
        _motion = new TweenSequence().Join(Enter(Motions.Panel)).Join(_blocker.FadeTo(1, Motions.Panel).From(0));
    }

    /// <summary>Makes it deaf to pointer, keyboard and owner while it disappears.</summary>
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
        Pace pace = Motions.Panel.Leaving;
        _motion = new TweenSequence().Join(Exit(pace)).Join(_blocker.FadeTo(0, pace)).Then(Destroy);
    }

    private sealed class ClosesWithOwner(Modal modal) : Behaviour
    {
        protected override void OnDisabled() => modal.MakeWay();
    }
}
