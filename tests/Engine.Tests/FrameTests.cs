/*
 * Checks what the engine does in which frame: routines, awaits, fixed steps, starting, drawing and
 * resting. Each test drives a TestStage of its own by hand, so time passes in Step and Run, and an
 * assertion between two such calls shows what a single frame did. Errors that the engine reports
 * gather on the test stage until TakeErrors empties them. The nested Steps element writes down its
 * callbacks in the order they come.
 */
using Zarn.Engine.Layout;
using Zarn.Engine.Motion;

namespace Zarn.Engine.Tests;

public sealed class FrameTests
{
    [Fact]
    public void A_routine_takes_its_first_step_in_the_call_and_the_next_one_in_the_next_frame()
    {
        using TestStage test = new();
        Element host = test.Show(new Element());
        List<string> log = [];
        IEnumerator<Wait> Steps()
        {
            log.Add("begun");
            yield return Wait.Frame;
            log.Add("next frame");
            yield return Wait.Seconds(0.05f);
            log.Add("later");
        }
        test.Step();
        Routine routine = host.Run(Steps());
        Assert.Equal(["begun"], log);
        test.Step();
        Assert.Equal(["begun", "next frame"], log);
        // The wait is 0.05 s: 0.04 s are too short, and the 0.02 s below bring the sum to 0.06 s.
        // The body then runs out, which also ends the routine.
        test.Run(0.04f);
        Assert.Equal(2, log.Count);
        test.Run(0.02f);
        Assert.Equal(3, log.Count);
        Assert.False(routine.IsRunning);
    }

    [Fact]
    public void Hiding_an_element_ends_its_routines_and_a_hidden_one_starts_none()
    {
        using TestStage test = new();
        Element host = test.Show(new Element());
        int ticks = 0;
        host.Every(TimeSpan.FromSeconds(0.1), () => ticks++);
        test.Run(0.35f);
        // The first tick comes in the call itself, so 0.35 s hold four: at 0, 0.1, 0.2 and 0.3 s.
        Assert.Equal(4, ticks);
        host.Active = false;
        test.Run(1);
        Assert.Equal(4, ticks);
        host.Every(TimeSpan.FromSeconds(0.1), () => ticks++);
        // On a shown element the call above would have ticked at once.
        Assert.Equal(4, ticks);
        Assert.Single(test.TakeErrors());
    }

    [Fact]
    public void Awaits_go_on_on_the_main_thread_and_a_chain_of_finished_ones_passes_in_one_frame()
    {
        using TestStage test = new();
        // The option keeps SetResult from running the continuations inside its own call, so the
        // log is still empty right after it.
        TaskCompletionSource<int> answer = new(TaskCreationOptions.RunContinuationsAsynchronously);
        List<string> log = [];
        async Task First()
        {
            await answer.Task;
            Assert.True(MainThread.IsCurrent);
            log.Add("first");
            // The yield puts the rest of First behind Second in the queue, and the same step still
            // takes it up although it was added while that step was running.
            await Task.Yield();
            log.Add("first again");
        }
        async Task Second()
        {
            await answer.Task;
            log.Add("second");
        }
        Task first = First(), second = Second();
        answer.SetResult(1);
        Assert.Empty(log);
        test.Step();
        Assert.Equal(["first", "second", "first again"], log);
        Assert.True(first.IsCompletedSuccessfully && second.IsCompletedSuccessfully);
    }

    [Fact]
    public void An_await_continues_on_the_main_thread_whatever_context_the_caller_has()
    {
        using TestStage test = new();
        // A plain context would post continuations to the thread pool. The await in Ask must come
        // back to the main thread all the same.
        SynchronizationContext.SetSynchronizationContext(new SynchronizationContext());
        test.Step();
        TaskCompletionSource answer = new();
        bool isOnMainThread = false;
        async Task Ask()
        {
            await answer.Task;
            isOnMainThread = MainThread.IsCurrent;
        }
        Task asking = Ask();
        Thread other = new(answer.SetResult);
        other.Start();
        other.Join();
        // SetResult has returned on the other thread, so a continuation run inside it would have
        // completed the task by now. It waits for the next step instead.
        Assert.False(asking.IsCompleted);
        test.Step();
        Assert.True(isOnMainThread);
    }

    [Fact]
    public void A_routine_that_starts_on_a_hidden_element_is_a_fault_unless_the_program_has_ended()
    {
        using TestStage test = new();
        Element screen = test.Show(new Element());
        screen.Destroy();
        screen.After(TimeSpan.Zero, static () => { });
        Assert.Single(test.TakeErrors());
        test.Stage.Quit();
        screen.After(TimeSpan.Zero, static () => { });
        Assert.Empty(test.TakeErrors());
    }

    [Fact]
    public void After_a_stall_game_time_goes_on_by_a_tenth_and_fixed_steps_dont_pile_up()
    {
        using TestStage test = new();
        Steps steps = test.Show(new Steps());
        test.Step(0);
        test.Step(3);
        // The 3 s count as 0.1 s of game time, which holds five fixed steps of 0.02 s instead of
        // 150. The 0.2 s run below adds ten more.
        Assert.Equal(5, steps.Fixed);
        Assert.Equal(0.1, Time.Game, 3);
        Assert.Equal(3, Time.Real.TotalSeconds, 3);
        test.Run(0.2f);
        Assert.Equal(15, steps.Fixed);
    }

    [Fact]
    public void An_element_shown_during_a_frame_is_started_before_any_other_call()
    {
        using TestStage test = new();
        Element host = test.Show(new Element());
        Steps fromQueue = new(), fromRoutine = new();
        IEnumerator<Wait> Show()
        {
            yield return Wait.Frame;
            test.Show(fromRoutine);
        }
        test.Step();
        host.Run(Show());
        MainThread.Post(() => test.Show(fromQueue));
        // Frames of 0.05 s are long enough for fixed steps, so an element started too late would
        // have "fixed" or "late" as its first entry.
        test.Run(0.1f, frame: 0.05f);
        Assert.Equal("started", fromQueue.Calls[0]);
        Assert.Equal("started", fromRoutine.Calls[0]);
    }

    [Fact]
    public void An_element_shown_after_quitting_is_never_started()
    {
        using TestStage test = new();
        Steps late = new();
        // Both calls wait in the queue and run in this order, so the element is shown after the
        // stage has quit but within the same step.
        MainThread.Post(test.Stage.Quit);
        MainThread.Post(() => test.Show(late));
        test.Step();
        Assert.Empty(late.Calls);
    }

    [Fact]
    public void A_still_screen_draws_nothing()
    {
        using TestStage test = new();
        Element element = test.Show(new Element { Width = 10, Height = 10 });
        test.Run(0.1f);
        int pictures = test.Window.Pictures;
        test.Run(1);
        Assert.Equal(pictures, test.Window.Pictures);
        element.Position += new System.Numerics.Vector2(1, 0);
        test.Run(0.1f);
        Assert.Equal(pictures + 1, test.Window.Pictures);
    }

    [Fact]
    public void A_still_stage_knows_how_long_nothing_will_happen()
    {
        using TestStage test = new();
        Element element = test.Show(new Element());
        test.Run(0.1f);
        Assert.Equal(1, test.Stage.Rest.TotalSeconds, 3);
        element.After(TimeSpan.FromSeconds(0.15), () => { });
        test.Step(0.1f);
        // Of the 0.15 s, 0.05 s remain until the timer is due, which is less than the 1 s that a
        // stage with nothing to do reports.
        Assert.Equal(0.05, test.Stage.Rest.TotalSeconds, 3);
        test.Step(0.1f);
        // While the pointer is down, and while something waits in game time, frames follow after a tenth of a second.
        test.Stage.Input.PointerPressed(1, 1);
        test.Step(0.1f);
        Assert.Equal(0.1, test.Stage.Rest.TotalSeconds, 3);
        test.Stage.Input.PointerReleased(1, 1);
        Background.Observe(WaitInGameTime());
        test.Step(0.1f);
        Assert.Equal(0.1, test.Stage.Rest.TotalSeconds, 3);
        // A tween shortens the rest even during its delay: about 0.9 s are left of it, yet the
        // frames come closer together than the 0.1 s of a mere wait.
        element.FadeTo(0, 0.1f).Delay(1);
        test.Step(0.1f);
        Assert.InRange(test.Stage.Rest.TotalSeconds, 0.01, 0.04);
    }

    private static async Task WaitInGameTime() => await Wait.Seconds(60);

    [Fact]
    public void A_list_that_glides_keeps_the_frames_coming_until_it_rests()
    {
        using TestStage test = new();
        ScrollView list = test.Show(new ScrollView { Place = Place.Fill(), Content = new Element { Height = 9000 } });
        test.Run(0.1f);
        Assert.False(test.Stage.IsMoving);
        list.Velocity = new(0, 1000);
        // Starting at -1 lets the loop begin while the offset is still 0. It ends with the first
        // step that moves the list no further.
        for (float before = -1; list.Offset.Y > before;)
        {
            before = list.Offset.Y;
            test.Step();
            Assert.True(test.Stage.IsMoving || list.Offset.Y == before);
        }
        // The scroll bar fades once the list has come to rest.
        test.Run(0.3f);
        Assert.False(test.Stage.IsMoving);
        Assert.True(list.Offset.Y > 100);
    }

    [Fact]
    public void A_moving_stage_makes_no_garbage()
    {
        using TestStage test = new();
        Element element = test.Show(new Element
        {
            Children = [.. Enumerable.Range(0, 50).Select(i => new Element { Place = Place.At(i * 10, i * 10, 20, 20) })],
        });
        void Move()
        {
            for (int i = 0; i < 100; i++)
            {
                element.Position = new(i, 0);
                test.Step();
            }
        }
        // An unmeasured first round keeps one-time costs, such as compiling methods, out of the
        // second.
        Move();
        long before = GC.GetAllocatedBytesForCurrentThread();
        Move();
        // The measured round has 100 steps, so even one small object per frame would exceed 100
        // bytes.
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 100);
    }

    private sealed class Steps : Element, IFixedStep, ILateFrame
    {
        public List<string> Calls { get; } = [];
        public int Fixed => Calls.Count(static call => call == "fixed");
        public void FixedStep() => Calls.Add("fixed");
        public void LateFrame() => Calls.Add("late");
        protected override void OnStarted() => Calls.Add("started");
    }
}
