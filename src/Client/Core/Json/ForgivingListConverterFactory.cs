/*
 * Reads JSON arrays entry by entry, so that one bad entry doesn't cost the whole list. The factory
 * picks ArrayConverter or ListConverter by the requested type, and both go through the shared
 * ReadList and WriteList. Nested lists each forgive their own entries: [[1,"x"],[2]] read as lists
 * of int gives [[1],[2]].
 */
using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;

namespace Zarn.Core.Json;

/// <summary>Reads lists. An entry that can't be read is logged and left out, and the others are kept.</summary>
internal sealed class ForgivingListConverterFactory : JsonConverterFactory
{
    /// <summary>
    /// ReadList builds a List, which ListConverter casts to the requested type, so a type that List
    /// neither is nor implements would fail in that cast.
    /// </summary>
    private static readonly Type[] _listTypes =
        [typeof(List<>), typeof(IList<>), typeof(ICollection<>), typeof(IEnumerable<>), typeof(IReadOnlyList<>), typeof(IReadOnlyCollection<>)];

    public override bool CanConvert(Type typeToConvert) =>
        typeToConvert.IsSZArray || (typeToConvert.IsGenericType && _listTypes.Contains(typeToConvert.GetGenericTypeDefinition()));

    public override JsonConverter CreateConverter(Type typeToConvert, JsonSerializerOptions options)
    {
        Type element = typeToConvert.IsArray ? typeToConvert.GetElementType()! : typeToConvert.GetGenericArguments()[0];
        Type converter = typeToConvert.IsArray
            ? typeof(ArrayConverter<>).MakeGenericType(element)
            : typeof(ListConverter<,>).MakeGenericType(typeToConvert, element);
        return (JsonConverter)Activator.CreateInstance(converter)!;
    }

    private static List<T> ReadList<T>(ref Utf8JsonReader reader, JsonSerializerOptions options)
    {
        if (reader.TokenType != JsonTokenType.StartArray)
            throw new JsonException($"Expected a list of {typeof(T).Name}.");
        JsonTypeInfo<T> element = (JsonTypeInfo<T>)options.GetTypeInfo(typeof(T));
        List<T> list = [];
        int broken = 0;
        string? reason = null;
        while (reader.Read() && reader.TokenType != JsonTokenType.EndArray)
        {
            Utf8JsonReader start = reader;
            try
            {
                // Entries that are null are left out.
                if (JsonSerializer.Deserialize(ref reader, element) is { } row)
                    list.Add(row);
            }
            catch (Exception failure) when (failure is JsonException or FormatException or InvalidOperationException or ArgumentException or OverflowException)
            {
                // The failed read may have stopped anywhere inside the entry. Going back and
                // skipping puts the reader on the entry's last token, so the loop's next Read
                // finds the following one. Skip needs valid syntax: broken JSON throws from here
                // and fails the whole list.
                reader = start;
                reader.Skip();
                broken++;
                reason ??= failure.Message;
            }
        }
        // One warning per list, with the first reason only. For the texts ["a", {}, null, "b"] it
        // reports 1 of 3, because a null counts neither as broken nor as read.
        if (broken > 0)
            Logger.WarningLocal(LogCategory.Online, "Left out {0} unreadable of {1} {2}: {3}", broken, broken + list.Count, typeof(T).Name, reason);
        return list;
    }

    /// <summary>
    /// Null entries are written as null, but ReadList drops nulls, so a list of texts or records
    /// can come back shorter.
    /// </summary>
    private static void WriteList<T>(Utf8JsonWriter writer, IEnumerable<T> list, JsonSerializerOptions options)
    {
        JsonTypeInfo<T> element = (JsonTypeInfo<T>)options.GetTypeInfo(typeof(T));
        writer.WriteStartArray();
        foreach (T row in list)
            JsonSerializer.Serialize(writer, row, element);
        writer.WriteEndArray();
    }

    private sealed class ListConverter<TList, T> : JsonConverter<TList> where TList : IEnumerable<T>
    {
        public override TList Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options) =>
            (TList)(object)ReadList<T>(ref reader, options);

        public override void Write(Utf8JsonWriter writer, TList value, JsonSerializerOptions options) => WriteList(writer, value, options);
    }

    private sealed class ArrayConverter<T> : JsonConverter<T[]>
    {
        public override T[] Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options) =>
            [.. ReadList<T>(ref reader, options)];

        public override void Write(Utf8JsonWriter writer, T[] value, JsonSerializerOptions options) => WriteList(writer, value, options);
    }
}
