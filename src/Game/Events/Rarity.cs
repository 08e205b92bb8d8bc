using Zarn.Core.Json;


namespace Zarn.Events;

/// <summary>The cards that an event is played with.</summary>
[UnknownAs(Common)]
public enum Rarity
{
    Common = 0,
    Premium = 1,
    Legendary = 2,
}
