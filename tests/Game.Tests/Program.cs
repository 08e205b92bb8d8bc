using System.Globalization;
using Zarn.CrashReports;
using Zarn.Engine.Devices;
using Zarn.Game.Tests.Online;
using Zarn.Game.Tests.Playthroughs;
using Zarn.Game.Tests.Store;
using Zarn.Storage;
using Zarn.Watchdog;

namespace Zarn.Game.Tests;

/// <summary>
/// Runs what one starts by hand: <c>play</c>, <c>hour</c> or <c>week</c>. Otherwise it runs a part of the client in a process of its own, which a
/// test can kill, stop or leave to its watchdog.
/// </summary>
internal static class Program
{
    /// <summary>Where <see cref="Write"/> stores the numbers.</summary>
    public const string Key = "Numbers", File = "cache/numbers.json";

    /// <summary>So many that writing them takes a while.</summary>
    public static int[] Numbers(int number) => [.. Enumerable.Repeat(number, 20_000)];

    private static void Main(string[] arguments)
    {
        if (arguments[0] == "play")
        {
            ManyGames.Play(sessions: int.Parse(arguments[1], CultureInfo.InvariantCulture), firstSeed: int.Parse(arguments.ElementAtOrDefault(2) ?? "1", CultureInfo.InvariantCulture));
            return;
        }
        if (arguments[0] == "hour")
        {
            HourOfPlay.Measure();
            return;
        }
        if (arguments[0] == "week")
        {
            WeekOfPlay.Keep(arguments[1]);
            return;
        }
        Folders.Data = arguments[1];
        Logger.Create();
        if (arguments[0] == nameof(Buy))
            Buy(new Uri(arguments[2]), Guid.Parse(arguments[3]));
        else if (arguments[0] == nameof(Write))
            Write();
        else if (arguments[0] == nameof(Stay))
            Stay();
        else
            Operate(patienceMs: int.Parse(arguments[2], CultureInfo.InvariantCulture));
    }

    /// <summary>Writes one number after the other, and prints each when it is stored.</summary>
    private static void Write()
    {
        PersistentStorageManager files = new(new StorageSettings());
        for (int number = files.LoadJsonFromFile<int[]>(File)?[0] ?? 0; ; number++)
        {
            Preferences.Set(Key, string.Join(' ', Numbers(number)));
            if (Preferences.Flush() && files.SaveJsonToFile(File, Numbers(number)))
                Console.WriteLine(number);
        }
    }

    /// <summary>Pretends to be a running game, which another start should find.</summary>
    private static void Stay()
    {
        using RunningGame game = new(Folders.Data);
        game.Claim();
        Task answering = game.Answer(() => Console.WriteLine("called"), CancellationToken.None);
        Console.WriteLine("there");
        answering.Wait();
    }

    /// <summary>Runs an operation under the watchdog until a key is pressed.</summary>
    private static void Operate(int patienceMs)
    {
        CrashReportManager reports = new(new CrashReportSettings());
        reports.Init();
        WatchdogManager watchdog = new(new WatchdogSetting { Enable = true, FreezableTimeThresholdMs = patienceMs, CooldownBetweenCheck = 100 },
            reports.TriggerWatchdogReport, WatchdogManager.EndProgram);
        watchdog.Init();
        using (WatchDogMarker.Auto())
        {
            Console.WriteLine("begun");
            Console.ReadLine();
        }
        watchdog.Shutdown();
        reports.Shutdown();
    }

    /// <summary>Buys one product after the other with play money, and prints when it is paid and when it is delivered.</summary>
    private static void Buy(Uri league, Guid device)
    {
        using OnlinePlay play = new(league, Folders.Data);
        Shopper player = new(play);
        player.ComeIn(device);
        for (int i = 0; ; i++)
        {
            if (player.Buy(i % 2 == 0 ? Shopper.Diamonds : Shopper.Box, onPaid: () => Console.WriteLine("paid")).IsSuccess)
                Console.WriteLine("there");
            // Unfinished purchases of an earlier run are finished first, and that needs frames.
            play.Step();
        }
    }
}
