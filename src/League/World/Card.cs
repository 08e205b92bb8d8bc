using System.Text.Json.Serialization;

namespace Zarn.League.World;

/// <summary>What a card says about its athlete. Spelt as the client reads it.</summary>
public sealed record Card
{
    public required Guid ZarnId { get; init; }
    public required string Name { get; init; }
    public required string FirstName { get; init; }
    public required string LastName { get; init; }
    public required Position Pos { get; init; }
    public required string Number { get; init; }

    /// <summary>A line about him, in English.</summary>
    public string Career { get; init; } = "";
    public string Set { get; init; } = "";
    public required string Team { get; init; }
    public required string CardType { get; init; }
    public int Level { get; init; } = 1;
    public int MaxLevel { get; init; } = 1;

    /// <summary>The offer that recycles the card; free agents have none.</summary>
    public Guid? DustId { get; init; }

    /// <summary>The offer that makes it the next level's card; absent at the highest.</summary>
    public Guid? LevelUpId { get; init; }

    /// <summary>Values are the fraction added: 0.15 is 15 % more.</summary>
    public Ability[] Abilities { get; init; } = [];
}

/// <summary>A modifier that is used up during a game. Spelt as the client reads it.</summary>
/// <param name="Time">Seconds of the game clock.</param>
/// <param name="Abilities">Values are factors: 1.15 is 15 % more.</param>
public sealed record ModifierCard(
    [property: JsonPropertyName("name")] string Name,
    [property: JsonPropertyName("time")] int Time,
    [property: JsonPropertyName("level")] int Level,
    [property: JsonPropertyName("cost")] int Cost,
    Ability[] Abilities);

/// <summary>What a card or modifier makes more of.</summary>
public sealed record Ability(string Name, double Value, string Operation = "Multiply");
