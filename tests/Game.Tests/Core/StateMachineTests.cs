/*
 * Checks the order in which a StateMachine calls its actions. The constructor registers two states
 * whose actions, like the callback for each switch, write into one list of events. The tests
 * switch, update or shut down, and compare that list; some clear it first, to see only what the
 * last step did.
 */
namespace Zarn.Game.Tests.Core;

public sealed class StateMachineTests
{
    private readonly List<string> _events = [];
    private readonly StateMachine<Light> _light;

    public StateMachineTests()
    {
        _light = new StateMachine<Light>("Light", LogLevel.Info, (from, to) => _events.Add($"{from}->{to}"));
        _light.Add(Light.Red, () => _events.Add("enter Red"), () => _events.Add("update Red"), () => _events.Add("leave Red"));
        // Green has no actions for update and leaving, so both must pass without an event.
        _light.Add(Light.Green, () => _events.Add("enter Green"));
    }

    /// <summary>
    /// Off is the first value and the state before any switch. Broken is never added, so it can
    /// stand for an unknown state.
    /// </summary>
    private enum Light { Off, Red, Green, Broken }

    [Fact]
    public void A_state_is_entered_updated_and_left_in_order()
    {
        _light.SwitchTo(Light.Red);
        _light.Update();
        _light.SwitchTo(Light.Green);
        _light.Update();
        _light.Shutdown();

        // The switch is told after the old state is left and before the new one is entered.
        // Shutdown goes back to Off without telling a switch.
        Assert.Equal(["Off->Red", "enter Red", "update Red", "leave Red", "Red->Green", "enter Green"], _events);
        Assert.Equal(Light.Off, _light.CurrentState);
    }

    [Fact]
    public void Switching_to_the_current_state_enters_it_anew_and_says_so()
    {
        RecordingLogger log = RecordingLogger.Start();
        _light.SwitchTo(Light.Red);
        _events.Clear();

        _light.SwitchTo(Light.Red);

        Assert.Equal(["leave Red", "Red->Red", "enter Red"], _events);
        // The log covers both switches, so the ordinary first one must not add a critical entry of
        // its own.
        Assert.Single(log.Entries, entry => entry.Level == LogLevel.Critical);
        Assert.Contains(log.Entries, entry => entry.Message == "[StateMachine<Light>] Switching state: null -> Red");
    }

    [Fact]
    public void An_unknown_state_is_refused_and_changes_nothing()
    {
        _light.SwitchTo(Light.Red);
        _events.Clear();

        Assert.Throws<KeyNotFoundException>(() => _light.SwitchTo(Light.Broken));

        // The target is looked up before Red is left; otherwise its leave action would show here.
        Assert.Empty(_events);
        Assert.Equal(Light.Red, _light.CurrentState);
    }
}
