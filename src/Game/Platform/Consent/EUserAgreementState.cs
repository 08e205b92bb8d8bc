namespace Zarn.Platform.Consent;

/// <summary>Whether the player's privacy choices are known.</summary>
public enum EUserAgreementState
{
    /// <summary>Not started yet.</summary>
    Invalid = 0,

    /// <summary>The player has to be asked.</summary>
    Initialized = 1,
    Completed = 2,

    /// <summary>The choices can't be found out, and the player can't be asked.</summary>
    Faulted = 3,
}
