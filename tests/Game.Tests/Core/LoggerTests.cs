/*
 * Checks how the logger formats messages and which outputs get them. Tests add outputs that record
 * what reaches them, log through the static methods and compare the records. The logger is shared
 * through Logger.Instance, so tests that set it up by hand call Statics.Reset and Logger.Create
 * first, and add their outputs only then.
 */
namespace Zarn.Game.Tests.Core;

public sealed class LoggerTests
{
    [Fact]
    public void A_message_reaches_the_outputs_it_is_meant_for()
    {
        RecordingLogger local = RecordingLogger.Start(LogCapacity.System);
        RecordingLogger remote = new(LogCapacity.Remote);
        Logger.Instance.Add(remote);

        Logger.InfoLocal(LogCategory.Core, "here");
        Logger.InfoRemote(LogCategory.Core, "there");
        Logger.InfoAll(LogCategory.Core, "everywhere");

        // Each output takes what is meant for its own capacity, and a message for all reaches
        // both, in the order of logging.
        Assert.Equal(["here", "everywhere"], local.Entries.Select(entry => entry.Message));
        Assert.Equal(["there", "everywhere"], remote.Entries.Select(entry => entry.Message));
    }

    [Fact]
    public void Text_from_outside_can_be_logged_whatever_it_holds()
    {
        RecordingLogger log = RecordingLogger.Start();

        Logger.ErrorLocal(LogCategory.HttpClient, "{\"error\": {0}}");
        Logger.ErrorLocal(LogCategory.HttpClient, "half a brace { and {1}", 5);
        Logger.ErrorLocal(LogCategory.HttpClient, "{0:00}:{1}", 5, null);

        // Without arguments the text isn't treated as a format. If formatting fails, the raw text
        // is kept and the arguments follow in brackets. Otherwise the usual format rules hold: 5
        // as 00 gives 05, and null gives nothing.
        Assert.Equal(["{\"error\": {0}}", "half a brace { and {1} (5)", "05:"], log.Entries.Select(entry => entry.Message));
    }

    [Fact]
    public void A_broken_output_harms_neither_the_caller_nor_the_others()
    {
        Statics.Reset();
        Logger.Create();
        RecordingLogger log = new();
        // The broken output comes first, so an exception that got out of it would keep the message
        // from the second.
        Logger.Instance.Add(new BrokenOutput());
        Logger.Instance.Add(log);

        Logger.CriticalAll(LogCategory.Core, "still told");

        Assert.Single(log.Entries);
    }

    [Fact]
    public void The_league_gets_one_record_however_often_the_game_starts_anew()
    {
        Statics.Reset();
        Logger.Create();
        RecordingClient league = new();
        // Had every start added another output for the league, the one message below would be
        // recorded three times.
        for (int start = 0; start < 3; start++)
            Logger.Initialize(league, new Version(1, 4, 2), "rc1");

        // What is logged while the client can't send is dropped, not kept for later: it is missing
        // from the records below.
        Logger.DebugAll(LogCategory.Online, "too early");
        league.CanSend = true;
        Logger.DebugAll(LogCategory.Online, "Value {0}", 5);

        Assert.Equal([(2, "Online", "1.4.2-rc1", "Value 5")], league.Records);
    }

    /// <summary>
    /// Core is listed with Warning, so Warning is shown and Info is not. Chat isn't listed and
    /// falls back to a stricter level, which lets Error through but not Warning.
    /// </summary>
    [Theory]
    [InlineData(LogCategory.Core, LogLevel.Warning, true)]
    [InlineData(LogCategory.Core, LogLevel.Info, false)]
    [InlineData(LogCategory.Chat, LogLevel.Warning, false)]
    [InlineData(LogCategory.Chat, LogLevel.Error, true)]
    public void The_console_shows_each_category_from_its_own_level_on(LogCategory category, LogLevel level, bool shown)
    {
        Statics.Reset();
        Logger.Create();
        Logger.Instance.Settings = new LogSettings([new(LogCategory.Core, LogLevel.Warning)]);

        Assert.Equal(shown, new SystemLogger(Logger.Instance).Takes(level, LogCapacity.All, category));
    }

    private sealed class BrokenOutput() : LoggerInterface(LogCapacity.System)
    {
        public override void Write(LogCategory category, LogLevel level, string message) => throw new IOException("disk full");
    }

    private sealed class RecordingClient : IRemoteLogClient
    {
        public List<(int Level, string Category, string SandboxName, string Body)> Records { get; } = [];

        public bool CanSend { get; set; }

        /// <summary>
        /// Records whatever comes, even while CanSend is false, so it is the logger that must hold
        /// messages back.
        /// </summary>
        public void Send(int level, string category, string sandboxName, string body) =>
            Records.Add((level, category, sandboxName, body));
    }
}
