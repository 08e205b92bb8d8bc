using Zarn.Engine.Input;
using Zarn.Engine.Scenes;
using Zarn.UI.Overlays;
using Zarn.UI.Sounds;
using Zarn.UI.Stadium;

namespace Zarn.UI.Screens;

/// <summary>
/// Holds the pages of a scene, above the screen that it began with, and goes with them when the scene does. In a narrow window one covers
/// the other; in a wide one the last two screens stand side by side, and a page that was opened at the left takes the place of that at the right.
/// </summary>
internal sealed class PageStack : UISingleton<PageStack>
{
    private const float GivesWay = 0.25f;

    /// <summary>The place at the left of both columns.</summary>
    private const float OutOfSight = 2;

    private readonly Element? _ground;
    private readonly MenuColumn? _menu;
    private readonly ILeads? _leads;
    private readonly List<PageFrame> _frames = [];
    private bool _isAsking, _isSettingOut, _isOutOfDate, _isBackAtMenu;

    private PageStack(Element? ground)
    {
        (_ground, _menu, _leads) = (ground, ground?.Find<MenuColumn>(withHidden: true), ground as ILeads);
        Place = Place.Fill();
    }

    /// <summary>The one of this scene, which comes into being when it is first needed.</summary>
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

    /// <summary>The page that the player is on.</summary>
    public PageFrame? Top => _frames.FindLast(frame => !frame.IsLeaving);

    /// <summary>The page from which another has come; none where that was the screen that all began with.</summary>
    public PageFrame? Below(PageFrame frame)
    {
        for (int i = _frames.Count - 1; i >= 0; i--)
            if (!_frames[i].IsLeaving && _frames[i].Depth < frame.Depth)
                return _frames[i];
        return null;
    }

    /// <summary>What a page has come from.</summary>
    private ScreenColumn? Below(Page page) => page.Opener?.FindAbove<ScreenColumn>() ?? _menu;

    /// <summary>Whether there is room for two screens.</summary>
    private static bool IsWide => Stage.Current.IsWide;

    /// <summary>Whether the player has a choice between two screens, and the last press tells which one he means. A scene is over both.</summary>
    private bool IsBeside => IsWide && Top is not { Page.IsScene: true };

    /// <summary>Opens a page over the one that the player is on. In a wide window it comes beside the screen that it follows, which is the one pressed last unless told.</summary>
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

    /// <summary>Opens a page that has come by itself, over the one that it belongs to. In a wide window the player may be busy beside that.</summary>
    public Task OpenOver(Page below, Page page)
    {
        if (!IsWide || below.FindAbove<PageFrame>() is not { IsLeaving: false } frame)
            return Open(page);
        return Show(page, frame.Depth, frame);
    }

    /// <summary>Leaves a page, if it may go. One that others cover is gone unseen.</summary>
    public static async Task Leave(Page page, bool asks, Throw thrown = default)
    {
        if (page.FindAbove<PageStack>() is not { } stack || page.FindAbove<PageFrame>() is not { IsLeaving: false } frame)
            return;
        if (asks && frame.Depth == 1 && stack._leads?.LeaveAll is { } leaveAll)
        {
            leaveAll();
            return;
        }
        // The left one of two never goes alone, but leaves what waits beneath the right one.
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

    /// <summary>Leaves all pages, because a button leads to a tab of the menu. One in the menu itself changes only that, where the player sees both.</summary>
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
        // It still covers everything in this frame. A page that opens meanwhile comes over it, and from the screen below.
        _isBackAtMenu = Top is not null;
        if (_isBackAtMenu)
            PressShield.Raise();
        Guard.Call(unseen);
        _isBackAtMenu = false;
    }

    /// <summary>Takes all pages away, whatever they hold.</summary>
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

    /// <summary>Counts a page no longer.</summary>
    public void Forget(PageFrame frame)
    {
        _frames.Remove(frame);
        if (!Exists)
            return;
        // One that was left, but stayed for this one to cover it, would stay for good, and deaf.
        if (_frames is [.., { IsLeaving: true, Exists: true } left])
            left.Go();
        SetOut();
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        ToastScreens.Tell();
    }

    protected override void OnDestroyed()
    {
        HomeStadium.Instance?.PageBeside = 0;
        base.OnDestroyed();
    }

    protected override void Arrange()
    {
        base.Arrange();
        SetOut();
    }

    /// <summary>Puts each page where its share says, and hides what is covered.</summary>
    public void SetOut()
    {
        _isOutOfDate = true;
        if (_isSettingOut)
            return;
        _isSettingOut = true;
        try
        {
            // What is hidden or ends by it may take other pages along.
            while (_isOutOfDate)
            {
                _isOutOfDate = false;
                SetOutPages();
            }
        }
        finally { _isSettingOut = false; }
    }

    private void SetOutPages()
    {
        Columns columns = new(Width);
        PageFrame? top = Top;
        // How much of the window those above cover, and how many places they push the others to the left; the last of these is still being counted.
        float covered = 0, pushed = 0, taken = 0;
        int depth = int.MaxValue;
        for (int i = _frames.Count - 1; i >= 0 && !_isOutOfDate; i--)
        {
            PageFrame frame = _frames[i];
            frame.Column.IsInFront = frame == top;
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
            frame.StandIn(columns, pushed, -GivesWay * covered * Width, isCovering: i > 0 && _frames[i - 1].Depth == depth);
            Uncover(frame, pushed < OutOfSight ? Math.Max(covered, taken) : 1);
            taken = Math.Max(taken, frame.Share);
        }
        if (_isOutOfDate)
            return;
        HomeStadium.Instance?.PageBeside = Math.Min(1, pushed + taken);
        if (_ground is null)
            return;
        _ground.Position = new(-GivesWay * covered * Width, 0);
        _ground.Active = covered < 1 && pushed + taken < OutOfSight;
        _ground.KeepsLayers = covered > 0;
        _menu?.IsInFront = top is null;
        _menu?.Pushed = pushed + taken;
    }

    private static void Uncover(PageFrame frame, float covered)
    {
        frame.Active = covered < 1;
        frame.KeepsLayers = covered > 0;
        if (frame.IsLeaving && covered >= 1)
            frame.Destroy();
    }

    /// <summary>The pages that the player hasn't left, from the uppermost down to a depth.</summary>
    private PageFrame[] From(int depth) => [.. _frames.Where(frame => !frame.IsLeaving && frame.Depth >= depth).Reverse()];

    private static bool IsWaiting(PageFrame frame) => frame.Page.GoesOn && !frame.ActiveInTree;

    /// <summary>Leaves what goes on there beneath the page that comes in its column.</summary>
    private static bool LetWait(PageFrame frame, int depth)
    {
        if (frame.Page.GoesOn)
            frame.Depth = depth;
        return frame.Page.GoesOn;
    }

    /// <summary>Another takes the place of what was waiting.</summary>
    private void EndWaiting()
    {
        foreach (PageFrame frame in From(0))
            if (IsWaiting(frame))
                frame.Destroy();
    }

    private Task Show(Page page, int depth, PageFrame? over = null)
    {
        if (IsWide && page.GoesOn)
            EndWaiting();
        OverlayHost.MakeWay(over?.Column);
        // One that was left in this very frame for the next stays until that has covered it. A column never covers a scene.
        foreach (PageFrame before in _frames)
            if (before is { IsLeaving: true, Share: 1 } && (!IsWide || (before.Depth == depth && (page.IsScene || !before.Page.IsScene))))
                before.Stay();
        Element opener = over?.Page ?? _frames.FindLast(frame => !frame.IsLeaving && frame.Depth < depth)?.Page ?? _ground ?? this;
        bool isBusyBeside = over is not null && Stage.Current.Input.Selected is Component selected && ScreenColumn.Of(selected.Owner) != over.Column;
        PageFrame opened = new(this, page, opener, _leads is { IsLeading: true } ? _leads : null, takesKeyboard: !isBusyBeside) { Depth = depth, Source = ScreenColumn.Pressed?.LastThing };
        _frames.Insert(over is null ? _frames.Count : _frames.IndexOf(over) + 1, opened);
        Children.Insert(over is null ? Children.Count : over.Index + 1, opened);
        // What is below must not hear another press, not even one in the same frame.
        Stage.Current.LayOut();
        if (over is null)
            Below(page)?.LightPressed();
        opened.Come();
        return opened.Left;
    }

    /// <summary>The player has opened something else at the left. Where the pages at the right have something unsaved that stays, the new one counts as closed.</summary>
    private async Task Exchange(PageFrame[] beside, Page page, int depth)
    {
        // Many press twice, and only mean one.
        bool isSecondPress = beside[^1].Source is { } source && source == ScreenColumn.Pressed?.LastThing && Time.Real < beside[^1].Opened + PressToEnd.SecondPress;
        if (isSecondPress || !await Ask(beside))
        {
            page.Destroy();
            return;
        }
        foreach (PageFrame frame in beside)
            frame.Stay();
        Task left = Show(page, depth);
        if (page.Get<MusicState>() is null)
            PlayMusic();
        await left;
    }

    /// <summary>That of the last page with one of its own, else that of the screen below, or of what it shows just now. In a narrow window they begin as they come into sight.</summary>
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
        // From page to page one may be in a hurry, always by the same arrow.
        if (Top is null)
            PressShield.Raise();
        PlayMusic();
        // One that stayed for this page to cover it goes too.
        foreach (PageFrame before in _frames)
            if (before.IsLeaving && before != frame)
                before.Go(thrown);
    }

    /// <summary>One page after the other may ask, the uppermost first. While one does, no other way out is heard.</summary>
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
