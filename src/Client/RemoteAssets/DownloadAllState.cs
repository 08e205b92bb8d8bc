using Zarn.Connectivity;

namespace Zarn.RemoteAssets;

/// <summary>The step before the main menu that downloads all assets. It asks the player first if that may cost money.</summary>
public sealed class DownloadAllState(DownloadAllAssets assets, ConnectivityManager connectivity, IDownloadScreens screens)
{
    /// <summary>Ends when the menu can open, whether the download has succeeded or not.</summary>
    /// <param name="switchedOn">Whether the league wants all assets to be downloaded in advance.</param>
    /// <param name="left">Cancelled when the player leaves this step. The download then goes on in the background.</param>
    public async Task CheckForDownload(bool switchedOn, CancellationToken left)
    {
        if (!switchedOn || assets.DownloadSize is not (> 0 and long bytes))
            return;
        bool free = connectivity.Connection.HasInternetConnection && !connectivity.IsMobileNetwork;
        if (!free && !await screens.Offer(bytes))
            return;
        using (screens.ShowProgress())
            await assets.DownloadAll().WaitAsync(left);
    }
}
