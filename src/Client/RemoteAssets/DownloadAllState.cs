using Zarn.Connectivity;

namespace Zarn.RemoteAssets;

/// <summary>The step before the main menu that downloads everything. Where that may cost the player money, it asks first.</summary>
public sealed class DownloadAllState(DownloadAllAssets assets, ConnectivityManager connectivity, IDownloadScreens screens)
{
    /// <summary>Ends when the menu may open, whatever became of the download.</summary>
    /// <param name="switchedOn">Whether the league wants the game to download in advance.</param>
    /// <param name="left">Uncovers the screen although the download goes on.</param>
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
