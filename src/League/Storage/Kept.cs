using System.IO.Compression;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;

namespace Zarn.League.Storage;

/// <summary>
/// Writes and reads records that are saved as a whole. A saved text may be older than the record: members that it lacks get their
/// default, so a new member needs a default that is right for old data.
/// </summary>
internal static class Kept
{
    private static readonly JsonSerializerOptions _options = new()
    {
        DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingNull,
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
        // Required members may be missing in an old file.
        TypeInfoResolver = new DefaultJsonTypeInfoResolver { Modifiers = { NothingIsRequired } },
    };

    public static string Text<T>(T record) => JsonSerializer.Serialize(record, _options);

    public static T Read<T>(string text) => JsonSerializer.Deserialize<T>(text, _options)!;

    /// <summary>The same as <see cref="Text"/>, but compressed, for large records.</summary>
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
