using Zarn.Events;

namespace Zarn.EventScreens.Hub;

/// <summary>
/// How long until the next game begins. Once no game is on, the league's time may jump to shortly before it; so while one is, what
/// comes after that is told, and not the days in between.
/// </summary>
internal sealed class NextKickoff : Column
{
    private const float CaptionGap = 32;

    private readonly TimeSpan? _longestWait;
    private readonly LocalizedText _caption = new(TextStyle.Body, Palette.TextDiamond2);
    private readonly Countdown _countdown = new(DateTime.MinValue, TextStyle.Hero) { HasLastCall = true };
    private readonly BigNumber _wait = new(default);

    public NextKickoff(TimeSpan? longestWait)
    {
        (Gap, Grow, Across) = (CaptionGap, 1, Align.Start);
        _longestWait = longestWait;
        _wait.TextData = longestWait is { } wait ? TimeTexts.Wait(wait) : default;
        Children = [_caption, _countdown, _wait];
    }

    /// <summary>Whether it comes after a game that is on, sooner than the schedule says.</summary>
    public bool IsAfterGame { get; private set; }

    /// <param name="kickoff">When it is to begin, by the league's clock.</param>
    /// <param name="events">All events, of which one may be on.</param>
    public void Show(DateTime kickoff, IReadOnlyList<ZarnEvent> events)
    {
        IsAfterGame = TimeUtils.GetRemainingTime(kickoff) > _longestWait && events.Any(static one => one.EventStatus == EventStatus.Live);
        _caption.TextData = IsAfterGame ? Texts.Events_FirstKickoffAfterGame : Texts.Events_FirstKickoffIn;
        (_countdown.Active, _wait.Active) = (!IsAfterGame, IsAfterGame);
        _countdown.End = kickoff;
    }
}
