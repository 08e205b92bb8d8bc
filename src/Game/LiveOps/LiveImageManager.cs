using Zarn.Accounts;
using Zarn.Engine.Pictures;
using Zarn.UI.Pictures;

namespace Zarn.LiveOps;

/// <summary>Loads the pictures that the back office names.</summary>
public interface ILiveImageManager
{
    /// <summary>Loads a picture, if possible in the player's language. Its status tells whether that has worked.</summary>
    Task<LiveImage> LoadZarnImageAsync(string fileName, CancellationToken stop = default);
}

/// <summary>Loads these pictures from the content server, which may have a different file for each language.</summary>
public sealed class LiveImageManager(ImageHelper images, CdnService files) : ILiveImageManager
{
    private const string ImageType = "image", LocaleTag = "[LOCALE]", DefaultLocale = "en-US";

    public async Task<LiveImage> LoadZarnImageAsync(string fileName, CancellationToken stop = default)
    {
        string localeCode = LocalizationDB.ActiveLocaleCode;
        LiveImage image = await LoadZarnImageAsync(fileName, localeCode, stop);
        return image.Status == LiveImageStatus.Failed && localeCode != DefaultLocale ? await LoadZarnImageAsync(fileName, DefaultLocale, stop) : image;
    }

    private async Task<LiveImage> LoadZarnImageAsync(string fileName, string localeCode, CancellationToken stop)
    {
        string name = fileName.Replace(LocaleTag, localeCode, StringComparison.Ordinal);
        if (!Uri.TryCreate(files.GetUri($"{ImageType}/{name}"), UriKind.Absolute, out Uri? uri))
        {
            Logger.ErrorLocal(LogCategory.Online, "Failed to get image URI from fileName: {0}", name);
            return LiveImage.Failed();
        }
        Logger.DebugLocal(LogCategory.Online, "Downloading Zarn live image: {0}", uri);
        return await images.LoadImage(uri, name, stop: stop) is { } texture ? LiveImage.Success(texture) : LiveImage.Failed();
    }
}
