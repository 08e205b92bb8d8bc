using Zarn.Online.Errors;
using Zarn.SportsData.Plays;
using Zarn.SportsData.Schedules;

namespace Zarn.Events;

// Updates which events are upcoming, live or over. That depends on their games, so it runs whenever a game begins or ends, or new data comes.
internal sealed partial class EventManager
{
    private readonly Dictionary<Guid, IDisposable> _followed = [];
    private DateTime? _nextKickoff;

    private void OnGameStatusReady(Code outcome, IReadOnlyList<GameStatus> games) => RefreshStatuses();

    private void OnNewPlayByPlay(EventPlayData play)
    {
        if (play.Play.PlayType == KtzPlayType.EndGame)
            RefreshStatuses();
    }

    private void RefreshAtKickoff()
    {
        if (_nextKickoff <= TimeUtils.ServerTime())
            RefreshStatuses();
    }

    /// <summary>
    /// Subscribes to the plays of the player's live events, because they show the end of a game up to a minute before the league's services
    /// do.
    /// </summary>
    private void FollowGames(IReadOnlyCollection<ZarnEvent> events)
    {
        HashSet<Guid> running = [.. events.Where(static one => one is { Lineup: not null, EventStatus: EventStatus.Live }).Select(static one => one.Id)];
        foreach (Guid eventId in _followed.Keys.Except(running).ToList())
        {
            _followed[eventId].Dispose();
            _followed.Remove(eventId);
        }
        foreach (Guid eventId in running.Except(_followed.Keys).ToList())
            _followed.Add(eventId, _live.SubscribeEvent(eventId));
    }

    private void RefreshStatuses()
    {
        if (UpdateStatuses())
            Publish();
    }

    /// <returns>Whether the status of any event has changed.</returns>
    private bool UpdateStatuses()
    {
        _season.Games.RefreshGameplayScheduleStatus();
        bool hasChanged = false;
        HashSet<EventWeekData> weeksWithEnds = [];
        foreach (ZarnEvent one in AllEvents)
        {
            EventStatus before = one.EventStatus;
            if (!one.RefreshEventStatus())
                continue;
            hasChanged = true;
            if (before == EventStatus.Live && one.EventStatus == EventStatus.Past)
                weeksWithEnds.Add(one.Week);
        }
        _nextKickoff = AllEvents.SelectMany(static one => one.ScheduleList)
            .Where(static game => game.Status == ScheduleStatus.Upcoming).Min(static game => (DateTime?)game.GameTimeUTC);
        if (weeksWithEnds.Count > 0 && _isStarted)
        {
            // Games don't last exactly as planned, so the league has only now published the real end of these events.
            foreach (EventWeekData week in weeksWithEnds)
                _published.Forget(week);
            Background.Observe(Fetch([.. weeksWithEnds], _leaving));
        }
        return hasChanged;
    }
}
