using Zarn.Core.Json;


namespace Zarn.Store.Catalog;

/// <summary>What kind of thing an item of the catalog is. Cards of athletes go by their rarity.</summary>
[UnknownAs(Invalid)]
public enum EZarnItemType
{
    Common = 0,
    Currency = 1,
    FreeAgent = 2,

    /// <summary>Says that a reward which there is once has been taken.</summary>
    FTUERewardsToken = 3,
    Legendary = 4,
    Modifier = 5,
    Premium = 6,

    /// <summary>What a purchase with play money grants, to be exchanged for the goods.</summary>
    Primarystore = 7,
    XP = 8,
    Token = 9,
    Invalid = int.MaxValue,
}
