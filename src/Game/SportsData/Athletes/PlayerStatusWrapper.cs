namespace Zarn.SportsData.Athletes;

/// <summary>Who can play in a week.</summary>
public sealed record PlayerStatusWrapper
{
    public List<PlayerStatus> Players { get; init; } = [];
}
