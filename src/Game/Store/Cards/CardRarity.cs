using Zarn.Core.Json;


namespace Zarn.Store.Cards;

/// <summary>How rare a card is.</summary>
[UnknownAs(Undefined)]
public enum CardRarity
{
    Undefined = -1,
    Common = 0,
    Premium = 1,
    Legendary = 2,
    Unique = 3,

    /// <summary>An athlete whom an event lends, and who has no card.</summary>
    FreeAgent = 10,
}
