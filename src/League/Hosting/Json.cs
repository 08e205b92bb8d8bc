using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Zarn.League.Hosting;

/// <summary>How everything is written and read on the wire: members as they are spelt, read in any letter case.</summary>
internal static class Json
{
    public static JsonSerializerOptions Options { get; } = new()
    {
        PropertyNameCaseInsensitive = true,
        NumberHandling = JsonNumberHandling.AllowReadingFromString,
        DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingNull,
        // A member that must be there is a parameter without a default.
        RespectRequiredConstructorParameters = true,
        RespectNullableAnnotations = true,
        // Answers are never part of a page, so names may stay readable.
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
    };

    private static readonly JsonSerializerOptions _reading = new(Options) { Converters = { new WholeLists() } };

    public static byte[] Write(object value) => JsonSerializer.SerializeToUtf8Bytes(value, value.GetType(), Options);

    public static string Text(object value) => JsonSerializer.Serialize(value, value.GetType(), Options);

    /// <exception cref="Refusal">What came isn't what was asked for.</exception>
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
