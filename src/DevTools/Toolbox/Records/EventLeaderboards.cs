namespace Zarn.DevTools.Toolbox.Records;

/// <summary>Which pages of a ranking have been fetched.</summary>
public sealed record EventLeaderboardPage
{
    public uint UpperPage { get; init; }
    public uint LowerPage { get; init; }
}

/// <summary>A line-up's place in a ranking, with its points as exactly as the league counts them.</summary>
public sealed record EventDeckProfileLeaderboard
{
    public Guid EventId { get; init; }
    public Guid DeckId { get; init; }
    public Guid PlayerId { get; init; }
    public double Score { get; init; }
    public uint Position { get; init; }
}
