using SkiaSharp;
using Zarn.Connectivity;
using Zarn.Engine.Devices;
using Zarn.Engine.Pictures;
using Zarn.Storage;

namespace Zarn.UI.Pictures;

/// <summary>
/// Loads pictures from addresses. Each is downloaded once and then stored on the device. If several elements show the same one, its pixels
/// are in memory only once. Main thread only.
/// </summary>
public sealed class ImageHelper(FileDownloads downloads, PersistentStorageManager storage)
{
    private readonly LimitedFolder _files = new(".images");
    private readonly Dictionary<(Uri, string), SharedPicture> _inUse = [];

    /// <summary>The picture at an address; null if it can't be loaded. The caller disposes it.</summary>
    /// <param name="uri">The address.</param>
    /// <param name="fileName">The name of the stored file. If it isn't a plain file name, the picture isn't stored.</param>
    /// <param name="reDownload">Whether to download it even if it is stored.</param>
    /// <param name="stop">Cancelled when the picture isn't needed any more.</param>
    public Task<Sprite?> LoadImage(Uri uri, string fileName, bool reDownload = false, CancellationToken stop = default) =>
        Load(uri, fileName, reDownload, KeptPixels.Decode, stop);

    /// <summary>Like <see cref="LoadImage"/>, for pictures in the compressed format of graphics cards.</summary>
    public Task<Sprite?> LoadBinaryImage(Uri uri, string fileName, bool reDownload = false, CancellationToken stop = default) =>
        Load(uri, fileName, reDownload, KeptPixels.ParseTextureASTC, stop);

    /// <summary>Deletes all stored pictures.</summary>
    public void DeleteLocalImages() => _files.Clear();

    private static string GetSavePath(string fileName) => $"image_{fileName}";

    private Task<Sprite?> Load(Uri uri, string fileName, bool reDownload, Func<byte[], KeptPixels?> read, CancellationToken stop)
    {
        if (reDownload || !_inUse.TryGetValue((uri, fileName), out SharedPicture? picture))
            _inUse[(uri, fileName)] = picture = new SharedPicture(unwanted => Fetch(uri, fileName, reDownload, read, unwanted), Forget);
        return picture.Borrow(stop);

        void Forget(SharedPicture old)
        {
            if (_inUse.GetValueOrDefault((uri, fileName)) == old)
                _inUse.Remove((uri, fileName));
        }
    }

    private async Task<Sprite?> Fetch(Uri uri, string fileName, bool reDownload, Func<byte[], KeptPixels?> read, CancellationToken unwanted)
    {
        bool canKeep = LimitedFolder.CanHold(fileName);
        if (canKeep && !reDownload)
        {
            using KeptPixels? kept = LoadLocalTexture(fileName);
            if (kept is not null)
                return kept.ToSprite();
        }
        try
        {
            using KeptPixels picture = read(await downloads.Read(uri, unwanted)) ?? throw new IOException("It is no picture.");
            if (canKeep)
                SaveLocalTexture(fileName, picture);
            return picture.ToSprite();
        }
        catch (IOException error)
        {
            Logger.ErrorLocal(LogCategory.Online, "Failed to download image from uri: {0} - {1}", uri, error.Message);
            return null;
        }
    }

    /// <summary>Reads a stored picture; null if it isn't there or is damaged.</summary>
    private KeptPixels? LoadLocalTexture(string fileName)
    {
        if (storage.LoadJsonFromFile<ImageMetadata>(GetSavePath(fileName)) is not { } metadata || _files.Find(fileName) is not { } path
            || !Enum.TryParse(metadata.TextureFormat, out TextureFormat format))
            return null;
        try
        {
            using FileStream file = File.OpenRead(path);
            KeptPixels picture = new(metadata.Width, metadata.Height, format, SKData.Create(file, file.Length));
            return picture.If(picture.AreWhole);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Logger.WarningLocal(LogCategory.Online, "Can't read the picture {0}: {1}", fileName, error.Message);
            return null;
        }
    }

    private void SaveLocalTexture(string fileName, KeptPixels picture)
    {
        if (!storage.SaveJsonToFile(GetSavePath(fileName), new ImageMetadata(fileName, picture.Width, picture.Height, $"{picture.Format}"))
            || !Folders.Replace(_files.PathOf(fileName), picture.Pixels.AsSpan()))
            return;
        foreach (string gone in _files.MakeRoom(fileName))
            PersistentStorageManager.DeleteFile(GetSavePath(gone));
    }

    /// <summary>Describes a stored picture, as its file has only the pixels.</summary>
    private sealed record ImageMetadata(string FileName, int Width, int Height, string TextureFormat);
}
