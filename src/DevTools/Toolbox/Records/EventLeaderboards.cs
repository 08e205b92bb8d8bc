namespace Zarn.DevTools.Toolbox.Records;

/// <summary>The range of a ranking's pages that have been fetched.</summary>
public sealed record EventLeaderboardPage
{
    public uint UpperPage { get; init; }
    public uint LowerPage { get; init; }
}

/// <summary>A line-up's place in a ranking, with its exact points.</summary>
public sealed record EventDeckProfileLeaderboard
{
    public Guid EventId { get; init; }
    public Guid DeckId { get; init; }
    public Guid PlayerId { get; init; }
    public double Score { get; init; }
    public uint Position { get; init; }
}
