using System.Text.Json;
using System.Text.Json.Serialization;

namespace Zarn.Store.Catalog;

/// <summary>An exchange that the league carries out: some items against others, fixed or drawn.</summary>
public sealed record Offer
{
    public Guid OfferId { get; init; }

    /// <summary>A group and a name, joined by a dot. The name is shown.</summary>
    [JsonPropertyName("nameId")]
    public string Name { get; init; } = "";

    public string Type { get; init; } = "";

    public uint Revision { get; init; }

    public List<string> Tags { get; init; } = [];

    /// <summary>What is taken, with a quantity below zero, and what is given for sure.</summary>
    public List<SpaceOfferItem> Items { get; init; } = [];

    /// <summary>What is drawn.</summary>
    public List<DynamicItemsGroup> DynamicItemsGroups { get; init; } = [];

    public bool Public { get; init; }

    public DateTime? ApplicableStartDate { get; init; }

    public DateTime? ApplicableEndDate { get; init; }

    public DateTime? VisibleStartDate { get; init; }

    public DateTime? VisibleEndDate { get; init; }

    public OfferQuantityBehaviourPolicy QuantityBehaviourPolicy { get; init; }

    public DateTime LastModified { get; init; }

    /// <summary>How the offer looks and what its packs promise.</summary>
    public JsonElement Obj { get; init; }

    public int PartitionIndex { get; init; }

    public Guid SpaceId { get; init; }

    public bool HasTag(string tag) => Tags.Contains(tag, StringComparer.OrdinalIgnoreCase);
}
