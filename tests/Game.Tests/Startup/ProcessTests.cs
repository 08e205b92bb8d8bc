/*
 * Starts this test assembly as a second process, which does one of Program's tasks on the same
 * data folder, and then kills, pauses or calls it. The lines that the process prints tell a test
 * how far it has come, so they are read before the next step. What counts afterwards is what is
 * left: saved files, crash reports, the exit code and who holds the claim on the folder. Stop and
 * Signal reach the process through the shell's kill.
 */
using System.Diagnostics;
using System.Globalization;
using Zarn.CrashReports;
using Zarn.Engine.Devices;
using Zarn.Storage;

namespace Zarn.Game.Tests.Startup;

/// <summary>Tests that need a real process.</summary>
[Trait("Category", "Long")]
public sealed class ProcessTests : IDisposable
{
    private const int Kills = 100;

    private readonly ClientStage _client = new();

    private static int Reports => Directory.Exists(CrashReportClient.Folder) ? Directory.GetFiles(CrashReportClient.Folder).Length : 0;

    public void Dispose() => _client.Dispose();

    [Fact]
    public void Saved_files_are_whole_whenever_the_process_is_killed()
    {
        PersistentStorageManager files = new(new StorageSettings());
        int last = 0;
        for (int i = 0; i < Kills; i++)
        {
            using Process process = Start("Write");
            // The last number the process has confirmed, and so one that must be on the disk.
            string? safe = null;
            // Waits for some writes, however slow the disk is.
            for (int writes = Random.Shared.Next(1, 5); writes > 0; writes--)
                safe = process.StandardOutput.ReadLine();
            Thread.Sleep(Random.Shared.Next(50));
            process.Kill();
            // Lines written before the kill are still in the pipe. Without reading them, safe
            // would be too old.
            while (process.StandardOutput.ReadLine() is { } line)
                safe = line;
            process.WaitForExit();
            last = int.Parse(safe!, CultureInfo.InvariantCulture);

            int[]? numbers = files.LoadJsonFromFile<int[]>(Program.File);
            // The process may die after a write but before telling of it: if 7 was the last line,
            // the file may hold 7 or 8.
            Assert.InRange(numbers![0], last, last + 1);
            Assert.Equal(Program.Numbers(numbers[0]), numbers);
            // Makes the next read come from the disk and not from values kept in memory since the
            // last round.
            Preferences.Reset();
            string text = LiteLocalStorageManager.GetString(Program.Key);
            Assert.Equal(string.Join(' ', Program.Numbers(int.Parse(text.Split(' ')[0], CultureInfo.InvariantCulture))), text);
        }
        Assert.True(last > Kills, "hardly anything was written");
        Assert.Empty(_client.Log.Entries);
    }

    [Fact]
    public void An_operation_that_never_ends_leaves_one_report_and_no_process()
    {
        using Process process = Start("Operate", "500");
        Assert.True(process.WaitForExit(TimeSpan.FromSeconds(30)));
        Assert.NotEqual(0, process.ExitCode);
        Assert.Equal(1, Reports);
    }

    [Fact]
    public void A_sleep_of_the_machine_is_no_freeze()
    {
        if (OperatingSystem.IsWindows())
            return;
        // The process runs only for a moment, but that can take long on a busy machine.
        const int patienceMs = 8000;
        using Process process = Start("Operate", $"{patienceMs}");
        // Waits for a sign that the operation has begun, so that the pause falls into it.
        process.StandardOutput.ReadLine();
        Stop(process);
        // The pause alone is longer than the patience, so a watchdog that counted it would report
        // a freeze.
        Thread.Sleep(patienceMs + 500);
        Signal(process, "CONT");
        // Gives the watchdog time to make that mistake before the next line lets the operation
        // end.
        Thread.Sleep(500);
        process.StandardInput.WriteLine();
        process.WaitForExit();
        Assert.Equal((0, 0), (process.ExitCode, Reports));
    }

    [Fact]
    public void A_second_start_finds_the_game_that_is_open_and_can_end_one_that_hangs()
    {
        TimeSpan patience = TimeSpan.FromSeconds(10), impatience = TimeSpan.FromSeconds(0.5);
        using RunningGame second = new(Folders.Data);
        using Process first = Start("Stay");
        Assert.Equal("there", first.StandardOutput.ReadLine());

        Assert.False(second.Claim());
        // Twice, because a game that has answered one call must still listen for the next.
        for (int times = 2; times > 0; times--)
        {
            Assert.True(IsAnswered(second.Call(patience)));
            Assert.Equal("called", first.StandardOutput.ReadLine());
        }

        // A paused process keeps its claim but can't answer, just like a game that hangs. Only
        // EndOther makes the folder free.
        Stop(first);
        Assert.False(IsAnswered(second.Call(impatience)));
        Assert.False(second.Claim());
        second.EndOther();
        Assert.True(second.Claim());
        Assert.True(first.HasExited);
    }

    [Fact]
    public void A_start_while_the_last_game_closes_waits_no_longer_than_that()
    {
        using RunningGame closing = new(Folders.Data), next = new(Folders.Data);
        Assert.True(closing.Claim());
        // The call would wait a minute, but the end of the other game has to finish it early, with
        // false.
        Task<bool> call = next.Call(TimeSpan.FromMinutes(1));
        closing.Dispose();
        Assert.False(IsAnswered(call));
        using RunningGame third = new(Folders.Data);
        // Here next has never called Claim, and still third is refused: the call that found the
        // other game gone has taken the claim.
        Assert.False(third.Claim());
    }

    private bool IsAnswered(Task<bool> call)
    {
        // Keeps the client running while the call is pending, so that Result no longer blocks.
        _client.RunUntil(() => call.IsCompleted);
        return call.Result;
    }

    private static Process Start(string task, params string[] more) => Process.Start(new ProcessStartInfo("dotnet", [typeof(Program).Assembly.Location, task, Folders.Data, .. more])
    {
        RedirectStandardInput = true,
        RedirectStandardOutput = true,
        RedirectStandardError = true,
    })!;

    /// <summary>Pauses a process, and waits until all its threads have stopped.</summary>
    private static void Stop(Process process)
    {
        // The signal is only sent when kill returns; the threads stop a little later, which Linux
        // shows in /proc.
        Signal(process, "STOP");
        if (OperatingSystem.IsLinux())
            Assert.True(SpinWait.SpinUntil(() => Directory.GetDirectories($"/proc/{process.Id}/task").All(IsHeld), TimeSpan.FromSeconds(10)));

        static bool IsHeld(string thread)
        {
            // The state follows the thread's name, which is in brackets, and T means stopped. If
            // the thread is gone, false makes the caller list the threads anew.
            try { return File.ReadAllText($"{thread}/stat").Contains(") T ", StringComparison.Ordinal); }
            // The thread has just ended.
            catch (IOException) { return false; }
        }
    }

    private static void Signal(Process process, string signal)
    {
        using Process kill = Process.Start("sh", ["-c", $"kill -{signal} {process.Id}"]);
        kill.WaitForExit();
    }
}
