using System.Globalization;
using Zarn.League.Hosting;
using Zarn.League.Storage;

namespace Zarn.League.Statistics;

/// <summary>Serves managers' statistics, and takes the reports that some of them come from.</summary>
internal sealed class StatisticsArea(SignalBook signals, ICareers careers, LeagueClock clock, CallersLog log) : IArea
{
    private const int Warning = 4;

    public string Tables => PlayerStatistics.Tables + SignalBook.Tables;

    public void Map(Routes routes)
    {
        routes.Gateway.AboutAnybody.Get("v1/profiles/{profileId}/stats", (call, db) => new
        {
            Stats = Of(db, call.PathId("profileId")).Where(statistic => call.QueryList("statNames")?.Contains(statistic.Name) ?? true)
                .ToDictionary(statistic => statistic.Name, statistic => new
                {
                    Value = statistic.Value.ToString(CultureInfo.InvariantCulture),
                    LastModified = statistic.Changed,
                }),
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
                log.Write(call.From, $"Client {call.ProfileId} {entry.Category}: {entry.Record.Body}");
            return Answer.Done;
        });
        routes.Services.Ask("news/reportNewsImpression", (_, _) => new { Accepted = true });
        routes.Services.Ask("news/reportNewsAction", (_, _) => new { Accepted = true });
    }

    /// <summary>The statistics of a player or a rival.</summary>
    private IEnumerable<(string Name, double Value, DateTime Changed)> Of(Db db, Guid profile) => careers.Of(profile) is { } career
        ? career.Select(one => (one.Key, one.Value, clock.Now))
        : PlayerStatistics.Of(db, profile);

    private sealed record Batch(Signal[] Signals, long? PlayTime = null);

    private sealed record LogEntry(int Level, LogRecord Record, string Category = "");

    private sealed record LogRecord(string Body = "");
}
