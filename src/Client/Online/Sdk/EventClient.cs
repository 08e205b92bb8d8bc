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

    private readonly Lock _gate = new();
    private readonly Dictionary<string, object> _attributes = [];
    private readonly Queue<Signal> _waiting = [];
    private uint? _playTime;

    internal EventClient(ServicesClient services) : base("event", RequestType.Generic, services)
    {
    }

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
            ServicesRequest<EmptyResult> batch = Write<EmptyResult>("sendSignals", new { Signals = _waiting.ToArray(), PlayTime = _playTime });
            _waiting.Clear();
            _playTime = null;
            return batch;
        }
    }

    /// <summary>Drops what waits, but for the signals named, and all that was set for later ones.</summary>
    internal void Forget(IReadOnlySet<string> except)
    {
        lock (_gate)
        {
            _attributes.Clear();
            Signal[] kept = [.. _waiting.Where(signal => except.Contains(signal.Name))];
            _waiting.Clear();
            foreach (Signal signal in kept)
                _waiting.Enqueue(signal);
        }
    }

    /// <summary>Takes what waits, as text for the next session; empty when nothing does.</summary>
    internal string PopUnsentEvents()
    {
        lock (_gate)
        {
            if (_waiting.Count == 0)
                return "";
            string signals = JsonHelper.ToJson(_waiting.ToArray());
            _waiting.Clear();
            return signals;
        }
    }

    private sealed record Signal(string Name, DateTime At, Dictionary<string, object> Attributes);
}

/// <summary>Whether an analytics signal was taken.</summary>
public enum SignalResult
{
    Success = 0,
    SignalNameEmpty = 1,
}
