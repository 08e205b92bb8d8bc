/*
 * Checks the order in which a state machine calls its states and its observer, and that a failed
 * switch leaves it as it was. States and observer write to one shared list, so the list shows
 * their calls in sequence. The machine keeps its current state as a number, which callers read
 * back as an enum of their choice.
 */
using Zarn.DevTools.Toolbox.States;
using Zarn.Game.Tests;

namespace Zarn.DevTools.Tests.Toolbox;

public sealed class ObservedStateMachineTests
{
    /// <summary>
    /// Initialised before the machine, so it also records what is logged while the machine is
    /// created.
    /// </summary>
    private readonly RecordingLogger _log = RecordingLogger.Start(LogCapacity.All);
    private readonly List<string> _calls = [];
    private readonly StateMachine _machine = StateMachine.Create<Light>("light");

    public ObservedStateMachineTests()
    {
        _machine.Add(Light.Red, new State("red", _calls, _machine));
        _machine.Add(Light.Green, new State("green", _calls, _machine));
        _machine.AddObserver(new Observer(_calls));
    }

    private enum Light
    {
        /// <summary>
        /// Has no state registered. It is the value 0 that the machine reports before the first
        /// switch and after shutdown.
        /// </summary>
        Off,
        Red,
        Green,
    }

    [Fact]
    public void A_state_is_entered_before_it_becomes_current_and_before_listeners_hear_of_it()
    {
        _machine.SwitchTo((int)Light.Red);
        _machine.Update();
        _machine.SwitchTo((int)Light.Green);
        _machine.Shutdown();

        // The observer hears of a switch after the new state was entered, but of a shutdown before
        // the last state leaves.
        Assert.Equal(["red enters at Off", "0 to 1", "red goes on", "red leaves", "green enters at Red", "1 to 2", "over", "green leaves"], _calls);
        Assert.Equal(Light.Off, _machine.CurrentState<Light>());
        Assert.DoesNotContain(_log.Entries, static entry => entry.Level > LogLevel.Debug);
    }

    [Fact]
    public void An_unknown_state_changes_nothing()
    {
        _machine.SwitchTo((int)Light.Red);
        // The lookup has to fail before the old state is left, or red would be gone with nothing
        // in its place.
        Assert.Throws<KeyNotFoundException>(() => _machine.SwitchTo(7));
        // The number 1 is Monday in one enum and Red in the other.
        Assert.Equal(DayOfWeek.Monday, _machine.CurrentState<DayOfWeek>());
        Assert.Equal(Light.Red, _machine.CurrentState<Light>());
        Assert.DoesNotContain("red leaves", _calls);
    }

    private sealed class State(string name, List<string> calls, StateMachine machine) : StateMachine.IState
    {
        /// <summary>
        /// Reads the machine during the entry, so the text names the state that is still current.
        /// </summary>
        public void OnEnter() => calls.Add($"{name} enters at {machine.CurrentState<Light>()}");

        public void OnUpdate() => calls.Add($"{name} goes on");

        public void OnExit() => calls.Add($"{name} leaves");
    }

    private sealed class Observer(List<string> calls) : StateMachine.IStateChangeObserver
    {
        public void OnStateChanged(StateMachine machine, int previousStateId, int newStateId) => calls.Add($"{previousStateId} to {newStateId}");

        public void OnStateMachineShutdown() => calls.Add("over");
    }
}
