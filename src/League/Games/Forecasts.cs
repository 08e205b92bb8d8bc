using System.Collections.Concurrent;
using Zarn.League.Football;
using Zarn.League.Football.Seasons;
using Zarn.League.Storage;

namespace Zarn.League.Games;

/// <summary>
/// The points that athletes are expected to earn, week by week. Forecasts are saved, because they depend on who was injured at the
/// time.
/// </summary>
internal sealed class Forecasts(LeagueSeason season, LeagueOptions options)
{
    public const string Tables = """
        create table if not exists forecasts (
            number integer primary key, year integer not null, type integer not null, week integer not null,
            early integer not null, content text not null, unique (year, type, week));
        """;

    private const int MostRead = 4;

    private static readonly ConcurrentDictionary<(string Content, int Seed, SeasonWeek Week), Dictionary<Guid, double>> _openings = new();

    private readonly ConcurrentDictionary<SeasonWeek, WeekForecast> _read = new();

    /// <summary>Makes a forecast by simulating the week's games many times with all athletes who can play now. Takes a while.</summary>
    public WeekForecast Make(SeasonWeek week)
    {
        // All new leagues begin with the same week, so several in one process, as in tests, simulate it only once.
        (string Content, int Seed, SeasonWeek Week)? opening =
            season.Read(now => now.Schedule.All(game => game is { Status: ScheduleGame.Scheduled, SeasonType: SeasonType.REG })) ? (options.Content, options.Seed, week) : null;
        if (opening is null || !_openings.TryGetValue(opening.Value, out Dictionary<Guid, double>? expected))
        {
            expected = season.Read(now => now.Rehearsals(week.Type, week.Number))();
            if (opening is not null)
                _openings.TryAdd(opening.Value, expected);
        }
        return new([.. season.Read(now => now.Projections(week.Type, week.Number, expected))], Early: false);
    }

    /// <summary>Makes a forecast for a later week from the newest one that has each athlete.</summary>
    public WeekForecast LookAhead(Db db, SeasonWeek week)
    {
        // Two, because a team that has no game in one week had one in the week before.
        const int weeks = 2;
        Dictionary<Guid, double> form = [];
        foreach (Projection one in db.All($"select content from forecasts where not early order by number desc limit {weeks}", Read).SelectMany(all => all))
            form.TryAdd(one.ZarnId, one.FantasyPointsPPR);
        return new([.. season.Read(now => now.Projections(week.Type, week.Number, form))], Early: true);
    }

    public void Keep(Db db, SeasonWeek week, WeekForecast forecast)
    {
        db.Run($"""
            insert or replace into forecasts (year, type, week, early, content)
            values ({week.Year}, {week.Type}, {week.Number}, {forecast.Early}, {Kept.Text(forecast.All)})
            """);
        db.Run($"delete from forecasts where year < {week.Year - 1}");
        db.WhenDone(() =>
        {
            // Forecasts of older weeks are read from the database when they are needed.
            if (_read.Count > MostRead)
                _read.Clear();
            _read[week] = forecast;
        });
    }

    public WeekForecast? Of(Db db, SeasonWeek week)
    {
        if (_read.TryGetValue(week, out WeekForecast? known))
            return known;
        WeekForecast? kept = db.First(
            $"select content, early from forecasts where year = {week.Year} and type = {week.Type} and week = {week.Number}",
            row => new WeekForecast(Read(row), row.Bool(1)));
        return kept is null ? null : _read.GetOrAdd(week, kept);
    }

    private static Projection[] Read(Row row) => Kept.Read<Projection[]>(row.Text(0));
}

/// <summary>Each athlete who has a card and a game in the week, by position, the best first.</summary>
/// <param name="Early">Whether it was made during the week before. Then it is made again when the week begins.</param>
internal sealed record WeekForecast(Projection[] All, bool Early)
{
    /// <summary>Expected points by athlete.</summary>
    public IReadOnlyDictionary<Guid, double> Points { get; } = All.ToDictionary(one => one.ZarnId, one => one.FantasyPointsPPR);
}
