using Zarn.RemoteAssets;

namespace Zarn.Localisation;

/// <summary>Replaces built-in texts by those of the content server.</summary>
public static class RemoteTextLoader
{
    private const string File = "LocalizationDB_Remote.asset";

    /// <summary>Texts that are on the screen change as soon as the new ones are loaded.</summary>
    public static async Task Load(RemoteAssetFiles files, CancellationToken stop)
    {
        if (await files.Get(File, stop) is { } path)
            LocalizationDB.TryInstall(await System.IO.File.ReadAllBytesAsync(path, stop));
    }
}
