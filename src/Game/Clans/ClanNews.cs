namespace Zarn.Clans;

/// <summary>What a captain has done to the player.</summary>
/// <param name="Kind">What it was.</param>
/// <param name="Clan">The club, as it was then.</param>
public sealed record ClanNews(ClanNewsKind Kind, ClanNotification Clan);

public enum ClanNewsKind
{
    /// <summary>The player was removed.</summary>
    KickedOut,

    /// <summary>The player leads the club now.</summary>
    ChangeOwner,

    /// <summary>The club is gone.</summary>
    Deleted,

    /// <summary>The player had asked to be let in, and is a member now.</summary>
    LetIn,

    /// <summary>The player had asked to be let in, and waits in vain.</summary>
    TurnedDown,
}
