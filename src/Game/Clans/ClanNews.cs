namespace Zarn.Clans;

/// <summary>Something that a captain has done to the player, such as removing them.</summary>
/// <param name="Kind">What it was.</param>
/// <param name="Clan">The club, as it was then.</param>
public sealed record ClanNews(ClanNewsKind Kind, ClanNotification Clan);

public enum ClanNewsKind
{
    /// <summary>The player was removed.</summary>
    KickedOut,

    /// <summary>The player is the new captain.</summary>
    ChangeOwner,

    /// <summary>The club is gone.</summary>
    Deleted,

    /// <summary>The player's request to join was accepted.</summary>
    LetIn,

    /// <summary>The player's request to join was declined.</summary>
    TurnedDown,
}
