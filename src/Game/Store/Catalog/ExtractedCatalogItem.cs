using System.Text.Json;
using System.Text.Json.Serialization;

namespace Zarn.Store.Catalog;

/// <summary>An item that players can own, as the catalog describes it.</summary>
public sealed record ExtractedCatalogItem
{
    [JsonPropertyName("ItemId")]
    public Guid Id { get; init; }

    /// <summary>For content creators; never shown.</summary>
    [JsonPropertyName("NameId")]
    public string Name { get; init; } = "";

    /// <summary>The space whose catalog it is. Like the next two it is for content tools.</summary>
    public Guid SpaceId { get; init; }

    /// <summary>Rises with every change.</summary>
    public int Revision { get; init; }

    public DateTime LastModified { get; init; }

    /// <summary>The type's name as the league sends it.</summary>
    [JsonPropertyName("Type")]
    public string RawType { get; init => (field, Type) = (value, RawNames.Find(value, EZarnItemType.Invalid)); } = "";

    [JsonIgnore]
    public EZarnItemType Type { get; init; } = EZarnItemType.Invalid;

    [JsonConverter(typeof(TagsConverter<EZarnItemTag>))]
    public IReadOnlyList<EZarnItemTag> Tags { get; init; } = [];

    /// <summary>The tags as the league sends them, also those that this version doesn't know.</summary>
    [JsonIgnore]
    public IReadOnlyList<string> RawTags => RawNames.Of(Tags);

    /// <summary>For how many seconds a granted copy is valid; null without a limit.</summary>
    public uint? Duration { get; init; }

    /// <summary>The most copies that a player can have; null without a limit.</summary>
    [JsonPropertyName("MaximumQuantity")]
    public uint? MaxQuantity { get; init; }

    /// <summary>The data of a card or modifier, read by <see cref="Cards.CardManager"/>.</summary>
    public JsonElement Obj { get; init; }

    public bool HasTag(EZarnItemTag tag) => Tags.Contains(tag);

    /// <summary>Whether the item is a token that an offer exchanges for something else.</summary>
    [JsonIgnore]
    public bool IsClaimableToken => Type == EZarnItemType.Token && HasTag(EZarnItemTag.Claimable);

    /// <summary>Whether the item is a token for a product that costs play money. It may carry the tag of an athlete, but is no card.</summary>
    [JsonIgnore]
    public bool IsPaidToken => HasTag(EZarnItemTag.Token) && HasTag(EZarnItemTag.Primarystore);
}
