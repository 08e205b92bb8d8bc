using System.Text.Json;

namespace Zarn.Online.Sdk;

/// <summary>A kind of group, such as clubs, with its limits.</summary>
public sealed record GroupTypeInfo
{
    public Guid GroupTypeId { get; init; }

    public Guid SpaceId { get; init; }

    public string Name { get; init; } = "";

    public GroupTypeLimits Limits { get; init; } = new();

    public List<string> Tags { get; init; } = [];

    public JsonElement Obj { get; init; }

    public DateTime CreatedAt { get; init; }

    public DateTime LastModifiedAt { get; init; }

    public uint Revision { get; init; }
}

/// <summary>The largest numbers for groups of a kind.</summary>
public sealed record GroupTypeLimits
{
    public uint MaximumMembers { get; init; }
}
