namespace Zarn.Clans;

/// <summary>
/// The screens and popups to which the buttons of the club screens lead. Menus leave out those that are null.
/// </summary>
public sealed record ClanWays
{
    /// <summary>Shows the player's club after they have joined or founded it, whatever page is open.</summary>
    public Action GoToClan { get; init; } = static () => { };

    /// <summary>Opens the popup for the code of a club.</summary>
    public Action? EnterCode { get; init; }

    /// <summary>Lets the captain invite managers.</summary>
    public Action? Invite { get; init; }

    /// <summary>Shows the captain the requests to join or, where managers join without asking, the new members.</summary>
    public Action? OpenNotificationMenu { get; init; }

    /// <summary>How many of these the captain hasn't seen.</summary>
    public ILive<int>? Newcomers { get; init; }

    /// <summary>Lets the captain remove members.</summary>
    public Action? DropClanMate { get; init; }

    /// <summary>Lets the captain choose a successor; true if the player leaves the club after that.</summary>
    public Action<bool>? CaptainAbdication { get; init; }
}
