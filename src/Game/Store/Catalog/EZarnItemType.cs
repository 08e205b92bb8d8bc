using Zarn.Core.Json;


namespace Zarn.Store.Catalog;

/// <summary>The kind of a catalog item. For cards of athletes it is their rarity.</summary>
[UnknownAs(Invalid)]
public enum EZarnItemType
{
    Common = 0,
    Currency = 1,
    FreeAgent = 2,

    /// <summary>Shows that a first-time reward has been taken.</summary>
    FTUERewardsToken = 3,
    Legendary = 4,
    Modifier = 5,
    Premium = 6,

    /// <summary>Granted by a purchase with play money, to be exchanged for the goods.</summary>
    Primarystore = 7,
    XP = 8,
    Token = 9,
    Invalid = int.MaxValue,
}
