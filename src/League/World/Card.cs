using System.Text.Json.Serialization;

namespace Zarn.League.World;

/// <summary>The athlete's data on a card. The members here are named as the client reads them.</summary>
public sealed record Card
{
    public required Guid ZarnId { get; init; }
    public required string Name { get; init; }
    public required string FirstName { get; init; }
    public required string LastName { get; init; }
    public required Position Pos { get; init; }
    public required string Number { get; init; }

    /// <summary>A line about the athlete's career, in English.</summary>
    public string Career { get; init; } = "";
    public string Set { get; init; } = "";
    public required string Team { get; init; }
    public required string CardType { get; init; }
    public int Level { get; init; } = 1;
    public int MaxLevel { get; init; } = 1;

    /// <summary>The offer that recycles the card; null for free agents.</summary>
    public Guid? DustId { get; init; }

    /// <summary>The offer that exchanges the card for one of the next level; null at the highest.</summary>
    public Guid? LevelUpId { get; init; }

    /// <summary>The value is what is added: 0.15 for 15 % more points.</summary>
    public Ability[] Abilities { get; init; } = [];
}

/// <summary>A modifier, which is used up when a player applies it in a game. The members here are named as the client reads them.</summary>
/// <param name="Time">Seconds of the game clock.</param>
/// <param name="Abilities">The value is a factor: 1.15 for 15 % more points.</param>
public sealed record ModifierCard(
    [property: JsonPropertyName("name")] string Name,
    [property: JsonPropertyName("time")] int Time,
    [property: JsonPropertyName("level")] int Level,
    [property: JsonPropertyName("cost")] int Cost,
    Ability[] Abilities);

/// <summary>The points that a card or modifier raises, and by how much.</summary>
public sealed record Ability(string Name, double Value, string Operation = "Multiply");
