/*
 * Converts ids both as values and as map keys, with one parser for the two.
 */
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Zarn.Core.Json;

/// <summary>Reads ids in all usual forms. A missing one becomes <see cref="Guid.Empty"/>.</summary>
internal sealed class GuidConverter : JsonConverter<Guid>
{
    public override bool HandleNull => true;

    public override Guid Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options)
    {
        if (reader.TokenType == JsonTokenType.Null)
            return Guid.Empty;
        // A text that is no id throws instead of becoming Guid.Empty, so that a list or map can
        // leave out the entry.
        return reader.TokenType == JsonTokenType.String && Parse(reader.GetString()!) is { } id
            ? id
            : throw new JsonException("Expected an id.");
    }

    public override void Write(Utf8JsonWriter writer, Guid value, JsonSerializerOptions options) => writer.WriteStringValue(value);

    public override Guid ReadAsPropertyName(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options) =>
        Parse(reader.GetString()!) ?? throw new JsonException("Expected an id.");

    /// <summary>
    /// Gives the same hyphenated form as Write, so an id looks alike as key and value.
    /// </summary>
    public override void WriteAsPropertyName(Utf8JsonWriter writer, Guid value, JsonSerializerOptions options) =>
        writer.WritePropertyName(value.ToString());

    /// <summary>
    /// TryParse also takes forms without hyphens or in braces, which the reader's own GetGuid
    /// refuses.
    /// </summary>
    private static Guid? Parse(string text) => Guid.TryParse(text, out Guid id) ? id : null;
}
