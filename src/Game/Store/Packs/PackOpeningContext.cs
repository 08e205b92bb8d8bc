namespace Zarn.Store.Packs;

/// <summary>Why a pack is opened. It decides which pages the player can go to afterwards.</summary>
public enum PackOpeningContext
{
    /// <summary>A reward that was just claimed.</summary>
    Claim = 0,

    /// <summary>The pack was bought, or opened by itself later on.</summary>
    Shop = 1,

    /// <summary>The reward for an advertisement.</summary>
    AdReward = 2,

    /// <summary>The first launch, which continues by itself.</summary>
    Ftue = 3,
}
