using Zarn.Events;

namespace Zarn.EventScreens.Hub;

/// <summary>
/// The time until the next game. If the league's clock will jump to shortly before the kick-off, it shows the wait after that jump instead of
/// days, or how many other kick-offs come first.
/// </summary>
internal sealed class NextKickoff : Column
{
    private const float CaptionGap = 32;

    private readonly Kickoffs _kickoffs;
    private readonly LocalizedText _caption = new(TextStyle.Body, Palette.TextDiamond2);
    private readonly Countdown _countdown = new(DateTime.MinValue, TextStyle.Hero) { HasLastCall = true };
    private readonly BigNumber _wait = new(default);
    private readonly LocalizedText _others = new(TextStyle.Title);

    public NextKickoff(Kickoffs kickoffs)
    {
        (Gap, Grow, Across) = (CaptionGap, 1, Align.Start);
        _kickoffs = kickoffs;
        _wait.TextData = kickoffs.LongestWait is { } wait ? TimeTexts.Wait(wait) : default;
        Children = [_caption, _countdown, _wait, _others];
    }

    /// <param name="kickoff">The kick-off by the league's clock.</param>
    public void Show(DateTime kickoff)
    {
        _countdown.End = kickoff;
        Refresh();
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        Every(KickoffTime.Tick, Refresh);
    }

    private void Refresh()
    {
        bool isCounted = _kickoffs.CanCountDown(_countdown.End);
        int others = isCounted ? 0 : _kickoffs.CountBefore(_countdown.End);
        (_countdown.Active, _wait.Active) = (isCounted, !isCounted && others == 0);
        (_caption.Active, _others.Active) = (others == 0, others > 0);
        _caption.TextData = _wait.Active && _kickoffs.IsGameOn ? Texts.Events_FirstKickoffAfterGame : Texts.Events_FirstKickoffIn;
        _others.TextData = Texts.Events_AfterKickoffs(others);
    }
}
