using System.Text.Json.Serialization;
using Zarn.Store.Offers;

namespace Zarn.Store.Catalog;

/// <summary>
/// An exchange that the league carries out: some items for others, which are fixed or drawn. The game uses it as a <see cref="StoreOffer"/>.
/// </summary>
public sealed record Offer
{
    public Guid OfferId { get; init; }

    /// <summary>A group and a name, joined by a dot.</summary>
    [JsonPropertyName("nameId")]
    public string Name { get; init; } = "";

    /// <summary>The type's name as the league sends it.</summary>
    [JsonPropertyName("Type")]
    public string RawType { get; init => (field, Type) = (value, RawNames.Find(value, OfferType.Undefined)); } = "";

    [JsonIgnore]
    public OfferType Type { get; init; }

    public uint Revision { get; init; }

    [JsonConverter(typeof(TagsConverter<OfferTag>))]
    public IReadOnlyList<OfferTag> Tags { get; init; } = [];

    /// <summary>The fixed items: those taken, with a quantity below zero, and those given.</summary>
    public List<SecondaryStoreItem> Items { get; init; } = [];

    /// <summary>The items that are drawn.</summary>
    public List<StoreDynamicItem> DynamicItemsGroups { get; init; } = [];

    public DateTime? ApplicableStartDate { get; init; }

    public DateTime? ApplicableEndDate { get; init; }

    public DateTime? VisibleStartDate { get; init; }

    public DateTime? VisibleEndDate { get; init; }

    public OfferObj Obj { get; init; } = OfferObj.None;
}
