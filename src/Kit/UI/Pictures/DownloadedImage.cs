using Zarn.Engine.Pictures;
using Zarn.Storage;

namespace Zarn.UI.Pictures;

/// <summary>A picture from an address, which covers its place. What it has shown it lets go of.</summary>
public sealed class DownloadedImage : Image
{
    private readonly ImageHelper _images;
    private CancellationTokenSource? _loading;

    public DownloadedImage(ImageHelper images)
    {
        _images = images;
        Place = Place.Fill();
        Fit = Fit.Cover;
    }

    /// <summary>Shows another picture, and says whether it could be had. The wait is cancelled when it isn't wanted any more.</summary>
    public async Task<bool> Show(Uri address)
    {
        Clear();
        _loading = new CancellationTokenSource();
        CancellationToken unwanted = _loading.Token;
        Sprite? picture = await _images.LoadImage(address, LimitedFolder.NameFor(address), stop: unwanted);
        if (unwanted.IsCancellationRequested)
            picture?.Dispose();
        unwanted.ThrowIfCancellationRequested();
        Sprite = picture;
        return picture is not null;
    }

    /// <summary>Shows nothing.</summary>
    public void Clear()
    {
        _loading?.Cancel();
        Sprite?.Dispose();
        Sprite = null;
    }

    protected override void OnDestroyed()
    {
        Clear();
        base.OnDestroyed();
    }
}
