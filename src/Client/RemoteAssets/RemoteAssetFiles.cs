using System.Security.Cryptography;
using Zarn.Connectivity;
using Zarn.Core;
using Zarn.Storage;

namespace Zarn.RemoteAssets;

/// <summary>Downloads files from the content server and saves them, each under the hash of its content. Thread-safe.</summary>
public sealed class RemoteAssetFiles(AssetCatalogLoader catalogs, FileDownloads downloads)
{
    private const string Folder = "assets";

    /// <summary>Whether the file has been downloaded.</summary>
    public static bool Has(RemoteAsset asset) => IsNamedBySum(asset) && File.Exists(PathOf(asset));

    /// <summary>
    /// The path of the file with this name. It is downloaded if necessary; null when that fails. If no catalog has the file so far, this waits for
    /// those that are still to come.
    /// </summary>
    public async Task<string?> Get(string key, CancellationToken stop)
    {
        if (catalogs.Find(key) is null)
            await catalogs.Loaded.WaitAsync(stop);
        return catalogs.Find(key) is { } asset && (Has(asset) || await Fetch(asset, null, stop)) ? PathOf(asset) : null;
    }

    /// <summary>Downloads a file. Returns whether it is complete.</summary>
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

    /// <summary>Deletes all downloaded files.</summary>
    public static void Clear() => PersistentStorageManager.DeleteDirectory(Folder, recursive: true);

    private static string PathOf(RemoteAsset asset) =>
        PersistentStorageManager.GetPersistentPath(Path.Combine(Folder, asset.Sha256.ToUpperInvariant()));

    private static bool IsNamedBySum(RemoteAsset asset) =>
        asset.Sha256.Length == 2 * SHA256.HashSizeInBytes && asset.Sha256.All(char.IsAsciiHexDigit);
}
