using Zarn.Engine.Pictures;
using Zarn.Storage;

namespace Zarn.UI.Pictures;

/// <summary>A picture from an address, which fills its place. It disposes pictures that it doesn't show any more.</summary>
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

    /// <summary>Shows another picture. False if it can't be loaded. The task is cancelled if yet another one is shown meanwhile.</summary>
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
