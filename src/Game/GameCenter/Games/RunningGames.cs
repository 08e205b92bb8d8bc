using Zarn.Events;
using Zarn.SportsData;
using Zarn.SportsData.Plays;
using Zarn.SportsData.Schedules;

namespace Zarn.GameCenter.Games;

/// <summary>
/// All live games of the league, with or without the player's athletes. The league sends plays by event, so while there are listeners, this
/// subscribes to events that contain these games.
/// </summary>
public sealed class RunningGames(IEventManager events, IPlayProvider plays, GameplayScheduleManager season) : LiveView<IReadOnlyList<RunningGame>>
{
    private readonly Dictionary<Guid, IDisposable> _watched = [];

    public override IReadOnlyList<RunningGame> Value => [.. In(season).Select(game => new RunningGame(game, plays.LastPlayData(game)))];

    /// <summary>The live games of the season, the earliest first.</summary>
    internal static IEnumerable<GameplaySchedule> In(GameplayScheduleManager season) => season.GameplayScheduleDictionary.Values
        .Where(game => game.Status == ScheduleStatus.Live).OrderBy(game => game.GameTimeUTC);

    protected override void Begin()
    {
        events.AvailableEvents.Changed += OnEventsChanged;
        plays.OnNewPlayByPlay += OnNewPlay;
        Watch();
    }

    protected override void End()
    {
        events.AvailableEvents.Changed -= OnEventsChanged;
        plays.OnNewPlayByPlay -= OnNewPlay;
        Leave([.. _watched.Keys]);
    }

    // The events are also updated when a game begins or ends.
    private void OnEventsChanged()
    {
        Watch();
        Tell();
    }

    private void OnNewPlay(EventPlayData play) => Tell();

    private void Watch()
    {
        List<Guid> needed = FewestThatHold([.. In(season).Select(game => game.GameKey)]);
        foreach (Guid added in needed.Except(_watched.Keys).ToList())
            _watched.Add(added, plays.SubscribeEvent(added));
        Leave([.. _watched.Keys.Except(needed)]);
    }

    /// <summary>Chooses as few events as possible that contain all these games. Often a single one does.</summary>
    private List<Guid> FewestThatHold(HashSet<GameId> games)
    {
        List<Guid> chosen = [];
        while (events.AvailableEvents.Value.MaxBy(one => games.Count(one.HasGame)) is { } best && games.RemoveWhere(best.HasGame) > 0)
            chosen.Add(best.Id);
        return chosen;
    }

    private void Leave(IReadOnlyList<Guid> left)
    {
        foreach (Guid id in left)
        {
            _watched[id].Dispose();
            _watched.Remove(id);
        }
    }
}
