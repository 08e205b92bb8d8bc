using Zarn.UI.Overlays;

namespace Zarn.UI.Screens;

/// <summary>Opens full screens above the menu or above each other: <c>await Pages.Open(new PrizePoolPage(contest, services))</c></summary>
public static class Pages
{
    /// <summary>Whether any page is open.</summary>
    public static bool AreOpen => PageStack.Instance?.Top is not null;

    /// <summary>The most that may come by itself now. Without a page that is anything.</summary>
    public static Disturbance Allow => PageStack.Instance?.Allows ?? Disturbance.Popup;

    /// <summary>
    /// Opens a page over the uppermost one, in a wide window beside it. Completes when the player leaves the page, while it still moves out, so
    /// that the screen below can be updated. It is cancelled if that screen is closed too.
    /// </summary>
    /// <param name="page">The page.</param>
    /// <param name="after">The element from which it opens. Null for the last pressed one, which may be wrong if the player had to wait.</param>
    public static Task Open(Page page, Element? after = null) => PageStack.Current.Open(New(page), after);

    /// <summary>Opens a page by itself, such as a result. It covers the page that it belongs to, but not the screen beside that.</summary>
    public static Task OpenOver(Page below, Page page) => PageStack.Current.OpenOver(below, New(page));

    /// <summary>Opens a page on which the player chooses something. Returns null if the player leaves it without an answer.</summary>
    public static async Task<TAnswer?> Open<TAnswer>(Page<TAnswer> page)
    {
        await Open((Page)page);
        // The page that asked may be closed, for instance when a club was dissolved while its form was open. Then nobody needs the answer.
        if (page.Opener is { Exists: false } || page.Opener?.FindAbove<PageFrame>() is { IsLeaving: true })
            throw new OperationCanceledException();
        return page.Given;
    }

    /// <summary>Closes all pages without asking them, because the thing that they are about has ended.</summary>
    public static void TakeAway() => PageStack.Instance?.TakeAway();

    /// <summary>
    /// Closes all pages at once, because a button leads elsewhere. <paramref name="unseen"/> changes the screen below while it is still covered.
    /// If a page has unsaved changes and the player stays, nothing happens.
    /// </summary>
    internal static Task LeaveAll(Action unseen)
    {
        if (PageStack.Instance is { Top: not null } stack)
            return stack.LeaveAll(unseen);
        OverlayHost.MakeWay();
        unseen();
        return Task.CompletedTask;
    }

    /// <summary>
    /// Refuses a page that can't come any more, before anything is closed for it. A page that was opened by a double press is destroyed without
    /// having been seen.
    /// </summary>
    private static Page New(Page page) =>
        page is { Exists: true, Opener: null } ? page : throw new InvalidOperationException($"{page.Name} was opened before. Make a new page each time.");
}
