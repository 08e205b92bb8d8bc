using Zarn.Online;
using Zarn.Online.Datas;
using Zarn.Online.Entities;
using Zarn.Online.Errors;
using Zarn.Online.Http;
using Zarn.Online.Requests;
using Zarn.Online.Retries;
using Zarn.Online.Sdk;
using Zarn.SportsData.Live;

namespace Zarn.SportsData.Schedules;

/// <summary>Loads the schedule of the season and the status of its games.</summary>
public sealed class SportManager(OnlineSDK online, LiveDataManager live, ServerTimeManager serverTime, EntityManager entities, CacheManager cache) : IOnlineManager
{
    private static readonly SearchFilter _activeSchedule = new() { Type = "zarn.schedule", Tags = ["active"] };
    private static readonly OnlineCache _scheduleCache = new(ECacheName.SportSchedule) { ExtraId = "entities", Type = ECacheType.Global };
    private static readonly ResultRange _firstPage = new(0, 20);

    private static readonly GrowingPause _pauseAfterFailure = new(TimeSpan.FromSeconds(2), TimeSpan.FromMinutes(1));

    private static readonly OnlineCall _askStatus = new(FeatureCode.Sports, FeatureSportsCode.FetchGameStatus, LogCategory.SportApi);

    private readonly CancellationTokenSource _ended = new();
    private GameStatusWatch? _watch;
    private WeeksManager _weeks = new();
    private bool _isHealing;

    /// <summary>Raised when the schedule was loaded, or when that has failed; then the earlier games are kept.</summary>
    public event Action<Code, IReadOnlyList<Schedule>>? OnSchedulesReady;

    /// <summary>Raised when the league has sent the status of some games, or when that has failed.</summary>
    public event Action<Code, IReadOnlyList<GameStatus>>? OnGameStatusReady;

    /// <summary>The games of the season, in the schedule's order.</summary>
    public IReadOnlyList<Schedule> ScheduleList { get; private set; } = [];

    /// <summary>The same games with their status.</summary>
    public GameplayScheduleManager Games { get; } = new(live);

    /// <summary>When the season's first week began; null while there is no schedule.</summary>
    public DateTime? SeasonStart => SchedulesReceived ? ScheduleList.Min(static game => game.WeekStartDate) : null;

    /// <summary>True once a schedule has been read.</summary>
    public bool SchedulesReceived => ScheduleList.Count > 0;

    public void Init()
    {
        _watch = new GameStatusWatch(this);
        serverTime.OnServerTimeUpdated += OnServerTimeUpdated;
    }

    public Task StartGameplay() => FetchOnlineSchedule(_ended.Token);

    public void Shutdown()
    {
        _ended.Cancel();
        _ended.Dispose();
        serverTime.OnServerTimeUpdated -= OnServerTimeUpdated;
        _watch?.Dispose();
        (OnSchedulesReady, OnGameStatusReady) = (null, null);
    }

    public async Task FetchOnlineSchedule(CancellationToken cancellationToken)
    {
        Code outcome = await TryFetch(cancellationToken);
        if (cancellationToken.IsCancellationRequested)
            return;
        Announce(outcome);
        // Tries again by itself, so that the player needn't restart the game.
        if (outcome != Code.Ok && !_isHealing)
            Background.Observe(FetchUntilItIsThere(_ended.Token));
    }

    /// <summary>Requests the status of some games. The answer is also raised by <see cref="OnGameStatusReady"/>.</summary>
    public async Task<OnlineAsyncResult<GameStatusList>> RequestGameStatus(IReadOnlyCollection<string> gameKeys, CancellationToken cancellationToken)
    {
        string keys = string.Join(',', gameKeys.Where(key => !string.IsNullOrWhiteSpace(key)));
        ZarnHttpRequest request = ZarnHttpRequest.Get($"{online.Urls.Service(1, "gamestatus")}/games?ids={Uri.EscapeDataString(keys)}");
        OnlineAsyncResult<GameStatusList> answer =
            await online.Send<GameStatusList>(request, _askStatus with { Key = $"gamestatus_{keys}" }, cancellationToken);
        if (cancellationToken.IsCancellationRequested)
            return answer;
        if (answer.IsSuccess && Games.Take(answer.Result.GameStatus))
            live.HearOfNews();
        Guard.Raise(OnGameStatusReady, answer.Error ?? Code.Ok, answer.Result?.GameStatus ?? []);
        return answer;
    }

    /// <summary>The week that contains the date, its last day included.</summary>
    public WeekInfos? GetWeekinfos(DateTime date, EWeekAlignment alignment = EWeekAlignment.Default) => _weeks.At(date, alignment);

    /// <summary>The week that began last. It stays current until the next one begins.</summary>
    public WeekInfos? GetWeekInfosCurrent(DateTime date, EWeekAlignment alignment = EWeekAlignment.Default) => _weeks.Current(date, alignment);

    public WeekInfos? GetWeekInfosNext(DateTime date, EWeekAlignment alignment = EWeekAlignment.Default) => _weeks.Next(date, alignment);

    /// <summary>All weeks that have begun, the latest first.</summary>
    public List<WeekInfos> GetWeekInfosBefore(DateTime date, EWeekAlignment alignment = EWeekAlignment.Default) => [.. _weeks.Before(date, alignment)];

    /// <summary>Whether a week is running or still to come. True while there is no schedule.</summary>
    public bool IsInSeason(DateTime date) => ScheduleList.Count == 0 || GetWeekInfosNext(date) is not null || GetWeekinfos(date) is not null;

    /// <summary>The current week and the next one, as far as there are any.</summary>
    public List<WeekInfos> GetCurrentAndNextWeek(DateTime time) =>
        [.. new[] { GetWeekInfosCurrent(time, EWeekAlignment.Default), GetWeekInfosNext(time, EWeekAlignment.Default) }.OfType<WeekInfos>()];

    public WeekInfos? GetWeekInfosByWeek(int week, Season seasonType, EWeekAlignment alignment = EWeekAlignment.Default) =>
        _weeks.Enumerate(alignment).FirstOrDefault(infos => infos.Week == week && infos.Season == seasonType);

    /// <summary>The games of the week that contains the date; null when there is none.</summary>
    public List<Schedule>? GetWeekSchedule(DateTime date, EWeekAlignment alignment = EWeekAlignment.Default) =>
        GetWeekinfos(date, alignment) is { } week ? [.. ScheduleList.Where(game => game.Week == week.Week && game.SeasonType == week.Season)] : null;

    /// <summary>Requests the status of live games at once, instead of at the next regular time.</summary>
    internal void AskForStatuses()
    {
        Games.RefreshGameplayScheduleStatus();
        _watch?.Start();
    }

    private static bool IsUsable(Schedule game) =>
        game.GameKey != new GameId() && game.HomeTeam != TeamId.None && game.AwayTeam != TeamId.None
        && game.DateTimeUTC != default && game.WeekStartDate != default && game.WeekEndDate != default;

    private async Task<Code> TryFetch(CancellationToken cancellationToken)
    {
        OnlineAsyncResult<List<SpaceEntity<ScheduleRoot>>> found =
            await entities.RequestSpaceEntity<ScheduleRoot>(_activeSchedule, _scheduleCache, _firstPage, cancellationToken);
        if (found.Failed)
            return found.Error;
        if (found.Result is not [{ Obj.Schedule: var games }, ..])
        {
            return found.Result.Count == 0
                ? Failure(FeatureSportsCode.NoActiveSchedule, $"No active schedule found in space {online.Urls.SpaceId}")
                : Failure(FeatureSportsCode.FetchSchedulingExtended, "Error parsing ScheduleRoot");
        }

        using WatchDogMarker.AutoScope mark = WatchDogMarker.Auto();
        List<Schedule> usable = [.. (games ?? []).Where(IsUsable)];
        if (usable.Count == 0)
            return Failure(FeatureSportsCode.Generic, "There are no schedule in the list when building the week info dictionary");
        if (usable.Count < games!.Count)
            Logger.WarningAll(LogCategory.SportApi, "Left out {0} games without a known team or date", games.Count - usable.Count);
        ScheduleList = usable;
        _weeks = new WeeksManager(usable);
        Games.Take(usable);
        _watch?.Start();
        return Code.Ok;
    }

    private Code Failure(FeatureSportsCode step, string details)
    {
        Code code = ServiceError.CreateZarnError(FeatureCode.Sports, step);
        online.ReportError(code, LogCategory.SportApi, LogLevel.Error, details);
        return code;
    }

    private async Task FetchUntilItIsThere(CancellationToken ended)
    {
        _isHealing = true;
        await Task.Delay(_pauseAfterFailure.First, Time.Provider, ended);
        Code outcome = await _pauseAfterFailure.Repeat(
            () =>
            {
                // A failed answer must not come out of the cache again.
                cache.RevokeCache(_scheduleCache with { ExtraId = null });
                return TryFetch(ended);
            },
            static outcome => outcome == Code.Ok, ended);
        _isHealing = false;
        Announce(outcome);
    }

    private void Announce(Code outcome) => Guard.Raise(OnSchedulesReady, outcome, ScheduleList);

    // When the league's clock has jumped, earlier games may be over. After the last game of a season the next schedule is needed.
    private void OnServerTimeUpdated()
    {
        DateTime now = serverTime.UtcNow;
        if (ScheduleList.Any(game => game.DateTimeUTC > now))
            AskForStatuses();
        else if (SchedulesReceived)
            Background.Observe(FetchOnlineSchedule(_ended.Token));
    }
}
