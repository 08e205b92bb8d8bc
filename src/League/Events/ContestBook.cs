using System.Text.Json;
using Zarn.League.Entities;
using Zarn.League.Football;
using Zarn.League.Games;
using Zarn.League.Storage;
using Zarn.League.World;

namespace Zarn.League.Events;

/// <summary>The season's events from their announcement on, and those of the year before.</summary>
internal sealed class ContestBook(Database database, LeagueOptions options) : IEntitySource
{
    public const string Tables = """
        create table if not exists contests (
            number integer primary key, id text not null unique, year integer not null, type integer not null, week integer not null,
            kickoff integer not null, over integer not null default 0, definition text not null);
        """;

    private volatile Content _content = new([]);

    /// <summary>Each event as an entity, and each week's events together as another: clients ask for either.</summary>
    public IEnumerable<Entity> Entities => _content.Entities;

    public IReadOnlyList<Contest> All => _content.Contests;

    /// <summary>Events that must end before the season goes on.</summary>
    public IEnumerable<Contest> Unfinished => _content.Contests.Where(contest => !contest.Over && !contest.PutAside);

    /// <summary>Events that have ended, and whose rivals are still to be ranked.</summary>
    public IEnumerable<Contest> Owed => _content.Contests.Where(contest => contest.Owed);

    public Contest? Find(Guid id) => _content.ById.GetValueOrDefault(id) ?? database.Read(db => db.First(
        $"select id, definition, year, type, week, kickoff, over from contests where id = {id}", Read));

    /// <summary>The week's events as one entity, or null when there are none.</summary>
    public Entity? Week(SeasonWeek week) => _content.WeekOf(week) ?? new Content(database.Read(db => Read(db.All(
        $"""
        select id, definition, year, type, week, kickoff, over from contests
        where year = {week.Year} and type = {week.Type} and week = {week.Number} order by number
        """,
        Read)))).WeekOf(week);

    public bool Has(SeasonWeek week) => _content.Contests.Any(contest => contest.Week == week);

    /// <summary>Reads the events that were announced for a year.</summary>
    public void Open(Db db, int year) => _content = new(Read(db.All(
        $"select id, definition, year, type, week, kickoff, over from contests where year = {year} order by number", Read)));

    /// <summary>Announces the events of a week.</summary>
    public void Add(Db db, IReadOnlyList<Contest> contests)
    {
        if (contests.Count == 0)
            return;
        int year = contests[0].Week.Year;
        db.Run($"delete from contests where year < {year - 1}");
        foreach (Contest contest in contests)
        {
            db.Run($"""
                insert into contests (id, year, type, week, kickoff, definition)
                values ({contest.Id}, {year}, {contest.Week.Type}, {contest.Week.Number}, {contest.Kickoff}, {Kept.Text(contest)})
                """);
        }
        db.WhenDone(() => _content = new([.. _content.Contests.Where(contest => contest.Week.Year == year), .. contests]));
    }

    /// <summary>Makes an event's ranking final and moves its end to now.</summary>
    public void End(Db db, Contest contest, DateTime now) =>
        Close(db, contest with { Dates = contest.Dates with { Availability = contest.Dates.Availability with { End = now } } });

    /// <summary>Notes that the rivals of an event are ranked now, or never will be.</summary>
    /// <returns>Whether they were still owed: two may work on it.</returns>
    public bool Settle(Db db, Contest contest, bool missed)
    {
        if (Find(contest.Id) is not { Owed: true } owed)
            return false;
        Close(db, owed with { Owed = false, Missed = missed });
        return true;
    }

    /// <summary>Lets the season go on without the results of an event that can't be ended. The league tries again when it starts next.</summary>
    public void PutAside(Db db, Contest contest) => db.WhenDone(() => Replace(contest with { PutAside = true }));

    private void Close(Db db, Contest contest)
    {
        Contest over = contest with { Over = true };
        db.Run($"update contests set over = 1, definition = {Kept.Text(over)} where id = {contest.Id}");
        db.WhenDone(() => Replace(over));
    }

    /// <summary>Called when a write is done, so that none of two changes is lost.</summary>
    private void Replace(Contest changed) => _content = new([.. _content.Contests.Select(one => one.Id == changed.Id ? changed : one)]);

    private Contest? Read(Row row)
    {
        try
        {
            return Kept.Read<Contest>(row.Text(1)) with
            {
                Week = new SeasonWeek(row.Int(2), (SeasonType)row.Int(3), row.Int(4)),
                Kickoff = row.Time(5),
                Over = row.Bool(6),
            };
        }
        catch (Exception damage) when (damage is JsonException or NotSupportedException)
        {
            options.Log($"Event {row.Text(0)} can't be read and is left out: {damage.Message}");
            return null;
        }
    }

    private static Contest[] Read(List<Contest?> rows) => [.. rows.OfType<Contest>()];

    /// <summary>The events at one moment. Never changed but replaced, so any thread can read it.</summary>
    private sealed class Content
    {
        private readonly Dictionary<SeasonWeek, Entity> _weeks;

        public Content(Contest[] contests)
        {
            Contests = contests;
            ById = contests.ToDictionary(contest => contest.Id);
            Entity[] events = [.. contests.Select(Told)];
            _weeks = events.Zip(contests).GroupBy(one => one.Second.Week, one => one.First).ToDictionary(week => week.Key, Together);
            Entities = [.. _weeks.Values, .. events];
        }

        public Contest[] Contests { get; }
        public Dictionary<Guid, Contest> ById { get; }
        public Entity[] Entities { get; }

        public Entity? WeekOf(SeasonWeek week) => _weeks.GetValueOrDefault(week);

        private static Entity Told(Contest contest) =>
            new(contest.Id, contest.DebugName, "zarn.event", Tags(contest.Week), EventContent.Of(contest))
            {
                Revision = contest.Over ? 2 : 1,
                LastModified = contest.Over ? contest.Dates.Availability.End : contest.Dates.Availability.Start,
            };

        private static Entity Together(IGrouping<SeasonWeek, Entity> week) => new(
            NamedId.Of($"events {week.Key}"), $"{week.Key}", "zarn.event.week", Tags(week.Key),
            new { Events = week.Select(one => EntitiesArea.Full(one, address: "")) })
        {
            Revision = week.Sum(one => one.Revision),
            LastModified = week.Max(one => one.LastModified),
        };

        private static string[] Tags(SeasonWeek week) => [week.Season, $"Week{week.Number}"];
    }
}
