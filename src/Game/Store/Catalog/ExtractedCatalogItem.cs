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

    public EZarnItemType Type { get; init; } = EZarnItemType.Invalid;

    [JsonConverter(typeof(TagsConverter<EZarnItemTag>))]
    public IReadOnlyList<EZarnItemTag> Tags { get; init; } = [];

    /// <summary>What is printed on a card or modifier. <see cref="CardManager"/> reads it.</summary>
    public JsonElement Obj { get; init; }

    public bool HasTag(EZarnItemTag tag) => Tags.Contains(tag);

    /// <summary>Whether an offer exchanges it for something else.</summary>
    [JsonIgnore]
    public bool IsClaimableToken => Type == EZarnItemType.Token && HasTag(EZarnItemTag.Claimable);
}
