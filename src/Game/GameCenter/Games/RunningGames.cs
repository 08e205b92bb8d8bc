using Zarn.Events;
using Zarn.SportsData;
using Zarn.SportsData.Plays;
using Zarn.SportsData.Schedules;

namespace Zarn.GameCenter.Games;

/// <summary>
/// All games of the league that run now, whoever takes part in them. The league tells plays by event, so as long as anybody follows, the
/// events are watched that hold these games.
/// </summary>
public sealed class RunningGames(IEventManager events, IPlayProvider plays, GameplayScheduleManager season) : LiveView<IReadOnlyList<RunningGame>>
{
    private readonly Dictionary<Guid, IDisposable> _watched = [];

    public override IReadOnlyList<RunningGame> Value => [.. In(season).Select(game => new RunningGame(game, plays.LastPlayData(game)))];

    /// <summary>As they stand in the schedule, the earliest first.</summary>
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

    // Events change too when a game begins or ends.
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

    /// <summary>Often one event is about all games of a kick-off, and there is no need for the others.</summary>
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
