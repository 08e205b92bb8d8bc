using Zarn.Engine.Motion;

namespace Zarn.GameCenter.Field;

/// <summary>The last play in words, and at the right what comes next.</summary>
internal sealed class PlayWords : Row
{
    private const float LineGap = 24, Between = 32;

    private static readonly Pace _out = new(0.16f, Eases.Linear);

    private readonly LocalizedText _action = new(TextStyle.Title);
    private readonly LocalizedText _description = new(TextStyle.Small, Palette.TextDiamond2);
    private readonly LocalizedText _next = new(TextStyle.Head) { Align = Align.End };
    private readonly LocalizedText _spot = new(TextStyle.Small, Palette.TextDiamond3) { Align = Align.End };
    private readonly Tag _redZone = new(Texts.Game_RedZone, TagKind.Alarm) { Active = false };
    private Tween? _change;

    public PlayWords()
    {
        Gap = Between;
        Across = Align.Start;
        Children =
        [
            new Column { Grow = 1, Gap = LineGap, Children = [_action, _description] },
            _redZone,
            new Column { Gap = LineGap, Across = Align.End, Children = [_next, _spot] },
        ];
    }

    /// <summary>Shows a play. The words of the one before go first when it has just been played.</summary>
    public void Show(InfosLastPlay last, bool isNewPlay)
    {
        _change?.Kill();
        if (!isNewPlay || !ActiveInTree)
        {
            Opacity = 1;
            Write(last);
            return;
        }
        _change = new TweenSequence().For(this).Append(this.FadeTo(0, _out)).Call(() => Write(last)).Append(this.FadeTo(1, Motions.Panel));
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
