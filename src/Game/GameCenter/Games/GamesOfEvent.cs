using Zarn.Events;
using Zarn.SportsData;

namespace Zarn.GameCenter.Games;

/// <summary>The state of an event's games after each play: <c>Follow(new GamesOfEvent(contest, plays), Show)</c></summary>
public sealed class GamesOfEvent(ZarnEvent zarnEvent, IPlayProvider plays) : ViewOfPlays<IReadOnlyList<RunningGame>>(zarnEvent.Id, plays)
{
    public override IReadOnlyList<RunningGame> Value => [.. zarnEvent.ScheduleList.Select(game => new RunningGame(game, Plays.LastPlayData(game)))];

    protected override bool IsAbout(GameId game) => zarnEvent.HasGame(game);
}
