using System.Reflection;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Zarn.League.Hosting;

/// <summary>
/// Reads the lists in requests, so that handlers needn't check them. Refuses those that hold null, which the serializer alone would let
/// through, and those that are too long. What a list names twice, it names once.
/// </summary>
internal sealed class WholeLists : JsonConverterFactory
{
    /// <summary>The game's own lists have 20 entries at most.</summary>
    public const int MostEntries = 500;

    public override bool CanConvert(Type typeToConvert) => typeToConvert.IsArray;

    public override JsonConverter CreateConverter(Type typeToConvert, JsonSerializerOptions options) =>
        (JsonConverter)Activator.CreateInstance(typeof(Reader<>).MakeGenericType(typeToConvert.GetElementType()!))!;

    private sealed class Reader<T> : JsonConverter<T[]>
    {
        private static readonly bool _isName = typeof(T) == typeof(Guid) || typeof(T) == typeof(string) || typeof(T).IsDefined(typeof(NameAttribute));
        private static readonly bool _isExpendable = typeof(T).IsDefined(typeof(ExpendableAttribute));

        public override T[] Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options)
        {
            if (reader.TokenType != JsonTokenType.StartArray)
                throw new JsonException();
            List<T> list = [];
            while (reader.Read() && reader.TokenType != JsonTokenType.EndArray)
            {
                if (list.Count < MostEntries)
                    list.Add(JsonSerializer.Deserialize<T>(ref reader, options) ?? throw new JsonException());
                else if (_isExpendable)
                    reader.Skip();
                else
                    throw new JsonException();
            }
            return [.. _isName ? list.Distinct() : list];
        }

        public override void Write(Utf8JsonWriter writer, T[] value, JsonSerializerOptions options) => throw new NotSupportedException();
    }
}

/// <summary>Marks what stands for something else, as ids do: in a list it counts once.</summary>
[AttributeUsage(AttributeTargets.Class)]
internal sealed class NameAttribute : Attribute;

/// <summary>Marks what may get lost: of a list that is too long the surplus is dropped, and the rest is taken.</summary>
[AttributeUsage(AttributeTargets.Class)]
internal sealed class ExpendableAttribute : Attribute;
