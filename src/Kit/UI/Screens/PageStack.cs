using Zarn.Engine.Input;
using Zarn.Engine.Scenes;
using Zarn.SceneLoading;
using Zarn.UI.Overlays;

namespace Zarn.UI.Screens;

/// <summary>Holds the pages of a scene, above the screen that it began with, and goes with them when the scene does.</summary>
internal sealed class PageStack : UISingleton<PageStack>
{
    private const float GivesWay = 0.25f;

    private readonly Element? _ground;
    private readonly bool _leads;
    private readonly List<PageFrame> _frames = [];
    private bool _isAsking;

    private PageStack(Element? ground, bool leads)
    {
        (_ground, _leads) = (ground, leads);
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
            Element? ground = scene.Children.FirstOrDefault(child => child is not (OverlayHost or BackButtonManager));
            scene.Children.Insert(ground is null ? 0 : ground.Index + 1, new PageStack(ground, leads: scenes?.Current == nameof(Scenes.Ftue)));
            return Instance!;
        }
    }

    /// <summary>The page that the player is on.</summary>
    public PageFrame? Top => _frames.FindLast(frame => !frame.IsLeaving);

    public Task Open(Page page)
    {
        OverlayHost.MakeWay();
        // One that was left in this very frame for the next stays until that has covered it.
        foreach (PageFrame before in _frames)
            if (before is { IsLeaving: true, Share: 1 })
                before.Stay();
        PageFrame opened = new(this, page, opener: Top?.Page ?? _ground ?? this, _leads);
        _frames.Add(opened);
        Children.Add(opened);
        // What is below must not hear another press, not even one in the same frame.
        Stage.Current.LayOut();
        opened.Come();
        return opened.Left;
    }

    /// <summary>Leaves a page, if it may go. One that others cover is gone unseen.</summary>
    public static async Task Leave(Page page, bool asks, Throw thrown = default)
    {
        if (page.FindAbove<PageStack>() is not { } stack || page.FindAbove<PageFrame>() is not { IsLeaving: false } frame)
            return;
        if (asks && !await stack.Ask([frame]))
            return;
        if (frame == stack.Top)
            stack.Uncover(frame, thrown);
        else
            frame.Destroy();
    }

    public async Task LeaveAll(Action unseen)
    {
        PageFrame[] all = [.. _frames.Where(frame => !frame.IsLeaving).Reverse()];
        if (!await Ask(all))
            return;
        OverlayHost.MakeWay();
        foreach (PageFrame between in all.Skip(1))
            between.Destroy();
        Uncover(all[0]);
        // It still covers everything in this frame. A page that opens meanwhile comes over it, and from the screen below.
        Guard.Call(unseen);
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

    protected override void Arrange()
    {
        base.Arrange();
        SetOut();
    }

    /// <summary>Puts each page where its share says, and hides what is covered.</summary>
    public void SetOut()
    {
        float covered = 0;
        for (int i = _frames.Count - 1; i >= 0; i--)
        {
            PageFrame frame = _frames[i];
            frame.Put((1 - frame.Share - GivesWay * covered) * Width);
            frame.Active = covered < 1;
            frame.KeepsLayers = covered > 0;
            if (frame.IsLeaving && covered >= 1)
                frame.Destroy();
            covered = Math.Max(covered, frame.Share);
        }
        _ground?.Position = new(-GivesWay * covered * Width, 0);
        _ground?.Active = covered < 1;
        _ground?.KeepsLayers = covered > 0;
    }

    private void Uncover(PageFrame frame, Throw thrown = default)
    {
        frame.Go(thrown);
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
