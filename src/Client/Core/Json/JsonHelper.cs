using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;

namespace Zarn.Core.Json;

/// <summary>
/// Reads and writes all JSON between the client, the league and the client's own files. Records need no attributes: members are found
/// in any letter case, unknown ones are ignored, and missing ones keep the record's default. So does a text, list or record that is
/// null.
/// </summary>
public static class JsonHelper
{
    /// <summary>The empty object, for requests without content.</summary>
    public const string Empty = "{}";

    /// <summary>The options, for code that reads or writes streams.</summary>
    public static JsonSerializerOptions Options { get; } = CreateOptions();

    /// <summary>Parses a text. An empty one gives null; one that can't be read throws a <see cref="JsonException"/>.</summary>
    public static T? ParseJson<T>(string? json) =>
        string.IsNullOrWhiteSpace(json) ? default : JsonSerializer.Deserialize<T>(json, Options);

    public static string ToJson<T>(T value) => JsonSerializer.Serialize(value, Options);

    private static JsonSerializerOptions CreateOptions()
    {
        DefaultJsonTypeInfoResolver records = new();
        records.Modifiers.Add(KeepDefaultInsteadOfNull);
        JsonSerializerOptions options = new()
        {
            PropertyNameCaseInsensitive = true,
            NumberHandling = JsonNumberHandling.AllowReadingFromString,
            AllowTrailingCommas = true,
            ReadCommentHandling = JsonCommentHandling.Skip,
            Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
            TypeInfoResolver = records,
            Converters =
            {
                new TextConverter(),
                new GuidConverter(),
                new UtcDateTimeConverter(),
                new ByteArrayConverter(),
                new EnumConverterFactory(),
                new ForgivingListConverterFactory(),
                new ForgivingMapConverterFactory(),
            },
        };
        options.MakeReadOnly();
        return options;
    }

    private static void KeepDefaultInsteadOfNull(JsonTypeInfo type)
    {
        foreach (JsonPropertyInfo member in type.Properties)
        {
            if (member.Set is { } set && !member.IsSetNullable)
            {
                member.Set = (record, value) =>
                {
                    if (value is not null)
                        set(record, value);
                };
            }
        }
    }
}
