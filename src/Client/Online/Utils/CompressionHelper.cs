using System.Buffers.Binary;
using System.IO.Compression;
using System.Text.Json;
using Zarn.Core.Json;

namespace Zarn.Online.Utils;

/// <summary>Opens the packed lists of the gateway: gzip, written as base64.</summary>
public static class CompressionHelper
{
    private const uint MostExpected = 64 << 20;

    /// <summary>Reads a packed list straight into its records, beside the frames.</summary>
    /// <exception cref="FormatException">The text is no base64.</exception>
    /// <exception cref="InvalidDataException">The bytes are not packed.</exception>
    /// <exception cref="JsonException">What was packed can't be read.</exception>
    public static Task<T?> DecompressCatalog<T>(string base64) => Task.Run(() =>
    {
        byte[] bytes = Convert.FromBase64String(base64);
        using MemoryStream packed = new(bytes);
        using GZipStream unpacked = new(packed, CompressionMode.Decompress);
        using MemoryStream json = new(GuessLength(bytes));
        unpacked.CopyTo(json);
        return JsonSerializer.Deserialize<T>(json.GetBuffer().AsSpan(0, (int)json.Length), JsonHelper.Options);
    });

    /// <summary>A packed file ends with its length before packing. Growing to megabytes step by step would leave as many for the collector to clear.</summary>
    private static int GuessLength(ReadOnlySpan<byte> packed) =>
        packed.Length > sizeof(uint) ? (int)Math.Min(BinaryPrimitives.ReadUInt32LittleEndian(packed[^sizeof(uint)..]), MostExpected) : 0;
}
