using System.Text.Json.Serialization;

namespace Zarn.Store.Cards;

/// <summary>Something that a player collects copies of, as its item in the catalog describes it.</summary>
public abstract record BaseCard
{
    /// <summary>The item of the catalog: for athletes one for each rarity and level.</summary>
    [JsonIgnore]
    public Guid Id { get; init; }

    /// <summary>How many copies this stands for.</summary>
    [JsonIgnore]
    public int Quantity { get; init; } = 1;

    /// <summary>From 1 to 5, the best; 0 for what has none.</summary>
    [JsonIgnore]
    public int Tier { get; init; }

    public IReadOnlyList<Ability> Abilities { get; init; } = [];
}
