namespace Zarn.Accounts;

/// <summary>What came of linking the player to an account.</summary>
public enum LinkOutcome
{
    /// <summary>The player belongs to the account and plays on.</summary>
    Linked,

    /// <summary>The account has a player of its own. Nothing has changed yet: ask which of the two is to go on.</summary>
    HasOtherProfile,
}
