using System.Text.Json.Serialization;
using Zarn.Store.Offers;

namespace Zarn.Store.Catalog;

/// <summary>An exchange that the league carries out: some items against others, fixed or drawn. The game goes by <see cref="StoreOffer"/>.</summary>
public sealed record Offer
{
    public Guid OfferId { get; init; }

    /// <summary>A group and a name, joined by a dot.</summary>
    [JsonPropertyName("nameId")]
    public string Name { get; init; } = "";

    /// <summary>What the league calls its kind.</summary>
    [JsonPropertyName("Type")]
    public string RawType { get; init => (field, Type) = (value, RawNames.Find(value, OfferType.Undefined)); } = "";

    [JsonIgnore]
    public OfferType Type { get; init; }

    public uint Revision { get; init; }

    [JsonConverter(typeof(TagsConverter<OfferTag>))]
    public IReadOnlyList<OfferTag> Tags { get; init; } = [];

    /// <summary>What is taken, with a quantity below zero, and what is given for sure.</summary>
    public List<SecondaryStoreItem> Items { get; init; } = [];

    /// <summary>What is drawn.</summary>
    public List<StoreDynamicItem> DynamicItemsGroups { get; init; } = [];

    public DateTime? ApplicableStartDate { get; init; }

    public DateTime? ApplicableEndDate { get; init; }

    public DateTime? VisibleStartDate { get; init; }

    public DateTime? VisibleEndDate { get; init; }

    public OfferObj Obj { get; init; } = OfferObj.None;
}
