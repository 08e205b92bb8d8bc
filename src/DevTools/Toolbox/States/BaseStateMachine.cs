using System.Runtime.CompilerServices;

namespace Zarn.DevTools.Toolbox.States;

/// <summary>A state machine whose states have numbers. The owner must initialise it, update it in every frame, and shut it down.</summary>
public abstract partial class BaseStateMachine<TOwner, TParent>
{
    private const int NoState = -1;

    private readonly SortedDictionary<int, IBaseState> _states = [];
    private TOwner? _owner;

    ~BaseStateMachine()
    {
        if (_states.Count > 0 && _owner is Component { Exists: true } component)
            EngineLog.Error($"StateMachine was not cleared correctly for {component.Owner.Name}");
    }

    public IBaseState? CurrentState { get; private set; }

    /// <summary>The state before the last change, or -1.</summary>
    public int PreviousStateID { get; private set; } = NoState;

    /// <summary>The state for <see cref="Reactivate"/>.</summary>
    public int InitState { get; set; }

    /// <summary>Registers the states, but enters none. A negative initial state leaves <see cref="InitState"/> as it is.</summary>
    public void Init(TOwner owner, int initialState)
    {
        _owner = owner;
        RegisterStates();
        if (initialState >= 0)
            InitState = initialState;
    }

    public void TearDown()
    {
        UnRegisterStates();
        _owner = default;
    }

    public IBaseState? GetStateByID(int id) => _states.GetValueOrDefault(id);

    /// <summary>Adds a line for each state, ordered by number: 1 for the current state or 0, a bar, and the class.</summary>
    public void GetAllStateName(List<string> names) =>
        names.AddRange(_states.Values.Select(state => $"{(state == CurrentState ? 1 : 0)}|{state.GetType()}"));

    /// <summary>Changes to another state. Does nothing when it is the current one.</summary>
    public virtual void SetState(int id, BaseStateParams? stateParams = null)
    {
        if (!_states.TryGetValue(id, out IBaseState? next))
        {
            EngineLog.Error($"SetState :: stateid: {id} doesnt exist.");
            return;
        }
        if (next == CurrentState)
            return;
        if (CurrentState is { } left)
        {
            PreviousStateID = left.StateID;
            left.ProcessOnBSMExitCallback(id);
            left.OnExit();
        }
        CurrentState = next;
        next.ProcessOnBSMEnterCallback(PreviousStateID);
        next.OnEnter(stateParams);
        next.ProcessOnBSMEnteredCallback(PreviousStateID);
    }

    /// <summary>Leaves the current state without entering another one, and clears the previous state.</summary>
    public void Deactivate()
    {
        CurrentState?.OnExit();
        CurrentState?.ProcessOnBSMExitCallback(NoState);
        CurrentState = null;
        PreviousStateID = NoState;
    }

    /// <summary>Enters the initial state, if there is no current one.</summary>
    public void Reactivate(BaseStateParams? stateParams = null)
    {
        if (CurrentState is null)
            SetState(InitState, stateParams);
    }

    public void Update(float deltaTime) => CurrentState?.OnUpdate(deltaTime);

    public void FixedUpdate(float fixedDeltaTime) => CurrentState?.OnFixedUpdate(fixedDeltaTime);

    public void RegisterOnBSMEnterCallback(int id, Action<int> callback) => Change(id, state => state.BSMEnter += callback);

    public void UnRegisterOnBSMEnterCallback(int id, Action<int> callback) => Change(id, state => state.BSMEnter -= callback);

    public void RegisterOnBSMEnteredCallback(int id, Action<int> callback) => Change(id, state => state.BSMEntered += callback);

    public void UnRegisterOnBSMEnteredCallback(int id, Action<int> callback) => Change(id, state => state.BSMEntered -= callback);

    public void RegisterOnBSMExitCallback(int id, Action<int> callback) => Change(id, state => state.BSMExit += callback);

    public void UnRegisterOnBSMExitCallback(int id, Action<int> callback) => Change(id, state => state.BSMExit -= callback);

    /// <summary>Called to register the machine's states.</summary>
    protected abstract void RegisterStates();

    protected abstract void UnRegisterStates();

    protected void RegisterState(int id, IBaseState state, TParent parentStateMachine)
    {
        if (!_states.TryAdd(id, state))
        {
            EngineLog.Error($"RegisterState :: stateid: {id} already exist.");
            return;
        }
        state.Join(_owner!, id, parentStateMachine);
    }

    /// <summary>Removes a state. If it is the current one, it is left first, without its events.</summary>
    protected void UnRegisterState(int id)
    {
        if (!_states.TryGetValue(id, out IBaseState? state))
            return;
        if (state == CurrentState)
        {
            state.OnExit();
            CurrentState = null;
        }
        _states.Remove(id);
    }

    private void Change(int id, Action<IBaseState> change, [CallerMemberName] string caller = "")
    {
        if (_states.TryGetValue(id, out IBaseState? state))
            change(state);
        else
            EngineLog.Error($"{caller} :: stateid: {id} doesn't exist.");
    }
}

/// <summary>A state machine for owners and parents of any type.</summary>
public abstract class BaseStateMachineNT : BaseStateMachine<object, object>;
