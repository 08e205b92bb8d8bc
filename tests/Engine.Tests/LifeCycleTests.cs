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
        Assert.Equal(["popup created", "popup enabled"], log);
    }

    [Fact]
    public void An_element_that_destroys_itself_while_it_is_created_is_never_enabled_or_started()
    {
        using TestStage test = new();
        List<string> log = [];
        Diary second = new("second", log);
        second.WhenCreated = second.Destroy;
        test.Show(second);
        test.Step();
        Assert.Equal(["second created", "second destroyed"], log);
    }

    [Fact]
    public void One_failing_callback_stops_no_other()
    {
        using TestStage test = new();
        List<string> log = [];
        Diary bad = new("bad", log) { WhenCreated = () => throw new InvalidOperationException("broken row") };
        test.Show(new Element { Children = [bad, new Diary("good", log)] });
        test.Step();
        Assert.Contains("good started", log);
        Assert.Single(test.TakeErrors());
    }

    [Fact]
    public void What_is_awaited_for_a_destroyed_element_ends_from_the_queue_not_inside_the_call()
    {
        using TestStage test = new();
        Element element = test.Show(new Element());
        bool ended = false;
        async Task Work()
        {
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
            WhenCreated?.Invoke();
        }

        protected override void OnEnabled() => log.Add($"{name} enabled");
        protected override void OnStarted() => log.Add($"{name} started");
        protected override void OnDisabled() => log.Add($"{name} disabled");
        protected override void OnDestroyed() => log.Add($"{name} destroyed");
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
