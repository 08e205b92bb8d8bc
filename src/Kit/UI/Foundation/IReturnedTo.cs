namespace Zarn.UI.Foundation;

/// <summary>
/// Gets a call when the player returns to its screen from a page. It is needed in a wide window, where the screen was visible beside the page
/// all the time. In a narrow window the screen was hidden, and <c>OnEnabled</c> is called instead.
/// </summary>
public interface IReturnedTo
{
    /// <summary>Called when the page beside the screen was closed.</summary>
    void ReturnedTo();
}
