using System.Collections.Frozen;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Zarn.Store.Catalog;

/// <summary>
/// Reads the tags that this version knows, in any letter case; the league may have others. Thousands of entries have the same tags as
/// the one before, so they share them, and the texts themselves are never made.
/// </summary>
internal sealed class TagsConverter<T> : JsonConverter<IReadOnlyList<T>> where T : struct, Enum
{
    private const int LongestTag = 64;

    private static readonly FrozenDictionary<string, T>.AlternateLookup<ReadOnlySpan<char>> _tags =
        Enum.GetValues<T>().ToFrozenDictionary(tag => tag.ToString(), StringComparer.OrdinalIgnoreCase).GetAlternateLookup<ReadOnlySpan<char>>();

    [ThreadStatic]
    private static List<T>? _reading;

    [ThreadStatic]
    private static T[]? _last;

    public override IReadOnlyList<T> Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options)
    {
        if (reader.TokenType != JsonTokenType.StartArray)
            throw new JsonException("Expected a list of tags.");
        List<T> tags = _reading ??= [];
        tags.Clear();
        Span<char> text = stackalloc char[LongestTag];
        while (reader.Read() && reader.TokenType != JsonTokenType.EndArray)
        {
            if (reader.TokenType != JsonTokenType.String)
                reader.Skip();
            else if (reader.ValueSpan.Length <= LongestTag && _tags.TryGetValue(text[..reader.CopyString(text)], out T tag))
                tags.Add(tag);
        }
        return _last is { } last && tags.SequenceEqual(last) ? last : _last = [.. tags];
    }

    public override void Write(Utf8JsonWriter writer, IReadOnlyList<T> value, JsonSerializerOptions options)
    {
        writer.WriteStartArray();
        foreach (T tag in value)
            writer.WriteStringValue(tag.ToString());
        writer.WriteEndArray();
    }
}
