using System.Globalization;
using System.Text.Json;
using Zarn.League.Hosting;
using Zarn.League.Storage;

namespace Zarn.League.Statistics;

/// <summary>Saves clients' reports about how they are used, for a month. Some of them count in the statistics.</summary>
internal sealed class SignalBook(PlayerStatistics statistics, LeagueClock clock, LeagueOptions options)
{
    public const string Tables = """
        create table if not exists signals (
            profile text not null references profiles on delete cascade, received integer not null,
            at integer not null, name text not null, attributes text not null);
        create index if not exists signals_by_age on signals (received);
        create index if not exists signals_by_profile on signals (profile);
        """;

    private const int LargestBatch = 64 * 1024;

    private static readonly TimeSpan _life = TimeSpan.FromDays(30);

    private readonly Allowance _kept = new(options.ReportsPerDay, TimeSpan.FromDays(1) / options.ReportsPerDay);

    /// <summary>
    /// Saves as many reports as a game sends that does so every few seconds. Any more are dropped without an error, which would keep
    /// the player from signing in.
    /// </summary>
    public void Take(Db db, Guid profile, IEnumerable<Signal> signals, long? playTime = null)
    {
        int size = 0;
        foreach (Signal signal in signals.TakeWhile(signal => (size += signal.Length) <= LargestBatch))
        {
            if (_kept.Take($"{profile}", signal.Length))
                db.Run($"""
                    insert into signals (profile, received, at, name, attributes)
                    values ({profile}, {clock.RealNow}, {signal.At}, {signal.Name}, {signal.Text})
                    """);
            Count(db, profile, signal);
        }
        if (playTime is { } seconds)
            statistics.Highest(db, profile, Statistic.PlayTime, seconds);
        db.Run($"delete from signals where received < {clock.RealNow - _life}");
    }

    private void Count(Db db, Guid profile, Signal signal)
    {
        switch (signal.Name)
        {
            case "OnGameAdStart":
                statistics.Add(db, profile, Statistic.AdsEver);
                statistics.Add(db, profile, Statistic.AdsInSession);
                break;
            case "OnIAP":
                statistics.Add(db, profile, Statistic.Purchases);
                break;
            case "OnXPChange":
                if (signal.Number("managerLevel") is { } level)
                    statistics.Set(db, profile, Statistic.ManagerLevel, level);
                if (signal.Number("globalScore") is { } experience)
                    statistics.Set(db, profile, Statistic.ManagerExperience, experience);
                break;
        }
    }
}

/// <summary>One report from a client: something that happened in it. <paramref name="Attributes"/> is an object with any members.</summary>
[Expendable]
internal sealed record Signal(string Name, DateTime At, JsonElement? Attributes = null)
{
    /// <summary>The attributes in the form in which they are saved.</summary>
    public string Text { get; } = Attributes?.GetRawText() ?? "{}";

    public int Length => Name.Length + Text.Length;

    public double? Number(string attribute) =>
        Attributes is { ValueKind: JsonValueKind.Object } attributes && attributes.TryGetProperty(attribute, out JsonElement value)
        && double.TryParse(value.GetRawText().Trim('"'), NumberStyles.Float, CultureInfo.InvariantCulture, out double number)
        && double.IsFinite(number)
            ? number
            : null;
}
