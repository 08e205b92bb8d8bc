using System.Text.Json.Serialization;
using Zarn.Store.Catalog;

namespace Zarn.Store.Offers;

/// <summary>A part of an offer that is drawn.</summary>
public sealed record StoreDynamicItem
{
    /// <summary>How often is drawn.</summary>
    public uint IterationCount { get; init; }

    public IReadOnlyList<StorePossibleItem> PossibleItems { get; init; } = [];
}

/// <summary>One outcome of a draw: some item of the catalog that carries all the tags.</summary>
public sealed record StorePossibleItem
{
    public uint MinimumQuantity { get; init; }

    public uint MaximumQuantity { get; init; }

    /// <summary>A share of the sum over all outcomes.</summary>
    public double Probability { get; init; }

    [JsonConverter(typeof(TagsConverter<EZarnItemTag>))]
    public IReadOnlyList<EZarnItemTag> Tags { get; init; } = [];
}
