using System.Security.Cryptography;
using Zarn.Connectivity;
using Zarn.Core;
using Zarn.Storage;

namespace Zarn.RemoteAssets;

/// <summary>Fetches files from the content server and keeps them, each under the sum of its content. For any thread.</summary>
public sealed class RemoteAssetFiles(AssetCatalogLoader catalogs, FileDownloads downloads)
{
    private const string Folder = "assets";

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

        try
        {
            await downloads.Save(address, PathOf(asset), received is null ? null : (length, _) => received(length), stop, asset.Sha256);
            return true;
        }
        catch (IOException error)
        {
            Logger.WarningAll(LogCategory.Core, "Can't download {0}: {1}", asset.Key, error.Message);
            return false;
        }
    }

    /// <summary>Deletes everything that was downloaded.</summary>
    public static void Clear() => PersistentStorageManager.DeleteDirectory(Folder, recursive: true);

    private static string PathOf(RemoteAsset asset) =>
        PersistentStorageManager.GetPersistentPath(Path.Combine(Folder, asset.Sha256.ToUpperInvariant()));

    private static bool IsNamedBySum(RemoteAsset asset) =>
        asset.Sha256.Length == 2 * SHA256.HashSizeInBytes && asset.Sha256.All(char.IsAsciiHexDigit);
}
