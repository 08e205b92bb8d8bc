using System.IO.Compression;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;

namespace Zarn.League.Storage;

/// <summary>
/// How records are written down that are kept as a whole. What is read may be older than the record: a member that isn't there
/// yet has its default, so whoever adds one says what it is for those who were there before.
/// </summary>
internal static class Kept
{
    private static readonly JsonSerializerOptions _options = new()
    {
        DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingNull,
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
        // An old file is never unreadable for what it couldn't know.
        TypeInfoResolver = new DefaultJsonTypeInfoResolver { Modifiers = { NothingIsRequired } },
    };

    public static string Text<T>(T record) => JsonSerializer.Serialize(record, _options);

    public static T Read<T>(string text) => JsonSerializer.Deserialize<T>(text, _options)!;

    /// <summary>The same for what is large.</summary>
    public static byte[] Pack<T>(T record)
    {
        using var packed = new MemoryStream();
        using (var packing = new GZipStream(packed, CompressionLevel.Fastest))
            JsonSerializer.Serialize(packing, record, _options);
        return packed.ToArray();
    }

    public static T Unpack<T>(byte[] packed)
    {
        using var unpacking = new GZipStream(new MemoryStream(packed), CompressionMode.Decompress);
        return JsonSerializer.Deserialize<T>(unpacking, _options)!;
    }

    private static void NothingIsRequired(JsonTypeInfo type)
    {
        foreach (JsonPropertyInfo member in type.Properties)
            member.IsRequired = false;
    }
}
