using System.Diagnostics;
using System.Globalization;
using Microsoft.Data.Sqlite;

namespace Zarn.Bench;

/// <summary>
/// Measures how long after its start the game shows its first picture, its first screen to a newcomer and the main menu to a player who
/// comes back, compared with a bare window with the same libraries.
/// </summary>
internal static class StartUp
{
    /// <summary>The words before each time in the line that the programs print.</summary>
    public const string Picture = "First picture", Screen = "First screen";

    /// <summary>What has to open first. After a failed start it is another screen.</summary>
    private const string Terms = "TrackingConsent", Menu = "Events";

    private const int Runs = 9;

    /// <summary>The league plays what was missed before the menu opens, so that a longer absence takes longer.</summary>
    private static readonly TimeSpan _absence = TimeSpan.FromMinutes(10);

    /// <param name="game">The game's program.</param>
    /// <param name="week">The data of a player who comes back. Stays as it is; null measures only the newcomer.</param>
    /// <param name="options">What the game is started with.</param>
    public static int Measure(string game, string? week, params string[] options)
    {
        List<double> bare = [], pictures = [], screens = [], menus = [];
        for (int i = 0; i < Runs; i++)
        {
            bare.Add(Read(Run(Environment.ProcessPath!, "bare"), Picture));
            string line = Play(game, Terms, options);
            pictures.Add(Read(line, Picture));
            screens.Add(Read(line, Screen));
            if (week is not null)
                menus.Add(Read(Play(game, Menu, options, week), Screen));
        }
        double least = Middle(bare);
        Console.WriteLine($"First picture after {Middle(pictures):0} ms, {Middle(pictures) / least:0.00} times as long as a bare window ({least:0} ms)");
        Console.WriteLine($"First interactive screen after {Middle(screens):0} ms, {Middle(screens) / least:0.00} times as long");
        if (week is not null)
            Console.WriteLine($"Main menu of who comes back after {Middle(menus):0} ms, {Middle(menus) / least:0.00} times as long");
        return 0;
    }

    private static double Middle(List<double> times) => times.Order().ElementAt(times.Count / 2);

    private static double Read(string line, string what) =>
        double.Parse(line[line.IndexOf(what, StringComparison.Ordinal)..].Split(' ')[3], CultureInfo.InvariantCulture);

    /// <summary>Starts the game in a folder of its own, up to its first screen.</summary>
    private static string Play(string game, string first, string[] options, string? week = null)
    {
        string folder = Directory.CreateTempSubdirectory("zarn-start-").FullName;
        try
        {
            if (week is not null)
                Return(week, folder);
            string line = Run(game, [.. options, "--data", folder]);
            return line.EndsWith(first, StringComparison.Ordinal) ? line : throw new InvalidOperationException($"{first} should have opened: {line}");
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }

    /// <summary>Copies a player's data, and lets his league have stood still for the same time in every run.</summary>
    private static void Return(string week, string folder)
    {
        foreach (string file in Directory.EnumerateFiles(week, "*", SearchOption.AllDirectories))
        {
            string copy = Path.Combine(folder, Path.GetRelativePath(week, file));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.Copy(file, copy);
        }
        using SqliteConnection league = new($"Data Source={Path.Combine(folder, "league", "league.db")};Mode=ReadWrite;Pooling=false");
        league.Open();
        using SqliteCommand command = league.CreateCommand();
        command.CommandText = "update settings set value = $left - (select value from settings where name = 'clock.reached') where name = 'clock.offset'";
        command.Parameters.AddWithValue("$left", (DateTime.UtcNow - _absence).Ticks);
        command.ExecuteNonQuery();
    }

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
