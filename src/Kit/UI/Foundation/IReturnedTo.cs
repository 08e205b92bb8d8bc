namespace Zarn.UI.Foundation;

/// <summary>
/// Does something whenever the player comes back to its screen from a page. In a narrow window it's shown again then, and knows by
/// <c>OnEnabled</c>; in a wide one it has stood in sight beside that page.
/// </summary>
public interface IReturnedTo
{
    /// <summary>The page beside it was closed.</summary>
    void ReturnedTo();
}
