namespace Zarn.DevTools.Toolbox.States;

/// <summary>Runs states one after another, each until it has finished.</summary>
public sealed class LinearStateMachine<T> : IStateMachine<T>
{
    private T _owner = default!;
    private Queue<IState<T>> _statesQueue = [];
    private IState<T>? _currentState;

    public void InitializeMachine(T owner, int statesCapacity) =>
        (_owner, _statesQueue) = (owner, new Queue<IState<T>>(statesCapacity));

    public void AddRangeInQueue(IState<T>[] states)
    {
        foreach (IState<T> state in states)
            _statesQueue.Enqueue(state);
    }

    /// <summary>Removes all waiting states. The current one goes on.</summary>
    public void ClearQueue() => _statesQueue.Clear();

    public bool HasStateLeft() => _statesQueue.Count > 0;

    public void StartStateMachine()
    {
        if (HasStateLeft())
            StartNextState();
    }

    public void UpdateStateMachine()
    {
        if (_currentState is not { } state)
            return;
        state.UpdateState();
        // The state may have stopped the machine during the update.
        if (state == _currentState && !state.IsRunning())
            StartNextState();
    }

    /// <summary>Drops the current state. The next start continues with the one after it.</summary>
    public void StopStateMachine() => _currentState = null;

    public bool IsRunning() => _currentState is not null;

    private void StartNextState()
    {
        _currentState = HasStateLeft() ? _statesQueue.Dequeue() : null;
        _currentState?.StartState(_owner);
    }
}
