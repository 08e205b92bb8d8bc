using System.Text.Json;
using System.Text.Json.Serialization;

namespace Zarn.Store.Catalog;

/// <summary>Something that a player can own, as the catalog describes it.</summary>
public sealed record ExtractedCatalogItem
{
    [JsonPropertyName("ItemId")]
    public Guid Id { get; init; }

    /// <summary>For people who make content; never shown.</summary>
    [JsonPropertyName("NameId")]
    public string Name { get; init; } = "";

    /// <summary>What the league calls its kind.</summary>
    [JsonPropertyName("Type")]
    public string RawType { get; init => (field, Type) = (value, RawNames.Find(value, EZarnItemType.Invalid)); } = "";

    [JsonIgnore]
    public EZarnItemType Type { get; init; } = EZarnItemType.Invalid;

    [JsonConverter(typeof(TagsConverter<EZarnItemTag>))]
    public IReadOnlyList<EZarnItemTag> Tags { get; init; } = [];

    /// <summary>The same in the league's words, with those that this version doesn't know.</summary>
    [JsonIgnore]
    public IReadOnlyList<string> RawTags => RawNames.Of(Tags);

    /// <summary>Seconds that a granted copy lives; absent for what stays.</summary>
    public uint? Duration { get; init; }

    /// <summary>The most a player can hold; absent where there is no limit.</summary>
    [JsonPropertyName("MaximumQuantity")]
    public uint? MaxQuantity { get; init; }

    /// <summary>What is printed on a card or modifier. <see cref="Cards.CardManager"/> reads it.</summary>
    public JsonElement Obj { get; init; }

    public bool HasTag(EZarnItemTag tag) => Tags.Contains(tag);

    /// <summary>Whether an offer exchanges it for something else.</summary>
    [JsonIgnore]
    public bool IsClaimableToken => Type == EZarnItemType.Token && HasTag(EZarnItemTag.Claimable);
}
