using System.Runtime.CompilerServices;

namespace Zarn.DevTools.Toolbox.States;

/// <summary>
/// Switches between states known by number. It has no clock: its owner passes on the frames.
/// Whoever initialises it tears it down again.
/// </summary>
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

    /// <summary>The state that the last switch left, or -1.</summary>
    public int PreviousStateID { get; private set; } = NoState;

    /// <summary>The state that <see cref="Reactivate"/> enters.</summary>
    public int InitState { get; set; }

    /// <summary>Registers the states and enters none. A negative initial state leaves the one that is set.</summary>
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

    /// <summary>Adds a line for each state in the order of their numbers: 1 for the current one or 0, a bar, and its class.</summary>
    public void GetAllStateName(List<string> names) =>
        names.AddRange(_states.Values.Select(state => $"{(state == CurrentState ? 1 : 0)}|{state.GetType()}"));

    /// <summary>Leaves the current state for another. Switching to the current one does nothing.</summary>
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

    /// <summary>Leaves the current state without entering another, and forgets the previous one.</summary>
    public void Deactivate()
    {
        CurrentState?.OnExit();
        CurrentState?.ProcessOnBSMExitCallback(NoState);
        CurrentState = null;
        PreviousStateID = NoState;
    }

    /// <summary>Enters the initial state, unless there is a current one.</summary>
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

    /// <summary>Where the machine registers its states.</summary>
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

    /// <summary>Removes a state. The current one is left first, without its callbacks.</summary>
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

/// <summary>A machine whose owner and parent may be anything.</summary>
public abstract class BaseStateMachineNT : BaseStateMachine<object, object>;
