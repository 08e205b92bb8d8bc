using Zarn.Core.Json;


namespace Zarn.Localisation;

/// <summary>The medals that an event gives for points.</summary>
[UnknownAs(Unsupported)]
public enum ScoreTargetRank
{
    Bronze = 0,
    Silver = 1,
    Gold = 2,

    /// <summary>A medal that only a newer version knows.</summary>
    Unsupported = int.MaxValue,
}
