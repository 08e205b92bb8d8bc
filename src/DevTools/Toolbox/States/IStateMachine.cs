namespace Zarn.DevTools.Toolbox.States;

/// <summary>A state machine that its owner updates in every frame.</summary>
public interface IStateMachine<T>
{
    void InitializeMachine(T owner, int statesCapacity);

    void StartStateMachine();

    void UpdateStateMachine();

    void StopStateMachine();

    bool IsRunning();
}

/// <summary>A state that decides itself when it has finished. The machine only starts and updates it.</summary>
public interface IState<T>
{
    void PreStartState() { }

    void StartState(T owner);

    void UpdateState();

    void StopState() { }

    void PostStopState() { }

    bool IsRunning();
}
