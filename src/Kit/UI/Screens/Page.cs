using Zarn.UI.Overlays;

namespace Zarn.UI.Screens;

/// <summary>
/// A full screen that covers the previous one and leads back to it. It has a bar of its own. The ground, the animation, Escape and the swipe
/// back come from <see cref="Pages"/>.
/// </summary>
public abstract class Page : Element, IMayStay
{
    protected Page() => Place = Place.Fill();

    /// <summary>
    /// Whether the page is a scene, such as an opened pack, and fills the whole of a wide window instead of a column. Other pages adapt to the
    /// width of their place, and needn't know the window.
    /// </summary>
    public virtual bool IsScene => false;

    /// <summary>The most that may come by itself while the page is open, even if another one covers it.</summary>
    public virtual Disturbance Allows => IsScene ? Disturbance.None : Disturbance.Question;

    /// <summary>
    /// Whether something is running on the page to which the player wants to return, such as a game. In a wide window, pages that are opened beside
    /// it cover it instead of closing it, and buttons that lead to the menu leave it open. Only one page can wait like that.
    /// </summary>
    public virtual bool GoesOn => false;

    /// <summary>
    /// Closes the page, after <see cref="MayClose"/> has agreed. For the button at the top left: <c>new ScreenBar(title, Close)</c>
    /// </summary>
    public void Close() => Forget(PageStack.Leave(this, asks: true));

    /// <summary>Makes the next page open from this one, even if the player has pressed something on the other column meanwhile.</summary>
    protected void GoOnFromHere() => FindAbove<ScreenColumn>()?.CountAsPressed();

    /// <summary>
    /// Call it when the page shows another thing than the one it was opened for. The screen from which it was opened then marks the button whose
    /// <see cref="ButtonBase.Subject"/> is this thing.
    /// </summary>
    protected void ShowsNow(object subject) => PageStack.Instance?.Below(this)?.Light(subject);

    /// <summary>The screen from which the page was opened.</summary>
    internal Element? Opener { get; set; }

    /// <summary>Whether <see cref="MayClose"/> is running. The page may be covered by others then.</summary>
    internal bool IsAsking { get; private set; }

    bool IMayStay.IsAsking => IsAsking;

    /// <summary>Whether the page may be closed. A page with unsaved changes asks the player first.</summary>
    protected virtual Task<bool> MayClose() => Task.FromResult(true);

    internal async Task<bool> Ask()
    {
        IsAsking = true;
        try { return await MayClose(); }
        finally { IsAsking = false; }
    }
}

/// <summary>What may come by itself, from what disturbs least. Where one of them may come, those before it may, too.</summary>
public enum Disturbance
{
    None,

    /// <summary>A toast that goes again.</summary>
    Toast,

    /// <summary>A toast that stays until it is answered.</summary>
    Question,

    Popup,
}

/// <summary>A page on which the player chooses something: <c>Card? chosen = await Pages.Open(new CardChoice(cards))</c></summary>
public abstract class Page<TAnswer> : Page
{
    /// <summary>The player's answer.</summary>
    internal TAnswer? Given { get; private set; }

    /// <summary>Closes the page with an answer, without asking <see cref="Page.MayClose"/>.</summary>
    protected void Answer(TAnswer answer)
    {
        Given = answer;
        Forget(PageStack.Leave(this, asks: false));
    }
}
