namespace Zarn.UI.Screens;

/// <summary>
/// The ground of a scene that leads the player through its pages. They don't answer Escape and can't be swiped away, and who goes back from
/// the first of them leaves it all.
/// </summary>
public interface ILeads
{
    /// <summary>Whether it does so just now. Else its pages are like all others.</summary>
    bool IsLeading { get; }

    /// <summary>Leaves it all, after a question. Absent while there is no way out, or nothing that would be lost.</summary>
    Action? LeaveAll { get; }
}
