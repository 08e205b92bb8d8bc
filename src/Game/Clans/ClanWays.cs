namespace Zarn.Clans;

/// <summary>
/// Where the screens of clubs lead beyond themselves. A way that nobody has filled in is left out of the menus.
/// </summary>
public sealed record ClanWays
{
    /// <summary>Leads to the player's club, from whatever page they are on. They have just joined or founded it.</summary>
    public Action GoToClan { get; init; } = static () => { };

    /// <summary>Asks for the code of a club.</summary>
    public Action? EnterCode { get; init; }

    /// <summary>Lets the captain invite managers.</summary>
    public Action? Invite { get; init; }

    /// <summary>Shows the captain who wants to join or, where nobody needs to ask, who is new.</summary>
    public Action? OpenNotificationMenu { get; init; }

    /// <summary>How many of them the captain hasn't seen.</summary>
    public ILive<int>? Newcomers { get; init; }

    /// <summary>Lets the captain choose who has to leave.</summary>
    public Action? DropClanMate { get; init; }

    /// <summary>Lets the captain choose another one, and then leave too if told so.</summary>
    public Action<bool>? CaptainAbdication { get; init; }
}
