using Zarn.Engine.Motion;

namespace Zarn.UI.Panels;

/// <summary>A head that unfolds what belongs to it, and folds it up again. Several stand in <see cref="FoldingRows"/>.</summary>
public abstract class Folding : Column
{
    private readonly Element _window = new() { Place = Place.Top(height: 0), Mask = Mask.Rectangle, Active = false };
    private readonly Func<Element> _makeBody;
    private Element? _body;
    private Tween? _folding;

    /// <summary>Folded up. The body is made when it is first seen.</summary>
    private protected Folding(Func<Element> body)
    {
        _makeBody = body;
        Place = Place.Top();
    }

    /// <summary>Raised with the new state at every change.</summary>
    public event Action<bool>? Toggled;

    /// <summary>Whether the body is seen.</summary>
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

    /// <summary>What is seen all the time.</summary>
    private protected Element Head { init => Children = [value, _window]; }

    /// <summary>Whether anything of the body is seen, also on its way.</summary>
    private protected bool IsAnyBodySeen => _window.Active;

    private FoldingRows? List => FindAbove<FoldingRows>();

    /// <summary>Called before it begins to move.</summary>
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

    /// <summary>Open it is as high as the body, whatever that does.</summary>
    private void Rest()
    {
        _window.Height = Opened ? Place.Auto : 0;
        _window.Active = Opened;
        List?.End(this);
    }
}
