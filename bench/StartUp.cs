using System.Diagnostics;

namespace Zarn.Bench;

/// <summary>How long after its start a program has something to press, against a bare window with the same libraries.</summary>
internal static class StartUp
{
    /// <summary>What a program prints when its first screen stands.</summary>
    public const string Ready = "First screen";

    private const int Runs = 9;

    public static int Measure(string game, params string[] options)
    {
        List<double> bare = [], full = [];
        string folder = Directory.CreateTempSubdirectory("zarn-start-").FullName;
        for (int i = 0; i < Runs; i++)
        {
            bare.Add(Time(Environment.ProcessPath!, "bare"));
            full.Add(Time(game, [.. options, "--data", folder]));
        }
        Directory.Delete(folder, recursive: true);
        bare.Sort();
        full.Sort();
        Console.WriteLine($"First interactive screen after {full[Runs / 2]:0} ms, a bare window after {bare[Runs / 2]:0} ms: {full[Runs / 2] / bare[Runs / 2]:0.00} times");
        return 0;
    }

    private static double Time(string program, params string[] arguments)
    {
        long start = Stopwatch.GetTimestamp();
        using Process process = Process.Start(new ProcessStartInfo(program, arguments) { RedirectStandardOutput = true })!;
        while (process.StandardOutput.ReadLine() is { } line && !line.Contains(Ready, StringComparison.Ordinal)) { }
        double time = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        process.Kill(entireProcessTree: true);
        process.WaitForExit();
        return time;
    }
}
