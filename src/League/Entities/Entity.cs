using System.Text.Json.Serialization;

namespace Zarn.League.Entities;

/// <summary>A piece of content that clients find by type and tags: settings, schedules, events.</summary>
internal sealed record Entity(Guid EntityId, string Name, string Type, string[] Tags, object Obj)
{
    /// <summary>Must rise with every change of the content.</summary>
    public int Revision { get; init; } = 1;

    public DateTime? LastModified { get; init; }

    /// <summary>Whether the object is large: then clients get an address to read it from instead.</summary>
    [JsonIgnore]
    public bool InStorage { get; init; }

    public bool Has(string tag) => Tags.Contains(tag, StringComparer.OrdinalIgnoreCase);
}

/// <summary>An area whose content can be found as entities.</summary>
internal interface IEntitySource
{
    /// <summary>All of them in a stable order. Called for every search, so it should be cheap.</summary>
    IEnumerable<Entity> Entities { get; }
}
