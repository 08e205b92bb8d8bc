namespace Zarn.DevTools.Toolbox.Profiling;

/// <summary>Measures how much the program's memory has grown. That is slow, so it is done on another thread.</summary>
public sealed class BackgroundMemory : IInterThreadMeasurement
{
    private string _name = "";
    private Task<(long Managed, long Total)> _before = Task.FromResult((0L, 0L));

    public void FetchMemoryBegin(string measurementMsg) => (_name, _before) = (measurementMsg, Task.Run(Read));

    public void FetchMemoryEnd() => Background.Observe(Tell(_name, _before, Task.Run(Read)));

    private static (long Managed, long Total) Read() => (GC.GetTotalMemory(forceFullCollection: false), Environment.WorkingSet);

    private static async Task Tell(string name, Task<(long Managed, long Total)> before, Task<(long Managed, long Total)> after)
    {
        (long managedBefore, long totalBefore) = await before;
        (long managed, long total) = await after;
        Logger.InfoLocal(LogCategory.Core, "{0}: managed memory {1:+#;-#;0} bytes, all of it {2:+#;-#;0}", name, managed - managedBefore, total - totalBefore);
    }
}
