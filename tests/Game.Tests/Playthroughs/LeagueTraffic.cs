using System.Collections.Concurrent;
using System.Diagnostics;

namespace Zarn.Game.Tests.Playthroughs;

/// <summary>
/// Knows whether the game waits for the league. That takes real time, which the game's clock must not run away from: a busy
/// machine would otherwise look like a slow league.
/// </summary>
internal sealed class LeagueTraffic : IDisposable
{
    /// <summary>An answer is still to be read when it has arrived.</summary>
    private static readonly TimeSpan _reading = TimeSpan.FromMilliseconds(3);

    // The first waits until the league has something to tell.
    private readonly ConcurrentBag<string> _patient = ["/playerNotification/poll"];
    private readonly ConcurrentDictionary<Activity, bool> _onTheirWay = [];
    private readonly ActivityListener _listener;
    private long _lastAnswer;
    private int _requests;

    public LeagueTraffic()
    {
        _listener = new ActivityListener
        {
            ShouldListenTo = static source => source.Name == "System.Net.Http",
            Sample = static (ref ActivityCreationOptions<ActivityContext> _) => ActivitySamplingResult.AllData,
            ActivityStarted = Begin,
            ActivityStopped = End,
        };
        ActivitySource.AddActivityListener(_listener);
    }

    /// <summary>How often the league was asked so far.</summary>
    public int Requests => Volatile.Read(ref _requests);

    /// <summary>Whether an answer is due any moment.</summary>
    public bool IsBusy => Stopwatch.GetElapsedTime(Volatile.Read(ref _lastAnswer)) < _reading || _onTheirWay.Keys.Any(request => !IsPatient(request));

    /// <summary>Requests with this in their address wait for the clock, so the clock doesn't wait for them.</summary>
    public void Ignore(string route) => _patient.Add(route);

    public void Dispose() => _listener.Dispose();

    private bool IsPatient(Activity request) =>
        request.GetTagItem("url.full") is string address && _patient.Any(route => address.Contains(route, StringComparison.OrdinalIgnoreCase));

    private void Begin(Activity request)
    {
        Interlocked.Increment(ref _requests);
        _onTheirWay[request] = true;
    }

    private void End(Activity request)
    {
        if (!IsPatient(request))
            Volatile.Write(ref _lastAnswer, Stopwatch.GetTimestamp());
        _onTheirWay.TryRemove(request, out _);
    }
}
