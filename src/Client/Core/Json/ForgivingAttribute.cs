/*
 * Wraps the normal reading of one property, so that a value of the wrong kind is skipped instead
 * of failing the record around it.
 */
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Zarn.Core.Json;

/// <summary>Marks a member that the rest of its record doesn't need: when it can't be read, it keeps its default.</summary>
[AttributeUsage(AttributeTargets.Property)]
internal sealed class ForgivingAttribute : JsonConverterAttribute
{
    public override JsonConverter CreateConverter(Type typeToConvert) => (JsonConverter)Activator.CreateInstance(typeof(Converter<>).MakeGenericType(typeToConvert))!;

    private sealed class Converter<T> : JsonConverter<T>
    {
        public override T? Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options)
        {
            Utf8JsonReader start = reader;
            try
            {
                return JsonSerializer.Deserialize<T>(ref reader, options);
            }
            catch (JsonException)
            {
                // The reader is a struct, so the copy still stands on the value's first token.
                // Skip moves to its last token, where the serializer expects a converter to stop.
                reader = start;
                reader.Skip();
                // For a reference type this is null, which JsonHelper's setters ignore on members
                // that aren't nullable.
                return default;
            }
        }

        public override void Write(Utf8JsonWriter writer, T value, JsonSerializerOptions options) => JsonSerializer.Serialize(writer, value, options);
    }
}
