using System.Net.Sockets;
using System.Security.Cryptography;
using Zarn.Core;
using Zarn.Storage;

namespace Zarn.RemoteAssets;

/// <summary>Fetches files from the content server and keeps them, each under the sum of its content. For any thread.</summary>
public sealed class RemoteAssetFiles(AssetCatalogLoader catalogs, HttpClient http)
{
    private const string Folder = "assets";

    /// <summary>A server that sends nothing for so long has given up.</summary>
    private static readonly TimeSpan _longestSilence = TimeSpan.FromSeconds(20);

    /// <summary>Whether the file needs no download any more.</summary>
    public static bool Has(RemoteAsset asset) => IsNamedBySum(asset) && File.Exists(PathOf(asset));

    /// <summary>The path of the file with that name, fetched if it must be; null when there is none to be had.</summary>
    public async Task<string?> Get(string key, CancellationToken stop) =>
        catalogs.Find(key) is { } asset && (Has(asset) || await Fetch(asset, null, stop)) ? PathOf(asset) : null;

    /// <summary>Downloads a file. It counts only when it is whole.</summary>
    public async Task<bool> Fetch(RemoteAsset asset, Action<int>? received, CancellationToken stop)
    {
        Uri address = new(catalogs.Shelf, asset.Path);
        if (!IsNamedBySum(asset) || !catalogs.Shelf.IsBaseOf(address))
        {
            Logger.WarningAll(LogCategory.Core, "The catalog's entry {0} makes no sense", asset.Key);
            return false;
        }

        string path = PathOf(asset);
        string draft = $"{path}.{Guid.NewGuid():N}";
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            string sum = await Download(address, draft, received, stop);
            if (!sum.Equals(asset.Sha256, StringComparison.OrdinalIgnoreCase))
                throw new IOException("It arrived damaged.");
            File.Move(draft, path, overwrite: true);
            return true;
        }
        catch (Exception error) when (error is HttpRequestException or SocketException or IOException or UnauthorizedAccessException or OperationCanceledException)
        {
            if (File.Exists(draft))
                File.Delete(draft);
            stop.ThrowIfCancellationRequested();
            Logger.WarningAll(LogCategory.Core, "Can't download {0}: {1}", asset.Key, error.Message);
            return false;
        }
    }

    /// <summary>Deletes everything that was downloaded.</summary>
    public static void Clear() => PersistentStorageManager.DeleteDirectory(Folder, recursive: true);

    /// <summary>Writes the file and returns the sum of what arrived.</summary>
    private async Task<string> Download(Uri address, string path, Action<int>? received, CancellationToken stop)
    {
        using CancellationTokenSource silence = CancellationTokenSource.CreateLinkedTokenSource(stop);
        silence.CancelAfter(_longestSilence);
        using HttpResponseMessage answer = await http.GetAsync(address, HttpCompletionOption.ResponseHeadersRead, silence.Token);
        await using Stream content = await answer.EnsureSuccessStatusCode().Content.ReadAsStreamAsync(silence.Token);
        await using FileStream file = File.Create(path);
        using IncrementalHash sum = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        byte[] buffer = new byte[81920];
        while (await content.ReadAsync(buffer, silence.Token) is int length and > 0)
        {
            silence.CancelAfter(_longestSilence);
            sum.AppendData(buffer, 0, length);
            await file.WriteAsync(buffer.AsMemory(0, length), stop);
            received?.Invoke(length);
        }
        return Convert.ToHexString(sum.GetHashAndReset());
    }

    private static string PathOf(RemoteAsset asset) =>
        PersistentStorageManager.GetPersistentPath(Path.Combine(Folder, asset.Sha256.ToUpperInvariant()));

    private static bool IsNamedBySum(RemoteAsset asset) =>
        asset.Sha256.Length == 2 * SHA256.HashSizeInBytes && asset.Sha256.All(char.IsAsciiHexDigit);
}
