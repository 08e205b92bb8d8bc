namespace Zarn.Clans;

/// <summary>Who may join a club.</summary>
public enum ClanPrivacyType
{
    /// <summary>Everybody, at once.</summary>
    Public = 0,

    /// <summary>Whom the captain lets in.</summary>
    Private = 1,

    /// <summary>Nobody without an invitation.</summary>
    Closed = 2,
}
