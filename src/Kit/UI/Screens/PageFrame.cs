using Zarn.Engine.Input;
using Zarn.Engine.Motion;
using Zarn.UI.Overlays;

namespace Zarn.UI.Screens;

/// <summary>What every page has: the ground it stands on, the dark over what it covers, and the ways back.</summary>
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

    /// <param name="stack">Where it stands.</param>
    /// <param name="page">What it shows.</param>
    /// <param name="opener">The screen that it comes from, and that waits for it.</param>
    /// <param name="leads">What leads the player here, if anything; then he goes back by what the page offers alone.</param>
    /// <param name="takesKeyboard">False when it has come by itself while the player is busy beside it.</param>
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
                // The left one of two never goes alone.
                Way = towards => towards.X > 0 && !Column.IsAside ? Way : 0,
                Taken = () => _motion?.Kill(),
                GoesOn = SwipeAway,
            }),
        ];
    }

    public Page Page { get; }

    /// <summary>What the page stands on. It moves, while the frame keeps the player from what is below.</summary>
    public ScreenColumn Column { get; }

    /// <summary>How many screens lie between it and the menu, itself counted. In a wide window one takes the place of another that has as many.</summary>
    public required int Depth { get; set; }

    /// <summary>What was pressed before it opened.</summary>
    public required Element? Source { get; init; }

    public TimeSpan Opened { get; } = Time.Real;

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
            _stack.SetOut();
        }
    }

    /// <summary>How far it has to go from where it rests until it is out of sight.</summary>
    private float Way { get; set; }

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
        Pace pace = thrown.Over(Share * Way, new Pace(Motions.Screen.Leaving.Seconds, Eases.Settle));
        _motion = this.Animate(() => Share, value => Share = value, 0, pace).Then(Destroy);
    }

    /// <summary>Stands where it is until another has covered it, and is heard no more.</summary>
    public void Stay()
    {
        LetGo();
        _motion?.Kill();
    }

    /// <summary>Stands over the whole window, its page so far from the left edge.</summary>
    public void StandOver(float x)
    {
        (Place, Mask, Way) = (Place.Fill(), Mask.None, Width);
        Put(x, isBeside: false, isCovering: true);
    }

    /// <summary>Stands in a column of a wide window.</summary>
    /// <param name="columns">The columns.</param>
    /// <param name="place">Which one, or how far it is on its way from one to the next.</param>
    /// <param name="shift">How far it gives way to what covers the window.</param>
    /// <param name="isCovering">Whether another page stands there, and this one comes over it.</param>
    public void StandIn(in Columns columns, float place, float shift, bool isCovering)
    {
        // What comes over the left one of two stays off the other.
        bool staysInside = isCovering && place >= 1;
        Place at = columns.PlaceAt(place);
        (Place, Mask) = (at with { Position = at.Position + new System.Numerics.Vector2(shift, 0) }, staysInside && Share < 1 ? Mask.Rectangle : Mask.None);
        Way = staysInside ? columns.Width : columns.At(-1) - columns.At(0);
        float away = staysInside ? (1 - Share) * Way : columns.At(place + Share - 1) - columns.At(place);
        Column.ShadowAtLeft = Math.Clamp(columns.At(place) + away - columns.At(place + 1) - columns.Width, 0, Columns.Shadow);
        Put(away, isBeside: true, isCovering);
    }

    protected override void OnDestroyed()
    {
        End();
        _stack.Forget(this);
        base.OnDestroyed();
    }

    private void Put(float x, bool isBeside, bool isCovering)
    {
        _shade.Opacity = isCovering ? Darkness * Share : 0;
        Column.Position = new(x, 0);
        Column.HasNeighbour = isBeside;
        _focus?.Holds = !isBeside;
        Column.TellMoved();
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
