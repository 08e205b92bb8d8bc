using System.Text.Json;

namespace Zarn.Store.Catalog;

/// <summary>A fixed part of an offer.</summary>
public sealed record SpaceOfferItem
{
    public Guid ItemId { get; init; }

    /// <summary>Below zero for what is taken.</summary>
    public int Quantity { get; init; }

    public List<JsonElement> Replacements { get; init; } = [];
}
