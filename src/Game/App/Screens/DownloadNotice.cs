/*
 * Lays out a download notice once, then only rewrites its texts and bar levels. Callers hand each
 * new status to Show; the constructor does so too, with a default one, so the labels have values
 * before the first report.
 */
using Material.Icons;
using Zarn.RemoteAssets;
using Zarn.UI.Notices;

namespace Zarn.App.Screens;

/// <summary>Shows how far the download of all pictures and sounds has come.</summary>
internal sealed class DownloadNotice : NoticeScreen
{
    private const float PercentHeight = 112, RowGap = 24, BarGap = 48, FootSpace = 40;

    private readonly LocalizedText _percent;
    private readonly LocalizedText _done = new(TextStyle.Head) { Align = Align.End };
    private readonly LocalizedText _total = new(TextStyle.Body, Palette.TextDiamond3) { Align = Align.End };
    private readonly ProgressBar _bar = new();

    public DownloadNotice() : this(new LocalizedText(TextStyle.Hero) { Grow = 1 })
    {
    }

    /// <summary>
    /// The percent label comes in as a parameter because the base constructor and the field need
    /// the same object, and an instance field can't be read in a base call.
    /// </summary>
    private DownloadNotice(LocalizedText percent) : base(MaterialIconKind.Download, percent)
    {
        _percent = percent;
        Content.Gap = BarGap;
        Content.Children =
        [
            new Row { Height = PercentHeight, Across = Align.End, Children = [percent, new Column { Gap = RowGap, Children = [_done, _total] }] },
            _bar,
        ];
        Wall.FillsFromFoot = true;
        Foot.Padding = new Insets(0, 0, 0, FootSpace);
        Foot.Children = [new LocalizedText(Texts.Download_Running, TextStyle.Lead)];
        Show(default);
    }

    /// <summary>Updates the bar and the texts.</summary>
    public void Show(DownloadStatus status)
    {
        // The cast drops the fraction, so a share of 0.999 shows 99 and not 100.
        _percent.TextData = Texts.Number_Percent((int)(status.Share * 100));
        _done.TextData = NumberLocalizationHelper.FormatMegabytes(status.DownloadedBytes);
        _total.TextData = Texts.Download_OfSize(NumberLocalizationHelper.FormatMegabytes(status.TotalBytes));
        _bar.Fill = Wall.Fill = status.Share;
    }
}
