using System.Diagnostics;
using System.Globalization;

namespace Zarn.Bench;

/// <summary>
/// Measures how long after its start the game shows its first picture and its first screen, compared with a bare window with the same
/// libraries.
/// </summary>
internal static class StartUp
{
    /// <summary>The words before each time in the line that the programs print.</summary>
    public const string Picture = "First picture", Screen = "First screen";

    private const int Runs = 9;

    public static int Measure(string game, params string[] options)
    {
        List<double> bare = [], pictures = [], screen = [];
        string folder = Directory.CreateTempSubdirectory("zarn-start-").FullName;
        for (int i = 0; i < Runs; i++)
        {
            bare.Add(Read(Run(Environment.ProcessPath!, "bare"), Picture));
            string line = Run(game, [.. options, "--data", folder]);
            pictures.Add(Read(line, Picture));
            screen.Add(Read(line, Screen));
        }
        Directory.Delete(folder, recursive: true);
        double least = Middle(bare);
        Console.WriteLine($"First picture after {Middle(pictures):0} ms, {Middle(pictures) / least:0.00} times as long as a bare window ({least:0} ms)");
        Console.WriteLine($"First interactive screen after {Middle(screen):0} ms, {Middle(screen) / least:0.00} times as long");
        return 0;
    }

    private static double Middle(List<double> times) => times.Order().ElementAt(times.Count / 2);

    private static double Read(string line, string what) =>
        double.Parse(line[line.IndexOf(what, StringComparison.Ordinal)..].Split(' ')[3], CultureInfo.InvariantCulture);

    /// <summary>Runs a program until it has printed the line with its times, and returns that line.</summary>
    private static string Run(string program, params string[] arguments)
    {
        using Process process = Process.Start(new ProcessStartInfo(program, arguments) { RedirectStandardOutput = true })!;
        string? line;
        while ((line = process.StandardOutput.ReadLine()) is not null && !line.Contains(Picture, StringComparison.Ordinal)) { }
        process.Kill(entireProcessTree: true);
        process.WaitForExit();
        return line ?? throw new InvalidOperationException($"{program} ended before it showed anything.");
    }
}
