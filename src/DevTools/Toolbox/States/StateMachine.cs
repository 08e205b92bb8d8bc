using System.Globalization;

namespace Zarn.DevTools.Toolbox.States;

/// <summary>
/// A state machine whose states are objects, with observers. Unlike in the game's <see cref="StateMachine{T}"/>, a state becomes the
/// current one only after it has been entered.
/// </summary>
public sealed class StateMachine
{
    private readonly Dictionary<int, IState> _states = [];
    private readonly List<IStateChangeObserver> _observers = [];
    private readonly string _name;
    private readonly LogLevel _logLevel;
    private IState? _currentState;
    private int _currentStateId;

    private StateMachine(string name, Type stateType, LogLevel logLevel) => (_name, StateType, _logLevel) = (name, stateType, logLevel);

    /// <summary>The enumeration with the states' names.</summary>
    public Type StateType { get; }

    public static StateMachine Create<T>(string name, LogLevel logLevel = LogLevel.Debug) where T : struct, Enum => new(name, typeof(T), logLevel);

    public void Add<T>(T id, IState state) where T : struct, Enum
    {
        Demand<T>();
        _states.Add(Convert.ToInt32(id, CultureInfo.InvariantCulture), state);
    }

    /// <summary>The current state; the member for 0 before the first one and after <see cref="Shutdown"/>.</summary>
    public T CurrentState<T>() where T : struct, Enum
    {
        Demand<T>();
        return (T)Enum.ToObject(typeof(T), _currentStateId);
    }

    /// <summary>The name of a state; null for an unknown number.</summary>
    public string? GetStateName(int stateId) => Enum.GetName(StateType, stateId);

    public void AddObserver(IStateChangeObserver observer) => _observers.Add(observer);

    /// <summary>Leaves the current state and enters another one. There must be a current state.</summary>
    public void SwitchTo(int stateId)
    {
        string next = GetStateName(stateId) ?? $"{stateId}";
        Logger.Assert(_states.ContainsKey(stateId), LogCategory.Core, "Trying to switch to unknown state {0} ", next);
        Logger.Assert(_currentState is null || _currentStateId != stateId, LogCategory.Core, "Trying to switch to {0} but that is already current state", next);
        IState state = _states[stateId];
        Logger.LogLocal(_logLevel, LogCategory.Core, "[StateMachine<{0}>] Switching state: {1} -> {2}", _name, _currentState is null ? "null" : GetStateName(_currentStateId), next);

        _currentState?.OnExit();
        state.OnEnter();
        int previous = _currentStateId;
        (_currentState, _currentStateId) = (state, stateId);
        foreach (IStateChangeObserver observer in _observers.ToArray())
            observer.OnStateChanged(this, previous, stateId);
    }

    public void Update() => _currentState?.OnUpdate();

    /// <summary>Tells all observers, removes them, and then leaves the current state.</summary>
    public void Shutdown()
    {
        foreach (IStateChangeObserver observer in _observers.ToArray())
            observer.OnStateMachineShutdown();
        _observers.Clear();
        _currentState?.OnExit();
        (_currentState, _currentStateId) = (null, 0);
    }

    private void Demand<T>() =>
        Logger.Assert(typeof(T) == StateType, LogCategory.Core, "Invalid type, got {0}, expected {1}", typeof(T).Name, StateType.Name);

    public interface IState
    {
        void OnEnter();

        void OnUpdate();

        void OnExit();
    }

    public interface IStateChangeObserver
    {
        void OnStateChanged(StateMachine machine, int previousStateId, int newStateId);

        void OnStateMachineShutdown();
    }
}
