using System.Text.Json;
using Zarn.League.Storage;

namespace Zarn.League.Rankings;

/// <summary>
/// Ranks all managers of a year by the points of their events. Only the best line-ups of each week count. If a manager has entered
/// several events about the same games, only the one in the hardest event counts.
/// </summary>
internal static class SeasonRanking
{
    public const string Tables = """
        create table if not exists season_points (
            year integer not null, profile text not null references profiles on delete cascade,
            points integer not null, changed integer not null, primary key (year, profile)) without rowid;
        create index if not exists season_points_by_rank on season_points (year, points);
        create table if not exists season_lineups (
            profile text not null references profiles on delete cascade, week text not null, games text not null,
            difficulty integer not null, points integer not null, ended integer not null, primary key (profile, week, games)) without rowid;
        """;

    /// <summary>How many line-ups count in a week: few enough that nobody has to play at every kick-off.</summary>
    private const int CountInWeek = 3;

    private const int FirstMonth = 3;

    /// <summary>After this time, all events of a week are over.</summary>
    private static readonly TimeSpan _longestWeek = TimeSpan.FromDays(14);

    /// <summary>The year of the current season. Its last games are in February of the next year.</summary>
    public static int YearOf(DateTime time) => time.AddMonths(1 - FirstMonth).Year;

    public static DateTime StartOf(int year) => new(year, FirstMonth, 1, 0, 0, 0, DateTimeKind.Utc);

    /// <summary>Adds the points that managers earned in an event. Profiles that have been deleted are left out.</summary>
    public static void Add(Db db, YearsEvent contest, IEnumerable<(Guid Profile, long Points)> earned, DateTime now)
    {
        string list = JsonSerializer.Serialize(earned.Select(one => new { one.Profile, one.Points }));
        // Subtracts the points of the managers' week, to add them again with this event.
        Count(-1);
        db.Run($"""
            insert into season_lineups (profile, week, games, difficulty, points, ended)
            select profiles.id, {contest.Week}, {contest.Games}, {contest.Difficulty}, value ->> 'Points', {now}
            from json_each({list}) join profiles on profiles.id = value ->> 'Profile' where true
            on conflict do update set difficulty = excluded.difficulty, points = excluded.points, ended = excluded.ended
            where excluded.difficulty > difficulty
            """);
        Count(1);
        // The current week is never deleted, because a league that was closed for long ends its events late.
        db.Run($"delete from season_lineups where ended < {now - _longestWeek} and week <> {contest.Week}");

        void Count(int sign) => db.Run($"""
            insert into season_points (year, profile, points, changed)
            select {contest.Year}, profiles.id, {sign} * (select ifnull(sum(points), 0) from (
                select points from season_lineups where profile = profiles.id and week = {contest.Week} order by points desc limit {CountInWeek})), {now}
            from json_each({list}) join profiles on profiles.id = value ->> 'Profile' where true
            on conflict do update set points = points + excluded.points, changed = excluded.changed
            """);
    }

    /// <summary>Brings managers' points of a week up to these, by one more line-up. Who has as many already keeps what he has.</summary>
    /// <param name="missed">Stands for the events in which the managers weren't ranked.</param>
    public static void FillUp(Db db, YearsEvent missed, IEnumerable<(Guid Profile, long Points)> usual, DateTime now)
    {
        ILookup<Guid, long> lineups = db
            .All($"select profile, points from season_lineups where week = {missed.Week}", row => (Profile: row.Id(0), Points: row.Long(1)))
            .ToLookup(one => one.Profile, one => one.Points);
        Add(db, missed, usual.Select(one => (one.Profile, Math.Max(0, one.Points - lineups[one.Profile].OrderDescending().Take(CountInWeek - 1).Sum()))), now);
    }

    /// <summary>The places of the profiles; those without points are left out.</summary>
    public static List<Standing> Of(Db db, int year, IReadOnlyCollection<Guid> profiles) => db.All(
        $"""
        select profile, points, changed, (select count(*) from season_points better where better.year = own.year and better.points > own.points)
        from season_points own
        where year = {year} and profile in (select value from json_each({profiles})) order by points desc, profile
        """,
        row => new Standing(row.Id(0), row.Long(1), row.Time(2), row.Int(3) + 1));

    public static long Count(Db db, int year) => db.Count($"select count(*) from season_points where year = {year}");
}

/// <summary>The data of an event that the ranking needs.</summary>
/// <param name="Week">Such as "2025REG week 5".</param>
/// <param name="Games">An id that all events about the same games share.</param>
/// <param name="Difficulty">Higher for harder events.</param>
internal sealed record YearsEvent(int Year, string Week, Guid Games, int Difficulty);

/// <summary>A manager's place in the ranking of a year; equal points share one.</summary>
internal sealed record Standing(Guid ProfileId, long Points, DateTime Changed, int Rank);
