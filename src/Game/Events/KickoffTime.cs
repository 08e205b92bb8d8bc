namespace Zarn.Events;

/// <summary>
/// When something comes that the player waits for, such as a kick-off: a countdown or, if the league's clock jumps before, "After 2 kick-offs"
/// or "After the game".
/// </summary>
public sealed class KickoffTime : Row
{
    /// <summary>How often it is asked whether a countdown is right by now: nobody tells when it begins to be.</summary>
    public static readonly TimeSpan Tick = TimeSpan.FromSeconds(1);

    private const float Distance = 12;

    private readonly Kickoffs _kickoffs;
    private readonly Func<DateTime> _find;
    private readonly Countdown _countdown;
    private readonly Row _counted;
    private readonly LocalizedText _words;

    /// <param name="kickoffs">Knows whether a countdown would be right.</param>
    /// <param name="find">Returns the moment. It is called again and again, because a game may be postponed.</param>
    /// <param name="style">The text style of the countdown.</param>
    /// <param name="before">What stands before the countdown in a small note, such as "New in".</param>
    public KickoffTime(Kickoffs kickoffs, Func<DateTime> find, TextStyle? style = null, TextData before = default)
    {
        (_kickoffs, _find) = (kickoffs, find);
        if (before.IsNullOrEmpty)
        {
            _countdown = new Countdown(find(), style) { HasLastCall = true };
            _counted = new Row { Children = [_countdown] };
            _words = new LocalizedText(TextStyle.Lead, Palette.TextDiamond2) { Align = Align.End };
        }
        else
        {
            _countdown = new Countdown(find(), style, Palette.TextDiamond3);
            _counted = new Row { Gap = Distance, Children = [new LocalizedText(before, TextStyle.Small, Palette.TextDiamond3), _countdown] };
            _words = new LocalizedText(TextStyle.Small, Palette.TextDiamond3) { Align = Align.Centre };
        }
        Children = [_counted, _words];
        // At once, because a jump of the clock may move the kick-off along, as in a lesson. A second later it would seem to be over.
        Follow(kickoffs.Events, _ => Refresh());
    }

    /// <summary>Raised once when the moment has come, or at once when it is past.</summary>
    public event Action? Over { add => _countdown.Over += value; remove => _countdown.Over -= value; }

    /// <summary>Asks again when it is. It does so by itself each second, and whenever something changes about the events.</summary>
    public void Refresh()
    {
        DateTime moment = _countdown.End = _find();
        _counted.Active = _kickoffs.CanCountDown(moment);
        _words.Active = !_counted.Active;
        if (_words.Active)
            _words.TextData = _kickoffs.CountBefore(moment) is > 0 and var more ? Texts.Events_AfterKickoffs(more) : Texts.Events_AfterGame;
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        Every(Tick, Refresh);
    }
}
