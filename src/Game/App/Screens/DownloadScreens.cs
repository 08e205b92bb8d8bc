using Zarn.RemoteAssets;
using Zarn.UI.Overlays;

namespace Zarn.App.Screens;

/// <summary>What the player sees of the download before the menu.</summary>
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
                // At the end it leaves as it is.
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
