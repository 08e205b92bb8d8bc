using Zarn.Core;
using Zarn.Engine;
using Zarn.Events.Weeks;
using Zarn.Online.Errors;
using Zarn.Online.Requests;
using Zarn.SportsData.Plays;
using Zarn.SportsData.Schedules;

namespace Zarn.Events;

// How far the events are. That follows from their games, so it is looked at whenever one begins, ends or is heard of.
internal sealed partial class EventManager
{
    private DateTime? _nextKickoff;

    private void OnGameStatusReady(Code outcome, IReadOnlyList<GameStatus> games) => RefreshStatuses();

    // Whoever watches a game knows first that it is over.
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

    private void RefreshStatuses()
    {
        if (UpdateStatuses())
            Publish();
    }

    /// <returns>Whether an event is at another stage than before.</returns>
    private bool UpdateStatuses()
    {
        GameplayScheduleManager.RefreshGameplayScheduleStatus();
        bool hasChanged = false;
        List<ZarnEvent> over = [];
        foreach (ZarnEvent one in AllEvents)
        {
            EventStatus before = one.EventStatus;
            if (!one.RefreshEventStatus())
                continue;
            hasChanged = true;
            if (before == EventStatus.Live && one.EventStatus == EventStatus.Past)
                over.Add(one);
        }
        _nextKickoff = AllEvents.SelectMany(static one => one.ScheduleList)
            .Where(static game => game.Status == ScheduleStatus.Upcoming).Min(static game => (DateTime?)game.GameTimeUTC);
        // Its games were longer or shorter than planned, and there may be new events after them.
        if (over.Count > 0 && _isStarted)
        {
            foreach (EventWeekData week in over.Select(static one => one.Week).Distinct())
                _cache.RevokeCache(EventCdnAccessor.CacheOf(week));
            Background.Observe(FetchCurrentWeeks(_leaving));
        }
        return hasChanged;
    }
}
