/*
 * Copies the map into two lists just before writing and rebuilds it from them after reading, so a
 * key and its value share a position.
 */
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Zarn.DevTools.Toolbox;

/// <summary>A dictionary that is saved in JSON as two lists, for keys that can't be names of members.</summary>
public sealed class SerializableDictionary<TKey, TValue> : IJsonOnSerializing, IJsonOnDeserialized where TKey : notnull
{
    [JsonIgnore]
    public Dictionary<TKey, TValue> Map { get; } = [];

    [JsonInclude]
    private List<TKey> Keys { get; set; } = [];

    [JsonInclude]
    private List<TValue> Values { get; set; } = [];

    void IJsonOnSerializing.OnSerializing() => (Keys, Values) = ([.. Map.Keys], [.. Map.Values]);

    void IJsonOnDeserialized.OnDeserialized()
    {
        // Zip stops at the shorter list, so without this check 3 keys and 2 values would silently
        // become 2 entries.
        if (Keys.Count != Values.Count)
            throw new JsonException($"there are {Keys.Count} keys and {Values.Count} values after deserialization. Make sure that both key and value types are serializable.");
        // Add throws if a key occurs twice in the list.
        foreach ((TKey key, TValue value) in Keys.Zip(Values))
            Map.Add(key, value);
    }
}
