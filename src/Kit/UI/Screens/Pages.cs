using Zarn.UI.Overlays;

namespace Zarn.UI.Screens;

/// <summary>Full screens over the menu or over each other: <c>await Pages.Open(new PrizePoolPage(contest, services))</c></summary>
public static class Pages
{
    /// <summary>Whether any page is open.</summary>
    public static bool AreOpen => PageStack.Instance?.Top is not null;

    /// <summary>
    /// Opens a page over the one that the player is on, in a wide window beside it. Ends when the player leaves it, while it still slides
    /// away, so that what comes back can be up to date. It is cancelled when whoever opened it goes too.
    /// </summary>
    /// <param name="page">The page.</param>
    /// <param name="after">What it follows, where that isn't what the player has just pressed: he may have gone on meanwhile.</param>
    public static Task Open(Page page, Element? after = null) => PageStack.Current.Open(page, after);

    /// <summary>Opens a page that comes by itself, such as a result. It covers the page that it belongs to, and nothing that the player does beside that.</summary>
    public static Task OpenOver(Page below, Page page) => PageStack.Current.OpenOver(below, page);

    /// <summary>Opens a page that is there to find something out. It brings nothing back when the player leaves it without an answer.</summary>
    public static async Task<TAnswer?> Open<TAnswer>(Page<TAnswer> page)
    {
        await Open((Page)page);
        // The page that asked may be closing by now, such as a club's form when the club has ended. Then nobody needs the answer.
        if (page.Opener is { Exists: false } || page.Opener?.FindAbove<PageFrame>() is { IsLeaving: true })
            throw new OperationCanceledException();
        return page.Given;
    }

    /// <summary>Takes all pages away, because what they belong to has ended. None of them asks anything.</summary>
    public static void TakeAway() => PageStack.Instance?.TakeAway();

    /// <summary>
    /// Leaves all pages at once, because a button leads elsewhere. What that changes below them is done unseen, and not at all when one
    /// of the pages has something unsaved that the player wants to keep.
    /// </summary>
    internal static Task LeaveAll(Action unseen)
    {
        if (PageStack.Instance is { Top: not null } stack)
            return stack.LeaveAll(unseen);
        OverlayHost.MakeWay();
        unseen();
        return Task.CompletedTask;
    }
}
