namespace Zarn.SportsData.Athletes;

/// <summary>What is expected of the athletes in a week.</summary>
public sealed record WeeklyProjection
{
    public string Season { get; init; } = "";

    public int Week { get; init; }

    public List<PlayerProjection> Projections { get; init; } = [];
}
