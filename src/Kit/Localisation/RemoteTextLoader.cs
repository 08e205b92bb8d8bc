using Zarn.RemoteAssets;

namespace Zarn.Localisation;

/// <summary>Puts the texts of the content server in the place of the built-in ones, where it has any.</summary>
public static class RemoteTextLoader
{
    private const string File = "LocalizationDB_Remote.asset";

    /// <summary>What is shown meanwhile changes as soon as they are here.</summary>
    public static async Task Load(RemoteAssetFiles files, CancellationToken stop)
    {
        if (await files.Get(File, stop) is { } path)
            LocalizationDB.TryInstall(await System.IO.File.ReadAllBytesAsync(path, stop));
    }
}
