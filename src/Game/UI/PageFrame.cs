using System.Numerics;
using Zarn.Engine;
using Zarn.Engine.Drawing;
using Zarn.Engine.Input;
using Zarn.Engine.Motion;
using Zarn.UI.Colors;
using Zarn.UI.Overlays;

namespace Zarn.UI;

/// <summary>What every page has: the ground it stands on, the dark over what it covers, and the ways back.</summary>
internal sealed class PageFrame : Element, IPointerDrag
{
    private const float Darkness = 0.6f, ShareToLeave = 0.2f;

    private readonly Blocker _shade = new(Palette.Shade);
    private readonly Element _panel;
    private readonly Element _opener;
    private readonly PageStack _stack;
    private readonly TaskCompletionSource _left = new(TaskCreationOptions.RunContinuationsAsynchronously);
    private readonly BackAction _back;
    private Tween? _motion;

    public PageFrame(PageStack stack, Page page, Element opener)
    {
        (_stack, Page, _opener) = (stack, page, opener);
        Place = Place.Fill();
        _panel = new Element { Place = Place.Fill(), Mask = Mask.Rectangle, Children = [new Box(Palette.BackGround) { Place = Place.Fill() }, new TopGlow(), page] };
        Children = [_shade, _panel];
        _back = Add(new BackAction(page.Close));
    }

    public Page Page { get; }

    /// <summary>Ends when the player leaves the page.</summary>
    public Task Left => _left.Task;

    public bool IsLeaving { get; private set; }

    /// <summary>How much of the way it has come: 0 beside the window, 1 at rest.</summary>
    public float Share
    {
        get;
        private set
        {
            field = value;
            _shade.Opacity = Darkness * value;
            _stack.SetOut();
        }
    }

    /// <summary>Comes from the right, or back from where it is.</summary>
    public void Come(Action? arrived = null)
    {
        _motion?.Kill();
        _motion = this.Animate(() => Share, value => Share = value, 1, Motions.Screen);
        if (arrived is not null) _motion.Then(arrived);
    }

    /// <summary>Goes to the right, and is heard no more.</summary>
    public void Go()
    {
        IsLeaving = true;
        BlocksInput = false;
        Remove(_back);
        End();
        _motion?.Kill();
        _motion = this.Animate(() => Share, value => Share = value, 0, new Pace(Motions.Screen.Leaving.Seconds, Eases.Settle)).Then(Destroy);
    }

    /// <summary>Stands where it is, although it was left.</summary>
    public void Stay() => _motion?.Kill();

    public void Put(float x) => _panel.Position = new(x, 0);

    public bool TakesDrag(Vector2 direction) => direction.X > Math.Abs(direction.Y) && !IsLeaving;

    public void BeginDrag(PointerEvent pointer) => _motion?.Kill();

    public void Drag(PointerEvent pointer) => Share = Math.Clamp(1 - (pointer.Position.X - pointer.PressPosition.X) / Width, 0, 1);

    public void EndDrag(PointerEvent pointer)
    {
        if (1 - Share >= ShareToLeave) Page.Close();
        if (!IsLeaving) Come();
    }

    protected override void OnDestroyed()
    {
        End();
        _stack.Forget(this);
        base.OnDestroyed();
    }

    private void End()
    {
        if (_opener.Exists) _left.TrySetResult();
        else _left.TrySetCanceled();
    }
}
