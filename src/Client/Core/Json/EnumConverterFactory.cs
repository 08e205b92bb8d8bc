/*
 * Gives each enumeration without a converter attribute its own Converter, which writes values as
 * numbers but map keys as names, so LogLevel.Warning becomes 2 as a value and "Warning" as a key.
 */
using System.Globalization;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Zarn.Core.Json;

/// <summary>
/// Writes enumerations as numbers, and reads numbers and names. Enumerations that the wire writes by name, or that have a member for
/// unknown values, need a converter of their own, such as <see cref="NamedEnumConverter{T}"/>.
/// </summary>
internal sealed class EnumConverterFactory : JsonConverterFactory
{
    /// <summary>
    /// Converters in the options take precedence over an attribute on the type, so without this
    /// check the factory would override UnknownAsAttribute and other converters placed on an
    /// enumeration.
    /// </summary>
    public override bool CanConvert(Type typeToConvert) =>
        typeToConvert.IsEnum && !typeToConvert.IsDefined(typeof(JsonConverterAttribute), inherit: false);

    public override JsonConverter CreateConverter(Type typeToConvert, JsonSerializerOptions options) =>
        (JsonConverter)Activator.CreateInstance(typeof(Converter<>).MakeGenericType(typeToConvert))!;

    private sealed class Converter<T> : JsonConverter<T> where T : struct, Enum
    {
        /// <summary>
        /// A number isn't checked against the members: 9 is kept as an undefined value, which
        /// EnumMapper's indexer then refuses. A fraction or an unknown name throws.
        /// </summary>
        public override T Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options) => reader.TokenType switch
        {
            JsonTokenType.Number when reader.TryGetInt64(out long number) => (T)Enum.ToObject(typeof(T), number),
            JsonTokenType.String when Enum.TryParse(reader.GetString(), ignoreCase: true, out T member) => member,
            _ => throw new JsonException($"Not a {typeof(T).Name}."),
        };

        public override void Write(Utf8JsonWriter writer, T value, JsonSerializerOptions options) =>
            writer.WriteNumberValue(Convert.ToInt64(value, CultureInfo.InvariantCulture));

        public override T ReadAsPropertyName(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options) =>
            Enum.TryParse(reader.GetString(), ignoreCase: true, out T member) ? member : throw new JsonException($"Not a {typeof(T).Name}.");

        /// <summary>
        /// A value without a member is written as its digits, which TryParse in ReadAsPropertyName
        /// accepts again.
        /// </summary>
        public override void WriteAsPropertyName(Utf8JsonWriter writer, T value, JsonSerializerOptions options) =>
            writer.WritePropertyName(value.ToString());
    }
}
