using Zarn.Online;

namespace Zarn.Events;

/// <summary>When a game begins, or something else by the league's clock: counted down as soon as that can be done, else "After the game" or "Sun 1:00 PM".</summary>
public sealed class KickoffTime : Row
{
    private readonly Kickoffs _kickoffs;
    private readonly Func<DateTime> _find;
    private readonly Countdown _countdown;
    private readonly LocalizedText _words = new(TextStyle.Lead, Palette.TextDiamond2) { Align = Align.End };

    /// <param name="kickoffs">Knows whether it can be counted down.</param>
    /// <param name="find">Says when it is. It may be put off.</param>
    /// <param name="style">How the countdown is set.</param>
    public KickoffTime(Kickoffs kickoffs, Func<DateTime> find, TextStyle? style = null)
    {
        (_kickoffs, _find) = (kickoffs, find);
        _countdown = new Countdown(find(), style) { HasLastCall = true };
        Children = [_countdown, _words];
        Follow(kickoffs.Events, _ => Refresh());
    }

    /// <summary>Raised once at kick-off, or at once when that is past.</summary>
    public event Action? Over { add => _countdown.Over += value; remove => _countdown.Over -= value; }

    /// <summary>Whether the date stands beside it already.</summary>
    public bool IsBesideDate { get; init; }

    /// <summary>Asks again when it is. It does so by itself whenever something changes about the events.</summary>
    public void Refresh()
    {
        DateTime kickoff = _countdown.End = _find();
        _countdown.Active = _kickoffs.CanCountDown(kickoff);
        _words.Active = !_countdown.Active;
        _words.TextData = _kickoffs.IsAfterGame(kickoff) ? Texts.Events_AfterGame : IsBesideDate ? default : DateLocalizationHelper.FormatWeekdayAndTime(TimeUtils.ToLocalTime(kickoff));
    }
}
