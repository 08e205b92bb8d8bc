/*
 * Samples the process's working set at intervals while the counter is on, and draws the latest
 * sample in a colour that depends on its share of the limit. The log output is separate: it takes
 * fresh figures at each call and neither reads nor changes the counter's state.
 */
using System.Diagnostics;
using System.Numerics;
using Zarn.Engine.Devices;
using Zarn.Engine.Windows;

namespace Zarn.DevTools.Counters;

/// <summary>The program's memory.</summary>
internal sealed class OnScreenMemoryStats : OnScreenCounter
{
    private const float DangerLimit = 0.9f, WarningLimit = 0.8f, UpdateInterval = 10;
    private const long Mebibyte = 1_048_576;

    private TimeSpan _nextUpdateTime;

    /// <summary>The limit below which it should stay, in megabytes.</summary>
    public int TargetMemoryLimit { get; init; } = 600;

    /// <summary>In megabytes.</summary>
    internal long AverageMemoryUsage { get; set; }

    /// <summary>
    /// With a limit of 600, up to 480 is green, up to 540 yellow, and more is red. A limit of 0
    /// turns the warnings off.
    /// </summary>
    internal Color Color => TargetMemoryLimit == 0 || AverageMemoryUsage <= WarningLimit * TargetMemoryLimit ? Green
        : AverageMemoryUsage <= DangerLimit * TargetMemoryLimit ? Yellow : Red;

    public override void EachFrame()
    {
        // The field starts at zero, so the first call takes a sample without waiting.
        if (Time.Real < _nextUpdateTime)
            return;
        _nextUpdateTime = Time.Real + TimeSpan.FromSeconds(UpdateInterval);
        AverageMemoryUsage = Environment.WorkingSet / Mebibyte;
    }

    /// <summary>Logs which parts of the program use how much memory.</summary>
    public static void OutputDebugMemory()
    {
        // Describes the heap as of the last collection, and is all zeros before the first one.
        GCMemoryInfo heap = GC.GetGCMemoryInfo();
        using Process process = Process.GetCurrentProcess();
        long used = GC.GetTotalMemory(forceFullCollection: false), allocated = process.WorkingSet64, reserved = process.PrivateMemorySize64;
        GraphicsMemory graphics = Stage.Current.Window.GraphicsMemory;
        // The working set also counts shared pages, so it can exceed the private memory; the
        // difference is then shown as 0.
        Logger.InfoLocal(LogCategory.Core, """
            Managed heap in use: {0:0.0} ({1}%)
            Managed heap size: {2:0.0}
            Total allocated memory: {3:0.0} ({4}%)
            Total reserved memory: {5:0.0}
            Reserved memory not in use: {6:0.0} ({7}%)
            Graphics memory in use: {8:0.0}
            Memory of the newest objects: {9:0.0}
            Device's graphics memory: {10}
            Device's memory: {11}
            """,
            InMegabytes(used), Percent(used, heap.HeapSizeBytes), InMegabytes(heap.HeapSizeBytes), InMegabytes(allocated), Percent(allocated, reserved),
            InMegabytes(reserved), InMegabytes(Math.Max(0, reserved - allocated)), Percent(Math.Max(0, reserved - allocated), reserved),
            InMegabytes(graphics.Used), InMegabytes(heap.GenerationInfo[0].SizeBeforeBytes), graphics.Total / Mebibyte, heap.TotalAvailableMemoryBytes / Mebibyte);

        static double InMegabytes(long bytes) => bytes / 1e6;
        // Multiplies first, because integer division would cut a fraction to 0: 300 of 400 is
        // 30000 / 400 = 75.
        static long Percent(long part, long total) => total == 0 ? 0 : part * 100 / total;
    }

    protected override void OnDraw(in LinePen pen, Vector2 screen)
    {
        Color color = Color;
        AddDigits(pen, (int)AverageMemoryUsage, 4, color);
        // The fourth digit starts at 3 advances and is 1 wide, which leaves a gap of half a digit
        // before the unit.
        float x = (3 * Advance + 1.5f) * DigitSize;
        pen.AddChar('M', new(x, 0), color);
        pen.AddChar('b', new(x + Advance * DigitSize, 0), color);
    }
}
