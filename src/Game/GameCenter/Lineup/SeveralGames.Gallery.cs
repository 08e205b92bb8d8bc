/*
 * Serves plays from memory in place of a live feed. Construction gives each of the first three
 * games in the event's schedule one play, so a schedule with fewer than three throws. Go then adds
 * one play each to the second and third game through Tell, which stores and announces it; only
 * handlers attached to OnNewPlayByPlay before Go hear these.
 */
using Zarn.Events;
using Zarn.SportsData;
using Zarn.SportsData.Plays;
using Zarn.SportsData.Schedules;

namespace Zarn.GameCenter.Lineup;

/// <summary>The plays of three games: the first is over, and in the other two the visitors are attacking.</summary>
internal sealed class SeveralGames(ZarnEvent zarnEvent) : IPlayProvider
{
    private readonly GameplaySchedule[] _games = [.. zarnEvent.ScheduleList];
    /// <summary>
    /// Reads zarnEvent again, since a field initializer can't use _games.
    /// </summary>
    private readonly Dictionary<GameId, List<EventPlayData>> _plays = new()
    {
        [zarnEvent.ScheduleList[0].GameKey] = [Play(zarnEvent.ScheduleList[0], new PlayData { PlayType = KtzPlayType.EndGame, Quarter = 4 }, 31, 13)],
        [zarnEvent.ScheduleList[1].GameKey] = [Run(zarnEvent.ScheduleList[1], from: 50)],
        [zarnEvent.ScheduleList[2].GameKey] = [Run(zarnEvent.ScheduleList[2], from: 45)],
    };

    public event Action<EventPlayData>? OnNewPlayByPlay;

    /// <summary>Adds a play that comes close to the goal line in the second game, and a touchdown in the third.</summary>
    public void Go()
    {
        Tell(Run(_games[1], from: 22));
        EventPlayData touchdown = Run(_games[2], from: 4);
        // The run is turned into a touchdown before Tell, so that listeners never see it half
        // changed.
        touchdown.Play.IsScoringPlay = true;
        touchdown.Play.PlayStats = [new PlayStats { Type = StatType.RushingYardsTD, Team = _games[2].AwayTeam, Yards = 4 }];
        Tell(touchdown);
    }

    public EventPlayData? GetLastPlayForGame(GameId gameId) => GetAllGamePlay(gameId) is [.., var last] ? last : null;

    /// <summary>
    /// Hands out the stored list itself, so it grows under the caller when Tell adds a play.
    /// </summary>
    public IReadOnlyList<EventPlayData> GetAllGamePlay(GameId gameId) => _plays.GetValueOrDefault(gameId) ?? [];

    public IDisposable SubscribeEvent(Guid eventId) => new CancellationTokenSource();

    /// <summary>
    /// The yard line also serves as play ID, so runs of one game need different values. With from =
    /// 22 the visitors stand on the home team's 22, with 22 yards to go.
    /// </summary>
    private static EventPlayData Run(GameplaySchedule game, int from) => Play(game, new PlayData
    {
        PlayId = (uint)from,
        PlayType = KtzPlayType.PlayFromScrimmage,
        PlaySubType = KtzPlaySubType.Rush,
        Quarter = 2,
        TimeRemainingMinutes = 7,
        Down = 1,
        Distance = 10,
        YardsGained = 4,
        YardLine = from,
        YardLineTerritory = game.HomeTeam,
        YardsToEndZone = from,
        PlayStats = [new PlayStats { Type = StatType.RushingYards, Team = game.AwayTeam, Yards = 4 }],
    }, 17, 20);

    private static EventPlayData Play(GameplaySchedule game, PlayData play, int home, int away)
    {
        (play.Team, play.Opponent, play.HomeScore, play.AwayScore) = (game.AwayTeam, game.HomeTeam, home, away);
        return new EventPlayData { GameId = game.GameKey, Play = play };
    }

    /// <summary>
    /// Stores first, so that a handler asking for the last play already gets this one.
    /// </summary>
    private void Tell(EventPlayData play)
    {
        _plays[play.GameId].Add(play);
        OnNewPlayByPlay?.Invoke(play);
    }
}
