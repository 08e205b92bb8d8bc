namespace Zarn.Platform.Consent;

/// <summary>How far the player's privacy choices are known.</summary>
public enum EUserAgreementState
{
    /// <summary>Nobody has begun.</summary>
    Invalid = 0,

    /// <summary>The player is still to be asked.</summary>
    Initialized = 1,
    Completed = 2,

    /// <summary>They can't be found out, nor can the player be asked.</summary>
    Faulted = 3,
}
