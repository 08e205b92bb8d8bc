/*
 * Reads JSON objects into dictionaries entry by entry, so that an unreadable key or value costs
 * only its own entry. CreateConverter closes MapConverter over the map type and its key and value
 * types. Names go through the key type's converter from the options, and values through the type
 * info for their type, in both directions.
 */
using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;

namespace Zarn.Core.Json;

/// <summary>Reads maps. An entry that can't be read is logged and left out, and the others are kept.</summary>
internal sealed class ForgivingMapConverterFactory : JsonConverterFactory
{
    /// <summary>
    /// Read casts a Dictionary to the requested type, so a type that Dictionary neither is nor
    /// implements would fail there.
    /// </summary>
    private static readonly Type[] _mapTypes = [typeof(Dictionary<,>), typeof(IDictionary<,>), typeof(IReadOnlyDictionary<,>)];

    public override bool CanConvert(Type typeToConvert) =>
        typeToConvert.IsGenericType && _mapTypes.Contains(typeToConvert.GetGenericTypeDefinition());

    public override JsonConverter CreateConverter(Type typeToConvert, JsonSerializerOptions options) =>
        (JsonConverter)Activator.CreateInstance(typeof(MapConverter<,,>).MakeGenericType([typeToConvert, .. typeToConvert.GetGenericArguments()]))!;

    private sealed class MapConverter<TMap, TKey, TValue> : JsonConverter<TMap> where TMap : IEnumerable<KeyValuePair<TKey, TValue>> where TKey : notnull
    {
        public override TMap Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options)
        {
            if (reader.TokenType != JsonTokenType.StartObject)
                throw new JsonException($"Expected a map of {typeof(TValue).Name}.");
            JsonConverter<TKey> keys = (JsonConverter<TKey>)options.GetConverter(typeof(TKey));
            JsonTypeInfo<TValue> values = (JsonTypeInfo<TValue>)options.GetTypeInfo(typeof(TValue));
            Dictionary<TKey, TValue> map = [];
            while (reader.Read() && reader.TokenType != JsonTokenType.EndObject)
            {
                Utf8JsonReader start = reader;
                try
                {
                    TKey key = keys.ReadAsPropertyName(ref reader, typeof(TKey), options);
                    reader.Read();
                    // The last duplicate wins, also when the names differ: for LogLevel keys, "2"
                    // and "Warning" both mean Warning. A null value is left out and doesn't
                    // replace an earlier one.
                    if (JsonSerializer.Deserialize(ref reader, values) is { } value)
                        map[key] = value;
                }
                catch (Exception failure) when (failure is JsonException or FormatException or InvalidOperationException or ArgumentException or OverflowException)
                {
                    // The copy stands on the name, so Skip passes over both name and value,
                    // whichever of them failed.
                    reader = start;
                    reader.Skip();
                    Logger.WarningLocal(LogCategory.Online, "Left out an unreadable {0}: {1}", typeof(TValue).Name, failure.Message);
                }
            }
            return (TMap)(object)map;
        }

        public override void Write(Utf8JsonWriter writer, TMap value, JsonSerializerOptions options)
        {
            JsonConverter<TKey> keys = (JsonConverter<TKey>)options.GetConverter(typeof(TKey));
            JsonTypeInfo<TValue> values = (JsonTypeInfo<TValue>)options.GetTypeInfo(typeof(TValue));
            writer.WriteStartObject();
            foreach ((TKey key, TValue entry) in value)
            {
                // The same converter reads the names back, so its two name methods have to agree;
                // otherwise Read leaves the entries out.
                keys.WriteAsPropertyName(writer, key, options);
                JsonSerializer.Serialize(writer, entry, values);
            }
            writer.WriteEndObject();
        }
    }
}
