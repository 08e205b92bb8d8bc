using Zarn.GameCenter;
using Zarn.SportsData.Plays;
using Zarn.SportsData.Scores;

namespace Zarn.DevTools.Menu;

/// <summary>The game centre that the player is in, for windows about it.</summary>
internal static class LiveGame
{
    /// <summary>Absent elsewhere. Other pages may lie over it.</summary>
    public static GameCenterPage? Page => PageStack.Instance?.Find<GameCenterPage>(withHidden: true);

    /// <summary>What has happened last in the game that is on; absent before its first play.</summary>
    public static EventPlayData? GetLastPlay(this WatchedEvent watched) =>
        watched.Event.GetLiveSchedule() is { } game ? watched.Services.Plays.GetLastPlayForGame(game.GameKey) : null;

    /// <summary>Whether an effect still works after a play.</summary>
    public static bool IsStillActive(this TimedEffect effect, EventPlayData? last) =>
        GameTimeCompute.IsStillActive(last, effect.StopQuarter, effect.StopRemainingSeconds);
}
