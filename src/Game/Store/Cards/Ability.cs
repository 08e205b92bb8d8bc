using System.Text.Json;
using System.Text.Json.Serialization;
using Zarn.Core.Json;

namespace Zarn.Store.Cards;

/// <summary>What a card or a modifier adds to its athlete's points.</summary>
public sealed record Ability
{
    public AbilityType Name { get; init; }

    public AbilityOperation Operation { get; init; }

    /// <summary>A card has the part that is added (0.15 for 15 %), a modifier the factor (1.15 for the same).</summary>
    public double Value { get; init; }
}

/// <summary>How an ability changes points.</summary>
public enum AbilityOperation
{
    Multiply = 0,
}

/// <summary>What a card's booster or a modifier multiplies.</summary>
[JsonConverter(typeof(AbilityTypeConverter))]
public enum AbilityType
{
    PassingTouchdown = 0,
    ReceivingTouchdown = 1,
    RushingTouchdown = 2,
    RushingYards = 3,
    PassingYards = 4,
    ReceivingYards = 5,
    Reception = 6,
    FieldGoals = 7,

    /// <summary>The same as <see cref="Reception"/>; cards use both names.</summary>
    Receptions = 8,
}

/// <summary>Reads "PassingTouchdown" and "PASSING TOUCHDOWN" alike. Abilities that this version doesn't know are left out.</summary>
internal sealed class AbilityTypeConverter() : NamedEnumConverter<AbilityType>(default, ignoreCase: true)
{
    protected override AbilityType Parse(string text) =>
        Enum.TryParse(text.Replace(" ", "", StringComparison.Ordinal), ignoreCase: true, out AbilityType ability) && Enum.IsDefined(ability)
            ? ability
            : throw new JsonException($"“{text}” is no ability.");
}
