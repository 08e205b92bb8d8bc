using System.IO.Compression;
using System.Text.Json;
using Zarn.Online.Json;

namespace Zarn.Online.Utils;

/// <summary>Opens the packed lists of the gateway: gzip, written as base64.</summary>
public static class CompressionHelper
{
    /// <summary>Reads a packed list straight into its records, beside the frames.</summary>
    /// <exception cref="FormatException">The text is no base64.</exception>
    /// <exception cref="InvalidDataException">The bytes are not packed.</exception>
    /// <exception cref="JsonException">What was packed can't be read.</exception>
    public static Task<T?> DecompressCatalog<T>(string base64) => Task.Run(() =>
    {
        using MemoryStream packed = new(Convert.FromBase64String(base64));
        using GZipStream unpacked = new(packed, CompressionMode.Decompress);
        using MemoryStream json = new();
        unpacked.CopyTo(json);
        return JsonSerializer.Deserialize<T>(json.GetBuffer().AsSpan(0, (int)json.Length), JsonHelper.Options);
    });
}
