namespace Zarn.App;

/// <summary>What must be settled on the side of playing before the main menu opens.</summary>
[Flags]
public enum EGameplayReadyTag
{
    None = 0,

    /// <summary>Rewards that wait for the player can be taken.</summary>
    Claim = 1,

    All = Claim,
}
