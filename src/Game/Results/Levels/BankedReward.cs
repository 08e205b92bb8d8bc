namespace Zarn.Results.Levels;

/// <summary>A reward that a level has given.</summary>
public sealed record BankedReward
{
    public Guid ItemId { get; init; }

    public int Quantity { get; init; }

    public Track Track { get; init; }
}
