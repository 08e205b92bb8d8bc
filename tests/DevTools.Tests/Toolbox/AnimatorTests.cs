/*
 * Drives `UiAnimatorInterface` through its states frame by frame and checks what it tells and what
 * it does to the elements. A test describes the states, hands them to `Animator`, which puts them
 * on `_pack` and shows it, and then moves time on with `_test`. `Listen` and `Ear` write events
 * and sounds into the one `_log`, so the order between the two kinds can be compared as well.
 * Triggers are only taken up by a later frame or by `ApplyNow`, whereas `Play` changes the state
 * at once.
 */
using Zarn.DevTools.Toolbox.Motion;
using Zarn.Engine.Motion;
using Zarn.Engine.Sound;
using Zarn.Engine.Tests;

namespace Zarn.DevTools.Tests.Toolbox;

public sealed class AnimatorTests : IDisposable
{
    /// <summary>
    /// Linear over 0.1 s, so that after 0.05 s a value is exactly halfway.
    /// </summary>
    private static readonly Pace _even = new(0.1f, Eases.Linear);

    private readonly TestStage _test = new(108, 192);
    /// <summary>
    /// Carries the animator and is also what many of the timelines move, so hiding or destroying it
    /// stops the animator too.
    /// </summary>
    private readonly Element _pack = new();
    private readonly List<string> _log = [];

    public void Dispose() => _test.Dispose();

    [Fact]
    public void A_trigger_plays_its_timeline_whose_events_come_once_and_in_order_however_long_the_frame()
    {
        UiAnimatorInterface animator = Animator(new()
        {
            States =
            {
                ["pack_open"] = new(new TransitionStep(_pack) { Rotation = 90, Pace = new(0.05f, Eases.Linear) })
                {
                    // An event without a time comes at the end of the timeline, here after 0.05 s,
                    // even though it is listed first.
                    Events = ["opened", ("torn", 0.02f), ("torn again", 0.03f)],
                    Sounds = [("rip", 0.02f)],
                },
            },
        });
        _test.Stage.Sounds = new Ear(_log);
        Listen(animator, "torn", "torn again", "opened");
        animator.SetTrigger("pack_open");
        animator.SetTrigger("pack_open");
        // The triggers are still waiting. Setting the same one twice before a frame plays the
        // state once.
        Assert.Null(animator.CurrentState);
        _test.Step(0.1f);
        // The first frame takes up the trigger but none of its 0.1 s is spent on the timeline, or
        // the events would be here already.
        Assert.Empty(_log);
        _test.Step(0.1f);
        _test.Run(1);
        // One frame of 0.1 s passes over the whole timeline, and everything in it is told by time:
        // 0.02, 0.03, then the end. At 0.02 the sound goes before the event. The further second
        // adds nothing.
        Assert.Equal(["rip on Element", "torn", "torn again", "opened"], _log);
        Assert.Equal(("pack_open", 90f), (animator.CurrentState, _pack.Rotation));
    }

    [Fact]
    public void States_that_are_not_drawn_yet_still_tell_their_events_and_none_is_lost_when_two_follow_at_once()
    {
        UiAnimatorInterface animator = Animator(new()
        {
            States = { ["claim"] = new() { Events = ["claimed", "shown"] }, ["quit"] = new() { Events = ["left"] } },
        });
        Listen(animator, "claimed", "shown", "left");
        animator.SetTrigger("claim");
        animator.SetTrigger("quit");
        Assert.Empty(_log);
        _test.Step();
        // Only one trigger is taken up in a frame, so the second waits for the next and doesn't
        // cut off the events of the first.
        Assert.Equal(["claimed", "shown"], _log);
        _test.Step();
        Assert.Equal(["claimed", "shown", "left"], _log);
        animator.Play("nobody drew this");
        // A name without a state is no error; it simply becomes the current state.
        Assert.Equal("nobody drew this", animator.CurrentState);
    }

    [Fact]
    public void Values_set_while_hidden_take_effect_in_order_at_the_next_show()
    {
        UiAnimatorInterface animator = Animator(new()
        {
            FirstState = "idle",
            States = { ["idle"] = new(), ["banner"] = new() { Events = ["banner"] }, ["gold"] = new() { Events = ["gold"] } },
            Rules = [new("gold") { When = a => a.GetBool("premium") && a.GetInteger("level") > 1 }],
        });
        Listen(animator, "banner", "gold");
        _pack.Active = false;
        animator.SetBool("premium", false);
        animator.SetTrigger("banner");
        animator.SetTrigger("banner");
        animator.SetTrigger("idle");
        animator.ResetTrigger("idle");
        animator.SetInteger("level", 2);
        animator.SetBool("premium", true);
        // The value can be read back at once, although no state has reacted to it yet.
        Assert.True(animator.GetBool("premium"));
        _test.Run(0.1f);
        Assert.Empty(_log);
        _pack.Active = true;
        Assert.Equal("idle", animator.CurrentState);
        _test.Run(0.1f);
        // Two settings of the banner trigger count as one, and gold is told on both sides of it.
        // Applying only the final values would lose this order.
        Assert.Equal(["gold", "banner", "gold"], _log);
        animator.SetInteger("level", 3);
        _test.Run(0.1f);
        // The rule still holds at level 3, but a condition that stays true doesn't enter its state
        // again.
        Assert.Equal(3, _log.Count);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Hiding_ends_a_timeline_and_the_next_show_begins_anew_unless_told_otherwise(bool keepsPlace)
    {
        Element lid = new() { Place = Place.Fill(10) };
        _pack.Children.Add(lid);
        UiAnimatorInterface animator = Animator(new()
        {
            KeepsPlace = keepsPlace,
            States = { ["open"] = new(new TransitionStep(lid) { Size = new(50, 50), Rotation = 10, Pace = _even, SwitchOff = true }) { Events = ["opened"] } },
        });
        Listen(animator, "opened");
        // Taken before the timeline changes the size, to be compared after `Rebind`.
        Place built = lid.Place;
        animator.Play("open");
        _test.Run(0.05f);
        _pack.Active = false;
        _test.Run(0.5f);
        Assert.Empty(_log);
        _pack.Active = true;
        // Half of 10 degrees is 5, so the half second spent hidden did not count. Without
        // `KeepsPlace` the state is gone and the lid is back at 0.
        Assert.Equal(keepsPlace ? ("open", 5f) : (null, 0f), (animator.CurrentState, MathF.Round(lid.Rotation, 3)));
        _test.Run(0.5f);
        // The kept timeline runs to its end, tells its event and switches the lid off. The other
        // one never resumes, so its lid stays on.
        Assert.Equal((keepsPlace ? 1 : 0, !keepsPlace), (_log.Count, lid.Active));
        animator.Rebind();
        // `Rebind` brings back the element as it was built, also after a finished timeline has
        // switched it off.
        Assert.Equal((true, built, 0f), (lid.Active, lid.Place, lid.Rotation));
    }

    [Fact]
    public void A_new_state_ends_the_one_before_and_can_be_applied_at_once()
    {
        UiAnimatorInterface animator = Animator(new()
        {
            States =
            {
                ["open"] = new(new TransitionStep(_pack) { Rotation = 90, Pace = _even }) { Events = ["opened"] },
                ["reset"] = new(new TransitionStep(_pack) { Rotation = 0, SwitchOff = false }),
            },
        });
        Listen(animator, "opened");
        animator.Play("open");
        _test.Run(0.05f);
        animator.ApplyNow();
        // Halfway through 0.1 s, 90 degrees have become 45.
        Assert.Equal(45, _pack.Rotation, 3);
        animator.SetTrigger("reset");
        animator.ApplyNow();
        // `ApplyNow` takes up the waiting trigger without a frame, and a step without a pace
        // reaches its value immediately.
        Assert.Equal(("reset", 0f), (animator.CurrentState, _pack.Rotation));
        _test.Run(1);
        // The first timeline must not go on turning the pack, and as it was cut off, "opened" is
        // never told.
        Assert.Equal((0f, 0), (_pack.Rotation, _log.Count));
    }

    [Fact]
    public void A_state_that_is_left_says_so_even_when_it_ends_early_and_its_listener_may_enter_another()
    {
        UiAnimatorInterface animator = Animator(new()
        {
            States =
            {
                ["open"] = new(new TransitionStep(_pack) { Rotation = 90, Pace = _even }) { Events = ["opened"], ExitEvent = "left" },
                ["quit"] = new(),
                ["after"] = new(),
            },
        });
        Listen(animator, "opened", "left");
        animator.RegisterAnimEventListener("left", () => animator.Play("after"));
        animator.Play("open");
        _test.Run(0.05f);
        Assert.Empty(_log);
        animator.Play("quit");
        // Leaving tells "left" but not "opened", as the timeline was only half done. The
        // listener's own `Play` is called in the middle of the change to "quit", and it has the
        // last word.
        Assert.Equal(("after", "left"), (animator.CurrentState, Assert.Single(_log)));
    }

    [Fact]
    public void An_event_that_closes_the_screen_comes_before_the_timeline_hides_it()
    {
        UiAnimatorInterface animator = Animator(new()
        {
            States = { ["quit"] = new(new TransitionStep(_pack) { Opacity = 0, Pace = _even, SwitchOff = true }) { Events = ["left"] } },
        });
        Listen(animator, "left");
        animator.SetTrigger("quit");
        _test.Run(0.2f);
        // The timeline switches off the very element that carries the animator. As hiding ends a
        // timeline, the event would be lost if it came second.
        Assert.Equal((false, "left"), (_pack.Active, Assert.Single(_log)));
    }

    [Fact]
    public void Awaiting_an_event_always_ends_with_a_result()
    {
        UiAnimatorInterface animator = Animator(new() { States = { ["open"] = new() { Events = [("opened", 0.1f)] } } });
        using CancellationTokenSource given = new();
        // The event comes at 0.1 s: within the first limit of 1 s, but after the second one of
        // 0.05 s. The last wait has no limit and can only end with its element.
        Task<AnimAwaitResult> came = animator.AwaitAnimEvent("opened", 1),
            late = animator.AwaitAnimEvent("opened", 0.05f),
            cancelled = animator.AwaitAnimEvent("never", given.Token),
            hidden = animator.AwaitAnimEvent("never", CancellationToken.None);
        animator.Play("open");
        given.Cancel();
        _test.Run(0.2f);
        Assert.False(hidden.IsCompleted);
        _pack.Destroy();
        _test.Step();
        // Even a cancelled wait completes normally, so callers look at the result and need not
        // catch an exception.
        Assert.All([came, late, cancelled, hidden], task => Assert.True(task.IsCompletedSuccessfully));
        Assert.Equal(
            [AnimAwaitResult.EventTriggered, AnimAwaitResult.DisabledOrTimedOut, AnimAwaitResult.Cancelled, AnimAwaitResult.DisabledOrTimedOut],
            new[] { came, late, cancelled, hidden }.Select(task => task.GetAwaiter().GetResult()));
    }

    [Fact]
    public void Listeners_come_and_go_by_name()
    {
        UiAnimatorInterface animator = Animator(new());
        void First() => _log.Add("first");
        void Second() => _log.Add("second");
        Assert.False(animator.UnregisterAnimEventListener("key", First));
        animator.RegisterAnimEventListener("key", First);
        animator.RegisterAnimEventListener("key", Second);
        animator.RaiseEventFromAnimation("key");
        animator.RaiseEventFromAnimation("other");
        Assert.True(animator.UnregisterAnimEventListener("key", First));
        // Still true, although `First` is already gone and only `Second` listens under this name.
        // The answer therefore doesn't say whether a listener was removed now.
        Assert.True(animator.UnregisterAnimEventListener("key", First));
        animator.RaiseEventFromAnimation("key");
        Assert.Equal(["first", "second", "second"], _log);
    }

    /// <summary>
    /// The states must be complete before this is called, because it shows the pack straight away.
    /// </summary>
    private UiAnimatorInterface Animator(UiAnimatorInterface animator)
    {
        _pack.Add(animator);
        _test.Show(_pack);
        return animator;
    }

    /// <summary>
    /// Only the names given here are logged; an event that is left out can't be seen by the
    /// assertions.
    /// </summary>
    private void Listen(UiAnimatorInterface animator, params string[] events)
    {
        foreach (string name in events)
            animator.RegisterAnimEventListener(name, () => _log.Add(name));
    }

    private sealed class Ear(List<string> log) : ISounds
    {
        /// <summary>
        /// The name of the element is logged too, which shows where the sound was posted.
        /// </summary>
        public void Post(string name, Element on) => log.Add($"{name} on {on.Name}");
        public void Stop(string name, Element on) { }
        public void SetState(string group, string state) { }
        public void SetParameter(string name, float value) { }
    }
}
