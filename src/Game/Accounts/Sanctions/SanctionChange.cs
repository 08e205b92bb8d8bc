namespace Zarn.Accounts.Sanctions;

/// <summary>What has become of a sanction or a warning.</summary>
public enum SanctionChange
{
    Activated,

    /// <summary>Its time is over.</summary>
    Expired,

    /// <summary>Moderation has taken it back.</summary>
    Lifted,
}
