using Zarn.UI.Overlays;

namespace Zarn.UI.Screens;

/// <summary>
/// A full screen that comes over the one before and goes back to it. It builds itself like any element and brings its own bar; its
/// ground, its motion, Escape and the swipe back it has from <see cref="Pages"/>.
/// </summary>
public abstract class Page : Element, IMayStay
{
    /// <summary>As large as the window.</summary>
    protected Page() => Place = Place.Fill();

    /// <summary>
    /// Whether it's a scene, such as an opened pack: it takes the whole of a wide window, on both columns. Others needn't know how wide the
    /// window is, but take their width from the place that they have.
    /// </summary>
    public virtual bool IsScene => false;

    /// <summary>Whether what waits for an answer never stands on it: there is no time for that in a live game, and a scene is read down to its foot.</summary>
    public virtual bool KeepsQuestionsAway => IsScene;

    /// <summary>
    /// Whether something is on there that the player wants to come back to, such as a game. In a wide window what he opens beside it comes over
    /// it, and what leads him to the menu leaves it where it is. Only one waits like that.
    /// </summary>
    public virtual bool GoesOn => false;

    /// <summary>Goes back, after it has asked what there is to ask. For the button at the top left: <c>new ScreenBar(title, Close)</c></summary>
    public void Close() => Forget(PageStack.Leave(this, asks: true));

    /// <summary>What it does next by itself follows from it, and not from what the player may have pressed beside it meanwhile.</summary>
    protected void GoOnFromHere() => FindAbove<ScreenColumn>()?.CountAsPressed();

    /// <summary>Says that it shows another thing than it was opened for. The screen beside it lights what a page came from, by its <see cref="ButtonBase.Subject"/>.</summary>
    protected static void ShowsNow(object subject)
    {
        foreach (ScreenColumn column in Stage.Current.Root.FindAll<ScreenColumn>())
            column.Light(subject);
    }

    /// <summary>The screen that it comes from, and that waits for it.</summary>
    internal Element? Opener { get; set; }

    /// <summary>Whether the player is just being asked if it may go; it may lie under other pages then.</summary>
    internal bool IsAsking { get; private set; }

    bool IMayStay.IsAsking => IsAsking;

    /// <summary>Whether it may go; a page with something unsaved asks the player first, and stays where it is until they answer.</summary>
    protected virtual Task<bool> MayClose() => Task.FromResult(true);

    internal async Task<bool> Ask()
    {
        IsAsking = true;
        try { return await MayClose(); }
        finally { IsAsking = false; }
    }
}

/// <summary>A page that finds something out: <c>Card? chosen = await Pages.Open(new CardChoice(cards))</c></summary>
public abstract class Page<TAnswer> : Page
{
    /// <summary>What the player has answered.</summary>
    internal TAnswer? Given { get; private set; }

    /// <summary>Goes back with an answer, and asks nothing more.</summary>
    protected void Answer(TAnswer answer)
    {
        Given = answer;
        Forget(PageStack.Leave(this, asks: false));
    }
}
