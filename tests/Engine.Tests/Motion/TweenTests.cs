/*
 * Checks tweens and sequences by running a test stage for exact stretches of time and comparing
 * the properties they write. Most tests use one linear pace of 0.1 second, so an expected value is
 * simply the elapsed share of the way. Callbacks count arrivals or write to a log, which shows the
 * order of events as well as their number. A motion does nothing until the stage takes a step, so
 * each test first builds its motions, then steps or runs, then compares.
 */
using System.Numerics;
using Zarn.Engine.Drawing;
using Zarn.Engine.Layout;
using Zarn.Engine.Motion;

namespace Zarn.Engine.Tests.Motion;

public sealed class TweenTests
{
    /// <summary>
    /// Linear over 0.1 second: after 0.05 second a motion is exactly halfway, which keeps the
    /// expected numbers below easy to work out.
    /// </summary>
    private static readonly Pace _even = new(0.1f, Eases.Linear);

    [Fact]
    public void A_tween_starts_from_where_things_are_when_it_begins_to_move_and_arrives_exactly()
    {
        using TestStage test = new(108, 192);
        Element card = test.Show(new Element());
        int arrived = 0;
        card.MoveTo(100, 0, _even).Delay(0.1f).Then(() => arrived++);
        test.Run(0.09f);
        // The card is moved during the delay, and the tween must take its start from here. At 0.15
        // second it is halfway from (50, 20) to (100, 0), which is (75, 10).
        card.Position = new(50, 20);
        test.Run(0.06f);
        Assert.Equal(new Vector2(75, 10), Rounded(card.Position));
        test.Run(0.04f);
        Assert.Equal(0, arrived);
        test.Step();
        Assert.Equal((new Vector2(100, 0), 1), (card.Position, arrived));
        // A tween that has arrived must neither write its property again nor call back a second
        // time, so the card stays where it is put now.
        card.Position = default;
        test.Run(0.5f);
        Assert.Equal((Vector2.Zero, 1), (card.Position, arrived));
    }

    [Fact]
    public void Of_two_tweens_on_one_property_the_later_writes_last()
    {
        using TestStage test = new(108, 192);
        Element card = test.Show(new Element());
        card.FadeTo(0, 0.3f);
        // Both tweens write the opacity in each frame up to 0.1 second, and the one made later
        // wins with 0.5. After that only the longer one still runs, so the opacity ends at 0.
        card.FadeTo(0.5f, _even);
        test.Run(0.1f);
        Assert.Equal(0.5f, card.Opacity);
        test.Run(0.2f);
        Assert.Equal(0, card.Opacity);
    }

    [Fact]
    public async Task Hiding_stops_no_tween_and_destroying_kills_it()
    {
        using TestStage test = new(108, 192);
        Element hidden = test.Show(new Element()), doomed = test.Show(new Element());
        List<string> log = [];
        hidden.FadeTo(0, _even).Then(() => log.Add("hidden arrived"));
        Tween killed = doomed.FadeTo(0, _even).Then(() => log.Add("doomed arrived")).OnKill(() => log.Add("doomed killed"));
        async Task Follow()
        {
            // Destroying the element cancels this wait, so the await throws and the line after it
            // is never reached. That is why the log has no "followed".
            await killed.End;
            log.Add("followed");
        }
        // An async method runs up to its first unfinished await when it is called, so the follower
        // is already waiting when the element is destroyed.
        Task follower = Follow();
        test.Step();
        hidden.Active = false;
        doomed.Destroy();
        test.Run(0.2f);
        Assert.Equal(["doomed killed", "hidden arrived"], log);
        await Assert.ThrowsAsync<OperationCanceledException>(() => follower);
    }

    [Fact]
    public void Awaits_go_on_at_the_end_and_those_of_a_killed_tween_never_inside_the_kill()
    {
        using TestStage test = new(108, 192);
        Element card = test.Show(new Element());
        List<string> log = [];
        async Task Follow(Tween tween)
        {
            try
            {
                await tween.End;
                log.Add("arrived");
            }
            catch (OperationCanceledException) { log.Add("given up"); }
        }
        Tween first = card.FadeTo(0, _even), second = card.MoveTo(1, 1, _even);
        Task both = Task.WhenAll(Follow(first), Follow(second));
        // The log must still be empty after this call: the waiting code goes on in a later frame,
        // so it can't run in the middle of whatever code does the killing.
        second.Kill();
        Assert.Empty(log);
        test.Run(0.1f);
        Assert.Equal(["given up", "arrived"], log);
        // Follow catches the cancellation itself, so the combined task succeeds although one of
        // the tweens was killed.
        Assert.True(both.IsCompletedSuccessfully);
    }

    /// <summary>
    /// The first run covers 1.25 cycles, a quarter of the second one. Restart then stands at 2.5,
    /// BackAndForth on its way back at 7.5, and Incremental, which goes on from 10, at 12.5. Four
    /// cycles back and forth end at the start, three at the target, and four incremental ones at 4
    /// * 10 = 40.
    /// </summary>
    [Theory]
    [InlineData(Loop.Restart, 0.25f, 4, 10)]
    [InlineData(Loop.BackAndForth, 0.75f, 4, 0)]
    [InlineData(Loop.Incremental, 1.25f, 4, 40)]
    [InlineData(Loop.BackAndForth, 0.75f, 3, 10)]
    public void Repeated_tweens_begin_each_cycle_in_their_way(Loop loop, float tenthsInSecondCycle, int cycles, float end)
    {
        using TestStage test = new(108, 192);
        Element card = test.Show(new Element());
        int arrived = 0;
        Tween tween = card.TurnTo(10, _even).Repeat(cycles, loop).Then(() => arrived++);
        Assert.Equal(cycles * 0.1f, tween.FullDuration, 5);
        test.Run(0.125f, frame: 0.025f);
        Assert.Equal(tenthsInSecondCycle * 10, card.Rotation, 3);
        // 0.625 second in all is more than the longest tween here lasts (0.4), so it must have
        // stopped at its end value and called back once.
        test.Run(0.5f);
        Assert.Equal((end, 1), (card.Rotation, arrived));
    }

    [Fact]
    public void A_tween_can_be_made_paused_moved_by_hand_and_played_again()
    {
        using TestStage test = new(108, 192);
        Element card = test.Show(new Element());
        int arrived = 0;
        Tween tween = card.TurnTo(10, _even).Delay(0.1f).Then(() => arrived++).Pause();
        test.Run(0.5f);
        Assert.Equal((0f, false), (card.Rotation, tween.IsPlaying));
        // The time given includes the delay: 0.15 less 0.1 leaves 0.05 second of motion, half of
        // the way to 10. Going there works while the tween is paused.
        tween.GoTo(0.15f);
        Assert.Equal(5, card.Rotation, 3);
        tween.Play();
        test.Run(0.05f);
        Assert.Equal((10f, 1), (card.Rotation, arrived));
        tween.Rewind();
        Assert.Equal(0, card.Rotation);
        tween.Play();
        // After a rewind the delay counts again, so it takes the full 0.2 second to arrive for the
        // second time.
        test.Run(0.2f);
        Assert.Equal((10f, 2), (card.Rotation, arrived));
        tween.Rewind().Play();
        test.Run(0.15f);
        tween.Kill();
        // A killed tween can't be played again. The card keeps the 5 degrees it had reached, and
        // the number of arrivals stays at 2.
        tween.Play();
        test.Run(0.5f);
        Assert.Equal(5, card.Rotation, 3);
        Assert.Equal(2, arrived);
    }

    [Fact]
    public void Motion_follows_game_time_or_real_time_and_never_jumps_after_a_stall()
    {
        using TestStage test = new(108, 192);
        Element game = test.Show(new Element()), real = test.Show(new Element()), steps = test.Show(new Element());
        game.TurnTo(10, new(1, Eases.Linear));
        real.TurnTo(10, new(1, Eases.Linear)).InRealTime();
        steps.TurnTo(10, new(1, Eases.Linear)).In(MotionPhase.Fixed);
        // A single frame of five seconds would finish these tweens of one second. Each may only
        // move on by about a tenth of its way, so that nothing jumps after a stall.
        test.Step(5);
        Assert.Equal((1, 1, 1), (MathF.Round(game.Rotation), MathF.Round(real.Rotation), MathF.Round(steps.Rotation)));
        // With the scale at zero, game time and fixed steps stand still, while the tween in real
        // time goes on for half a second, from 1 to 6 degrees.
        Time.Scale = 0;
        test.Run(0.5f);
        Assert.Equal((1, 6, 1), (MathF.Round(game.Rotation), MathF.Round(real.Rotation), MathF.Round(steps.Rotation)));
    }

    [Fact]
    public void A_sequence_calls_everything_once_and_in_order_however_long_the_frame()
    {
        using TestStage test = new(108, 192);
        Element card = test.Show(new Element());
        List<string> log = [];
        Tween sequence = new TweenSequence()
            .Append(card.MoveTo(10, 0, 0.01f).Then(() => log.Add($"there {card.Position.X}")))
            .Interval(0.01f)
            .Call(() => log.Add("called"))
            .Append(card.MoveTo(5, 0, 0.01f).Relative().Then(() => log.Add($"further {card.Position.X}")))
            .Join(card.FadeTo(0.5f, 0.02f))
            .Repeat(2)
            .Then(() => log.Add("end"));
        Assert.Equal(0.06f, sequence.FullDuration, 5);
        // This one frame is longer than the whole sequence with both its cycles, so every callback
        // falls into it. Each must still see the card where it stood at that moment: at 10, then
        // at 10 + 5 = 15, and the same again in the second cycle.
        test.Step(0.1f);
        string[] cycle = ["there 10", "called", "further 15"];
        Assert.Equal([.. cycle, .. cycle, "end"], log);
        Assert.Equal(0.5f, card.Opacity);
    }

    [Fact]
    public void A_call_may_stop_its_own_sequence_or_destroy_what_it_moves()
    {
        using TestStage test = new(108, 192);
        Element card = test.Show(new Element()), doomed = test.Show(new Element());
        List<string> log = [];
        // Declared apart from the calls that fill it, because the first of them refers to the
        // sequence itself.
        TweenSequence paused = new();
        paused.For(card).Call(() => paused.Pause()).Call(() => log.Add("after the pause")).Then(() => log.Add("end"));
        // For ties the sequence to the element. When its own call destroys that element, neither
        // the next call nor the end may follow.
        new TweenSequence().For(doomed).Call(doomed.Destroy).Call(() => log.Add("never")).Then(() => log.Add("never"));
        test.Run(0.1f);
        Assert.Empty(log);
        // The pause took hold inside the frame, before the second call. Playing goes on right
        // behind the call that paused and doesn't repeat it.
        paused.Play();
        test.Run(0.1f);
        Assert.Equal(["after the pause", "end"], log);
        // This sequence isn't tied to the card by For. The card goes only after its fade is over,
        // so the sequence still comes to its end.
        new TweenSequence().Append(card.FadeTo(0, _even)).Call(card.Destroy).Then(() => log.Add("closed"));
        test.Run(0.2f);
        Assert.Equal("closed", log[^1]);
    }

    [Fact]
    public void A_sequence_runs_backwards_over_the_same_way()
    {
        using TestStage test = new(108, 192);
        Element card = test.Show(new Element());
        int called = 0;
        new TweenSequence()
            .Append(card.TurnTo(10, _even)).Call(() => called++).Append(card.TurnTo(30, _even))
            .Repeat(Tween.Endless, Loop.BackAndForth);
        // One way takes 0.2 second: 10 degrees in the first half and 20 in the second. The way
        // back passes the same values in reverse, so ten steps of 0.05 second make two and a half
        // cycles.
        float[] expected = [5, 10, 20, 30, 20, 10, 5, 0, 5, 10];
        foreach (float rotation in expected)
        {
            test.Step(0.05f);
            Assert.Equal(rotation, card.Rotation, 2);
        }
        // The place of the call, at 10 degrees, is met three times in these steps: going up,
        // coming back and going up again. Two calls are expected.
        Assert.Equal(2, called);
    }

    [Fact]
    public void A_motion_without_length_ends_in_the_next_motion_phase_and_repeats_once_per_frame()
    {
        using TestStage test = new(108, 192);
        Element card = test.Show(new Element());
        List<string> log = [];
        card.TurnTo(90, 0).Then(() => log.Add("tween"));
        new TweenSequence().Then(() => log.Add("sequence"));
        int rounds = 0;
        // A cycle without length would go round forever within one frame, so it is held to one
        // round per frame: one for the step above and nine for the run of 0.09 second below.
        new TweenSequence().Call(() => rounds++).Repeat();
        Assert.Empty(log);
        test.Step();
        Assert.Equal(["tween", "sequence"], log);
        Assert.Equal(90, card.Rotation);
        test.Run(0.09f);
        Assert.Equal(10, rounds);
    }

    [Fact]
    public void A_failing_tween_ends_alone()
    {
        using TestStage test = new(108, 192);
        Element card = test.Show(new Element());
        int arrived = 0;
        // The first tween fails when it writes its value, the second only in its update callback.
        // Neither may stop the sequence, and the second must still reach its target, so two
        // arrivals are counted: its own and that of the sequence.
        new TweenSequence()
            .Join(card.Animate(() => 0, _ => throw new InvalidOperationException("broken"), 10, _even))
            .Join(card.TurnTo(10, _even).OnUpdate(() => throw new InvalidOperationException("broken too")).Then(() => arrived++))
            .Then(() => arrived++);
        test.Step();
        Assert.Equal(2, test.TakeErrors().Count);
        test.Run(0.1f);
        Assert.NotEmpty(test.TakeErrors());
        Assert.Equal((10f, 2), (card.Rotation, arrived));
    }

    [Fact]
    public void The_stage_draws_nothing_while_a_motion_is_delayed_or_hidden()
    {
        using TestStage test = new(108, 192);
        Element card = test.Show(new Element()), hidden = test.Show(new Element { Active = false });
        // The first step draws the new elements, so that the count taken next changes only if a
        // motion causes a picture.
        test.Step();
        int pictures = test.Window.Pictures;
        hidden.TurnTo(360, _even).Repeat();
        new TweenSequence().Interval(0.1f).Append(card.FadeTo(0, _even)).Interval(1);
        // At 0.09 second the sequence is still in its first interval, and the endless tween
        // belongs to a hidden element. At 0.15 the fade is running; from 0.2 on only the last
        // interval is left, and again nothing may be drawn.
        test.Run(0.09f);
        Assert.Equal((pictures, false), (test.Window.Pictures, test.Stage.IsMoving));
        test.Run(0.06f);
        Assert.True(test.Stage.IsMoving);
        test.Run(0.1f);
        pictures = test.Window.Pictures;
        test.Run(0.5f);
        Assert.Equal((pictures, false), (test.Window.Pictures, test.Stage.IsMoving));
    }

    [Fact]
    public void Every_kind_of_value_arrives_at_its_target()
    {
        using TestStage test = new(108, 192);
        Graphic graphic = test.Show(new Graphic { Place = Place.Fill() });
        int coins = 7;
        Color glow = Color.Clear;
        graphic.TintTo(Color.Rgb(0x102030), _even);
        // From writes the start value at once. Fill is 1 on a new Graphic, and it must be 0 before
        // any frame has run.
        graphic.FillTo(0.25f, _even).From(0);
        graphic.SizeTo(300, 200, _even);
        graphic.LeastTo(10, 20, _even);
        graphic.PivotTo(new(1, 1), _even);
        graphic.AnchorsTo(new(0.5f, 0), new(0.5f, 0.5f), 0.05f);
        graphic.ThrowTo(new(100, 0), _even);
        // A float can't hold this number exactly, as its neighbours there lie 128 apart. The value
        // arrives intact only if it doesn't pass through a float at the end.
        graphic.Animate(() => coins, value => coins = value, 1_234_567_891, _even);
        graphic.Animate(() => glow, value => glow = value, Color.White, _even);
        Assert.Equal(0, graphic.Fill);
        test.Run(0.05f);
        // Halfway along, a thrown element is 20 above the straight line to its target; Y grows
        // downwards.
        Assert.Equal(new Vector2(50, -20), Rounded(graphic.Position));
        test.Run(0.06f);
        Assert.Equal((Color.Rgb(0x102030), 0.25f, new Vector2(300, 200)), (graphic.Tint.GetColor(), graphic.Fill, graphic.Size));
        Assert.Equal((new Vector2(10, 20), new Vector2(1, 1), new Vector2(0.5f, 0)), (graphic.Least, graphic.Pivot, graphic.AnchorMin));
        Assert.Equal((new Vector2(100, 0), 1_234_567_891, Color.White), (graphic.Position, coins, glow));
    }

    [Fact]
    public void A_card_changes_its_face_while_it_stands_on_its_edge()
    {
        using TestStage test = new(108, 192);
        Element card = test.Show(new Element());
        float seen = 1;
        // The callback belongs to the moment when the card has no width, so that nobody sees the
        // face change. Starting from 1 makes the test fail if the callback never comes.
        card.Flip(0.2f, turned: () => seen = card.Scale.X);
        test.Run(0.2f);
        Assert.Equal((0f, Vector2.One), (seen, card.Scale));
        card.Flip(0.2f, () => { });
        test.Run(0.07f);
        // A second flip begins while the first is still under way. The card must nevertheless end
        // at full scale and not at the width it happened to have.
        card.Flip(0.2f, () => { });
        test.Run(0.3f);
        Assert.Equal(Vector2.One, card.Scale);
    }

    [Fact]
    public void A_lamp_lights_up_too_bright_and_settles()
    {
        using TestStage test = new();
        Element lamp = test.Show(new Box(Color.Rgb(0x646464)) { Place = Place.At(0, 0, 10, 10), Opacity = 0 });
        lamp.LightUp();
        test.Step(0);
        // The lamp's own red is 0x64 = 100. It flashes up at 130 in a frame without any length,
        // and then settles at 100.
        Assert.Equal(130, test.ColorAt(5, 5).Red);
        test.Run(0.2f);
        Assert.Equal(100, test.ColorAt(5, 5).Red);
    }

    [Fact]
    public void Children_outside_the_bounds_of_a_fading_element_fade_with_it()
    {
        using TestStage test = new();
        test.Show(new Element
        {
            Place = Place.At(100, 100, 10, 10),
            Opacity = 0.5f,
            Children = [new Element { Scale = new(2), Children = [new Box(Color.White) { Place = Place.At(50, 50, 10, 10) }] }],
        });
        test.Step();
        // The box is drawn around 100 + 2 * 55 = 210, far outside the 10 by 10 of its fading
        // ancestor. Half opacity must still turn its white of 255 into about 128.
        Assert.InRange(test.ColorAt(210, 210).Red, 120, 140);
    }

    [Fact]
    public void A_view_scrolls_to_an_element_until_the_player_takes_over()
    {
        using TestStage test = new();
        Column rows = new() { Children = [.. Enumerable.Range(0, 20).Select(_ => new Element { Place = Place.At(0, 0, 500, 100) })] };
        ScrollView view = test.Show(new ScrollView { Content = rows, Place = Place.At(0, 0, 500, 500) });
        int arrived = 0;
        view.ScrollTo(rows.Children[10], _even).Then(() => arrived++);
        test.Run(0.1f);
        // Row 10 lies from 1000 to 1100. To bring its middle to the middle of a view 500 high, the
        // offset has to be 1050 - 250 = 800.
        Assert.Equal((new Vector2(0, 800), 1), (view.Offset, arrived));
        view.ScrollTo(Vector2.Zero, 1).Then(() => arrived++);
        test.Run(0.1f);
        test.Drag(new(250, 450), new(250, 250));
        float taken = view.Offset.Y;
        // One second is more than the interrupted scroll had left. If it still ran, it would pull
        // the view back to 0, above the place where the finger let go.
        test.Run(1);
        Assert.InRange(view.Offset.Y, taken, view.Range.Y);
        Assert.Equal(2, arrived);
    }

    [Fact]
    public void Five_hundred_running_tweens_make_no_garbage()
    {
        using TestStage test = new(108, 192);
        for (int i = 0; i < 100; i++)
        {
            Element element = test.Show(new Element { Place = Place.At(i, i, 5, 5) });
            element.MoveBy(50, 0, new(1, Eases.InOutBack)).Repeat(Tween.Endless, Loop.BackAndForth);
            element.TurnTo(360, 1).Repeat();
            element.WidthTo(20, 1).Repeat(Tween.Endless, Loop.BackAndForth);
            new TweenSequence().Append(element.FadeTo(0.5f, 0.1f)).Append(element.FadeTo(1, 0.1f)).Repeat();
        }
        // The first second lets code be compiled and buffers grow. Only the next one is measured,
        // and only for this thread.
        test.Run(1);
        long before = GC.GetAllocatedBytesForCurrentThread();
        test.Run(1);
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 100);
    }

    [Fact]
    public void Easing_curves_run_from_zero_to_one()
    {
        foreach (System.Reflection.PropertyInfo property in typeof(Eases).GetProperties())
        {
            // The curves are static properties, so they are read without an instance, and a new
            // one is checked without being listed here. The end must be exactly 1, or a tween
            // would miss its target.
            Ease ease = (Ease)property.GetValue(null)!;
            Assert.True(MathF.Abs(ease(0)) < 0.001f && ease(1) == 1, property.Name);
        }
        // Both control points lie on the diagonal, which makes the curve a straight line: what
        // goes in must come out.
        Assert.Equal(0.5f, Eases.Bezier(0.3f, 0.3f, 0.7f, 0.7f)(0.5f), 4);
        Assert.Equal(0.2f, Eases.Bezier(0.3f, 0.3f, 0.7f, 0.7f)(0.2f), 4);
        Assert.InRange(Eases.Settle(0.25f), 0.7f, 0.9f);
        Assert.InRange(Eases.Leave(0.5f), 0.1f, 0.3f);
    }

    /// <summary>
    /// Two decimals are enough here and hide the rounding errors that add up over many frames.
    /// </summary>
    private static Vector2 Rounded(Vector2 value) => new(MathF.Round(value.X, 2), MathF.Round(value.Y, 2));

    private sealed class Graphic : Element, ITinted, IFilled
    {
        public ColorSetting Tint { get; set; } = Color.White;
        public float Fill { get; set; } = 1;
    }
}
