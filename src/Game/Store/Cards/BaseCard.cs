using System.Text.Json.Serialization;

namespace Zarn.Store.Cards;

/// <summary>A card or modifier that players collect copies of, as the catalog describes it.</summary>
public abstract record BaseCard
{
    /// <summary>The item of the catalog. An athlete has one for each rarity and level.</summary>
    [JsonIgnore]
    public Guid Id { get; init; }

    /// <summary>The number of copies.</summary>
    [JsonIgnore]
    public int Quantity { get; init; } = 1;

    /// <summary>From 1 to 5, the best; 0 without a tier.</summary>
    [JsonIgnore]
    public int Tier { get; init; }

    public IReadOnlyList<Ability> Abilities { get; init; } = [];
}
