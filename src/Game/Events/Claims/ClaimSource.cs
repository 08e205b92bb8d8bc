using Zarn.Online.Json;

namespace Zarn.Events.Claims;

/// <summary>What a claim is for.</summary>
[UnknownAs(Unsupported)]
public enum ClaimSource
{
    /// <summary>A place in an event's ranking.</summary>
    Events = 0,

    /// <summary>A medal.</summary>
    ScoreTarget = 1,

    /// <summary>The club's chest.</summary>
    GroupBattlepass = 2,
    Unsupported = int.MaxValue,
}
