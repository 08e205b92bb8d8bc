/*
 * Runs the watchdog with very short times against operations that hang or end in time. Start
 * passes it two callbacks, so that reports land in _reports and the end of the program becomes a
 * signal in _aborted. Markers opened by a test, a frame or a manager are what the watchdog
 * observes. The tests shut it down before they read _reports.
 */
using Zarn.Online;
using Zarn.Watchdog;

namespace Zarn.Game.Tests.Startup;

public sealed class WatchdogTests : IDisposable
{
    private static readonly WatchdogSetting _impatient =
        new() { Enable = true, FreezableTimeThresholdMs = 40, CooldownBetweenCheck = 10, TimeToSendReportMs = 10 };

    private readonly List<WatchdogMetadata> _reports = [];
    private readonly ManualResetEventSlim _aborted = new();

    /// <summary>
    /// The markers are static, so one left open by another test would be taken for a frozen
    /// operation. That is why they are reset both before and after each test.
    /// </summary>
    public WatchdogTests() => Statics.Reset();

    public void Dispose()
    {
        Statics.Reset();
        _aborted.Dispose();
    }

    [Fact]
    public void An_operation_that_never_ends_is_reported_once_and_ends_the_program()
    {
        WatchdogManager watchdog = Start(_impatient);
        WatchDogMarker.AutoScope frozen = WatchDogMarker.Auto();

        // Other operations start and end meanwhile. They must not hide the frozen one.
        while (!_aborted.Wait(1))
            WatchDogMarker.Auto().Dispose();
        watchdog.Shutdown();

        WatchdogMetadata report = Assert.Single(_reports);
        Assert.Equal($"{nameof(WatchdogTests)}.{nameof(An_operation_that_never_ends_is_reported_once_and_ends_the_program)}", report.Name);
        Assert.Contains(nameof(An_operation_that_never_ends_is_reported_once_and_ends_the_program), report.StackTrace, StringComparison.Ordinal);
        frozen.Dispose();
        Assert.Empty(WatchDogMarker.Open);
    }

    [Fact]
    public void Operations_that_end_in_time_disturb_nobody_and_stopping_is_quick()
    {
        // The scope stays open for 60 ms, far below the threshold of 10,000 ms, so neither an
        // abort nor a report may come.
        WatchdogManager watchdog = Start(_impatient with { FreezableTimeThresholdMs = 10_000 });
        using (WatchDogMarker.Auto())
            Assert.False(_aborted.Wait(60));
        watchdog.Shutdown();

        long start = Environment.TickCount64;
        // The pause between checks is a minute, so Shutdown has to interrupt it rather than sit it
        // out.
        WatchdogSetting sleepy = new() { Enable = true, CooldownBetweenCheck = 60_000 };
        Start(sleepy).Shutdown();
        Assert.True(Environment.TickCount64 - start < sleepy.CooldownBetweenCheck);
        Assert.Empty(_reports);
    }

    [Theory]
    [InlineData("Frame")]
    [InlineData("Sleeper.Init")]
    [InlineData("Sleeper.StartGameplay")]
    public void A_frame_that_never_ends_counts_too_and_tells_which_manager_hangs(string name)
    {
        OnlineManagers managers = new();
        // "Frame" matches no stage, so this manager never sleeps and only the open frame is left
        // to report. In the other rows the frame is open as well, but the single report must name
        // the manager's stage.
        managers.Add(new Sleeper(name, _aborted));
        WatchDogMarker.BeginFrame();
        WatchdogManager watchdog = Start(_impatient);
        managers.Init();
        _ = managers.Start(managers.All);
        Assert.True(_aborted.Wait(TimeSpan.FromSeconds(10)));
        watchdog.Shutdown();
        Assert.Equal(name, Assert.Single(_reports).Name);
    }

    private sealed class Sleeper(string sleepsIn, ManualResetEventSlim end) : IOnlineManager
    {
        public void Init() => Sleep(nameof(Init));

        public Task StartGameplay()
        {
            Sleep(nameof(StartGameplay));
            return Task.CompletedTask;
        }

        private void Sleep(string stage)
        {
            // Compares the end of the name only: "Sleeper.Init" sleeps in Init. The sleep ends
            // with the abort signal, or after 10 seconds, so that a watchdog that fails to act
            // cannot hang the test run.
            if (sleepsIn.EndsWith(stage, StringComparison.Ordinal))
                end.Wait(TimeSpan.FromSeconds(10));
        }
    }

    private WatchdogManager Start(WatchdogSetting setting)
    {
        WatchdogManager watchdog = new(setting, _reports.Add, _aborted.Set);
        watchdog.Init();
        return watchdog;
    }
}
