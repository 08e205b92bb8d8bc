using System.Text.Json;
using Zarn.League.Storage;

namespace Zarn.League.Rankings;

/// <summary>All managers by the points of their events, year by year.</summary>
internal static class SeasonRanking
{
    public const string Tables = """
        create table if not exists season_points (
            year integer not null, profile text not null references profiles on delete cascade,
            points integer not null, changed integer not null, primary key (year, profile)) without rowid;
        create index if not exists season_points_by_rank on season_points (year, points);
        """;

    private const int FirstMonth = 3;

    /// <summary>The year whose season is on: its last games are in February of the next one.</summary>
    public static int YearOf(DateTime time) => time.AddMonths(1 - FirstMonth).Year;

    public static DateTime StartOf(int year) => new(year, FirstMonth, 1, 0, 0, 0, DateTimeKind.Utc);

    /// <summary>Adds points of many at once. Who isn't there any more is left out.</summary>
    public static void Add(Db db, int year, IEnumerable<(Guid Profile, long Points)> earned, DateTime now)
    {
        string list = JsonSerializer.Serialize(earned.Select(one => new { one.Profile, one.Points }));
        db.Run($"""
            insert into season_points (year, profile, points, changed)
            select {year}, profiles.id, value ->> 'Points', {now}
            from json_each({list}) join profiles on profiles.id = value ->> 'Profile' where true
            on conflict do update set points = points + excluded.points, changed = excluded.changed
            """);
    }

    /// <summary>Where the profiles stand; who has no points is missing.</summary>
    public static List<Standing> Of(Db db, int year, IReadOnlyCollection<Guid> profiles) => db.All(
        $"""
        select profile, points, changed, (select count(*) from season_points better where better.year = own.year and better.points > own.points)
        from season_points own
        where year = {year} and profile in (select value from json_each({profiles})) order by points desc, profile
        """,
        row => new Standing(row.Id(0), row.Long(1), row.Time(2), row.Int(3) + 1));

    public static long Count(Db db, int year) => db.Count($"select count(*) from season_points where year = {year}");
}

/// <summary>A manager's place in a year; equal points share one.</summary>
internal sealed record Standing(Guid ProfileId, long Points, DateTime Changed, int Rank);
