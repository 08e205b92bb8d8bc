namespace Zarn.SportsData.Athletes;

/// <summary>Whether one athlete can play.</summary>
public sealed record PlayerStatus
{
    public Guid ZarnId { get; init; }

    public InjuryStatus Status { get; init; } = InjuryStatus.Unknown;
}

/// <summary>Whether each athlete can play in a week.</summary>
public sealed record PlayerStatusWrapper
{
    public List<PlayerStatus> Players { get; init; } = [];
}
