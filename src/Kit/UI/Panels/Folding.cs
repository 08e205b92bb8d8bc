using Zarn.Engine.Motion;

namespace Zarn.UI.Panels;

/// <summary>A head with a body that unfolds below it. Put several into <see cref="FoldingRows"/>.</summary>
public abstract class Folding : Column
{
    private readonly Element _window = new() { Place = Place.Top(height: 0), Mask = Mask.Rectangle, Active = false };
    private readonly Func<Element> _makeBody;
    private Element? _body;
    private Tween? _folding;

    /// <summary>The body is folded up at first, and made when it is first shown.</summary>
    private protected Folding(Func<Element> body)
    {
        _makeBody = body;
        Place = Place.Top();
    }

    /// <summary>Raised with the new state at every change.</summary>
    public event Action<bool>? Toggled;

    /// <summary>Whether the body is unfolded.</summary>
    public bool Opened
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            OnToggled();
            List?.Begin(this);
            Fold();
            Guard.Raise(Toggled, value);
        }
    }

    /// <summary>The part that is always visible.</summary>
    private protected Element Head { init => Children = [value, _window]; }

    /// <summary>Whether any part of the body is visible, also during the animation.</summary>
    private protected bool IsAnyBodySeen => _window.Active;

    private FoldingRows? List => FindAbove<FoldingRows>();

    /// <summary>Called before the animation starts.</summary>
    private protected virtual void OnToggled() { }

    private void Fold()
    {
        _body ??= _makeBody();
        if (_body.Parent is null)
            _window.Children = [_body];
        _folding?.Kill();
        _window.Active = true;
        if (!ActiveInTree)
            Rest();
        else
            _folding = _window.HeightTo(Opened ? _body.Measure(Width).Y : 0, Motions.Panel).OnUpdate(() => List?.Hold()).Then(Rest);
    }

    /// <summary>Ends the animation. From now on an open body can change its height.</summary>
    private void Rest()
    {
        _window.Height = Opened ? Place.Auto : 0;
        _window.Active = Opened;
        List?.End(this);
    }
}
