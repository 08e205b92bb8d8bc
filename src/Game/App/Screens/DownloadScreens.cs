using Zarn.RemoteAssets;
using Zarn.UI.Overlays;

namespace Zarn.App.Screens;

/// <summary>The question before the download of all files, and the screen that shows its progress.</summary>
internal sealed class DownloadScreens(DownloadAllAssets assets) : IDownloadScreens
{
    public Task<bool> Offer(long bytes) =>
        new GenericModalPopup(Texts.Download_Offer_Title, Texts.Download_Filesize(NumberLocalizationHelper.FormatMegabytes(bytes)))
            .AddConfirmAction(Texts.Download_Download)
            .AddCancelAction(Texts.Button_Skip)
            .Ask();

    public IDisposable ShowProgress() => new Progress(assets);

    private sealed class Progress : IDisposable
    {
        private readonly LoadingScreen _cover;

        public Progress(DownloadAllAssets assets)
        {
            DownloadNotice notice = new();
            notice.Follow(assets.Progress, status =>
            {
                // The status is null once the download has ended; the notice then keeps its last state while it fades out.
                if (status is { } running)
                    notice.Show(running);
            });
            _cover = new LoadingScreen { Children = [notice] };
            Engine.Background.Observe(_cover.FadeIn());
        }

        public void Dispose() => Engine.Background.Observe(Leave());

        private async Task Leave()
        {
            await _cover.FadeOut();
            _cover.Destroy();
        }
    }
}
