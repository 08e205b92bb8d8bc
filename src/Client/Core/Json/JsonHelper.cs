using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;

namespace Zarn.Core.Json;

/// <summary>
/// Reads and writes all JSON that passes between the client, the league and the client's own files. Records need no
/// attributes: members are found whatever their letter case, unknown ones are ignored, and a missing one keeps the value that the
/// record starts with. So does a null in place of a text, a list or a record; a number, a time or a yes or no is never null.
/// </summary>
public static class JsonHelper
{
    /// <summary>The empty object, for writes that have nothing to say.</summary>
    public const string Empty = "{}";

    /// <summary>The conventions themselves, for code that reads or writes streams.</summary>
    public static JsonSerializerOptions Options { get; } = CreateOptions();

    /// <summary>Reads a text; a blank one is absent, an unreadable one throws <see cref="JsonException"/>.</summary>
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
