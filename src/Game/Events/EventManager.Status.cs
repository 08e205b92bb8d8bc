using Zarn.Online.Errors;
using Zarn.SportsData.Plays;
using Zarn.SportsData.Schedules;

namespace Zarn.Events;

// How far the events are. That follows from their games, so it is looked at whenever one begins, ends or is heard of.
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

    /// <summary>Plays tell at once that a game is over, the league's services up to a minute later. So the player's own events are followed.</summary>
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

    /// <returns>Whether an event is at another stage than before.</returns>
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
            // Games are longer or shorter than planned, so only now it is known when these events were over.
            foreach (EventWeekData week in weeksWithEnds)
                _published.Forget(week);
            Background.Observe(Fetch([.. weeksWithEnds], _leaving));
        }
        return hasChanged;
    }
}
