namespace Zarn.League.World;

/// <summary>A professional side of the league, as `content/clubs.json` describes it.</summary>
public sealed record Team
{
    public required string Code { get; init; }
    public required string City { get; init; }
    public required string State { get; init; }
    public required string Nickname { get; init; }
    public required string Stadium { get; init; }

    /// <summary>What it wears at home, such as "#9B3D00".</summary>
    public string Home { get; init; } = "";

    /// <summary>The same as the wire writes colours: "9B3D00".</summary>
    public string Colour => Home.TrimStart('#');

    /// <summary>Older codes of the team, which the league reads but never sends.</summary>
    public IReadOnlyList<string> Aliases { get; init; } = [];

    /// <summary>Position in the file, from 1: what feeds call `TeamID`.</summary>
    public int Number { get; init; }

    /// <summary>The number by which the game itself knows the team: older codes count too.</summary>
    public int TeamId { get; init; }

    public string Conference { get; init; } = "";
    public string Division { get; init; } = "";

    public string Name => $"{City} {Nickname}";
}
