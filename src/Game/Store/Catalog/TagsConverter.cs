using System.Collections.Frozen;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Zarn.Store.Catalog;

/// <summary>
/// Reads the tags that this version knows, whatever their letter case, and keeps the texts of all. It saves memory: entries with the same
/// tags as the one before share its list, and known tags need no new text.
/// </summary>
internal sealed class TagsConverter<T> : JsonConverter<IReadOnlyList<T>> where T : struct, Enum
{
    private const int LongestTag = 64;

    private static readonly FrozenDictionary<string, (string Text, T Tag)>.AlternateLookup<ReadOnlySpan<char>> _tags = Enum.GetValues<T>()
        .ToFrozenDictionary(static tag => $"{tag}", static tag => ($"{tag}", tag), StringComparer.OrdinalIgnoreCase).GetAlternateLookup<ReadOnlySpan<char>>();

    [ThreadStatic]
    private static ReadTags<T>? _last;

    public override IReadOnlyList<T> Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options)
    {
        if (reader.TokenType != JsonTokenType.StartArray)
            throw new JsonException("Expected a list of tags.");
        Utf8JsonReader ahead = reader;
        if (_last is { } last && HasNext(ref ahead, last.Texts))
        {
            reader = ahead;
            return last;
        }
        List<string> texts = [];
        ReadTags<T> tags = new(texts);
        Span<char> text = stackalloc char[LongestTag];
        while (reader.Read() && reader.TokenType != JsonTokenType.EndArray)
        {
            if (reader.TokenType != JsonTokenType.String)
                reader.Skip();
            else if (reader.ValueSpan.Length <= LongestTag && _tags.TryGetValue(text[..reader.CopyString(text)], out (string Text, T Tag) known))
            {
                tags.Add(known.Tag);
                texts.Add(reader.ValueTextEquals(known.Text) ? known.Text : reader.GetString()!);
            }
            else
                texts.Add(reader.GetString()!);
        }
        return _last = tags;
    }

    public override void Write(Utf8JsonWriter writer, IReadOnlyList<T> value, JsonSerializerOptions options)
    {
        writer.WriteStartArray();
        foreach (string text in RawNames.Of(value))
            writer.WriteStringValue(text);
        writer.WriteEndArray();
    }

    private static bool HasNext(ref Utf8JsonReader reader, IReadOnlyList<string> texts)
    {
        foreach (string text in texts)
        {
            if (!reader.Read() || reader.TokenType != JsonTokenType.String || !reader.ValueTextEquals(text))
                return false;
        }
        return reader.Read() && reader.TokenType == JsonTokenType.EndArray;
    }
}

/// <summary>The tags that this version knows, together with the texts of all that the league has sent.</summary>
internal sealed class ReadTags<T>(IReadOnlyList<string> texts) : List<T>
{
    public IReadOnlyList<string> Texts => texts;
}
