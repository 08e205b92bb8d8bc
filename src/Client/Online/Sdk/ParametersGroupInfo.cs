using System.Text.Json;
using Zarn.Core.Json;

namespace Zarn.Online.Sdk;

/// <summary>A group of remote parameters: an object of field names and values whose types each reader knows.</summary>
public sealed record ParametersGroupInfo
{
    public Dictionary<string, JsonElement> Fields { get; init; } = [];

    /// <summary>The players the values are meant for.</summary>
    public RelatedPopulationInfo? RelatedPopulation { get; init; }

    /// <summary>One field's text, or nothing when it is missing or no text.</summary>
    public string? Text(string field, StringComparison comparison = StringComparison.Ordinal)
    {
        foreach ((string name, JsonElement value) in Fields)
        {
            if (name.Equals(field, comparison) && value.ValueKind == JsonValueKind.String)
                return value.GetString();
        }
        return null;
    }

    /// <summary>One field read into a record, or nothing when it is missing.</summary>
    public T? Get<T>(string field) => Fields.TryGetValue(field, out JsonElement value) ? value.Deserialize<T>(JsonHelper.Options) : default;
}

/// <summary>Where a resource of the gateway is; the address may hold placeholders such as "{spaceId}".</summary>
public sealed record ResourceUrl
{
    public string Name { get; init; } = "";

    public int Version { get; init; }

    public string Url { get; init; } = "";
}

/// <summary>The group of players that a set of parameters was made for.</summary>
public sealed record RelatedPopulationInfo
{
    public string Name { get; init; } = "";

    public string Subject { get; init; } = "";
}
