using Zarn.Core;
using Zarn.Online.Json;
using Zarn.Online.Requests;

namespace Zarn.Online.Sdk;

/// <summary>
/// Analytics signals. An attribute keeps its value until it is set again, and every signal carries all of them. Signals wait here
/// and go out in batches. Call it from any thread.
/// </summary>
public sealed class EventClient : PlatformClient
{
    // A league that can't be reached for hours must not fill the memory.
    private const int MostWaiting = 2000;

    /// <summary>The league keeps only so much of one request, and refuses a sign-in that brings very much along.</summary>
    private const int MostTogether = 20;

    private readonly Lock _gate = new();
    private readonly Dictionary<string, object> _attributes = [];
    private readonly Queue<Signal> _waiting = [];
    private uint? _playTime;

    internal EventClient(ServicesClient services) : base("event", RequestType.Generic, services)
    {
    }

    /// <summary>
    /// Whether the player lets a signal go out, by its name. That may change while it waits, and as long as it is on its way. It is asked on any
    /// thread.
    /// </summary>
    internal Func<string, bool> MaySend { private get; set; } = static _ => true;

    /// <summary>Sets a text, a number or a yes or no.</summary>
    public void SetAttribute(string name, object value)
    {
        lock (_gate)
            _attributes[name] = value;
    }

    public SignalResult SendSignal(string name)
    {
        if (string.IsNullOrWhiteSpace(name))
            return SignalResult.SignalNameEmpty;
        lock (_gate)
        {
            if (_waiting.Count == MostWaiting)
                _waiting.Dequeue();
            _waiting.Enqueue(new Signal(name, TimeUtils.ServerTime(), new Dictionary<string, object>(_attributes)));
        }
        return SignalResult.Success;
    }

    /// <summary>Tells how long the player has played in all, in seconds.</summary>
    public void UpdatePlayTimeClock(uint seconds)
    {
        lock (_gate)
            _playTime = seconds;
    }

    /// <summary>The next batch to send, nothing when there is none.</summary>
    public ServicesRequest<EmptyResult>? TakeBatch()
    {
        lock (_gate)
        {
            if (_waiting.Count == 0 && _playTime is null)
                return null;
            ServicesRequest<EmptyResult> batch = Write<EmptyResult>("sendSignals", new Batch(Take(), _playTime));
            _playTime = null;
            return batch;
        }
    }

    /// <summary>A batch that is to be sent once more, with no more than may still go out. It stays the same one for the league.</summary>
    internal ServicesRequest<EmptyResult> Review(ServicesRequest<EmptyResult> batch)
    {
        Batch told = JsonHelper.ParseJson<Batch>(batch.Body)!;
        return batch with { Body = JsonHelper.ToJson(told with { Signals = Review(told.Signals) }) };
    }

    /// <summary>The same for what <see cref="PopUnsentEvents"/> has given, in an earlier run of the game.</summary>
    internal string Review(string unsentEvents) => JsonHelper.ToJson(Review(JsonHelper.ParseJson<Signal[]>(unsentEvents) ?? []));

    /// <summary>Drops what waits and may no longer go out, and all that was set for later signals.</summary>
    internal void Forget()
    {
        lock (_gate)
        {
            _attributes.Clear();
            Signal[] kept = Review(_waiting);
            _waiting.Clear();
            foreach (Signal signal in kept)
                _waiting.Enqueue(signal);
        }
    }

    /// <summary>Takes the newest of what waits, as text for the next session; empty when nothing does.</summary>
    internal string PopUnsentEvents()
    {
        lock (_gate)
        {
            if (_waiting.Count == 0)
                return "";
            while (_waiting.Count > MostTogether)
                _waiting.Dequeue();
            return JsonHelper.ToJson(Take());
        }
    }

    private Signal[] Take() => [.. Enumerable.Range(0, Math.Min(_waiting.Count, MostTogether)).Select(_ => _waiting.Dequeue())];

    private Signal[] Review(IEnumerable<Signal> signals) => [.. signals.Where(signal => MaySend(signal.Name))];

    private sealed record Batch(Signal[] Signals, uint? PlayTime);

    private sealed record Signal(string Name, DateTime At, Dictionary<string, object> Attributes);
}

/// <summary>Whether an analytics signal was taken.</summary>
public enum SignalResult
{
    Success = 0,
    SignalNameEmpty = 1,
}
