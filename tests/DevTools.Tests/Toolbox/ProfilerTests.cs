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
        client.Run(0.1);
        Assert.Empty(client.Log.Entries);

        LogProfiler.Activate();
        Measure();
        client.RunUntil(() => client.Log.Entries.Count == 4);
        Assert.Contains(client.Log.Entries, static entry => entry.Message.StartsWith("Catalog: managed memory", StringComparison.Ordinal));

        static void Measure()
        {
            ProfilerLines.LogFrame();
            ProfilerLines.LogNetworkTime("Catalog");
            using (ProfilerLines.Measure("Catalog", new BackgroundMemory()))
                GC.KeepAlive(new byte[100]);
        }
    }

    [Fact]
    public void The_profiler_tells_of_the_outermost_block_once_it_is_switched_on()
    {
        RecordingLogger log = RecordingLogger.Start();
        using (LogProfiler.Measure("too early"))
            LogProfiler.Activate();
        using (LogProfiler.Measure("outer"))
        using (LogProfiler.Measure("inner"))
            GC.KeepAlive(new byte[1000]);

        Assert.StartsWith("outer took ", Assert.Single(log.Entries).Message, StringComparison.Ordinal);
        Statics.Reset();
    }
}
