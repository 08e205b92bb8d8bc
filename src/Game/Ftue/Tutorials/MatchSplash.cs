using Zarn.GameCenter.Result;
using Zarn.SportsData.Plays;
using Zarn.SportsData.Schedules;
using Zarn.UI.Moments;

namespace Zarn.Ftue.Tutorials;

/// <summary>Shows the winner of the training match, and closes by itself.</summary>
internal sealed class MatchSplash : Page<bool>
{
    private readonly ClosingSplash? _splash;

    /// <param name="game">The game.</param>
    /// <param name="end">The play that ended it.</param>
    public MatchSplash(GameplaySchedule game, PlayData end)
    {
        Children = [new MedalStage()];
        _splash = ResultPage.MakeSplash(game, end);
        if (_splash is not null)
            Children.Add(_splash);
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        _splash?.Opened += () => Answer(true);
        _splash?.Play();
    }
}
