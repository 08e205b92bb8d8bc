using Zarn.Online;

namespace Zarn.Events;

/// <summary>
/// When a game begins, or something else by the league's clock: a countdown if <see cref="Kickoffs"/> allows one, else "After the game" or
/// "Sun 1:00 PM".
/// </summary>
public sealed class KickoffTime : Row
{
    /// <summary>With more kick-offs before it, their number would say less than the date.</summary>
    private const int MostCounted = 5;

    private readonly Kickoffs _kickoffs;
    private readonly Func<DateTime> _find;
    private readonly Countdown _countdown;
    private readonly LocalizedText _words = new(TextStyle.Lead, Palette.TextDiamond2) { Align = Align.End };

    /// <param name="kickoffs">Knows whether a countdown would be right.</param>
    /// <param name="find">Returns the kick-off. It is called again after each change, because a game may be postponed.</param>
    /// <param name="style">The text style of the countdown.</param>
    public KickoffTime(Kickoffs kickoffs, Func<DateTime> find, TextStyle? style = null)
    {
        (_kickoffs, _find) = (kickoffs, find);
        _countdown = new Countdown(find(), style) { HasLastCall = true };
        Children = [_countdown, _words];
        Follow(kickoffs.Events, _ => Refresh());
    }

    /// <summary>Raised once at kick-off, or at once when that is over.</summary>
    public event Action? Over { add => _countdown.Over += value; remove => _countdown.Over -= value; }

    /// <summary>Whether the date is shown beside it. Here stands then how many kick-offs come before.</summary>
    public bool IsBesideDate { get; init; }

    /// <summary>Asks again when it is. It does so by itself whenever something changes about the events.</summary>
    public void Refresh()
    {
        DateTime kickoff = _countdown.End = _find();
        _countdown.Active = _kickoffs.CanCountDown(kickoff);
        _words.Active = !_countdown.Active;
        _words.TextData = _kickoffs.IsAfterGame(kickoff) ? Texts.Events_AfterGame
            : !IsBesideDate ? DateLocalizationHelper.FormatWeekdayAndTime(TimeUtils.ToLocalTime(kickoff))
            : _kickoffs.CountBefore(kickoff) is var more and > 0 and <= MostCounted ? Texts.Events_AfterKickoffs(more)
            : default;
    }
}
