namespace Zarn.Clans;

/// <summary>What a captain has done to the player.</summary>
/// <param name="Kind">What it was.</param>
/// <param name="Club">The club, as it was then.</param>
public sealed record ClanNews(ClanNewsKind Kind, ClanNotification Club);

public enum ClanNewsKind
{
    /// <summary>The player was removed.</summary>
    KickedOut,

    /// <summary>The player leads the club now.</summary>
    ChangeOwner,

    /// <summary>The club is gone.</summary>
    Deleted,
}
