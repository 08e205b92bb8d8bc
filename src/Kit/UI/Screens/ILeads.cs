namespace Zarn.UI.Screens;

/// <summary>
/// A scene that leads the player through its pages one after the other. Escape and swipes don't close these pages, and going back from the
/// first one leaves the scene.
/// </summary>
public interface ILeads
{
    /// <summary>Whether it leads the player at the moment. If not, its pages behave like all others.</summary>
    bool IsLeading { get; }

    /// <summary>Asks the player, and leaves the scene. Null if the player can't leave, or would lose nothing by it.</summary>
    Action? LeaveAll { get; }
}
