using Zarn.Engine.Motion;

namespace Zarn.GameCenter.Field;

/// <summary>The last play in words, and at the right the next one. While a play is being drawn, only the next one is visible.</summary>
internal sealed class PlayWords : Row
{
    private const float LineGap = 24, Between = 32;

    private static readonly Pace _out = new(0.16f, Eases.Linear);

    private readonly LocalizedText _action = new(TextStyle.Title);
    private readonly LocalizedText _description = new(TextStyle.Small, Palette.TextDiamond2);
    private readonly LocalizedText _next = new(TextStyle.Head) { Align = Align.End };
    private readonly LocalizedText _spot = new(TextStyle.Small, Palette.TextDiamond3) { Align = Align.End };
    private readonly Column _last;
    private readonly Tag _redZone = new(Texts.Game_RedZone, TagKind.Alarm) { Active = false };
    private Tween? _change;

    public PlayWords()
    {
        Gap = Between;
        Across = Align.Start;
        _last = new Column { Grow = 1, Gap = LineGap, Children = [_action, _description] };
        Children =
        [
            _last,
            _redZone,
            new Column { Gap = LineGap, Across = Align.End, Children = [_next, _spot] },
        ];
    }

    /// <summary>Fades out the text of the play before.</summary>
    public void MakeRoom()
    {
        _change?.Kill();
        Opacity = 1;
        _change = _last.FadeTo(0, _out);
    }

    /// <summary>Shows the text of a play.</summary>
    /// <param name="last">The play.</param>
    /// <param name="isNews">Whether it is new, so that the text fades in.</param>
    public void Show(InfosLastPlay last, bool isNews)
    {
        _change?.Kill();
        _last.Opacity = 1;
        Write(last);
        if (isNews && ActiveInTree)
            _change = this.FadeTo(1, Motions.Panel).From(0);
        else
            Opacity = 1;
    }

    private void Write(InfosLastPlay last)
    {
        NextPlayInfos next = last.NextInfos;
        _action.TextData = last.Action;
        _description.TextData = last.Description;
        _next.TextData = next.Type == NextZoneType.NotAvailable ? TextData.Empty : next.Title;
        _spot.TextData = next.Type == NextZoneType.Normal ? Texts.Game_NextAt(next.Spot) : next.Details;
        _redZone.Active = next.IsRedZone;
    }
}
