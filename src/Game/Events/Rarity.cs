using Zarn.Core.Json;


namespace Zarn.Events;

/// <summary>The rarity of the cards with which an event is played.</summary>
[UnknownAs(Common)]
public enum Rarity
{
    Common = 0,
    Premium = 1,
    Legendary = 2,
}
