using System.Text.Json.Serialization;
using Zarn.Store.Cards;
using Zarn.Store.Catalog;

namespace Zarn.Store.Offers;

/// <summary>A part of an offer that is drawn.</summary>
public sealed record StoreDynamicItem
{
    /// <summary>The league's name for the way of drawing.</summary>
    public string DrawMode { get; init; } = "";

    /// <summary>The number of draws.</summary>
    public uint IterationCount { get; init; }

    public IReadOnlyList<StorePossibleItem> PossibleItems { get; init; } = [];

    /// <summary>The position of the drawn athletes; <see cref="CardPosition.None"/> if it can be any.</summary>
    public CardPosition Position => PossibleItems is [var first, ..]
        ? first.Tags.Select(static tag => Enum.TryParse($"{tag}", out CardPosition position) ? position : CardPosition.None).FirstOrDefault(static position => position != CardPosition.None)
        : CardPosition.None;
}

/// <summary>One outcome of a draw: any catalog item that has all the tags.</summary>
public sealed record StorePossibleItem
{
    public uint MinimumQuantity { get; init; }

    public uint MaximumQuantity { get; init; }

    /// <summary>Its weight: the chance is its share of the sum over all outcomes.</summary>
    public double Probability { get; init; }

    [JsonConverter(typeof(TagsConverter<EZarnItemTag>))]
    public IReadOnlyList<EZarnItemTag> Tags { get; init; } = [];

    /// <summary>The tags as the league sends them, also those that this version doesn't know.</summary>
    [JsonIgnore]
    public IReadOnlyList<string> RawTags => RawNames.Of(Tags);
}
