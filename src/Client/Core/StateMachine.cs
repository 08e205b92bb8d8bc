namespace Zarn.Core;

/// <summary>A state machine. Each state has actions for entering, for every frame and for leaving.</summary>
public sealed class StateMachine<T>(string? name, LogLevel logLevel, Action<T, T>? onStateChanges) where T : struct, Enum
{
    private readonly Dictionary<T, State> _states = [];
    private State? _currentState;

    public StateMachine(Action<T, T>? onStateChanges = null) : this(null, LogLevel.Debug, onStateChanges) { }

    /// <summary>The current state; the enumeration's zero before the first one and after <see cref="Shutdown"/>.</summary>
    public T CurrentState => _currentState?.Id ?? default;

    public void Add(T id, Action? enter = null, Action? update = null, Action? leave = null) =>
        _states.Add(id, new State(id, enter, update, leave));

    /// <summary>Leaves the current state and enters another one. A switch to the current state leaves it and enters it again.</summary>
    public void SwitchTo(T state)
    {
        Logger.Assert(_states.ContainsKey(state), LogCategory.Core, "Trying to switch to unknown state {0} ", state);
        Logger.Assert(_currentState is null || !_currentState.Id.Equals(state), LogCategory.Core,
            "Trying to switch to {0} but that is already current state", state);
        State target = _states[state];
        Logger.LogLocal(logLevel, LogCategory.Core, "[StateMachine<{0}>] Switching state: {1} -> {2}",
            name, _currentState is null ? "null" : _currentState.Id, state);

        _currentState?.Leave?.Invoke();
        T from = CurrentState; // leaving may have moved the flow on
        _currentState = target;
        onStateChanges?.Invoke(from, state);
        target.Enter?.Invoke();
    }

    public void Update() => _currentState?.Update?.Invoke();

    /// <summary>Leaves the current state without entering another one.</summary>
    public void Shutdown()
    {
        _currentState?.Leave?.Invoke();
        _currentState = null;
    }

    private sealed record State(T Id, Action? Enter, Action? Update, Action? Leave);
}
