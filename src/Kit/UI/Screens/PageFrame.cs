using Zarn.Engine.Input;
using Zarn.Engine.Motion;
using Zarn.UI.Overlays;

namespace Zarn.UI.Screens;

/// <summary>The common parts of all pages: the ground, the shade over the screen below, and the ways back.</summary>
internal sealed class PageFrame : Element
{
    private const float Darkness = 0.6f;

    private readonly Blocker _shade = new(Palette.Shade) { Opacity = 0 };
    private readonly Element _opener;
    private readonly PageStack _stack;
    private readonly TaskCompletionSource _left = new(TaskCreationOptions.RunContinuationsAsynchronously);
    private readonly FocusScope? _focus;
    private readonly Behaviour[] _waysBack;
    private Tween? _motion;

    /// <param name="stack">The stack of pages.</param>
    /// <param name="page">The page.</param>
    /// <param name="opener">The screen from which the page was opened.</param>
    /// <param name="leads">The scene that leads the player through its pages, if any. Then only the page's own buttons lead back.</param>
    /// <param name="takesKeyboard">False if the page opens by itself while the player uses the other column.</param>
    public PageFrame(PageStack stack, Page page, Element opener, ILeads? leads, bool takesKeyboard = true)
    {
        (_stack, Page, _opener) = (stack, page, opener);
        page.Opener = opener;
        Place = Place.Fill();
        Column = new ScreenColumn(page);
        Children = [_shade, Column];
        if (takesKeyboard)
            _focus = Add(new FocusScope());
        _waysBack = leads is { LeaveAll: null } ? [Add(BackAction.Nothing())] : leads is not null ? [] :
        [
            Add(new BackAction(page.Close)),
            Add(new Draggable(() => new((1 - Share) * Way, 0), at => Share = 1 - at.X / Way)
            {
                // The left one of two columns can't be swiped away alone.
                Way = towards => towards.X > 0 && !Column.IsAside ? Way : 0,
                Taken = () => _motion?.Kill(),
                GoesOn = SwipeAway,
            }),
        ];
    }

    public Page Page { get; }

    /// <summary>The column with the page. It moves, while the frame stays and blocks the screen below.</summary>
    public ScreenColumn Column { get; }

    /// <summary>The number of screens from the menu to this page. In a wide window a page replaces another one with the same depth.</summary>
    public required int Depth { get; set; }

    /// <summary>Completes when the player leaves the page.</summary>
    public Task Left => _left.Task;

    public bool IsLeaving { get; private set; }

    /// <summary>The progress of the animation: 0 outside of the window, 1 in its place.</summary>
    public float Share
    {
        get;
        private set
        {
            field = value;
            _stack.InvalidateLayout();
        }
    }

    /// <summary>The distance from its place to the outside of the window.</summary>
    private float Way { get; set; }

    /// <summary>Moves the page in from the right. Does nothing if the page has closed itself right away.</summary>
    public void Come()
    {
        if (IsLeaving)
            return;
        _motion?.Kill();
        _motion = this.Animate(() => Share, value => Share = value, 1, Motions.Screen);
    }

    /// <summary>Moves the page out to the right. It takes no input any more.</summary>
    public void Go(Throw thrown = default)
    {
        LetGo();
        _motion?.Kill();
        Pace pace = thrown.Over(Share * Way, new Pace(Motions.Screen.Leaving.Seconds, Eases.Settle));
        _motion = this.Animate(() => Share, value => Share = value, 0, pace).Then(Destroy);
    }

    /// <summary>Closes the page, but keeps it visible until another one has covered it. It takes no input any more.</summary>
    public void Stay()
    {
        LetGo();
        _motion?.Kill();
    }

    /// <summary>Places the frame over the whole window, and the page at this distance from the left edge.</summary>
    public void StandOver(float x)
    {
        (Place, Mask, Way, _shade.Place) = (Place.Fill(), Mask.None, Width, Place.Fill());
        Put(x, isBeside: false, covered: 1, isAlone: true);
    }

    /// <summary>Places the frame in a column of a wide window.</summary>
    /// <param name="columns">The columns.</param>
    /// <param name="place">The place as in <see cref="Columns.At"/>, with a fraction on the way between two.</param>
    /// <param name="shift">By how much it is moved aside by a scene that covers the window.</param>
    /// <param name="isCovering">Whether it covers another page in the same column.</param>
    /// <param name="scene">How much of a scene is right below it, from 0 for none to 1. Then nothing beside the page can be used.</param>
    public void StandIn(in Columns columns, float place, float shift, bool isCovering, float scene)
    {
        // A page that covers the left column must not overlap the right one while it moves.
        bool staysInside = isCovering && place >= 1;
        Place at = columns.PlaceAt(place);
        (Place, Mask) = (at with { Position = at.Position + new System.Numerics.Vector2(shift, 0) }, staysInside && Share < 1 ? Mask.Rectangle : Mask.None);
        Way = staysInside ? columns.Width : columns.At(-1) - columns.At(0);
        float away = staysInside ? (1 - Share) * Way : columns.At(place + Share - 1) - columns.At(place);
        Column.ShadowAtLeft = Math.Clamp(columns.At(place) + away - columns.At(place + 1) - columns.Width, 0, Columns.Shadow);
        _shade.Place = scene > 0 ? Place.Fill(-at.Position.X, 0, at.Position.X + columns.Width - columns.Window, 0) : Place.Fill();
        Put(away, isBeside: true, isCovering ? 1 : scene, isAlone: scene > 0);
    }

    protected override void OnDestroyed()
    {
        End();
        _stack.Forget(this);
        base.OnDestroyed();
    }

    private void Put(float x, bool isBeside, float covered, bool isAlone)
    {
        _shade.Opacity = covered * Darkness * Share;
        Column.Position = new(x, 0);
        Column.HasNeighbour = isBeside;
        _focus?.Holds = isAlone;
        Column.TellMoved();
    }

    /// <summary>Closes the page at the speed of the player's swipe. If the page asks first, it returns to its place.</summary>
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
        if (_focus is not null)
            Remove(_focus);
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
