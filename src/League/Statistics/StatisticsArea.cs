using Zarn.League.Hosting;

namespace Zarn.League.Statistics;

/// <summary>Players' numbers, and the reports that some of them come from.</summary>
internal sealed class StatisticsArea(SignalBook signals, LeagueOptions options) : IArea
{
    private const int Warning = 4;
    private const int LongestLine = 2000;

    public string Tables => PlayerStatistics.Tables + SignalBook.Tables;

    public void Map(Routes routes)
    {
        routes.Gateway.AboutAnybody.Get("v1/profiles/{profileId}/stats", (call, db) => new
        {
            Stats = PlayerStatistics.Of(db, call.PathId("profileId"), call.QueryList("statNames")),
            NextToken = "",
        });
        routes.Services.Post("event/sendSignals", (call, db) =>
        {
            Batch batch = call.Body<Batch>();
            signals.Take(db, call.ProfileId, batch.Signals, batch.PlayTime);
            return Answer.Done;
        });
        routes.Services.Ask("remoteLog/sendRemoteLog", (call, _) =>
        {
            LogEntry entry = call.Body<LogEntry>();
            if (entry.Level >= Warning)
                options.Log(Line($"Client {call.ProfileId} {entry.Category}: {entry.Record.Body}"));
            return Answer.Done;
        });
        routes.Services.Ask("news/reportNewsImpression", (_, _) => new { Accepted = true });
        routes.Services.Ask("news/reportNewsAction", (_, _) => new { Accepted = true });
    }

    /// <summary>One line, whatever a client puts into it.</summary>
    private static string Line(string text) =>
        string.Concat(text.Take(LongestLine).Select(letter => char.IsControl(letter) ? ' ' : letter));

    private sealed record Batch(Signal[] Signals, long? PlayTime = null);

    private sealed record LogEntry(int Level, LogRecord Record, string Category = "");

    private sealed record LogRecord(string Body = "");
}
