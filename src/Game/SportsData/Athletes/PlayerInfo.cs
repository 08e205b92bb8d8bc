namespace Zarn.SportsData.Athletes;

/// <summary>All that is known of an athlete around his next game. Whatever isn't known is absent.</summary>
public sealed record PlayerInfo
{
    public Guid ZarnId { get; init; }

    public InjuryStatus Status { get; init; } = InjuryStatus.Active;

    public string Position { get; init; } = "";

    /// <summary>What is expected of him this week.</summary>
    public PlayerInfoProjection? Projection { get; init; }

    public PlayerInfoMatch? NextMatch { get; init; }

    public List<PlayerNews> News { get; init; } = [];
}
