namespace Zarn.DevTools.Toolbox.Advertising;

/// <summary>Fetches what a build needs of others.</summary>
/// <param name="client">Over which it comes.</param>
public sealed class DownloadHelper(HttpClient client)
{
    /// <summary>Puts what lies at an address into a file. Whatever was there is gone before, so that nobody takes it for the new one.</summary>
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
