/*
 * Converts byte arrays to and from JSON lists such as [1,255], and has to be registered in
 * JsonHelper before ForgivingListConverterFactory, which also accepts arrays, because the first
 * matching converter wins.
 */
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Zarn.Core.Json;

/// <summary>Reads and writes bytes as a list of numbers, as the wire does, instead of base64.</summary>
internal sealed class ByteArrayConverter : JsonConverter<byte[]>
{
    public override byte[] Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options)
    {
        if (reader.TokenType != JsonTokenType.StartArray)
            throw new JsonException("Expected a list of bytes.");
        List<byte> bytes = [];
        // A 256 or 1.5 fails the whole array, because leaving it out would shift the bytes behind
        // it.
        while (reader.Read() && reader.TokenType != JsonTokenType.EndArray)
            bytes.Add(reader.TokenType == JsonTokenType.Number && reader.TryGetByte(out byte value) ? value : throw new JsonException("Expected a byte."));
        return [.. bytes];
    }

    public override void Write(Utf8JsonWriter writer, byte[] value, JsonSerializerOptions options)
    {
        writer.WriteStartArray();
        foreach (byte item in value)
            writer.WriteNumberValue(item);
        writer.WriteEndArray();
    }
}
