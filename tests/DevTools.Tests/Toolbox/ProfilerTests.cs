using Zarn.DevTools.Toolbox.Profiling;
using Zarn.Game.Tests;

namespace Zarn.DevTools.Tests.Toolbox;

public sealed class ProfilerTests
{
    [Fact]
    public void Nothing_is_measured_before_somebody_asks_for_it()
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
}
