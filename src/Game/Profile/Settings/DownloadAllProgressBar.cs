/*
 * Switches between an offer with the missing size and a progress bar, both built once in the
 * constructor. Each value of assets.Progress goes to Show, where null means that no download is
 * running. The button only starts the download and changes nothing on the page itself; the bar
 * appears when Progress reports a status.
 */
using Zarn.RemoteAssets;

namespace Zarn.Profile.Settings;

/// <summary>
/// Offers to download all pictures and sounds, and shows the progress, even if the download was started elsewhere. It is hidden when nothing
/// is missing.
/// </summary>
internal sealed class DownloadAllProgressBar : Column
{
    private const float LineGap = 40, TextGap = 24;

    private readonly IDownloadAllAssets _assets;
    private readonly LocalizedText _size = new(TextStyle.Small, Palette.TextDiamond3), _done = new(TextStyle.Label, Palette.TextDiamond2);
    private readonly ProgressBar _bar = new();
    private readonly Element _offer, _progress;

    public DownloadAllProgressBar(IDownloadAllAssets assets)
    {
        _assets = assets;
        _offer = new Row
        {
            Children =
            [
                new Column { Grow = 1, Gap = TextGap, Children = [new LocalizedText(Texts.Settings_AllPicturesAndSounds, TextStyle.Lead), _size] },
                new Button(Texts.Download_Download, size: ButtonSize.Small) { Press = () => Background.Observe(assets.DownloadAll()) },
            ],
        };
        _progress = new Column { Gap = LineGap, Children = [new LocalizedText(Texts.Settings_DownloadingAll, TextStyle.Lead), _bar, _done] };
        Place = Place.Top();
        Padding = new Insets(ListRow.SideMargin, 0);
        Children = [_offer, _progress];
        // Comes after _offer and _progress are assigned, since Show sets both.
        Follow(assets.Progress, Show);
    }

    private void Show(DownloadStatus? status)
    {
        // With a null status, a missing size above 0 shows the offer, and 0 hides both parts. With
        // a status, missing is set to 0, so only the progress shows.
        long missing = status is null ? _assets.DownloadSize : 0;
        (_offer.Active, _progress.Active) = (missing > 0, status is not null);
        _size.TextData = NumberLocalizationHelper.FormatMegabytes(missing);
        if (status is not { } running)
            return;
        _bar.Fill = running.Share;
        // The text takes the share times 100, so 0.25 is passed as 25, while the bar takes it
        // unscaled.
        _done.TextData = Texts.Settings_DownloadProgress(
            NumberLocalizationHelper.FormatMegabytes(running.DownloadedBytes), NumberLocalizationHelper.FormatMegabytes(running.TotalBytes), NumberLocalizationHelper.FormatNumber(running.Share * 100, 2));
    }
}
