namespace Zarn.Online.Datas;

/// <summary>A piece of content that the league publishes for all players: an object with a type and tags.</summary>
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

    /// <summary>Null when the object is sent with the entity.</summary>
    public ExtendedStorage? ExtendedStorage { get; init; }

    /// <summary>Null when it couldn't be fetched.</summary>
    public T? Obj { get; init; }

    public bool HasTag(string tag) => Tags.Contains(tag, StringComparer.OrdinalIgnoreCase);
}
