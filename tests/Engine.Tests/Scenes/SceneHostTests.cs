/*
 * Checks the order in which SceneHost swaps scenes and covers. The fake Screen and Cover write
 * each call they get into a list that the test shares with them, so one sequence shows how both
 * interleave. Each test starts its loads, runs frames on a TestStage and then looks at the
 * returned tasks, the log and the host's children.
 */
using Zarn.Engine.Scenes;

namespace Zarn.Engine.Tests.Scenes;

public sealed class SceneHostTests
{
    [Fact]
    public void A_scene_takes_the_place_of_another_behind_its_cover()
    {
        using TestStage test = new();
        List<string> log = [];
        SceneHost host = test.Show(new SceneHost());
        host.Ended += name => log.Add($"{name} ended");
        host.Opened += name => log.Add($"{name} opened");
        host.Add("camp", () => new Screen("camp", log));
        host.Add("menu", () => new Screen("menu", log), new Cover(log));
        Task first = host.Load("camp");
        test.Run(0.1f);
        Assert.True(first.IsCompletedSuccessfully);
        // Drops what the first load logged, so that the expected list begins with the second one.
        log.Clear();

        Task loading = host.Load("menu", "shop");
        // Running synchronously puts "loaded" into the log at the very moment the task completes.
        // Otherwise the entry would come from a pool thread, at a random place in a list that
        // isn't made for two threads.
        loading.ContinueWith(_ => log.Add("loaded"), TaskContinuationOptions.ExecuteSynchronously);
        test.Run(1);

        Assert.True(loading.IsCompletedSuccessfully);
        Assert.Equal(["covering", "covered", "camp destroyed", "camp ended", "menu enabled", "menu got shop", "menu started", "uncovering", "loaded",
            "menu opened", "uncovered"], log);
        Assert.Equal(("menu", "camp"), (host.Current, host.Previous));
    }

    [Fact]
    public void Scenes_load_one_after_the_other_and_a_failed_one_stops_none()
    {
        using TestStage test = new();
        List<string> log = [];
        SceneHost host = test.Show(new SceneHost());
        Cover cover = new(log);
        // The factory's exception has to end up in the task of this load, wrapped in an
        // AggregateException, while the load queued behind it goes on with the same cover.
        host.Add("broken", () => throw new InvalidDataException("no such club"), cover);
        host.Add("menu", () => new Screen("menu", log), cover);

        Task broken = host.Load("broken");
        Task menu = host.Load("menu");
        test.Run(1);

        Assert.IsType<InvalidDataException>(broken.Exception?.InnerException);
        Assert.True(menu.IsCompletedSuccessfully);
        Assert.Single(host.Children);
        Assert.Equal("uncovered", log[^1]);
    }

    [Fact]
    public void A_scene_that_never_gets_ready_fails_and_its_cover_goes()
    {
        using TestStage test = new();
        List<string> log = [];
        SceneHost host = test.Show(new SceneHost());
        host.Add("match", () => new Screen("match", log) { IsReady = false }, new Cover(log));

        Task loading = host.Load("match");
        // The two runs bracket the time limit: still waiting after 29 seconds, given up by 34.
        // Frames of half a second keep that to 68 steps.
        test.Run(29, frame: 0.5f);
        Assert.False(loading.IsCompleted);
        test.Run(5, frame: 0.5f);

        Assert.IsType<TimeoutException>(loading.Exception?.InnerException);
        Assert.Empty(host.Children);
        Assert.Equal("uncovered", log[^1]);
    }

    private sealed class Cover(List<string> log) : ICover
    {
        public async Task FadeIn()
        {
            log.Add("covering");
            await Wait.Seconds(0.2f);
            log.Add("covered");
        }

        public async Task FadeOut()
        {
            log.Add("uncovering");
            await Wait.Seconds(0.2f);
            log.Add("uncovered");
        }
    }

    private sealed class Screen(string name, List<string> log) : Element, ISceneRoot
    {
        private bool _isStarted;

        /// <summary>
        /// Both the initial value and the start count: by default a screen gets ready in OnStarted,
        /// and one created with false stays unready for good.
        /// </summary>
        public bool IsReady { get => field && _isStarted; init; } = true;

        public void Receive(object? data) => log.Add($"{name} got {data}");

        protected override void OnEnabled() => log.Add($"{name} enabled");

        protected override void OnStarted()
        {
            _isStarted = true;
            log.Add($"{name} started");
        }

        protected override void OnDestroyed() => log.Add($"{name} destroyed");
    }
}
