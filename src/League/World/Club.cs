namespace Zarn.League.World;

/// <summary>A professional side of the league, as `content/clubs.json` describes it.</summary>
public sealed record Club
{
    public required string Code { get; init; }
    public required string City { get; init; }
    public required string State { get; init; }
    public required string Nickname { get; init; }
    public required string Stadium { get; init; }

    /// <summary>Position in the file, from 1: what feeds call `TeamID`.</summary>
    public int Number { get; init; }

    public string Name => $"{City} {Nickname}";
}
