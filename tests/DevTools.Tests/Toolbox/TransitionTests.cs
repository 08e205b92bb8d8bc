/*
 * Plays transition groups, sequences, custom steps and animator clips on two elements and checks
 * values and callbacks at chosen moments. A test starts something, moves the stage's time on with
 * Run or Step and then compares, so the seconds passed to Run add up to a position on a timeline.
 * Callbacks write to _log, which shows both what was reported and in which order. A rule that
 * recurs is that starting or skipping something again takes over from the run before, whose end
 * callback is dropped.
 */
using System.Numerics;
using Zarn.DevTools.Toolbox.Motion;
using Zarn.Engine.Motion;
using Zarn.Engine.Tests;

namespace Zarn.DevTools.Tests.Toolbox;

public sealed class TransitionTests : IDisposable
{
    /// <summary>
    /// Linear over 0.1 s, so a value's share of the way is the time divided by 0.1: 0.05 s is
    /// exactly halfway.
    /// </summary>
    private static readonly Pace _even = new(0.1f, Eases.Linear);

    private readonly TestStage _test = new(108, 192);
    private readonly Element _panel;
    private readonly Element _title;
    private readonly List<string> _log = [];

    public TransitionTests()
    {
        // Starts inactive so that SwitchOn has a visible effect; tests that don't switch it on
        // work with a hidden panel.
        _panel = _test.Show(new Element { Active = false });
        _title = _test.Show(new Element());
    }

    public void Dispose() => _test.Dispose();

    [Fact]
    public void A_group_shows_its_start_at_once_runs_its_steps_and_is_followed_once()
    {
        TransitionGroup show = new(
            new(_panel) { SwitchOn = true, FromOpacity = 0, Opacity = 1, FromPosition = new(0, 300), Position = Vector2.Zero, Pace = _even },
            new(_title) { Delay = 0.1f, FromOpacity = 0, Opacity = 1, Pace = _even, Action = () => _log.Add("title comes") })
        {
            ClosingDelay = 0.05f,
        };
        // Timeline: the panel fades until 0.1 s, the title from 0.1 to 0.2, and the closing delay
        // holds the callbacks back until 0.25. The start values must show before any time passes,
        // even for the delayed title. A null callback is passed over.
        show.RunTransitions(() => _log.Add("a"), null, () => _log.Add("b"));
        Assert.True(_panel.ActiveInTree);
        Assert.Equal((0f, 0f, new Vector2(0, 300)), (_panel.Opacity, _title.Opacity, _panel.Position));
        _test.Run(0.1f);
        Assert.Equal((1f, 0f, "title comes"), (_panel.Opacity, _title.Opacity, Assert.Single(_log)));
        // Now at 0.24 s: the title is finished, but the closing delay isn't.
        _test.Run(0.14f);
        Assert.Equal((1f, 1), (_title.Opacity, _log.Count));
        _test.Run(0.5f);
        Assert.Equal(["title comes", "a", "b"], _log);
    }

    /// <summary>
    /// From 350 to 20, Fast takes the short way over 360 (30 degrees, halfway 365, read as 5).
    /// FastBeyond360 goes straight through the numbers, so halfway is 185. The two adding modes
    /// treat 20 as an amount, giving 360 halfway and 370 at the end, which isn't wrapped to 10.
    /// </summary>
    [Theory]
    [InlineData(RotateMode.Fast, 5, 20)]
    [InlineData(RotateMode.FastBeyond360, 185, 20)]
    [InlineData(RotateMode.WorldAxisAdd, 360, 370)]
    [InlineData(RotateMode.LocalAxisAdd, 360, 370)]
    public void An_element_turns_the_way_it_is_told_and_ends_there_when_skipped(RotateMode mode, float halfway, float end)
    {
        _title.Rotation = 350;
        TransitionGroup turn = new(new TransitionStep(_title) { Rotation = 20, RotateMode = mode, Pace = _even });
        turn.RunTransitions();
        _test.Run(0.05f);
        Assert.Equal(halfway, _title.Rotation, 0.01f);
        _test.Run(0.1f);
        Assert.Equal(end, _title.Rotation);
        // Back to the start, because the adding modes count from the current angle and would
        // otherwise end at 390.
        _title.Rotation = 350;
        turn.RunImmediate();
        Assert.Equal(end, _title.Rotation);
    }

    [Fact]
    public void Each_property_can_have_a_curve_of_its_own()
    {
        new TransitionGroup(new TransitionStep(_title)
        {
            FromOpacity = 0,
            Opacity = 1,
            FromRotation = 0,
            Rotation = 90,
            Pace = _even,
            Curves = new Dictionary<string, Ease> { [nameof(TransitionStep.Rotation)] = static share => share * share },
        }).RunTransitions();
        // Halfway, the opacity follows the linear pace to 0.5, while the squared curve gives the
        // rotation 0.25 of 90, or 22.5.
        _test.Run(0.05f);
        Assert.Equal((0.5f, 22.5f), (MathF.Round(_title.Opacity, 3), MathF.Round(_title.Rotation, 3)));
    }

    [Fact]
    public void A_snapshot_is_the_new_target_of_what_the_step_changes()
    {
        TransitionStep step = new(_title) { Position = Vector2.Zero, Rotation = 0, Opacity = 0.5f, Pace = _even };
        (_title.Position, _title.Rotation, _title.Scale) = (new(3, 4), -90, new(2));
        step.TakeSnapshot();
        // Position and rotation are taken over, with -90 read back as 270. The step's opacity
        // keeps its own 0.5, and the scale stays null because the step doesn't set one, although
        // the element's scale is 2.
        Assert.Equal((new Vector2(3, 4), 270f, 0.5f, null), (step.Position, step.Rotation, step.Opacity, step.Scale));
        (_title.Position, _title.Rotation) = (new(9), 0);
        // The element was moved away just before, so the end values can come from nowhere but the
        // snapshot.
        new TransitionGroup(step).RunImmediate();
        Assert.Equal((new Vector2(3, 4), 270f), (_title.Position, _title.Rotation));
    }

    [Fact]
    public void Steps_can_follow_each_other_and_switch_in_their_own_time()
    {
        new TransitionGroup(
            new(_title) { Rotation = 10, Pace = _even, SwitchOff = true },
            new(_panel) { Rotation = 10, Pace = _even, Delay = 0.05f, SwitchOn = true })
        {
            Type = TransitionGroupType.Sequence,
        }.RunTransitions(() => _log.Add("end"));
        // In a sequence the panel's delay counts from the end of the title's step: the title turns
        // until 0.1 s and is switched off there, the panel waits until 0.15, is switched on and
        // turns until 0.25. Run side by side, the panel would already be active at 0.09.
        _test.Run(0.09f);
        Assert.Equal((true, false), (_title.Active, _panel.Active));
        _test.Run(0.05f);
        Assert.Equal((false, false), (_title.Active, _panel.Active));
        _test.Run(0.01f);
        Assert.Equal((true, 0f), (_panel.Active, _panel.Rotation));
        _test.Run(0.1f);
        Assert.Equal((10f, 1), (_panel.Rotation, _log.Count));
    }

    [Fact]
    public void Only_the_last_run_starts_the_next_group_and_a_cancelled_one_starts_none()
    {
        TransitionGroup after = new(new TransitionStep(_title) { Rotation = 90, Pace = _even });
        TransitionGroup group = new(
            new(_title) { Opacity = 0.5f, Pace = _even },
            new(_panel) { Delay = 0.05f, SwitchOn = true, Action = () => _log.Add("late") })
        {
            Next = after,
        };
        group.RunTransitions(() => _log.Add("first"));
        group.CancelTransitions();
        _test.Run(0.5f);
        // Cancelling right after the start leaves no trace: the panel stays inactive, the opacity
        // untouched and the log empty.
        Assert.Equal((false, 1f, 0), (_panel.Active, _title.Opacity, _log.Count));
        group.RunTransitions(() => _log.Add("second"));
        _test.Run(0.15f);
        // The second run is past its delayed action but hasn't ended when the third takes over.
        // That is why "late" is logged twice, while "second" is missing from the log.
        group.RunTransitions(() => _log.Add("third"));
        _test.Run(0.15f);
        Assert.Equal(["late", "late"], _log);
        _test.Run(0.5f);
        Assert.Equal(["late", "late", "third"], _log);
        Assert.Equal(90, _title.Rotation);
    }

    [Fact]
    public void A_skipped_group_stands_at_its_end_whatever_ran_before()
    {
        TransitionGroup group = new(
            new(_panel)
            {
                SwitchOn = true,
                FromPosition = new(5, 5),
                Position = new(10, 0),
                Relative = true,
                Pivot = Vector2.One,
                Pace = _even,
                Action = () => _log.Add("never"),
                ActionWhenSkipped = () => _log.Add("skipped"),
                Delay = 0.05f,
            },
            new(_title) { Opacity = 0, Pace = _even, SwitchOff = true })
        {
            Next = new TransitionGroup(new TransitionStep(_title) { Rotation = 90, Pace = _even }),
        };
        group.RunTransitions(() => _log.Add("dropped"));
        // Stops inside the panel's delay of 0.05 s, so the normal action hasn't run yet and must
        // not run later.
        _test.Run(0.03f);
        group.RunImmediate(() => _log.Add("end"));
        Assert.Equal(["skipped", "end"], _log);
        // Gives leftovers of the first run time to show themselves. The relative target is added
        // to the start, (5, 5) + (10, 0) = (15, 5), and the following group has brought the title
        // to 90.
        _test.Run(0.5f);
        Assert.Equal((true, new Vector2(15, 5), Vector2.One), (_panel.Active, _panel.Position, _panel.Pivot));
        Assert.Equal((false, 0f, 90f), (_title.Active, _title.Opacity, _title.Rotation));
        Assert.Equal(2, _log.Count);
    }

    [Fact]
    public void A_group_without_steps_ends_in_the_next_motion_phase_and_an_endless_one_never()
    {
        new TransitionGroup().RunTransitions(() => _log.Add("empty"));
        TransitionGroup endless = new(new TransitionStep(_title) { FromRotation = 0, Rotation = 10, Pace = _even }) { Cycles = Tween.Endless };
        TransitionGroup thrice = new(new TransitionStep(_panel) { FromRotation = 0, Rotation = 10, Pace = _even }) { Cycles = 3 };
        endless.RunTransitions(() => _log.Add("endless"));
        thrice.RunTransitions(() => _log.Add("thrice"));
        // Even a group without steps doesn't call back from inside RunTransitions, so a caller can
        // finish its own work first.
        Assert.Empty(_log);
        _test.Step();
        Assert.Equal(["empty"], _log);
        // Three cycles of 0.1 s end at 0.3 s, which one step plus 0.28 s doesn't reach yet.
        _test.Run(0.28f);
        Assert.Single(_log);
        _test.Run(1);
        Assert.Equal(["empty", "thrice"], _log);
        Assert.Equal((true, false), (endless.HasInfinitelyLoopingTransition, thrice.HasInfinitelyLoopingTransition));
    }

    [Fact]
    public void A_random_delay_is_drawn_once()
    {
        double called = 0;
        TransitionGroup group = new(new TransitionStep(_title) { Delay = 1, RandomDelay = true, Action = () => called = Time.Game });
        List<double> delays = [];
        for (int run = 0; run < 3; run++)
        {
            double begun = Time.Game;
            group.RunTransitions();
            // Longer than the largest possible delay of 1 s, so the action has run before its time
            // is read.
            _test.Run(1.1f);
            delays.Add(Math.Round(called - begun, 2));
        }
        Assert.InRange(delays[0], 0, 1);
        // The three runs share one measured delay, so the random value is kept with the step and
        // not drawn again for each run.
        Assert.Single(delays.Distinct());
    }

    [Fact]
    public void A_group_reports_its_end_when_its_element_is_hidden_but_not_when_it_is_destroyed()
    {
        // Each group needs 0.1 s of fading and 0.2 s of closing delay, 0.3 s in all.
        TransitionGroup Wait(Element element) => new(new TransitionStep(element) { Opacity = 0, Pace = _even }) { ClosingDelay = 0.2f };
        Wait(_title).RunTransitions(() => _log.Add("hidden"));
        Wait(_panel).RunTransitions(() => _log.Add("gone"));
        _title.Active = false;
        _test.Run(0.2f);
        // Destroyed at 0.2 s, during the closing delay. The panel was hidden from the start, so it
        // is the destruction and not the hiding that silences "gone".
        _panel.Destroy();
        _test.Run(0.5f);
        Assert.Equal(["hidden"], _log);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void On_a_hidden_element_only_the_last_run_reports_its_end(bool skipped)
    {
        Element hidden = new();
        // The parent is inactive, so the element is hidden without being switched off itself.
        _panel.Children.Add(hidden);
        TransitionGroup group = new(new(hidden) { FromOpacity = 0, Opacity = 0.5f, Pace = _even }, new(_panel) { Rotation = 9, Pace = _even });
        group.RunTransitions(() => _log.Add("first"));
        _test.Run(0.05f);
        group.RunTransitions(() => _log.Add("second"));
        if (skipped)
            group.RunImmediate(() => _log.Add("skipped"));
        _test.Run(0.5f);
        // Single fails if an earlier run reports too, and then hands over the one entry. The
        // targets 0.5 and 9 must be reached although neither element is visible.
        Assert.Equal((skipped ? "skipped" : "second", 0.5f, 9f), (Assert.Single(_log), hidden.Opacity, _panel.Rotation));
        group.RunTransitions(() => _log.Add("cancelled"));
        group.CancelTransitions();
        _test.Run(0.5f);
        Assert.Single(_log);
    }

    [Fact]
    public void A_custom_step_sets_its_own_length_and_can_be_skipped()
    {
        // The step's own delay doesn't hold it up.
        TransitionGroup group = new(new TransitionStep { Custom = new Turn(_title), Delay = 0.4f });
        group.RunTransitions(() => _log.Add("turned"));
        _test.Run(0.25f);
        // Turn needs 0.5 s. If the delay of 0.4 s counted, the angle would still be 0 here, and
        // the end would come at 0.9 s instead of before 0.55.
        Assert.Empty(_log);
        Assert.InRange(_title.Rotation, 1, 89);
        _test.Run(0.3f);
        Assert.Equal(("turned", 90f), (Assert.Single(_log), _title.Rotation));

        group.RunImmediate();
        Assert.Equal(180, _title.Rotation);
    }

    [Fact]
    public void A_sequence_starts_groups_at_gaps_and_ends_with_the_last_that_ends()
    {
        TransitionGroup Group(string name, float seconds, int cycles = 1)
        {
            TransitionGroup group = new(new TransitionStep(_title) { Rotation = 1, Pace = new(seconds, Eases.Linear) }) { Cycles = cycles };
            // Logs the start time of each group, so the gaps can be read from the log.
            group.Started += () => _log.Add($"{name} {Time.Game:0.00}");
            return group;
        }
        // Each gap counts from the start of the group before: a at 0, b at 0.2, c at 0.3. The
        // groups end at 0.5, never and 0.4, and the endless one is left out of account, so the
        // sequence ends at 0.5.
        TransitionSequence sequence = new((0, Group("a", 0.5f)), (0.2f, Group("b", 0.1f, Tween.Endless)), (0.1f, Group("c", 0.1f)));
        sequence.RunTransitions(() => _log.Add("dropped"));
        // The second run drops the first one's callback and its pending starts. Group a has no gap
        // and starts at once both times, while b and c appear once.
        sequence.RunTransitions(() => _log.Add($"end {Time.Game:0.00}"));
        _test.Run(1);
        Assert.Equal(["a 0.00", "a 0.00", "b 0.20", "c 0.30", "end 0.50"], _log);
        _log.Clear();
        // With nothing but an endless group there is no end to wait for, so the callback comes
        // once that group has started, at 1.00 + 0.1.
        new TransitionSequence((0.1f, Group("d", 0.1f, Tween.Endless))).RunTransitions(() => _log.Add("all started"));
        new TransitionSequence().RunTransitions(() => _log.Add("empty"));
        _test.Run(0.2f);
        Assert.Equal(["empty", "d 1.10", "all started"], _log);
        _log.Clear();
        sequence.RunTransitions(() => _log.Add("cancelled"));
        _test.Run(0.1f);
        sequence.CancelTransitions();
        _test.Run(1);
        sequence.RunImmediate(() => _log.Add("skipped"));
        // Starts of groups are logged in between, so the last entry is compared and not the whole
        // log.
        Assert.Equal("skipped", _log[^1]);
        Assert.DoesNotContain("cancelled", _log);
    }

    /// <summary>
    /// Ends at 90 when played and at 180 when skipped, so a test can tell which of the two methods
    /// was used.
    /// </summary>
    private sealed class Turn(Element element) : CustomTransition
    {
        public override Tween Start() => element.TurnTo(90, new Pace(0.5f, Eases.Linear));

        public override void Skip() => element.Rotation = 180;
    }

    [Fact]
    public void A_clip_reports_its_end_unless_it_was_cancelled()
    {
        UiAnimatorInterface player = _title.Add(new UiAnimatorInterface());
        AnimationTransition clip = new(player, new Timeline(new TransitionStep(_title) { FromOpacity = 0, Opacity = 1, Pace = _even }));
        clip.RunTransitions(() => _log.Add("cancelled"));
        _test.Run(0.05f);
        // Cancelled halfway through the clip; the 0.2 s that follow would be enough for it to end
        // and report.
        clip.CancelTransitions();
        _test.Run(0.2f);
        Assert.Empty(_log);

        clip.RunTransitions(() => _log.Add("ended"));
        _test.Run(0.2f);
        Assert.Equal((1f, "ended"), (_title.Opacity, Assert.Single(_log)));
        clip.RunImmediate(() => _log.Add("skipped"));
        Assert.Equal(["ended", "skipped"], _log);

        // A player plays one clip at a time.
        AnimationTransition other = new(player, new Timeline(new TransitionStep(_title) { Opacity = 0.5f, Pace = _even }));
        clip.RunTransitions(() => _log.Add("pushed aside"));
        other.RunTransitions(() => _log.Add("other"));
        _test.Run(0.3f);
        Assert.Equal(["ended", "skipped", "other"], _log);
    }
}
