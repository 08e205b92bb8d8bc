/*
 * Holds the loaded events by week and the player's line-ups by event id, and joins the two into
 * one list for listeners. Init subscribes to the clock, the season and the live plays;
 * StartGameplay then loads the current weeks and starts two timers, and Shutdown ends it all. New
 * data, a passed kickoff or the end of a game changes the week lists or the statuses, after which
 * Publish hands out a fresh list. Background fetches share one cancellation token, which Shutdown
 * cancels.
 */
using Zarn.Events.Weeks;
using Zarn.Online;
using Zarn.Online.Parameters;
using Zarn.Online.Utils;
using Zarn.SportsData;
using Zarn.SportsData.Live;
using Zarn.SportsData.Schedules;
using Zarn.Store;
using Zarn.Store.Cards;

namespace Zarn.Events;

/// <summary>Keeps the events and the player's line-ups in step with the league.</summary>
internal sealed partial class EventManager : IEventManager
{
    private readonly OnlineSDK _online;
    private readonly Errands _errands;
    private readonly ServerTimeManager _clock;
    private readonly IFeatureSwitchesManager _switches;
    private readonly SportManager _season;
    private readonly LiveDataManager _live;
    private readonly ISecondaryStoreManager _store;
    private readonly CardManager _cards;
    private readonly IEventAccessor _published;

    private readonly Live<IReadOnlyList<ZarnEvent>> _events = new([]);
    /// <summary>
    /// A week gets its key once its events have loaded, even if the list is empty; a missing key
    /// makes FetchWhatIsMissing ask again.
    /// </summary>
    private readonly Dictionary<EventWeekData, List<ZarnEvent>> _weeks = [];
    private readonly Dictionary<Guid, EventLineup> _lineups = [];
    private readonly PeriodicExecuter _kickoffWatch;
    private readonly PeriodicExecuter _check;
    private readonly CancellationTokenSource _ended = new();
    /// <summary>
    /// Copied once, because reading Token from the source throws after Shutdown has disposed it,
    /// while this copy stays readable.
    /// </summary>
    private readonly CancellationToken _leaving;
    private bool _isStarted;

    public EventManager(
        OnlineSDK online, Errands errands, ServerTimeManager clock, IFeatureSwitchesManager switches, SportManager season, LiveDataManager live, ISecondaryStoreManager store,
        CardManager cards, IEventAccessor published)
    {
        (_online, _errands, _clock, _switches) = (online, errands, clock, switches);
        (_season, _live, _store, _cards, _published) = (season, live, store, cards, published);
        _leaving = _ended.Token;
        _kickoffWatch = new PeriodicExecuter(LogCategory.Events, RefreshAtKickoff, TimeSpan.FromSeconds(1));
        _check = new PeriodicExecuter(LogCategory.Events, OnCheckEvent, TimeSpan.FromMinutes(1));
    }

    public event Action? OnRegisterLineupFinished;

    /// <summary>Whether events and line-ups have come. For tools: screens follow <see cref="AvailableEvents"/>.</summary>
    public bool IsInitialized => _areLineupsKnown && _weeks.Count > 0;

    public ILive<IReadOnlyList<ZarnEvent>> AvailableEvents => _events;

    public IReadOnlyList<IScoredEvent> ScoredEvents => _events.Value;

    private IEnumerable<ZarnEvent> AllEvents => _weeks.Values.SelectMany(static week => week);

    public void Init()
    {
        _clock.OnServerTimeUpdated += OnServerTimeUpdated;
        _season.OnSchedulesReady += OnSchedulesReady;
        _season.OnGameStatusReady += OnGameStatusReady;
        _live.OnNewPlayByPlay += OnNewPlayByPlay;
    }

    /// <summary>Loads the current events. If that fails, the menu opens without them, and the event screens ask again.</summary>
    public async Task StartGameplay()
    {
        _isStarted = true;
        // Must be set before the fetch, which on success calls SettleUnanswered to compare these
        // with the line-ups just read.
        _unanswered = WantedLineup.All;
        // The result isn't checked: after a failure the weeks stay missing, so the check that runs
        // each minute fetches them again.
        await FetchCurrentWeeks(_leaving);
        _online.SetConfigFlag(OnlineRequiredConfig.Events);
        _kickoffWatch.Start();
        _check.Start();
        Background.Observe(RedeemEvents());
    }

    public void Shutdown()
    {
        _clock.OnServerTimeUpdated -= OnServerTimeUpdated;
        _season.OnSchedulesReady -= OnSchedulesReady;
        _season.OnGameStatusReady -= OnGameStatusReady;
        _live.OnNewPlayByPlay -= OnNewPlayByPlay;
        _isStarted = false;
        // Cancel has to come before Dispose, since a disposed source throws on Cancel.
        _ended.Cancel();
        _ended.Dispose();
        _kickoffWatch.Dispose();
        _check.Dispose();
        OnRegisterLineupFinished = null;
    }

    private void OnCheckEvent()
    {
        FetchWhatIsMissing();
        if (GetWeeksToRedeem().Length > 0)
            Background.Observe(RedeemEvents());
    }

    /// <summary>
    /// Null while the event's week isn't loaded; SettleAll then fetches that week.
    /// </summary>
    private ZarnEvent? GetEvent(Guid id) => AllEvents.FirstOrDefault(one => one.Id == id);

    /// <summary>Updates <see cref="AvailableEvents"/> for all listeners.</summary>
    private void Publish()
    {
        List<ZarnEvent> events = [.. AllEvents];
        // Line-ups are attached before FollowGames, which follows only live events that have one.
        // An id without an entry gets null, which clears an earlier line-up.
        foreach (ZarnEvent one in events)
            one.Lineup = _lineups.GetValueOrDefault(one.Id);
        FollowGames(events);
        _events.Value = events;
    }
}
