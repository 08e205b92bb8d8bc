namespace Zarn.Online.Datas;

/// <summary>A piece of content that the league publishes for everybody: its object, and what it is found by.</summary>
public sealed record SpaceEntity<T>
{
    public Guid EntityId { get; init; }

    public Guid SpaceId { get; init; }

    public string Name { get; init; } = "";

    public string Type { get; init; } = "";

    public List<string> Tags { get; init; } = [];

    /// <summary>Rises with every change of the object.</summary>
    public uint Revision { get; init; }

    public DateTime? LastModified { get; init; }

    /// <summary>Absent when the object travels inside.</summary>
    public ExtendedStorage? ExtendedStorage { get; init; }

    /// <summary>Absent when it could not be fetched.</summary>
    public T? Obj { get; init; }

    public bool HasTag(string tag) => Tags.Contains(tag, StringComparer.OrdinalIgnoreCase);
}
