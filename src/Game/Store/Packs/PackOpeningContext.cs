namespace Zarn.Store.Packs;

/// <summary>What a pack was opened for; it decides where the player can go from there.</summary>
public enum PackOpeningContext
{
    /// <summary>A reward that was just claimed.</summary>
    Claim = 0,

    /// <summary>It was bought, or came by itself.</summary>
    Shop = 1,

    /// <summary>For an advertisement.</summary>
    AdReward = 2,

    /// <summary>The first launch, which leads on by itself.</summary>
    Ftue = 3,
}
