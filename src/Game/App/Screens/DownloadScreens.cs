using Zarn.RemoteAssets;
using Zarn.UI.Overlays;

namespace Zarn.App.Screens;

/// <summary>What the player sees of the download before the menu.</summary>
internal sealed class DownloadScreens(DownloadAllAssets assets) : IDownloadScreens
{
    public Task<bool> Offer(long bytes) =>
        new GenericModalPopup(Texts.Download_Offer_Title, Texts.Download_Filesize(DownloadNotice.Megabytes(bytes)))
            .AddConfirmAction(Texts.Download_Download)
            .AddCancelAction(Texts.Button_Skip)
            .Ask();

    public IDisposable ShowProgress() => new Progress(assets);

    private sealed class Progress : IDisposable
    {
        private readonly DownloadAllAssets _assets;
        private readonly DownloadNotice _notice = new();
        private readonly LoadingScreen _cover;

        public Progress(DownloadAllAssets assets)
        {
            _assets = assets;
            _assets.OnDownloadProgress += _notice.Show;
            _cover = new LoadingScreen { Children = [_notice] };
            Engine.Background.Observe(_cover.FadeIn());
        }

        public void Dispose()
        {
            _assets.OnDownloadProgress -= _notice.Show;
            Engine.Background.Observe(Leave());
        }

        private async Task Leave()
        {
            await _cover.FadeOut();
            _cover.Destroy();
        }
    }
}
