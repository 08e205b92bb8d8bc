/*
 * Tests a flow whose steps are tasks, where the result of each names the next step. The
 * constructor registers four steps and an error handler that logs and sends the flow home, and
 * _slow lets a test decide when the slow step ends.
 */
using Zarn.App.Flow;

namespace Zarn.Game.Tests.Startup;

public sealed class StepFlowTests
{
    private readonly List<string> _log = [];
    private readonly StepFlow<Way> _flow;
    private readonly TaskCompletionSource<Way> _slow = new();

    public StepFlowTests()
    {
        _flow = new StepFlow<Way>("Way", (step, error) =>
        {
            _log.Add($"{step}: {error.Message}");
            // The handler runs only after the constructor has assigned the field, hence the
            // null-forgiving mark.
            _flow!.SwitchTo(Way.Home);
        });
        _flow.Add(Way.Quick, _ => Task.FromResult(Way.Slow));
        _flow.Add(Way.Slow, _ => _slow.Task);
        _flow.Add(Way.Broken, _ => throw new InvalidOperationException("no bridge"));
        // Home ends only when its token is cancelled. Its result would then lead to Broken, so a
        // flow that obeyed steps it has left would add to the log.
        _flow.Add(Way.Home, left => Task.Delay(Timeout.Infinite, left).ContinueWith(_ => Way.Broken, TaskScheduler.Default));
    }

    private enum Way { Nowhere, Quick, Slow, Broken, Home }

    [Fact]
    public void The_result_of_a_step_that_the_flow_has_left_is_ignored()
    {
        _flow.SwitchTo(Way.Quick);
        Assert.Equal(Way.Slow, _flow.Current);
        _flow.SwitchTo(Way.Home);

        _slow.SetResult(Way.Broken);

        Assert.Equal(Way.Home, _flow.Current);
        Assert.Empty(_log);
    }

    [Fact]
    public void A_step_that_fails_is_told_once_and_the_flow_goes_on()
    {
        _flow.SwitchTo(Way.Slow);
        _slow.SetResult(Way.Broken);

        Assert.Equal(["Broken: no bridge"], _log);
        Assert.Equal(Way.Home, _flow.Current);
    }
}
