/*
 * Offers named example screens. Each entry holds a delegate that builds a new screen when called
 * and fills it with fixed data through its public Receive or Show.
 */
using Zarn.Gallery;
using Zarn.Online.Errors;
using Zarn.RemoteAssets;
using Zarn.SceneLoading;

namespace Zarn.App.Screens;

internal sealed class StartupPictures : IPictures
{
    public IEnumerable<Picture> All =>
    [
        new("start-failed", () =>
        {
            StartFailedScreen screen = new();
            screen.Receive(new StartFailure(ServiceError.CreateZarnError(FeatureCode.Core, FeatureCoreCode.Connecting)));
            return screen;
        }),
        new("start-hangs", () =>
        {
            StartFailedScreen screen = new();
            // Both texts replace the defaults that the failure would otherwise choose from its
            // code.
            screen.Receive(new StartFailure(ServiceError.CreateZarnError(FeatureCode.Core, FeatureCoreCode.Connecting))
            {
                Description = Texts.StartFailed_OtherHangs,
                Remedy = Texts.StartFailed_EndOther,
            });
            return screen;
        }),
        new("download", () =>
        {
            DownloadNotice notice = new();
            // 51,783,000 of 129,457,192 bytes is just above 0.4, so the label shows 40 percent.
            notice.Show(new DownloadStatus(129_457_192, 51_783_000));
            return notice;
        }),
    ];
}
