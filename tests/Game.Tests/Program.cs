using System.Globalization;
using Zarn.CrashReports;
using Zarn.Engine.Devices;
using Zarn.Game.Tests.Online;
using Zarn.Game.Tests.Playthroughs;
using Zarn.Game.Tests.Store;
using Zarn.Storage;
using Zarn.Watchdog;

namespace Zarn.Game.Tests;

/// <summary>A part of the client in a process of its own, which may be killed, held or left to its watchdog.</summary>
internal static class Program
{
    /// <summary>Where the numbers are kept that <see cref="Write"/> writes.</summary>
    public const string Key = "Numbers", File = "cache/numbers.json";

    /// <summary>Long enough that writing takes a while.</summary>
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

    /// <summary>Writes one number after the other and tells each when it is safe.</summary>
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

    /// <summary>A game that does nothing but be there for whoever starts it again.</summary>
    private static void Stay()
    {
        using RunningGame game = new(Folders.Data);
        game.Claim();
        Task answering = game.Answer(() => Console.WriteLine("called"), CancellationToken.None);
        Console.WriteLine("there");
        answering.Wait();
    }

    /// <summary>An operation that ends when somebody presses Enter, under the eyes of the watchdog.</summary>
    private static void Operate(int patienceMs)
    {
        CrashReportManager reports = new(new CrashReportSettings());
        reports.Init();
        WatchdogManager watchdog = new(new WatchdogSetting { Enable = true, FreezableTimeThresholdMs = patienceMs, CooldownBetweenCheck = 100, TimeToSendReportMs = 1000 },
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

    /// <summary>Buys one thing after the other with money that isn't real, and tells when something is paid and when it is there.</summary>
    private static void Buy(Uri league, Guid device)
    {
        using OnlinePlay play = new(league, Folders.Data);
        Shopper player = new(play);
        player.ComeIn(device);
        for (int i = 0; ; i++)
        {
            if (player.Buy(i % 2 == 0 ? Shopper.Diamonds : Shopper.Box, onPaid: () => Console.WriteLine("paid")).IsSuccess)
                Console.WriteLine("there");
            // What an earlier run has left is finished first, and that needs frames.
            play.Step();
        }
    }
}
