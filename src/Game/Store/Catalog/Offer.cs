using System.Text.Json;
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
    public List<SpaceOfferItem> Items { get; init; } = [];

    /// <summary>The items that are drawn.</summary>
    public List<StoreDynamicItem> DynamicItemsGroups { get; init; } = [];

    public DateTime? ApplicableStartDate { get; init; }

    public DateTime? ApplicableEndDate { get; init; }

    public DateTime? VisibleStartDate { get; init; }

    public DateTime? VisibleEndDate { get; init; }

    /// <summary>Whether anybody may apply it. Others are granted by the league alone, which refuses them to players; so this is for content tools.</summary>
    public bool Public { get; init; }

    /// <summary>What the league does with items that a player can't take or hold in full. For content tools.</summary>
    public OfferQuantityBehaviourPolicy QuantityBehaviourPolicy { get; init; }

    /// <summary>For content tools, like the next two.</summary>
    public DateTime LastModified { get; init; }

    /// <summary>The part of the league's storage that holds the offer.</summary>
    public int PartitionIndex { get; init; }

    public Guid SpaceId { get; init; }

    [JsonConverter(typeof(OfferObjConverter))]
    public OfferObj Obj { get; init; } = OfferObj.None;

    /// <summary>The same as the league has sent it, also what this version doesn't know; empty when there is nothing.</summary>
    [JsonIgnore]
    public string RawObj => Obj.Raw;
}

/// <summary>A fixed item of an offer.</summary>
public sealed record SpaceOfferItem
{
    public Guid ItemId { get; init; }

    public int Quantity { get; init; }

    /// <summary>What a player gets instead who can't hold it. Their form is the platform's own; the league sends none so far.</summary>
    public IReadOnlyList<JsonElement> Replacements { get; init; } = [];
}

/// <summary>Whether an offer can be applied in part.</summary>
public enum OfferQuantityBehaviourPolicy
{
    Strict = 0,

    /// <summary>The player gets as many as they can hold.</summary>
    BestEffortMaximumQuantity = 1,

    /// <summary>As many are taken as the player has.</summary>
    BestEffortMinimumQuantity = 2,

    /// <summary>Both.</summary>
    BestEffort = 3,
}
