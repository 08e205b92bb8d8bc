using Zarn.Core;
using Zarn.Core.Json;
using Zarn.Online.Requests;

namespace Zarn.Online.Sdk;

/// <summary>
/// Collects analytics signals and sends them in batches. An attribute keeps its value until it is set again, and is part of every
/// signal. Thread-safe.
/// </summary>
public sealed class EventClient : PlatformClient
{
    // Limited, because the league may be unreachable for hours.
    private const int MostWaiting = 2000;

    /// <summary>The league saves only a part of very long batches, and refuses a sign-in with too many signals.</summary>
    private const int MostTogether = 20;

    private readonly Lock _gate = new();
    private readonly Dictionary<string, object> _attributes = [];
    private readonly Queue<Signal> _waiting = [];
    private uint? _playTime;

    internal EventClient(ServicesClient services) : base("event", RequestType.Generic, services)
    {
    }

    /// <summary>
    /// Whether the player allows to send a signal with this name. He may change that while the signal is waiting or being sent. Called
    /// on any thread.
    /// </summary>
    internal Func<string, bool> MaySend { private get; set; } = static _ => true;

    /// <summary>Sets an attribute: a text, a number or a boolean.</summary>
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

    /// <summary>Sets how long the player has played in total, in seconds.</summary>
    public void UpdatePlayTimeClock(uint seconds)
    {
        lock (_gate)
            _playTime = seconds;
    }

    /// <summary>The next batch to send; null when there is none.</summary>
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

    /// <summary>
    /// A batch that must be sent again, without the signals that the player doesn't allow any more. To the league it is still the same
    /// batch.
    /// </summary>
    internal ServicesRequest<EmptyResult> Review(ServicesRequest<EmptyResult> batch)
    {
        Batch told = JsonHelper.ParseJson<Batch>(batch.Body)!;
        return batch with { Body = JsonHelper.ToJson(told with { Signals = Review(told.Signals) }) };
    }

    /// <summary>The same for the text from <see cref="PopUnsentEvents"/>, in a later run of the game.</summary>
    internal string Review(string unsentEvents) => JsonHelper.ToJson(Review(JsonHelper.ParseJson<Signal[]>(unsentEvents) ?? []));

    /// <summary>Deletes the waiting signals that the player doesn't allow any more, and all attributes.</summary>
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

    /// <summary>Removes the newest waiting signals and returns them as text for the next session; empty when there are none.</summary>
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

/// <summary>Whether an analytics signal was accepted.</summary>
public enum SignalResult
{
    Success = 0,
    SignalNameEmpty = 1,

    /// <summary>The platform has no signal of this name. The league takes every name; other platforms may not.</summary>
    SignalNameNotFound = 2,

    /// <summary>The game has already reported its end. The league takes signals until the session is over; other platforms may not.</summary>
    PopEndOfGameCalled = 3,
}
