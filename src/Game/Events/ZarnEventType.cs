using Zarn.Core.Json;


namespace Zarn.Events;

/// <summary>The difficulty of an event.</summary>
[UnknownAs(Invalid)]
public enum ZarnEventType
{
    Invalid = -1,
    Exhibition = 0,
    Rookie = 1,
    Pro = 2,
    AllStar = 3,
}
