using Material.Icons;
using Zarn.UI.Football;

namespace Zarn.SportsData;

/// <summary>What the game shows of a team. At home it plays in deep colours, on the road in pale ones.</summary>
public sealed record TeamData
{
    public required TeamId TeamId { get; init; }

    /// <summary>Its index in the list of teams, from 0, which also decides the pattern of its jersey.</summary>
    public required int Index { get; init; }
    public required string TeamAbbreviation { get; init; }
    public required string TeamCity { get; init; }

    /// <summary>Two letters.</summary>
    public required string TeamState { get; init; }
    public required string TeamStadium { get; init; }
    public required string TeamName { get; init; }

    /// <summary>City and name.</summary>
    public string FullName => $"{TeamCity} {TeamName}";

    /// <summary>The icon on its badge.</summary>
    public required MaterialIconKind Emblem { get; init; }
    public required Color HomeColor { get; init; }
    public required Color HomeColorText { get; init; }
    public required Color AwayColor { get; init; }
    public required Color AwayColorText { get; init; }

    /// <summary>The colour of stripes and rings; never used for text.</summary>
    public required Color AccentColor { get; init; }

    /// <summary>The part that drawings need.</summary>
    public TeamLook Look => new(TeamAbbreviation, TeamName, Emblem, Index, HomeColor, HomeColorText, AwayColor, AwayColorText, AccentColor);
}
