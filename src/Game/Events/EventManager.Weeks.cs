using Zarn.Online;
using Zarn.Online.Errors;
using Zarn.SportsData.Schedules;

namespace Zarn.Events;

// Loads the events of each week, as the league publishes them.
internal sealed partial class EventManager
{
    private static readonly TimeSpan _newFor = TimeSpan.FromSeconds(30);

    /// <summary>The events that the log has named because none of their games is known.</summary>
    private readonly HashSet<Guid> _withoutGames = [];

    private TimeSpan? _currentWeeksTold;
    private Task _missingWeeks = Task.CompletedTask;

    public bool AreCurrentWeeksNew => Time.Real - _currentWeeksTold < _newFor && !IsWeekMissing;

    /// <summary>Whether the events of this week or the next are missing: the week has just begun, or loading it has failed.</summary>
    private bool IsWeekMissing => _season.GetCurrentAndNextWeek(TimeUtils.ServerTime()).Exists(week => !_weeks.ContainsKey(new EventWeekData(week)));

    public async Task<OnlineAsyncResult<List<ZarnEvent>>> FetchCurrentWeeks(CancellationToken cancellationToken)
    {
        OnlineAsyncResult<List<ZarnEvent>> events = await Fetch(_season.GetCurrentAndNextWeek(TimeUtils.ServerTime()), cancellationToken);
        _currentWeeksTold = events.IsSuccess ? Time.Real : null;
        if (events.IsSuccess)
            SettleUnanswered();
        return events;
    }

    public Task<OnlineAsyncResult<List<ZarnEvent>>> Fetch(IReadOnlyCollection<WeekInfos> weeks, CancellationToken cancellationToken) =>
        Fetch([.. weeks.Select(static week => new EventWeekData(week)).Distinct()], cancellationToken);

    private async Task<OnlineAsyncResult<List<ZarnEvent>>> Fetch(EventWeekData[] wanted, CancellationToken cancellationToken)
    {
        if (wanted.Length == 0)
        {
            Logger.WarningAll(LogCategory.Events, "There is no week to fetch events of");
            return ServiceError.CreateZarnError(FeatureCode.Event, FeatureEventCode.FetchEvents);
        }
        OnlineAsyncResult<List<ZarnEvent>>[] fetched = await Task.WhenAll(wanted.Select(week => _published.Fetch(week, cancellationToken)));
        if (Array.TrueForAll(fetched, static week => week.Failed))
            return fetched[0];
        // Events without line-ups would look as if the player could still register for them.
        OnlineAsyncResult<LineupList> lineups = await FetchLineups(wanted, cancellationToken);
        if (lineups.Failed)
            return lineups.Error;
        Take(wanted.Zip(fetched).Where(static week => week.Second.IsSuccess).Select(static week => (week.First, week.Second.Result!)));
        return fetched.SelectMany(static week => week.Result ?? []).ToList();
    }

    private void Take(IEnumerable<(EventWeekData Week, List<ZarnEvent> Events)> weeks)
    {
        using WatchDogMarker.AutoScope mark = WatchDogMarker.Auto();
        foreach ((EventWeekData week, List<ZarnEvent> events) in weeks)
        {
            foreach (ZarnEvent one in events)
            {
                one.SeasonGames = _season.Games;
                // Without games an event is in no list. Before the schedule has come, that is true of all events.
                if (_season.SchedulesReceived && one.ScheduleList.Count == 0 && _withoutGames.Add(one.Id))
                    Logger.WarningLocal(LogCategory.Events, "{0}: Cannot create a panel for event with status {1}", one.GetEventName(), EventStatus.Invalid);
                if (GetEvent(one.Id) is { } before)
                    one.TakeOver(before);
            }
            _weeks[week] = events;
        }
        UpdateStatuses();
        LockCards();
        Publish();
    }

    // The league's clock may jump by hours, into another week.
    private void OnServerTimeUpdated()
    {
        if (_isStarted)
            Background.Observe(FetchCurrentWeeks(_leaving));
    }

    private void OnSchedulesReady(Code outcome, IReadOnlyList<Schedule> games)
    {
        if (!_isStarted)
            return;
        RefreshStatuses();
        FetchWhatIsMissing();
    }

    private void FetchWhatIsMissing()
    {
        // Several events may notice it at the same time; one request is enough.
        if (IsWeekMissing && _missingWeeks.IsCompleted)
            Background.Observe(_missingWeeks = FetchCurrentWeeks(_leaving));
    }
}
