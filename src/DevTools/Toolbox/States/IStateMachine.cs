namespace Zarn.DevTools.Toolbox.States;

/// <summary>Runs states for an owner, who passes on the frames.</summary>
public interface IStateMachine<T>
{
    void InitializeMachine(T owner, int statesCapacity);

    void StartStateMachine();

    void UpdateStateMachine();

    void StopStateMachine();

    bool IsRunning();
}

/// <summary>A state that says itself when it has finished. Machines start and update it; the steps around that are its own affair.</summary>
public interface IState<T>
{
    void PreStartState() { }

    void StartState(T owner);

    void UpdateState();

    void StopState() { }

    void PostStopState() { }

    bool IsRunning();
}
