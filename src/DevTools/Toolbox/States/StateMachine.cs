using System.Globalization;

namespace Zarn.DevTools.Toolbox.States;

/// <summary>
/// Switches between states that are objects of their own, and tells whoever looks on. Unlike the game's <see cref="StateMachine{T}"/> it
/// has entered a state before that counts as the current one.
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

    /// <summary>The enumeration that names the states.</summary>
    public Type StateType { get; }

    public static StateMachine Create<T>(string name, LogLevel logLevel = LogLevel.Debug) where T : struct, Enum => new(name, typeof(T), logLevel);

    public void Add<T>(T id, IState state) where T : struct, Enum
    {
        Demand<T>();
        _states.Add(Convert.ToInt32(id, CultureInfo.InvariantCulture), state);
    }

    /// <summary>The member of the current state; before the first and after <see cref="Shutdown"/> that of 0.</summary>
    public T CurrentState<T>() where T : struct, Enum
    {
        Demand<T>();
        return (T)Enum.ToObject(typeof(T), _currentStateId);
    }

    /// <summary>A member's name; absent for a number that is none.</summary>
    public string? GetStateName(int stateId) => Enum.GetName(StateType, stateId);

    public void AddObserver(IStateChangeObserver observer) => _observers.Add(observer);

    /// <summary>Leaves the current state and enters another. There must be one.</summary>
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

    /// <summary>Leaves the current state, after everybody who looked on has been told and let go.</summary>
    public void Shutdown()
    {
        foreach (IStateChangeObserver observer in _observers.ToArray())
            observer.OnStateMachineShutdown();
        _observers.Clear();
        _currentState?.OnExit();
        (_currentState, _currentStateId) = (null, 0);
    }

    private void Demand<T>()
    {
        if (typeof(T) != StateType)
            throw new ArgumentException($"Invalid type, got {typeof(T).Name}, expected {StateType.Name}");
    }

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
