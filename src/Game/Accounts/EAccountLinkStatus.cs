namespace Zarn.Accounts;

/// <summary>Whether the player can be played on other devices too.</summary>
public enum EAccountLinkStatus
{
    /// <summary>A guest, who lives on this device only.</summary>
    NotLinked = 0,
    Linked = 1,
}
