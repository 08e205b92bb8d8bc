using Zarn.Core;
using Zarn.Engine;
using Zarn.Online.Errors;
using Zarn.Online.Http;
using Zarn.Online.Parameters;
using Zarn.Online.Retries;
using Zarn.Storage;

namespace Zarn.Online;

/// <summary>The one clock that events, countdowns and schedules go by: real time, less what the league says that is ahead.</summary>
public sealed class ServerTimeManager : IOnlineManager
{
    private const string OffsetKey = "LeagueTimeOffset";

    /// <summary>Less than that is no jump.</summary>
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

    /// <summary>Raised when the clock has jumped: what was fetched before belongs to another time.</summary>
    public event Action? OnServerTimeUpdated;

    /// <summary>The league's time, UTC.</summary>
    public DateTime UtcNow => _online.Http.Clock.UtcNow - TimeSpan.FromTicks(Volatile.Read(ref _offset));

    /// <summary>How far the next kick-off is at most once no game is on, since the clock jumps then; absent where it doesn't, or as long as nobody has said.</summary>
    public TimeSpan? LongestWait { get; private set; }

    public void Init()
    {
        TimeUtils.ServerTime = () => UtcNow;
        _switches.On.Changed += OnFeatureSwitchUpdated;
    }

    /// <summary>Takes the time that the league tells everybody, nearly right. The clock itself answers only players who are signed in.</summary>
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

    /// <summary>Without the league's clock the schedule can't be read, so the start ends here when it is not to be had.</summary>
    public async Task StartGameplay()
    {
        _isStarted = true;
        // What the player has kept on the device belongs to the time at which they last played.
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

    /// <summary>Asks the league for its time. Without an answer the clock goes on as it is.</summary>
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

    // The league tells its switches again after each jump.
    private void OnFeatureSwitchUpdated()
    {
        if (_isStarted)
            Background.Observe(_pauseAfterFailure.Repeat(() => SyncAsync(_ended.Token), static synced => synced.IsSuccess, _ended.Token));
    }

    private void SetOffset(long ticks, int question)
    {
        // Whoever asked later knows better, even when the league has jumped in between and the answers have overtaken each other.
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
