/*
 * Checks that the profiler stays silent until it is activated and then logs times and memory use.
 * Measurements go through calls on LogProfiler and ProfilerLines, without an instance to pass
 * around, so the moment of activation decides what a test may expect in its log.
 */
using Zarn.DevTools.Toolbox.Profiling;
using Zarn.Game.Tests;

namespace Zarn.DevTools.Tests.Toolbox;

public sealed class ProfilerTests
{
    [Fact]
    public void Nothing_is_measured_before_the_profiler_is_activated()
    {
        using ClientStage client = new();
        Measure();
        // Taken before activation and ended twice, once before and once after it.
        long early = LogProfiler.StartLogCpuUsage();
        LogProfiler.EndLogCpuUsage("Download", early);
        Assert.Null(LogProfiler.LogMemoryUsage());
        client.Run(0.1);
        Assert.Empty(client.Log.Entries);

        LogProfiler.Activate();
        LogProfiler.EndLogCpuUsage("Download", early);
        Measure();
        // The client has to run on until the entries have arrived; the condition wants exactly
        // four.
        client.RunUntil(() => client.Log.Entries.Count == 4);
        Assert.Contains(client.Log.Entries, static entry => entry.Message.StartsWith("Catalog: managed memory", StringComparison.Ordinal));

        static void Measure()
        {
            ProfilerLines.LogFrame();
            ProfilerLines.LogNetworkTime("Catalog");
            BackgroundMemory memory = new();
            using (ProfilerLines.Measure("Catalog", memory))
            using (ProfilerLines.Measure("Prices", memory))
                GC.KeepAlive(new byte[100]);
        }
    }

    [Fact]
    public async Task A_time_can_be_measured_across_a_wait()
    {
        RecordingLogger log = RecordingLogger.Start();
        LogProfiler.Activate();
        long start = LogProfiler.StartLogCpuUsage();
        await Task.Delay(20);
        LogProfiler.EndLogCpuUsage("Download", start);

        // The delay is 20 ms, but two digits before the point are enough, so a timer that fires a
        // little early doesn't fail the test. The pattern also demands a point as the decimal
        // separator.
        Assert.Matches(@"^Download took \d{2,}\.\d\d ms$", Assert.Single(log.Entries).Message);
        Assert.True(LogProfiler.LogMemoryUsage() is { UsedHeap: > 0, Total: > 0 });
        Statics.Reset();
    }

    [Fact]
    public void The_profiler_tells_of_the_outermost_block_once_it_is_switched_on()
    {
        RecordingLogger log = RecordingLogger.Start();
        // Activation falls inside this block, so there is no valid start time for it; the log
        // names the block instead of giving a duration.
        using (LogProfiler.Measure("too early"))
            LogProfiler.Activate();
        using (LogProfiler.Measure("outer"))
        using (LogProfiler.Measure("inner"))
            GC.KeepAlive(new byte[1000]);

        // One entry is for the block that was too early and one for "outer"; the nested "inner"
        // adds none.
        Assert.Equal(2, log.Entries.Count);
        Assert.EndsWith("The LogProfiler was activated during the measurement of too early", log.Entries[0].Message, StringComparison.Ordinal);
        Assert.StartsWith("outer took ", log.Entries[1].Message, StringComparison.Ordinal);
        Statics.Reset();
    }
}
