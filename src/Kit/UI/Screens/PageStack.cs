using Zarn.Engine.Input;
using Zarn.Engine.Scenes;
using Zarn.UI.Overlays;
using Zarn.UI.Sounds;
using Zarn.UI.Stadium;

namespace Zarn.UI.Screens;

/// <summary>
/// Holds the pages of a scene above its first screen, and closes them when the scene ends. In a narrow window each page covers the previous
/// one. In a wide window the last two screens stand side by side, and a page that is opened from the left one replaces the right one.
/// </summary>
internal sealed class PageStack : UISingleton<PageStack>
{
    private const float GivesWay = 0.25f;

    /// <summary>The place outside of the window, to the left of both columns.</summary>
    private const float OutOfSight = 2;

    private readonly Element? _ground;
    private readonly MenuColumn? _menu;
    private readonly ILeads? _leads;
    private readonly List<PageFrame> _frames = [];
    private bool _isAsking, _isBackAtMenu;

    private PageStack(Element? ground)
    {
        (_ground, _menu, _leads) = (ground, ground?.Find<MenuColumn>(withHidden: true), ground as ILeads);
        Place = Place.Fill();
    }

    /// <summary>The stack of the present scene, created at the first use.</summary>
    public static PageStack Current
    {
        get
        {
            if (Instance is { } stack)
                return stack;
            Element root = Stage.Current.Root;
            SceneHost? scenes = root.Find<SceneHost>();
            Element scene = scenes as Element ?? root;
            Element? ground = scene.Children.FirstOrDefault(child => child is not (OverlayHost or BackButtonManager or Tooltips));
            scene.Children.Insert(ground is null ? 0 : ground.Index + 1, new PageStack(ground));
            return Instance!;
        }
    }

    /// <summary>The uppermost page.</summary>
    public PageFrame? Top => _frames.FindLast(frame => !frame.IsLeaving);

    /// <summary>The most that may come by itself: what all pages allow, also those that are covered or still moving out.</summary>
    public Disturbance Allows => _frames.Min(static frame => (Disturbance?)frame.Page.Allows) ?? Disturbance.Popup;

    /// <summary>The page from which another one was opened; null if that was the scene's first screen.</summary>
    public PageFrame? Below(PageFrame frame)
    {
        for (int i = _frames.Count - 1; i >= 0; i--)
            if (!_frames[i].IsLeaving && _frames[i].Depth < frame.Depth)
                return _frames[i];
        return null;
    }

    /// <summary>The column from which a page was opened.</summary>
    public ScreenColumn? Below(Page page) => page.Opener?.FindAbove<ScreenColumn>() ?? _menu;

    /// <summary>Whether there is room for two screens.</summary>
    private static bool IsWide => Stage.Current.IsWide;

    /// <summary>Whether the player can use two screens, so that it matters which one was pressed last. A scene covers both.</summary>
    private bool IsBeside => IsWide && Top is not { Page.IsScene: true };

    /// <summary>
    /// Opens a page over the uppermost one. In a wide window it opens beside the screen of <paramref name="after"/>, by default the one that was
    /// pressed last.
    /// </summary>
    public Task Open(Page page, Element? after = null)
    {
        PageFrame? before = Top;
        if (IsBeside && !page.IsScene && (after is null ? ScreenColumn.Pressed : ScreenColumn.Of(after)) is { ActiveInTree: true } column)
            before = column.FindAbove<PageFrame>();
        int depth = before is null || _isBackAtMenu ? 1 : before.IsLeaving ? before.Depth : before.Depth + 1;
        PageFrame[] beside = From(depth);
        if (IsWide && !page.GoesOn)
            beside = [.. beside.Where(frame => !LetWait(frame, depth))];
        return beside.Length == 0 ? Show(page, depth) : Exchange(beside, page, depth);
    }

    /// <summary>Opens a page by itself over the one that it belongs to. In a wide window the player may be using the screen beside that.</summary>
    public Task OpenOver(Page below, Page page)
    {
        if (!IsWide || below.FindAbove<PageFrame>() is not { IsLeaving: false } frame)
            return Open(page);
        return Show(page, frame.Depth, frame);
    }

    /// <summary>Closes a page if it may be closed. If others cover it, it disappears without an animation.</summary>
    public static async Task Leave(Page page, bool asks, Throw thrown = default)
    {
        if (page.FindAbove<PageStack>() is not { } stack || page.FindAbove<PageFrame>() is not { IsLeaving: false } frame)
            return;
        if (asks && frame.Depth == 1 && stack._leads?.LeaveAll is { } leaveAll)
        {
            leaveAll();
            return;
        }
        // The left page of two takes the right one along, except for a page that waits below that.
        PageFrame[] beside = IsWide && frame.ActiveInTree ? [.. stack.From(frame.Depth + 1).Where(static other => !IsWaiting(other))] : [];
        PageFrame[] asked = asks ? [.. beside, frame] : beside;
        if (asked.Length > 0 && !await stack.Ask(asked))
            return;
        foreach (PageFrame other in beside)
            other.Go();
        if (frame == stack.Top || beside.Length > 0)
            stack.Leave(frame, thrown);
        else
            frame.Destroy();
    }

    /// <summary>
    /// Closes all pages, because a button leads to a tab of the menu. If the menu is visible and the button is in it, the pages stay open.
    /// </summary>
    public async Task LeaveAll(Action unseen)
    {
        if (IsBeside && _menu is { ActiveInTree: true } && ScreenColumn.Pressed == _menu)
        {
            OverlayHost.MakeWay(_menu);
            Guard.Call(unseen);
            return;
        }
        PageFrame[] left = [.. From(0).Where(static frame => !(IsWide && frame.Page.GoesOn))];
        if (!await Ask(left))
            return;
        TakeAway(left);
        // In this frame the waiting page still covers the menu. A page that opens now must count as opened from the menu.
        _isBackAtMenu = Top is not null;
        Guard.Call(unseen);
        _isBackAtMenu = false;
    }

    /// <summary>Closes all pages without asking them.</summary>
    public void TakeAway() => TakeAway(From(0));

    private void TakeAway(PageFrame[] all)
    {
        OverlayHost.MakeWay();
        foreach (PageFrame between in all.Skip(1))
        {
            if (IsWide && between.ActiveInTree)
                between.Go();
            else
                between.Destroy();
        }
        if (all is [var top, ..])
            Leave(top);
    }

    /// <summary>Removes a page that was destroyed.</summary>
    public void Forget(PageFrame frame)
    {
        _frames.Remove(frame);
        // A closed page that stayed visible only to be covered by this one would otherwise stay for good.
        if (Exists && _frames is [.., { IsLeaving: true, Exists: true } left])
            left.Go();
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        ToastScreens.Tell();
    }

    protected override void OnDestroyed()
    {
        HomeStadium.Instance?.Pages = default;
        base.OnDestroyed();
    }

    /// <summary>Places each page according to its animation, and hides those that are covered.</summary>
    protected override void Arrange()
    {
        base.Arrange();
        Columns columns = new(Width);
        // The share of the window that is covered by the pages above, and how many places they push the others to the left. The pages with the
        // present depth aren't counted in that yet.
        float covered = 0, pushed = 0, taken = 0;
        int depth = int.MaxValue;
        // A copy, because covered pages are destroyed on the way.
        PageFrame[] frames = [.. _frames];
        for (int i = frames.Length - 1; i >= 0; i--)
        {
            PageFrame frame = frames[i];
            frame.Column.IsInFront = frame == Top;
            if (!columns.AreTwo || frame.Page.IsScene)
            {
                frame.StandOver((1 - frame.Share - GivesWay * covered) * Width);
                Uncover(frame, covered);
                covered = Math.Max(covered, frame.Share);
                (pushed, taken, depth) = (0, 0, int.MaxValue);
                continue;
            }
            if (frame.Depth != depth)
                (pushed, taken, depth) = (pushed + taken, 0, frame.Depth);
            PageFrame? below = i > 0 ? frames[i - 1] : null;
            frame.StandIn(columns, pushed, -GivesWay * covered * Width, isCovering: below?.Depth == depth, scene: below is { Page.IsScene: true } ? below.Share : 0);
            Uncover(frame, pushed < OutOfSight ? Math.Max(covered, taken) : 1);
            taken = Math.Max(taken, frame.Share);
        }
        // Before the menu is shown, which would otherwise also be told that the player has returned to it.
        _menu?.IsInFront = Top is null;
        _ground?.Position = new(-GivesWay * covered * Width, 0);
        _ground?.Active = covered < 1 && pushed + taken < OutOfSight;
        _ground?.KeepsLayers = covered > 0;
        _menu?.Pushed = pushed + taken;
        // Also for a scene, which moves the whole ground: the player may open a sheet as soon as he sees the menu again.
        _menu?.TellMoved();
        // After the menu, which may send other athletes as soon as it is seen again. They still come unseen then.
        HomeStadium.Instance?.Pages = new(pushed + taken, CoverAll: covered >= 1, LeaveLeftFree: _menu is null);
    }

    private static void Uncover(PageFrame frame, float covered)
    {
        frame.Active = covered < 1;
        frame.KeepsLayers = covered > 0;
        if (frame.IsLeaving && covered >= 1)
            frame.Destroy();
    }

    /// <summary>The open pages from the uppermost down to a depth.</summary>
    private PageFrame[] From(int depth) => [.. _frames.Where(frame => !frame.IsLeaving && frame.Depth >= depth).Reverse()];

    private static bool IsWaiting(PageFrame frame) => frame.Page.GoesOn && !frame.ActiveInTree;

    /// <summary>Lets a page with a running game and the like stay below the new page in its column, instead of closing it.</summary>
    private static bool LetWait(PageFrame frame, int depth)
    {
        if (frame.Page.GoesOn)
            frame.Depth = depth;
        return frame.Page.GoesOn;
    }

    /// <summary>Destroys the waiting page, because only one can wait.</summary>
    private void EndWaiting()
    {
        foreach (PageFrame frame in From(0))
            if (IsWaiting(frame))
                frame.Destroy();
    }

    /// <summary>
    /// Whether a new page ends up in front of another one. A column covers neither a scene nor a deeper page, from which a player in a hurry has
    /// turned back to the left screen before it was out of sight.
    /// </summary>
    private static bool WillCover(Page page, int depth, PageFrame other) => !IsWide || page.IsScene || (other.Depth == depth && !other.Page.IsScene);

    private Task Show(Page page, int depth, PageFrame? over = null)
    {
        if (IsWide && page.GoesOn)
            EndWaiting();
        OverlayHost.MakeWay(over?.Column);
        if (page.Allows == Disturbance.None)
            Toast.CloseWays(onlyPassing: true);
        // A page that was closed in this frame stays visible until the new one has covered it.
        foreach (PageFrame before in _frames)
            if (before is { IsLeaving: true, Share: 1 } && WillCover(page, depth, before))
                before.Stay();
        Element opener = over?.Page ?? _frames.FindLast(frame => !frame.IsLeaving && frame.Depth < depth)?.Page ?? _ground ?? this;
        bool isBusyBeside = over is not null && Stage.Current.Input.Selected is { } selected && ScreenColumn.Of(selected.Owner) != over.Column;
        PageFrame opened = new(this, page, opener, _leads is { IsLeading: true } ? _leads : null, takesKeyboard: !isBusyBeside) { Depth = depth };
        // Deeper pages that still move out beside it stay above, or they would push the menu away.
        PageFrame? below = over ?? _frames.FindLast(frame => !IsWide || page.IsScene || frame.Depth <= depth);
        _frames.Insert(below is null ? 0 : _frames.IndexOf(below) + 1, opened);
        Children.Insert(below is null ? 0 : below.Index + 1, opened);
        // Laid out at once, so that another press in the same frame can't reach the screen below.
        Stage.Current.LayOut();
        if (over is null)
            Below(page)?.LightPressed();
        opened.Come();
        return opened.Left;
    }

    /// <summary>
    /// Replaces the right pages by a new one that was opened from the left. If they have unsaved changes and stay, the new page counts as
    /// closed.
    /// </summary>
    private async Task Exchange(PageFrame[] beside, Page page, int depth)
    {
        if (!await Ask(beside))
        {
            page.Destroy();
            return;
        }
        foreach (PageFrame frame in beside)
        {
            if (WillCover(page, depth, frame))
                frame.Stay();
            else
                frame.Go();
        }
        Task left = Show(page, depth);
        if (page.Get<MusicState>() is null)
            PlayMusic();
        await left;
    }

    /// <summary>
    /// Plays the music of the uppermost page that has its own, else that of the screen below. In a narrow window the music starts by itself when
    /// a page appears.
    /// </summary>
    private void PlayMusic()
    {
        if (!IsWide)
            return;
        MusicState? below = _ground?.FindAll<MusicState>().LastOrDefault() ?? _ground?.Get<MusicState>();
        (From(0).Select(static frame => frame.Page.Get<MusicState>()).FirstOrDefault(static music => music is not null) ?? below)?.Play();
    }

    private void Leave(PageFrame frame, Throw thrown = default)
    {
        frame.Go(thrown);
        if (Top is { } next && IsWaiting(next))
            Below(frame.Page)?.PutOut();
        PlayMusic();
        // A closed page that waited to be covered by this one goes too.
        foreach (PageFrame before in _frames)
            if (before.IsLeaving && before != frame)
                before.Go(thrown);
    }

    /// <summary>Asks one page after the other whether it may be closed, the uppermost first. False if they are being asked already.</summary>
    private async Task<bool> Ask(PageFrame[] frames)
    {
        if (_isAsking)
            return false;
        _isAsking = true;
        try
        {
            foreach (PageFrame frame in frames)
                if (!await frame.Page.Ask())
                    return false;
            return frames.All(frame => frame.Exists);
        }
        finally { _isAsking = false; }
    }
}
