/*
 * Reads strings, numbers and booleans as text and writes strings, so a number from a feed has
 * quotes when it is written again.
 */
using System.Buffers;
using System.Text;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Zarn.Core.Json;

/// <summary>Reads texts, also where a feed writes them as plain numbers, such as a game's key.</summary>
public sealed class TextConverter : JsonConverter<string>
{
    /// <summary>
    /// The number's own characters are kept, so 1.50 stays "1.50" and a long key loses no digits.
    /// They lie in ValueSequence when the number spans buffer segments, and in ValueSpan otherwise.
    /// Null doesn't get here, because the serializer handles it for reference types.
    /// </summary>
    public override string? Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options) =>
        reader.TokenType switch
        {
            JsonTokenType.Number => Encoding.UTF8.GetString(reader.HasValueSequence ? reader.ValueSequence.ToArray() : reader.ValueSpan),
            JsonTokenType.True => "true",
            JsonTokenType.False => "false",
            JsonTokenType.String => reader.GetString(),
            _ => throw new JsonException($"Expected a text, got {reader.TokenType}."),
        };

    public override void Write(Utf8JsonWriter writer, string value, JsonSerializerOptions options) => writer.WriteStringValue(value);

    public override string ReadAsPropertyName(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options) =>
        reader.GetString()!;

    public override void WriteAsPropertyName(Utf8JsonWriter writer, string value, JsonSerializerOptions options) =>
        writer.WritePropertyName(value);
}
