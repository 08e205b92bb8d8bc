using Zarn.Engine.Input;
using Zarn.Engine.Motion;
using Zarn.UI.Overlays;

namespace Zarn.UI.Screens;

/// <summary>What every page has: the ground it stands on, the dark over what it covers, and the ways back.</summary>
internal sealed class PageFrame : Element
{
    private const float Darkness = 0.6f;

    private readonly Blocker _shade = new(Palette.Shade) { Opacity = 0 };
    private readonly Element _panel;
    private readonly Element _opener;
    private readonly PageStack _stack;
    private readonly TaskCompletionSource _left = new(TaskCreationOptions.RunContinuationsAsynchronously);
    private readonly Behaviour[] _waysBack;
    private Tween? _motion;

    /// <param name="stack">Where it stands.</param>
    /// <param name="page">What it shows.</param>
    /// <param name="opener">The screen that it comes from, and that waits for it.</param>
    /// <param name="leads">Whether the player is led here and can't go back.</param>
    public PageFrame(PageStack stack, Page page, Element opener, bool leads)
    {
        (_stack, Page, _opener) = (stack, page, opener);
        Place = Place.Fill();
        _panel = new Element { Place = Place.Fill(), Mask = Mask.Rectangle, Children = [new Box(Palette.BackGround) { Place = Place.Fill() }, new TopGlow(), page] };
        Children = [_shade, _panel];
        _waysBack = leads ? [Add(new FocusScope()), Add(BackAction.Nothing())] :
        [
            Add(new FocusScope()),
            Add(new BackAction(page.Close)),
            Add(new Draggable(() => new((1 - Share) * Width, 0), at => Share = 1 - at.X / Width)
            {
                Way = towards => towards.X > 0 ? Width : 0,
                Taken = () => _motion?.Kill(),
                GoesOn = SwipeAway,
            }),
        ];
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

    /// <summary>Comes from the right, or back from where it is; but a page may have closed itself as soon as it was there.</summary>
    public void Come()
    {
        if (IsLeaving)
            return;
        _motion?.Kill();
        _motion = this.Animate(() => Share, value => Share = value, 1, Motions.Screen);
    }

    /// <summary>Goes to the right, and is heard no more.</summary>
    public void Go(Throw thrown = default)
    {
        LetGo();
        _motion?.Kill();
        Pace pace = thrown.Over(Share * Width, new Pace(Motions.Screen.Leaving.Seconds, Eases.Settle));
        _motion = this.Animate(() => Share, value => Share = value, 0, pace).Then(Destroy);
    }

    /// <summary>Stands where it is, although it was left.</summary>
    public void Stay() => _motion?.Kill();

    public void Put(float x) => _panel.Position = new(x, 0);

    protected override void OnDestroyed()
    {
        End();
        _stack.Forget(this);
        base.OnDestroyed();
    }

    /// <summary>It goes on from under the hand, unless there is something to ask first.</summary>
    private void SwipeAway(Throw thrown)
    {
        Forget(PageStack.Leave(Page, asks: true, thrown));
        if (!IsLeaving)
            _waysBack.OfType<Draggable>().Single().ComeBack();
    }

    private void LetGo()
    {
        if (IsLeaving)
            return;
        IsLeaving = true;
        BlocksInput = false;
        foreach (Behaviour way in _waysBack)
            Remove(way);
        End();
    }

    private void End()
    {
        if (_opener.Exists)
            _left.TrySetResult();
        else
            _left.TrySetCanceled();
    }
}
