using System.Buffers.Binary;
using System.IO.Compression;
using System.Text.Json;
using Zarn.Core.Json;

namespace Zarn.Online.Utils;

/// <summary>Unpacks the gateway's compressed lists, which are gzip in base64.</summary>
public static class CompressionHelper
{
    private const uint MostExpected = 64 << 20;

    /// <summary>Reads a compressed list into records, on another thread.</summary>
    /// <exception cref="FormatException">The text isn't base64.</exception>
    /// <exception cref="InvalidDataException">The bytes aren't gzip.</exception>
    /// <exception cref="JsonException">The content can't be read.</exception>
    public static Task<T?> DecompressCatalog<T>(string base64) => Task.Run(() =>
    {
        byte[] bytes = Convert.FromBase64String(base64);
        using MemoryStream packed = new(bytes);
        using GZipStream unpacked = new(packed, CompressionMode.Decompress);
        using MemoryStream json = new(GuessLength(bytes));
        unpacked.CopyTo(json);
        return JsonSerializer.Deserialize<T>(json.GetBuffer().AsSpan(0, (int)json.Length), JsonHelper.Options);
    });

    /// <summary>
    /// The length of the unpacked content, which stands at the end of a gzip file. A buffer that had to grow to megabytes would leave
    /// as much garbage.
    /// </summary>
    private static int GuessLength(ReadOnlySpan<byte> packed) =>
        packed.Length > sizeof(uint) ? (int)Math.Min(BinaryPrimitives.ReadUInt32LittleEndian(packed[^sizeof(uint)..]), MostExpected) : 0;
}
