using Zarn.SportsData;
using Zarn.SportsData.Schedules;

namespace Zarn.GameCenter.Field;

/// <summary>The state of a game's field after each play: <c>Follow(new WatchedGame(contest.Id, game, plays), Show)</c></summary>
public sealed class WatchedGame(Guid eventId, GameplaySchedule schedule, IPlayProvider plays) : ViewOfPlays<PlaysOnField>(eventId, plays)
{
    public override PlaysOnField Value => PlaysOnField.Of(Plays.GetAllGamePlay(schedule.GameKey), schedule.HomeTeam);

    protected override bool IsAbout(GameId game) => game == schedule.GameKey;
}
