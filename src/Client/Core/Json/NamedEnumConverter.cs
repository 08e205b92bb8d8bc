using System.Text.Json;
using System.Text.Json.Serialization;

namespace Zarn.Core.Json;

/// <summary>
/// Writes enumerations by name, and reads names and numbers. Unknown values become the fallback, so that the rest of an answer from a
/// newer league can still be read. Derive from it and put the class on the enumeration.
/// </summary>
public abstract class NamedEnumConverter<T>(T fallback, bool ignoreCase) : JsonConverter<T> where T : struct, Enum
{
    public override bool HandleNull => true;

    public override T Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options) => reader.TokenType switch
    {
        JsonTokenType.String => Parse(reader.GetString()!),
        JsonTokenType.Number when reader.TryGetInt32(out int number) => Known((T)Enum.ToObject(typeof(T), number)),
        JsonTokenType.Null or JsonTokenType.Number => fallback,
        _ => throw new JsonException($"Not a {typeof(T).Name}."),
    };

    public override void Write(Utf8JsonWriter writer, T value, JsonSerializerOptions options) => writer.WriteStringValue(value.ToString());

    /// <summary>The member for a text from the league.</summary>
    protected virtual T Parse(string text) => Enum.TryParse(text, ignoreCase, out T member) ? Known(member) : fallback;

    private T Known(T member) => Enum.IsDefined(member) ? member : fallback;
}
