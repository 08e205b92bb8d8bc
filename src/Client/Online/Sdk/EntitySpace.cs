namespace Zarn.Online.Sdk;

/// <summary>A piece of published content in the form of the services platform, with its object as JSON text.</summary>
public sealed record EntitySpace
{
    public Guid EntityId { get; init; }

    public Guid SpaceId { get; init; }

    public string Name { get; init; } = "";

    public string Type { get; init; } = "";

    public List<string> Tags { get; init; } = [];

    public string JsonData { get; init; } = "";

    public uint Revision { get; init; }

    public DateTime LastModified { get; init; }

    public string? ExtendedStorageProvider { get; init; }
}
