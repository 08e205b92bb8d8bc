using System.Collections.Concurrent;
using System.Diagnostics;

namespace Zarn.Game.Tests.Playthroughs;

/// <summary>
/// Tells whether the game waits for an answer of the league. That takes real time, so the game's clock has to stand still. Otherwise the league would
/// seem slow on a busy machine.
/// </summary>
internal sealed class LeagueTraffic : IDisposable
{
    /// <summary>The time that the game needs to read an answer.</summary>
    private static readonly TimeSpan _reading = TimeSpan.FromMilliseconds(3);

    // Requests that may take long. This one is answered only when the league has a notice.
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

    /// <summary>The number of requests so far.</summary>
    public int Requests => Volatile.Read(ref _requests);

    /// <summary>Whether an answer is expected any moment.</summary>
    public bool IsBusy => Stopwatch.GetElapsedTime(Volatile.Read(ref _lastAnswer)) < _reading || _onTheirWay.Keys.Any(request => !IsPatient(request));

    /// <summary>The clock no longer stands still for requests with this in their address, because their answers depend on the clock.</summary>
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
