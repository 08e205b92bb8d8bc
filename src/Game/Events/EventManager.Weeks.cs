using Zarn.Online;
using Zarn.Online.Errors;
using Zarn.SportsData.Schedules;

namespace Zarn.Events;

// The events of each week, as they are published.
internal sealed partial class EventManager
{
    private static readonly TimeSpan _newFor = TimeSpan.FromSeconds(30);

    private TimeSpan? _currentWeeksTold;
    private Task _missingWeeks = Task.CompletedTask;

    public bool AreCurrentWeeksNew => Time.Real - _currentWeeksTold < _newFor && !IsWeekMissing;

    /// <summary>This week or the next has begun since, or was not to be had when it was asked for.</summary>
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
        // Without the line-ups nobody knows where the player takes part already, and might register once more.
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
                if (GetEvent(one.Id) is { } before)
                    one.TakeOver(before);
            }
            _weeks[week] = events;
        }
        UpdateStatuses();
        LockCards();
        Publish();
    }

    // The league's clock goes on by hours at once, into another week if need be.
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
        // Once is enough, however often somebody finds out while the answer is on its way.
        if (IsWeekMissing && _missingWeeks.IsCompleted)
            Background.Observe(_missingWeeks = FetchCurrentWeeks(_leaving));
    }
}
