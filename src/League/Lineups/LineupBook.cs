using Zarn.League.Events;
using Zarn.League.Football;
using Zarn.League.Games;
using Zarn.League.Storage;

namespace Zarn.League.Lineups;

/// <summary>Saves the players' line-ups, also those of events that have ended.</summary>
internal static class LineupBook
{
    public const string Tables = """
        create table if not exists lineups (
            id text primary key, event text not null, profile text not null references profiles on delete cascade,
            year integer not null, type integer not null, week integer not null,
            finished integer not null default 0, redeemed integer not null default 0, content text not null,
            unique (event, profile)) without rowid;
        create index if not exists lineups_by_profile on lineups (profile, year, type, week);
        """;

    public static Lineup? Find(Db db, Guid contest, Guid profile) =>
        db.First($"select content, redeemed from lineups where event = {contest} and profile = {profile}", Read);

    public static Lineup? Find(Db db, Guid id) => db.First($"select content, redeemed from lineups where id = {id}", Read);

    /// <summary>The line-ups of an event, of all players or only of some.</summary>
    public static List<Lineup> Of(Db db, Guid contest, IReadOnlyCollection<Guid>? profiles = null) => db.All(
        $"""
        select content, redeemed from lineups
        where event = {contest} and ({profiles is null} or profile in (select value from json_each({profiles ?? []}))) order by id
        """,
        Read);

    /// <summary>Whether any player has a line-up in an event.</summary>
    public static bool AnyOf(Db db, Guid contest) => db.Any($"select 1 from lineups where event = {contest}");

    public static List<Lineup> OfYear(Db db, Guid profile, int year) => db.All(
        $"select content, redeemed from lineups where profile = {profile} and year = {year} order by type, week, id", Read);

    public static List<Lineup> OfWeek(Db db, Guid profile, SeasonWeek week) => db.All(
        $"""
        select content, redeemed from lineups
        where profile = {profile} and year = {week.Year} and type = {week.Type} and week = {week.Number} order by id
        """,
        Read);

    /// <summary>
    /// Whether the player has had a line-up in a week before this one. The preseason comes before the regular season, although its
    /// number is higher.
    /// </summary>
    public static bool HasPlayedBefore(Db db, Guid profile, SeasonWeek week) => db.First(
        $"""
        select exists (
            select 1 from lineups
            where profile = {profile} and (year, type <> {SeasonType.PRE}, type, week) < ({week.Year}, {week.Type != SeasonType.PRE}, {week.Type}, {week.Number}))
        """,
        static row => row.Bool(0));

    /// <summary>Line-ups whose event has ended and whose cards haven't gone back to their owner.</summary>
    public static List<Lineup> Redeemable(Db db, Guid profile) => db.All(
        $"select content, redeemed from lineups where profile = {profile} and finished and not redeemed order by id", Read);

    /// <summary>The current events in which any of the players has a line-up.</summary>
    public static List<Guid> EventsOf(Db db, IReadOnlyCollection<Guid> profiles) => db.All(
        $"select distinct event from lineups where not finished and profile in (select value from json_each({profiles}))",
        row => row.Id(0));

    public static void Save(Db db, Contest contest, Lineup lineup) => db.Run($"""
        insert into lineups (id, event, profile, year, type, week, content)
        values ({lineup.Id}, {contest.Id}, {lineup.ProfileId}, {contest.Week.Year}, {contest.Week.Type}, {contest.Week.Number}, {Kept.Text(lineup)})
        on conflict do update set content = excluded.content
        """);

    public static void Delete(Db db, Lineup lineup) => db.Run($"delete from lineups where id = {lineup.Id}");

    /// <summary>Marks an event's line-ups as finished, so that their owners can take the cards back.</summary>
    public static void Finish(Db db, Guid contest) => db.Run($"update lineups set finished = 1 where event = {contest}");

    /// <summary>The same for line-ups whose event was lost with a damaged file.</summary>
    public static void FinishLost(Db db) => db.Run($"update lineups set finished = 1 where not finished and event not in (select id from contests)");

    /// <summary>Marks the player's cards in line-ups as not his own any more, so that they don't go back to him.</summary>
    public static void KeepCopies(Db db, Guid profile) =>
        db.Run($"update lineups set content = json_set(content, '$.HoldsCopies', json('false')) where profile = {profile} and not redeemed");

    public static void MarkRedeemed(Db db, Lineup lineup) => db.Run($"update lineups set redeemed = 1 where id = {lineup.Id}");

    private static Lineup Read(Row row) =>
        Kept.Read<Lineup>(row.Text(0)) with { Redeemed = row.Bool(1) };
}
