namespace Zarn.Clans;

/// <summary>
/// What has become of the player in a club: what its captain has done, or how the player's own joining or founding ended after they had stopped
/// waiting for it.
/// </summary>
/// <param name="Kind">What it was.</param>
/// <param name="Clan">The club, as it was then.</param>
public sealed record ClanNews(ClanNewsKind Kind, ClanNotification Clan)
{
    /// <summary>Whether it is so while this is the player's club.</summary>
    public bool IsSo(OwnClan own) => Kind switch
    {
        ClanNewsKind.LetIn => own.Clan?.Id == Clan.ClanId,
        ClanNewsKind.ChangeOwner => own.Clan?.Id == Clan.ClanId && own.IsCaptain(Clan.PlayerId),
        ClanNewsKind.TurnedDown => own.Clan?.Id != Clan.ClanId,
        _ => !own.IsMember,
    };

    /// <summary>Whether both tell the same of the same club.</summary>
    public bool IsSame(ClanNews other) => (Kind, Clan.ClanId) == (other.Kind, other.Clan.ClanId);
}

public enum ClanNewsKind
{
    /// <summary>The player was removed.</summary>
    KickedOut,

    /// <summary>The player is the captain now.</summary>
    ChangeOwner,

    /// <summary>The club is gone.</summary>
    Deleted,

    /// <summary>The player's request to join was accepted, or they have joined by themselves.</summary>
    LetIn,

    /// <summary>The player's request to join was declined.</summary>
    TurnedDown,
}
