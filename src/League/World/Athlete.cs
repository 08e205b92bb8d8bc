using System.Text.Json.Serialization;

namespace Zarn.League.World;

/// <summary>An athlete of a team, as `content/athletes.json` describes him.</summary>
public sealed record Athlete
{
    public required Guid ZarnId { get; init; }
    public required string Club { get; init; }
    public required Position Position { get; init; }
    public required int Number { get; init; }
    public required string FirstName { get; init; }
    public required string LastName { get; init; }
    public required Ratings Ratings { get; init; }
    public required string Career { get; init; }

    [JsonIgnore]
    public string Name => $"{FirstName} {LastName}";

    /// <summary>The name as it stands in descriptions of plays: "T.Oakhollow".</summary>
    [JsonIgnore]
    public string ShortName => $"{FirstName[0]}.{LastName}";

    [JsonIgnore]
    public bool HasCards => Position.HasCards();
}
