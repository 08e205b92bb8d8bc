/*
 * Numbers the positions; grouping cards by position follows these values, None first.
 */
using Zarn.Core.Json;


namespace Zarn.Store.Cards;

/// <summary>An athlete's position.</summary>
[UnknownAs(None)]
public enum CardPosition
{
    None = 0,
    QB = 1,
    RB = 2,
    WR = 3,
    TE = 4,
    K = 5,
}
