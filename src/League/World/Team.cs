namespace Zarn.League.World;

/// <summary>A professional team of the league, as `content/clubs.json` describes it.</summary>
public sealed record Team
{
    public required string Code { get; init; }
    public required string City { get; init; }
    public required string State { get; init; }
    public required string Nickname { get; init; }
    public required string Stadium { get; init; }

    /// <summary>The colour of its home jersey, such as "#9B3D00".</summary>
    public string Home { get; init; } = "";

    /// <summary>The same colour as the wire writes it: "9B3D00".</summary>
    public string Colour => Home.TrimStart('#');

    /// <summary>Older codes of the team. The league understands them but never sends them.</summary>
    public IReadOnlyList<string> Aliases { get; init; } = [];

    /// <summary>Its place in the file, from 1. Sport files call it `TeamID`.</summary>
    public int Number { get; init; }

    /// <summary>The number by which the client knows the team. It counts older codes too.</summary>
    public int TeamId { get; init; }

    public string Conference { get; init; } = "";
    public string Division { get; init; } = "";

    public string Name => $"{City} {Nickname}";
}
