/*
 * Checks two state machines: one that switches between numbered states and one that runs a queue
 * of steps in a line. States, steps and registered callbacks write to one shared list, and Calls()
 * returns and empties it, so an assertion sees only what happened since the last one. Started()
 * gives most tests a machine with states 1 and 2 and all three callbacks attached, but with no
 * current state yet. Errors of the machine go to the engine's log, from which the test stage hands
 * them over.
 */
using System.Runtime.CompilerServices;
using Zarn.DevTools.Toolbox.States;
using Zarn.Engine.Tests;

namespace Zarn.DevTools.Tests.Toolbox;

public sealed class StateMachineTests : IDisposable
{
    private readonly TestStage _test = new(108, 192);
    private readonly List<string> _calls = [];

    public void Dispose() => _test.Dispose();

    [Fact]
    public void Switching_calls_the_old_state_before_the_new_one()
    {
        Machine machine = Started();
        machine.SetState(1);
        // Switching to the current state does nothing; the calls below come from the first switch
        // alone.
        machine.SetState(1);
        // The state's own OnEnter runs between its two callbacks. They are given the previous
        // number, here -1 for none.
        Assert.Equal(["1 enter -1", "1 OnEnter", "1 entered -1"], Calls());

        machine.SetState(2);
        Assert.Equal(["1 exit 2", "1 OnExit", "2 enter 1", "2 OnEnter", "2 entered 1"], Calls());
        Assert.Equal(1, machine.PreviousStateID);

        machine.Deactivate();
        // On deactivation the state's OnExit runs before the exit callback; on a switch it is the
        // other way round. The -1 says that no state follows.
        Assert.Equal(["2 OnExit", "2 exit -1"], Calls());
        Assert.Equal(-1, machine.PreviousStateID);
    }

    [Fact]
    public void Only_an_idle_machine_is_reactivated()
    {
        Machine machine = Started();
        machine.TearDown();
        machine.Init(_calls, -1);
        machine.SetState(2);
        // A machine with a current state ignores this, so 2 stays.
        machine.Reactivate();
        Assert.Equal(2, machine.CurrentState?.StateID);

        machine.Deactivate();
        machine.Reactivate();
        // Reactivation enters state 1, although 2 was the last one current and the second Init was
        // given -1.
        Assert.Equal(1, machine.CurrentState?.StateID);
    }

    [Fact]
    public void A_current_state_that_is_removed_is_left_without_callbacks()
    {
        Machine machine = Started();
        machine.SetState(1);
        Calls();
        machine.Remove(1);
        machine.Update(0.1f);
        // The state itself is told, but its exit callback isn't, and the update that follows finds
        // nothing to run.
        Assert.Equal(["1 OnExit"], Calls());
        Assert.Null(machine.CurrentState);
    }

    [Fact]
    public void Unknown_and_taken_numbers_change_nothing_and_are_logged()
    {
        Machine machine = Started();
        machine.SetState(1);
        BaseStateMachineNT.IBaseState? first = machine.GetStateByID(1);
        // This and the next two requests are wrong in different ways. None of them throws; each
        // logs an error and leaves the states alone.
        machine.SetState(42);
        machine.Add(1);
        machine.UnRegisterOnBSMExitCallback(7, _ => { });

        Assert.Same(first, machine.CurrentState);
        Assert.Same(first, machine.GetStateByID(1));
        Assert.Equal(
            ["SetState :: stateid: 42 doesnt exist.", "RegisterState :: stateid: 1 already exist.", "UnRegisterOnBSMExitCallback :: stateid: 7 doesn't exist."],
            _test.TakeErrors().ToArray());
    }

    [Fact]
    public void The_list_of_states_marks_the_current_one()
    {
        Machine machine = Started();
        machine.SetState(2);
        List<string> names = [];
        machine.GetAllStateName(names);
        // The digit before the bar is 1 for the current state. State 2 comes last here although it
        // was registered first.
        Assert.Equal([$"0|{typeof(State)}", $"1|{typeof(State)}"], names);
    }

    [Fact]
    public void A_machine_forgotten_before_its_owner_is_gone_is_logged()
    {
        Element owner = new() { Name = "Menu" };
        Forget(owner, tearDown: true);
        Forget(owner, tearDown: false);
        GC.Collect();
        // The complaint comes from a finalizer, which runs on another thread, so the test has to
        // wait for it before it reads the errors.
        GC.WaitForPendingFinalizers();
        Assert.Equal("StateMachine was not cleared correctly for Menu", Assert.Single(_test.TakeErrors()));
        // Keeps the owner alive through the collection, as the case tested is a machine that goes
        // before its owner.
        GC.KeepAlive(owner);
    }

    [Fact]
    public void States_in_a_line_run_one_after_the_other()
    {
        LinearStateMachine<string> machine = new();
        machine.InitializeMachine("Owner", 3);
        machine.StartStateMachine();
        Assert.False(machine.IsRunning());

        machine.AddRangeInQueue([new Step("a", 1, _calls), new Step("b", 2, _calls), new Step("c", 1, _calls)]);
        machine.StartStateMachine();
        // Uses up "a", which needs one update, and starts "b" in the same call.
        machine.UpdateStateMachine();
        Assert.Equal(["Owner a", "Owner b"], Calls());

        machine.UpdateStateMachine();
        machine.StopStateMachine();
        Assert.False(machine.IsRunning());
        // "b" has one update left when the machine is stopped. Starting again goes on with "c" and
        // doesn't return to it.
        machine.StartStateMachine();
        Assert.Equal(["Owner c"], Calls());
        Assert.True(machine.IsRunning());

        machine.UpdateStateMachine();
        // The update before used up "c"; this one has nothing left to do and must be harmless.
        machine.UpdateStateMachine();
        Assert.False(machine.IsRunning());
        Assert.Empty(_calls);
    }

    /// <summary>
    /// Must not be inlined: the reference to the machine has to disappear with this frame, or the
    /// collector might still find it in the caller.
    /// </summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    private static void Forget(Element owner, bool tearDown)
    {
        Machine machine = new([]);
        machine.Init(owner, 1);
        if (tearDown)
            machine.TearDown();
    }

    private Machine Started()
    {
        Machine machine = new(_calls);
        machine.Init(_calls, 1);
        foreach (int id in (int[])[1, 2])
        {
            // The loop variable is new in each round, so a callback keeps its own id.
            machine.RegisterOnBSMEnterCallback(id, previous => _calls.Add($"{id} enter {previous}"));
            machine.RegisterOnBSMEnteredCallback(id, previous => _calls.Add($"{id} entered {previous}"));
            machine.RegisterOnBSMExitCallback(id, next => _calls.Add($"{id} exit {next}"));
        }
        return machine;
    }

    /// <summary>The calls since this method was last used.</summary>
    private string[] Calls()
    {
        string[] calls = [.. _calls];
        _calls.Clear();
        return calls;
    }

    private sealed class Machine(List<string> calls) : BaseStateMachineNT
    {
        public void Add(int id) => RegisterState(id, new State(calls), this);

        public void Remove(int id) => UnRegisterState(id);

        /// <summary>
        /// Registers 2 before 1, so a test can tell the order of registration from the order of the
        /// numbers.
        /// </summary>
        protected override void RegisterStates()
        {
            Add(2);
            Add(1);
        }

        protected override void UnRegisterStates()
        {
            Remove(1);
            Remove(2);
        }
    }

    private sealed class State(List<string> calls) : BaseStateMachineNT.IBaseState
    {
        public override void OnEnter(BaseStateParams? stateParams) => calls.Add($"{StateID} OnEnter");

        public override void OnUpdate(float deltaTime) => calls.Add($"{StateID} OnUpdate");

        public override void OnExit() => calls.Add($"{StateID} OnExit");
    }

    private sealed class Step(string name, int updates, List<string> calls) : IState<string>
    {
        /// <summary>
        /// Counts down and is never reset, so a step that has finished can't be run again.
        /// </summary>
        private int _left = updates;

        public void StartState(string owner) => calls.Add($"{owner} {name}");

        public void UpdateState() => _left--;

        public bool IsRunning() => _left > 0;
    }
}
