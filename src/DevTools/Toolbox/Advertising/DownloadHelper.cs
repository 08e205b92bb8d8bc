namespace Zarn.DevTools.Toolbox.Advertising;

/// <summary>Downloads files that a build needs.</summary>
/// <param name="client">Sends the requests.</param>
public sealed class DownloadHelper(HttpClient client)
{
    /// <summary>
    /// Downloads a file. An existing file is deleted first, so that it can't be taken for the new one when the download fails.
    /// </summary>
    public async Task DownloadFile(string url, string path)
    {
        File.Delete(path);
        Logger.InfoLocal(LogCategory.Ads, "Downloading file: {0}", url);
        try
        {
            await File.WriteAllBytesAsync(path, await client.GetByteArrayAsync(url));
        }
        catch (Exception failure)
        {
            Logger.ErrorLocal(LogCategory.Ads, "Error downloading file: {0}", failure.Message);
            throw;
        }
        Logger.InfoLocal(LogCategory.Ads, "File downloaded: {0}", path);
    }
}
