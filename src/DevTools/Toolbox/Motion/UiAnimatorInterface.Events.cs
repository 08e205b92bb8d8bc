using Zarn.Engine.Motion;

namespace Zarn.DevTools.Toolbox.Motion;

/// <summary>Who is told of the timelines' events.</summary>
public sealed partial class UiAnimatorInterface
{
    private readonly Dictionary<string, Action> _listeners = [];

    /// <summary>Calls the action at every event of that name.</summary>
    public void RegisterAnimEventListener(string key, Action action) =>
        _listeners[key] = _listeners.TryGetValue(key, out Action? others) ? others + action : action;

    /// <summary>Stops calling it; false when nobody listens to that name.</summary>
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

    /// <summary>Tells the listeners of an event. One that nobody listens to is lost.</summary>
    public void RaiseEventFromAnimation(string key) => Guard.Raise(_listeners.GetValueOrDefault(key));

    /// <summary>Waits for the next event of that name, at most <paramref name="timeout"/> seconds of game time. It never throws.</summary>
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

/// <summary>How waiting for an event of an animation ended.</summary>
public enum AnimAwaitResult
{
    /// <summary>It came.</summary>
    EventTriggered = 0,
    /// <summary>The animator was hidden or destroyed, or the time was over.</summary>
    DisabledOrTimedOut = 1,
    /// <summary>The caller gave up.</summary>
    Cancelled = 2,
}
