using System.Text.Json;

namespace Zarn.Store.Catalog;

/// <summary>Something that a player can own, as the catalog describes it.</summary>
public sealed record Item
{
    public Guid ItemId { get; init; }

    public Guid SpaceId { get; init; }

    /// <summary>For people who make content; never shown.</summary>
    public string NameId { get; init; } = "";

    public string Type { get; init; } = "";

    public int Revision { get; init; }

    public DateTime LastModified { get; init; }

    /// <summary>The most a player can hold; absent where there is no limit.</summary>
    public uint? MaximumQuantity { get; init; }

    public List<string> Tags { get; init; } = [];

    /// <summary>What is special about the item; its shape depends on the type.</summary>
    public JsonElement Obj { get; init; }

    /// <summary>Seconds that a granted copy lives; absent for what stays.</summary>
    public uint? Duration { get; init; }

    public bool HasTag(string tag) => Tags.Contains(tag, StringComparer.OrdinalIgnoreCase);
}
