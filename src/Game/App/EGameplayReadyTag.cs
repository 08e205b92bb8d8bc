namespace Zarn.App;

/// <summary>What must be settled on the side of playing before the main menu opens.</summary>
[Flags]
public enum EGameplayReadyTag
{
    None = 0,

    /// <summary>It is known which rewards wait for the player.</summary>
    Claim = 1,

    All = Claim,
}
