/*
 * Starts the game with an empty temporary data folder, lets it settle, then divides the processor
 * time it uses during the watching period by that period's length. The game is stopped before its
 * folder is deleted.
 */
using System.Diagnostics;

namespace Zarn.Bench;

/// <summary>Measures the processor time and memory that the game needs while nobody uses it.</summary>
internal static class StillScreen
{
    private static readonly TimeSpan _settling = TimeSpan.FromSeconds(8), _watching = TimeSpan.FromSeconds(20);

    public static int Measure(string game, params string[] options)
    {
        string folder = Directory.CreateTempSubdirectory("zarn-still-").FullName;
        using Process process = Process.Start(new ProcessStartInfo(game, [.. options, "--data", folder]) { RedirectStandardOutput = true })!;
        // The output is read and dropped, because a full pipe would block the game's next write.
        process.OutputDataReceived += static (_, _) => { };
        process.BeginOutputReadLine();
        Thread.Sleep(_settling);
        process.Refresh();
        TimeSpan before = process.TotalProcessorTime;
        Thread.Sleep(_watching);
        process.Refresh();
        // For example, 0.5 s of processor time in 20 s gives 2.5 %.
        double share = (process.TotalProcessorTime - before) / _watching;
        Console.WriteLine($"A still screen takes {share:P2} of one core and {process.WorkingSet64 >> 20} MB");
        process.Kill(entireProcessTree: true);
        process.WaitForExit();
        Directory.Delete(folder, recursive: true);
        return 0;
    }
}
