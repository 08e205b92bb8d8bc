using Zarn.GameCenter;
using Zarn.SportsData.Plays;
using Zarn.SportsData.Scores;

namespace Zarn.DevTools.Menu;

/// <summary>The game centre that is open, for windows about it.</summary>
internal static class LiveGame
{
    /// <summary>Null when it isn't open. Other pages may lie over it.</summary>
    public static GameCenterPage? Page => PageStack.Instance?.Find<GameCenterPage>(withHidden: true);

    /// <summary>The last play of the current game; null before the first one.</summary>
    public static EventPlayData? GetLastPlay(this WatchedEvent watched) =>
        watched.Event.GetLiveSchedule() is { } game ? watched.Services.Plays.GetLastPlayForGame(game.GameKey) : null;

    /// <summary>Whether an effect is still active after a play.</summary>
    public static bool IsStillActive(this TimedEffect effect, EventPlayData? last) =>
        GameTimeCompute.IsStillActive(last, effect.StopQuarter, effect.StopRemainingSeconds);
}
