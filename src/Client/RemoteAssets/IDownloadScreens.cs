namespace Zarn.RemoteAssets;

/// <summary>What the player sees of the download before the menu.</summary>
public interface IDownloadScreens
{
    /// <summary>Asks whether to download so many bytes on a connection that may cost money.</summary>
    Task<bool> Offer(long bytes);

    /// <summary>Covers the screen with the progress until the result is disposed.</summary>
    IDisposable ShowProgress();
}
