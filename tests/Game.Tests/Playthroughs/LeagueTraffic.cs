using System.Collections.Concurrent;
using System.Collections.Immutable;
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

    /// <summary>Answered only when the league has a notice.</summary>
    private static readonly ImmutableList<string> _always = ["/playerNotification/poll"];

    /// <summary>The requests on their way, each with the routes that were ignored when it began.</summary>
    private readonly ConcurrentDictionary<Activity, ImmutableList<string>> _onTheirWay = [];
    private readonly ActivityListener _listener;
    private ImmutableList<string> _ignored = _always;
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
    public bool IsBusy => Stopwatch.GetElapsedTime(Volatile.Read(ref _lastAnswer)) < _reading || _onTheirWay.Any(static one => !IsIgnored(one.Key, one.Value));

    /// <summary>The clock no longer stands still for requests with this in their address, because their answers depend on the clock.</summary>
    public void Ignore(string route) => _ignored = _ignored.Add(route);

    /// <summary>The clock stands still again for all requests from now on. Those that were ignored may still be on their way.</summary>
    public void HeedAll() => _ignored = _always;

    public void Dispose() => _listener.Dispose();

    private static bool IsIgnored(Activity request, ImmutableList<string> routes) =>
        request.GetTagItem("url.full") is string address && routes.Exists(route => address.Contains(route, StringComparison.OrdinalIgnoreCase));

    private void Begin(Activity request)
    {
        Interlocked.Increment(ref _requests);
        _onTheirWay[request] = _ignored;
    }

    private void End(Activity request)
    {
        if (_onTheirWay.TryRemove(request, out ImmutableList<string>? ignored) && !IsIgnored(request, ignored))
            Volatile.Write(ref _lastAnswer, Stopwatch.GetTimestamp());
    }
}
