using Zarn.UI.Overlays;

namespace Zarn.UI.Screens;

/// <summary>Full screens over the menu or over each other: <c>await Pages.Open(new PrizePoolPage(contest, services))</c></summary>
public static class Pages
{
    /// <summary>Whether any page is open.</summary>
    public static bool AreOpen => PageStack.Instance?.Top is not null;

    /// <summary>
    /// Opens a page over all that is there. Ends when the player leaves it, while it still slides away, so that what comes back can be
    /// up to date. It is cancelled when whoever opened it goes too.
    /// </summary>
    public static Task Open(Page page) => PageStack.Current.Open(page);

    /// <summary>Opens a page that is there to find something out. It brings nothing back when the player leaves it without an answer.</summary>
    public static async Task<TAnswer?> Open<TAnswer>(Page<TAnswer> page)
    {
        await Open((Page)page);
        return page.Given;
    }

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
