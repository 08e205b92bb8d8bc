using System.Text.Json;
using Zarn.Core.Json;

namespace Zarn.Online.Sdk;

/// <summary>A group of remote parameters. The code that reads a field knows its type.</summary>
public sealed record ParametersGroupInfo
{
    public Dictionary<string, JsonElement> Fields { get; init; } = [];

    /// <summary>The players for whom the values are meant.</summary>
    public RelatedPopulationInfo? RelatedPopulation { get; init; }

    /// <summary>A field as text; null when it is missing or isn't text.</summary>
    public string? Text(string field, StringComparison comparison = StringComparison.Ordinal)
    {
        foreach ((string name, JsonElement value) in Fields)
        {
            if (name.Equals(field, comparison) && value.ValueKind == JsonValueKind.String)
                return value.GetString();
        }
        return null;
    }

    /// <summary>A field as a record; null when it is missing.</summary>
    public T? Get<T>(string field) => Fields.TryGetValue(field, out JsonElement value) ? value.Deserialize<T>(JsonHelper.Options) : default;
}

/// <summary>The address of a gateway resource. It may contain placeholders such as "{spaceId}".</summary>
public sealed record ResourceUrl
{
    public string Name { get; init; } = "";

    public int Version { get; init; }

    public string Url { get; init; } = "";
}

/// <summary>The group of players for whom parameters are meant.</summary>
public sealed record RelatedPopulationInfo
{
    public string Name { get; init; } = "";

    public string Subject { get; init; } = "";
}
