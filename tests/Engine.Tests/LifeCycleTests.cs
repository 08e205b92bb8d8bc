/*
 * Checks which life-cycle callbacks elements and behaviours get, in which order, and that failures
 * or changes to the tree inside them do no harm to others. Showing an active element creates and
 * enables it within the call, whereas starting waits for the next Step. Diary and DiaryBehaviour
 * write their callbacks to a log shared with the test, Broken throws while it is measured and
 * drawn, and Restless changes the tree from within its callbacks. Exceptions from callbacks are
 * collected on the test stage, so a test has to ask TakeErrors for them.
 */
using System.Numerics;
using SkiaSharp;
using Zarn.Engine.Drawing;
using Zarn.Engine.Layout;

namespace Zarn.Engine.Tests;

public sealed class LifeCycleTests
{
    [Fact]
    public void Parents_come_before_children_and_everything_is_created_before_anything_is_enabled()
    {
        using TestStage test = new();
        List<string> log = [];
        Diary child = new("child", log), parent = new("parent", log) { Children = [child] };
        parent.Add(new DiaryBehaviour("behaviour", log));

        test.Show(parent);
        log.Add("set-up");
        test.Step();
        parent.Active = false;
        parent.Active = true;
        test.Step();
        parent.Destroy();
        parent.Destroy();

        // A behaviour comes after its own element and before the children. Hiding and showing
        // again repeats neither creation nor start, and the second Destroy adds nothing.
        Assert.Equal([
            "parent created", "behaviour created", "child created", "parent enabled", "behaviour enabled", "child enabled",
            "set-up", "parent started", "behaviour started", "child started",
            "parent disabled", "behaviour disabled", "child disabled", "parent enabled", "behaviour enabled", "child enabled",
            "parent disabled", "behaviour disabled", "child disabled", "parent destroyed", "behaviour destroyed", "child destroyed"], log);
        Assert.False(child.Exists);
    }

    [Fact]
    public void A_hidden_element_is_filled_before_it_is_created()
    {
        using TestStage test = new();
        List<string> log = [];
        Diary popup = new("popup", log) { Active = false };
        test.Show(popup);
        test.Step();
        Assert.Empty(log);
        popup.Active = true;
        // Setting Active creates and enables the popup within the call, so whoever shows it can
        // fill it first. No step has followed yet, hence no "started".
        Assert.Equal(["popup created", "popup enabled"], log);
    }

    [Fact]
    public void An_element_that_destroys_itself_while_it_is_created_is_never_enabled_or_started()
    {
        using TestStage test = new();
        List<string> log = [];
        Diary second = new("second", log);
        // Set after construction because the callback needs the element itself. As it was never
        // enabled, no "disabled" comes before "destroyed" either.
        second.WhenCreated = second.Destroy;
        test.Show(second);
        test.Step();
        Assert.Equal(["second created", "second destroyed"], log);
    }

    [Fact]
    public void A_failing_callback_stops_no_other()
    {
        using TestStage test = new();
        List<string> log = [];
        Diary bad = new("bad", log) { WhenCreated = () => throw new InvalidOperationException("broken row") };
        Element both = test.Show(new Element { Children = [bad, new Diary("good", log)] });
        test.Step();
        Assert.Contains("good started", log);
        Assert.Single(test.TakeErrors());

        // Destroying cancels the Gone token and so runs this callback. Its exception is reported
        // and must not keep the children from being destroyed.
        both.Gone.Register(static () => throw new InvalidOperationException("broken clean-up"));
        both.Destroy();
        Assert.Contains("good destroyed", log);
        Assert.Single(test.TakeErrors());
    }

    [Fact]
    public void An_element_that_fails_to_measure_or_draw_does_not_affect_the_rest_of_the_screen()
    {
        using TestStage test = new();
        Element below = new Box(Color.White) { Height = 100 };
        test.Show(new Column { Place = Place.Top(), Children = [new Broken(), new Broken { Height = 100 }, below] });
        test.Step();
        // The first broken element has no height of its own and ends up with 0, the second keeps
        // the 100 it was given, so the box starts at 100.
        Assert.Equal(new Area(0, 100, 1080, 200), below.CanvasArea);
        // Broken leaves the canvas saved and clipped to nothing when it throws. The box is seen
        // only if that state is undone before the next element is drawn.
        Assert.Equal(SKColors.White, test.ColorAt(500, 150));
        Assert.Equal(4, test.TakeErrors().Count);
        below.Redraw();
        test.Step();
        // Another picture with the same broken elements in the tree reports nothing new.
        Assert.Empty(test.TakeErrors());
    }

    [Fact]
    public void Pauses_come_in_pairs_whoever_comes_or_hides_meanwhile()
    {
        using TestStage test = new();
        List<string> log = [];
        Diary hides = test.Show(new Diary("hides", log));
        test.Window.IsMinimised = true;
        test.Step();
        hides.Active = false;
        test.Show(new Diary("comes", log));
        test.Window.IsMinimised = false;
        test.Step();
        // The one that hides while paused still hears "resumed" once. The one that comes during
        // the pause hears neither, as it was never told of a pause.
        Assert.Equal(["hides paused", "hides resumed"], log.Where(static line => line.Contains("paused", StringComparison.Ordinal) || line.Contains("resumed", StringComparison.Ordinal)));
    }

    /// <summary>Callbacks hide, show, move, add and destroy random elements while the tree is still notifying others.</summary>
    [Theory]
    [InlineData(1), InlineData(2), InlineData(3), InlineData(13)]
    public void Every_element_hears_exactly_whether_it_is_shown_whatever_callbacks_do_to_the_tree(int seed)
    {
        using TestStage test = new();
        // The fixed seed makes a failing sequence of changes repeatable.
        Random random = new(seed);
        List<Restless> all = [];
        int depth = 0;
        Restless New()
        {
            Restless made = new(Meddle) { Active = random.Next(4) > 0 };
            all.Add(made);
            return made;
        }
        void Meddle()
        {
            // One callback in twelve acts, and an action may set off callbacks that act again, at
            // most four deep. Without these limits the changes could feed themselves endlessly.
            if (depth > 3 || random.Next(12) > 0)
                return;
            depth++;
            Act();
            depth--;
        }
        void Act()
        {
            Restless one = all[random.Next(all.Count)], other = all[random.Next(all.Count)];
            switch (random.Next(4))
            {
                case 0: one.Active = !one.Active; break;
                case 1: one.Destroy(); break;
                case 2 when one.Exists: one.Children.Add(New()); break;
                // An element must not move below one of its own descendants, hidden ones included,
                // or the tree would contain a loop. When a condition fails, the turn does nothing.
                case 3 when one.Exists && other.Exists && !one.FindAll<Restless>(withHidden: true).Contains(other): other.Children.Add(one); break;
            }
        }
        for (int turn = 0; turn < 1000; turn++)
        {
            if (all.Count < 30)
                test.Show(New());
            Act();
            test.Step();
            // Elements destroyed in this turn are still in the list here, so they are checked once
            // for being off before the next line drops them.
            Assert.All(all, static one => Assert.Equal(one.Exists && one.Active && one.Parent!.ActiveInTree, one.IsOn));
            all.RemoveAll(static one => !one.Exists);
        }
        // Assertions that fail inside callbacks of Restless end up here as reported errors and not
        // as exceptions in the loop. Complaints about using an element that is gone are expected,
        // since actions also pick destroyed ones.
        Assert.All(test.TakeErrors(), static error => Assert.Contains("is gone", error, StringComparison.Ordinal));
    }

    [Fact]
    public void Destroying_an_element_cancels_its_awaits_from_the_queue_and_not_inside_the_call()
    {
        using TestStage test = new();
        Element element = test.Show(new Element());
        bool ended = false;
        async Task Work()
        {
            // The delay never ends by itself, so the Gone token is what ends the await. Its
            // continuation goes through the queue and therefore needs the step below.
            try { await Task.Delay(Timeout.Infinite, element.Gone); }
            catch (OperationCanceledException) { ended = true; }
        }
        _ = Work();
        element.Destroy();
        Assert.False(ended);
        test.Step();
        Assert.True(ended);
    }

    private sealed class Diary(string name, List<string> log) : Element
    {
        public Action? WhenCreated { get; set; }

        protected override void OnCreated()
        {
            log.Add($"{name} created");
            // Runs after the log entry, so "created" is on record even when the action throws or
            // destroys the element.
            WhenCreated?.Invoke();
        }

        protected override void OnEnabled() => log.Add($"{name} enabled");
        protected override void OnStarted() => log.Add($"{name} started");
        protected override void OnDisabled() => log.Add($"{name} disabled");
        protected override void OnDestroyed() => log.Add($"{name} destroyed");
        protected override void OnPaused(bool paused) => log.Add($"{name} {(paused ? "paused" : "resumed")}");
    }

    private sealed class Broken : Element
    {
        protected override Vector2 MeasureContent(float width) => throw new InvalidOperationException("no size");

        protected internal override void Draw(SKCanvas canvas)
        {
            canvas.Save();
            canvas.ClipRect(default);
            throw new InvalidOperationException("no picture");
        }
    }

    private sealed class Restless(Action meddle) : Element, IEachFrame
    {
        private bool _hasEnded;

        public bool IsOn { get; private set; }

        public void EachFrame()
        {
            Assert.True(IsOn);
            meddle();
        }

        protected override void OnCreated() => meddle();
        protected override void OnStarted() => meddle();

        protected override void OnEnabled()
        {
            Assert.False(IsOn);
            // Set before meddling, because meddle may hide this very element, and the nested
            // OnDisabled expects it to be on. OnDisabled keeps the same order for the opposite
            // case.
            IsOn = true;
            meddle();
        }

        protected override void OnDisabled()
        {
            Assert.True(IsOn);
            IsOn = false;
            meddle();
        }

        protected override void OnDestroyed()
        {
            // Catches a second call, which could come from a callback that destroys an element
            // already being destroyed.
            Assert.False(_hasEnded);
            _hasEnded = true;
            meddle();
        }
    }

    private sealed class DiaryBehaviour(string name, List<string> log) : Behaviour
    {
        protected override void OnCreated() => log.Add($"{name} created");
        protected override void OnEnabled() => log.Add($"{name} enabled");
        protected override void OnStarted() => log.Add($"{name} started");
        protected override void OnDisabled() => log.Add($"{name} disabled");
        protected override void OnDestroyed() => log.Add($"{name} destroyed");
    }
}
