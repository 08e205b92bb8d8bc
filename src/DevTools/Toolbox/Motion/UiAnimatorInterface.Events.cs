using Zarn.Engine.Motion;

namespace Zarn.DevTools.Toolbox.Motion;

/// <summary>The listeners for the timelines' events.</summary>
public sealed partial class UiAnimatorInterface
{
    private readonly Dictionary<string, Action> _listeners = [];

    /// <summary>Adds a listener for the event with this name.</summary>
    public void RegisterAnimEventListener(string key, Action action) =>
        _listeners[key] = _listeners.TryGetValue(key, out Action? others) ? others + action : action;

    /// <summary>Removes a listener. Returns false when there is none for that name.</summary>
    public bool UnregisterAnimEventListener(string key, Action action)
    {
        if (!_listeners.TryGetValue(key, out Action? listeners))
            return false;
        if (listeners - action is { } rest)
            _listeners[key] = rest;
        else
            _listeners.Remove(key);
        return true;
    }

    /// <summary>Raises an event. Without listeners it has no effect.</summary>
    public void RaiseEventFromAnimation(string key) => Guard.Raise(_listeners.GetValueOrDefault(key));

    /// <summary>Waits for the next event with this name, at most <paramref name="timeout"/> seconds of game time. Never throws.</summary>
    public Task<AnimAwaitResult> AwaitAnimEvent(string key, float timeout) => AwaitAnimEvent(key, CancellationToken.None, timeout);

    /// <inheritdoc cref="AwaitAnimEvent(string, float)"/>
    public async Task<AnimAwaitResult> AwaitAnimEvent(string key, CancellationToken token, float timeout = float.PositiveInfinity)
    {
        bool came = false;
        void Note() => came = true;
        RegisterAnimEventListener(key, Note);
        double deadline = Time.Game + timeout;
        while (!came && !token.IsCancellationRequested)
        {
            if (!Enabled)
            {
                EngineLog.Info($"The await for animation event {key} was cut short because the animator was disabled or destroyed.");
                break;
            }
            if (Time.Game > deadline)
            {
                EngineLog.Info($"Animation event {key} has timed out.");
                break;
            }
            await Wait.Frame;
        }
        UnregisterAnimEventListener(key, Note);
        if (came)
            return AnimAwaitResult.EventTriggered;
        return token.IsCancellationRequested ? AnimAwaitResult.Cancelled : AnimAwaitResult.DisabledOrTimedOut;
    }
}

/// <summary>How waiting for an event has ended.</summary>
public enum AnimAwaitResult
{
    /// <summary>The event was raised.</summary>
    EventTriggered = 0,
    /// <summary>The animator was hidden or destroyed, or the time was up.</summary>
    DisabledOrTimedOut = 1,
    /// <summary>The caller has cancelled it.</summary>
    Cancelled = 2,
}
