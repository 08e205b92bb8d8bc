using Zarn.Core;
using Zarn.Engine;
using Zarn.Online.Errors;
using Zarn.Online.Http;
using Zarn.Online.Parameters;
using Zarn.Online.Retries;
using Zarn.Storage;

namespace Zarn.Online;

/// <summary>League time, which events, countdowns and schedules use. It is real time minus an offset that the league sends.</summary>
public sealed class ServerTimeManager : IOnlineManager
{
    private const string OffsetKey = "LeagueTimeOffset";

    /// <summary>A smaller change isn't a jump.</summary>
    private static readonly TimeSpan _worthTelling = TimeSpan.FromSeconds(5);

    private static readonly OnlineCall _fetch = new(FeatureCode.ServerTime, FeatureServerTimeCode.Fetch, LogCategory.Online);

    private static readonly GrowingPause _pauseAfterFailure = new(TimeSpan.FromSeconds(2), TimeSpan.FromSeconds(30));

    private readonly CancellationTokenSource _ended = new();
    private readonly OnlineSDK _online;
    private readonly IFeatureSwitchesManager _switches;
    private long _offset;
    private long _told;
    private int _questions;
    private int _answered;
    private bool _isStarted;

    public ServerTimeManager(OnlineSDK online, IFeatureSwitchesManager switches) => (_online, _switches) = (online, switches);

    /// <summary>Raised when league time has jumped. Data that was fetched before is out of date then.</summary>
    public event Action? OnServerTimeUpdated;

    /// <summary>League time in UTC.</summary>
    public DateTime UtcNow => _online.Http.Clock.UtcNow - TimeSpan.FromTicks(Volatile.Read(ref _offset));

    /// <summary>
    /// The longest time until the next kick-off while no game is on. The league jumps ahead when it would be longer. Null when the
    /// league doesn't jump, or hasn't answered yet.
    /// </summary>
    public TimeSpan? LongestWait { get; private set; }

    public void Init()
    {
        TimeUtils.ServerTime = () => UtcNow;
        _switches.On.Changed += OnFeatureSwitchUpdated;
    }

    /// <summary>Reads the approximate time from the league's health address. The exact one is available only after sign-in.</summary>
    public async Task ReadPublicTime()
    {
        ZarnHttpRequest request = ZarnHttpRequest.Get(_online.Urls.Health) with { Access = RequestAccess.Open };
        OnlineAsyncResult<ZarnHttpResponse> answer = await _online.RegisterCustomAsyncRequest(request, retryPolicy: RetryPolicy.Once);
        if (!answer.IsSuccess || !answer.Result.TryRead(out Health? health, out _))
            return;
        LongestWait = health.LongestWait is { } seconds ? TimeSpan.FromSeconds(seconds) : null;
        if (!_isStarted && health.Time != default)
            Volatile.Write(ref _offset, (_online.Http.Clock.UtcNow - health.Time).Ticks);
    }

    /// <summary>Fetches league time. Throws when that fails, because the schedule makes no sense without it.</summary>
    public async Task StartGameplay()
    {
        _isStarted = true;
        // Compared with the time at which the player last played, because the data saved on the device is from then.
        _told = LiteLocalStorageManager.GetProfileSpaceLocalData<long>(OffsetKey);
        OnlineAsyncResult synced = await SyncAsync(CancellationToken.None);
        if (synced.Failed)
            throw new OnlineException(synced.Error, "The league doesn't tell its time.");
    }

    public void Shutdown()
    {
        _ended.Cancel();
        _switches.On.Changed -= OnFeatureSwitchUpdated;
        OnServerTimeUpdated = null;
    }

    /// <summary>Asks the league for its time. When that fails, the clock goes on with the old offset.</summary>
    public async Task<OnlineAsyncResult> SyncAsync(CancellationToken cancellationToken)
    {
        int question = ++_questions;
        if (!_switches.GetFeatureSwitch(FeatureSwitch.DevClock))
        {
            SetOffset(0, question);
            return OnlineAsyncResult.Done;
        }
        ZarnHttpRequest request = ZarnHttpRequest.Get($"{_online.Urls.Service(1, "clock")}/now");
        OnlineAsyncResult<long> ticks = await _online.Send<long>(request, _fetch, cancellationToken);
        if (ticks.Failed)
            return ticks.Error;
        SetOffset(ticks.Result, question);
        return OnlineAsyncResult.Done;
    }

    // The league sends the feature switches again after each jump, so this is the moment to ask for the new time.
    private void OnFeatureSwitchUpdated()
    {
        if (_isStarted)
            Background.Observe(_pauseAfterFailure.Repeat(() => SyncAsync(_ended.Token), static synced => synced.IsSuccess, _ended.Token));
    }

    private void SetOffset(long ticks, int question)
    {
        // Answers may arrive in another order than their requests. The one to the latest request counts.
        if (question < _answered)
            return;
        _answered = question;
        Volatile.Write(ref _offset, ticks);
        if (TimeSpan.FromTicks(ticks - _told).Duration() < _worthTelling)
            return;
        _told = ticks;
        LiteLocalStorageManager.SaveProfileSpaceLocalData(OffsetKey, ticks);
        Guard.Raise(OnServerTimeUpdated);
    }

    private sealed record Health(DateTime Time, int? LongestWait);
}
