namespace Zarn.Clans;

/// <summary>Who may join a club.</summary>
public enum ClanPrivacyType
{
    /// <summary>Everybody may join at once.</summary>
    Public = 0,

    /// <summary>Managers ask, and the captain decides.</summary>
    Private = 1,

    /// <summary>Only by invitation or with a code.</summary>
    Closed = 2,
}
