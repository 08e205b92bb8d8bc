using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Zarn.League.Hosting;

/// <summary>The JSON of the wire: members are written as they are spelt, and read in any letter case.</summary>
internal static class Json
{
    public static JsonSerializerOptions Options { get; } = new()
    {
        PropertyNameCaseInsensitive = true,
        NumberHandling = JsonNumberHandling.AllowReadingFromString,
        DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingNull,
        // A member is required when its parameter has no default.
        RespectRequiredConstructorParameters = true,
        RespectNullableAnnotations = true,
        // Answers are never put into a web page, so letters needn't be escaped.
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
    };

    private static readonly JsonSerializerOptions _reading = new(Options) { Converters = { new WholeLists() } };

    public static byte[] Write(object value) => JsonSerializer.SerializeToUtf8Bytes(value, value.GetType(), Options);

    public static string Text(object value) => JsonSerializer.Serialize(value, value.GetType(), Options);

    /// <exception cref="Refusal">The text isn't JSON, or doesn't fit the type.</exception>
    public static T Read<T>(ReadOnlySpan<byte> json)
    {
        try
        {
            return JsonSerializer.Deserialize<T>(json, _reading) ?? throw Refusal.Unreadable("The body is null");
        }
        catch (JsonException wrong)
        {
            throw Refusal.Unreadable($"The body can't be read at {wrong.Path ?? "its start"}");
        }
    }
}
