/*
 * Tests ZTLogger, a static logger that queues lines until Initialize names a file and then writes
 * them in the background. A typical test logs first, calls Initialize, and lets Written wait for
 * the output, end the logger and read the file. Since the logger outlives each test, the
 * constructor and Dispose both tear it down.
 */
using Zarn.DevTools.Toolbox.Files;
using Zarn.Engine.Devices;

namespace Zarn.DevTools.Tests.Toolbox;

public sealed class FileLoggerTests : IDisposable
{
    /// <summary>
    /// Upper limit for waiting on the background writer; a wait ends as soon as its condition
    /// holds.
    /// </summary>
    private static readonly TimeSpan _patience = TimeSpan.FromSeconds(20);

    private readonly string _folder = Directory.CreateTempSubdirectory("zarn-logger-").FullName;

    public FileLoggerTests()
    {
        // Drops lines left in the queue by earlier tests, then switches logging on, as one test
        // switches it off.
        ZTLogger.Teardown();
        ZTLogger.ToogleLog(true);
    }

    private string LogFile => Path.Combine(_folder, "logs", "log.txt");

    public void Dispose()
    {
        // The logger ends first, so that it no longer writes into the folder being deleted.
        ZTLogger.Teardown();
        Directory.Delete(_folder, recursive: true);
    }

    [Fact]
    public void A_line_tells_its_kind_time_and_frame_and_an_error_where_it_was_logged()
    {
        ZTLogger.SetFrameCount(12);
        ZTLogger.LOG("Loaded {0}");
        ZTLogger.LOGWarning("Loaded {0}", 12);
        ZTLogger.LOGError("Broken");
        Assert.True(ZTLogger.Initialize(true, LogFile));
        // A second call succeeds but changes nothing: the lines still arrive in LogFile.
        Assert.True(ZTLogger.Initialize(true, Path.Combine(_folder, "other.txt")));

        string[] lines = Written(LogFile);
        // The hour runs from 01 to 12, so 15:04 appears as 03-04.
        const string Time = @"\d{4}-\d\d-\d\d (0[1-9]|1[0-2])-\d\d-\d\d-\d{3}";
        // Without arguments the text is not formatted and {0} survives.
        Assert.Matches($@"^I {Time} 00012 Loaded \{{0\}}$", lines[0]);
        Assert.Matches($"^W {Time} 00012 Loaded 12$", lines[2]);
        Assert.Matches($"^E {Time} 00012 Broken$", lines[4]);
        // An empty line closes each entry, which puts the entries at 0, 2 and 4; the error's stack
        // trace starts at 5.
        Assert.Equal(("", "", ""), (lines[1], lines[3], lines[^1]));
        Assert.Contains(lines[5..^1], line => line.StartsWith($"{nameof(A_line_tells_its_kind_time_and_frame_and_an_error_where_it_was_logged)} (", StringComparison.Ordinal));
    }

    [Fact]
    public void A_pause_keeps_what_waits_and_the_end_does_not()
    {
        ZTLogger.LOG("forgotten");
        ZTLogger.Teardown();
        ZTLogger.LOG("kept");
        ZTLogger.ToogleLog(false);
        ZTLogger.LOG("ignored");
        Assert.True(ZTLogger.Initialize(false, LogFile));
        ZTLogger.ToogleLog(true);

        string[] lines = Written(LogFile);
        // One entry and its empty line: Teardown discarded "forgotten", and "ignored" came while
        // logging was off.
        Assert.Equal(2, lines.Length);
        Assert.EndsWith(" kept", lines[0], StringComparison.Ordinal);
    }

    [Fact]
    public void A_file_of_its_own_is_called_after_the_run()
    {
        Folders.Data = _folder;
        ZTLogger.LOG("begun");
        Assert.True(ZTLogger.Initialize(true, fileNameSuffix: "monday", trovelSession: 7));
        Assert.NotEmpty(Written(Path.Combine(_folder, "QuilletLogGame_monday_trovel_session_7.txt")));
    }

    [Fact]
    public void A_folder_that_cannot_be_made_leaves_nothing_set_up()
    {
        string file = Path.Combine(_folder, "file");
        File.WriteAllText(file, "");
        Assert.False(ZTLogger.Initialize(true, Path.Combine(file, "log.txt")));
        // A failed attempt must not count as initialized, or this repeated call would return true.
        Assert.False(ZTLogger.Initialize(true, Path.Combine(file, "log.txt")));
        ZTLogger.LOG("after all");
        Assert.True(ZTLogger.Initialize(true, LogFile));
        Assert.NotEmpty(Written(LogFile));
    }

    [Fact]
    public void A_batch_that_cannot_be_written_does_not_silence_the_next()
    {
        using ManualResetEventSlim failed = new();
        Action<EngineLogLevel, string, string?> hear = (_, _, _) => failed.Set();
        // A directory in the file's place lets Initialize succeed and makes the later write fail,
        // which is heard through EngineLog.
        Directory.CreateDirectory(LogFile);
        EngineLog.Logged += hear;
        try
        {
            ZTLogger.LOG("lost");
            Assert.True(ZTLogger.Initialize(true, LogFile));
            Assert.True(failed.Wait(_patience));
        }
        finally { EngineLog.Logged -= hear; }

        Directory.Delete(LogFile);
        ZTLogger.LOG("written");
        Assert.EndsWith(" written", Written(LogFile)[0], StringComparison.Ordinal);
    }

    /// <summary>Waits until the logger has written its first lines, ends it and returns them.</summary>
    private static string[] Written(string file)
    {
        // FileInfo caches what it has read, so each probe creates a new one.
        Assert.True(SpinWait.SpinUntil(() => new FileInfo(file) is { Exists: true, Length: > 0 }, _patience));
        ZTLogger.Teardown();
        return File.ReadAllLines(file);
    }
}
