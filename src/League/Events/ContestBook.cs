using System.Text.Json;
using Zarn.League.Entities;
using Zarn.League.Football;
using Zarn.League.Games;
using Zarn.League.Hosting;
using Zarn.League.Storage;
using Zarn.League.World;

namespace Zarn.League.Events;

/// <summary>The events of the season, from their announcement on.</summary>
internal sealed class ContestBook : IEntitySource
{
    public const string Tables = """
        create table if not exists contests (
            number integer primary key, id text not null unique, year integer not null, type integer not null, week integer not null,
            kickoff integer not null, over integer not null default 0, definition text not null);
        """;

    private volatile Content _content = new([]);

    /// <summary>Every event, and every week's events together: the client may ask for either.</summary>
    public IEnumerable<Entity> Entities => _content.Entities;

    public IReadOnlyList<Contest> All => _content.Contests;

    public Contest? Find(Guid id) => _content.ById.GetValueOrDefault(id);

    /// <summary>The week's events as one piece of content, or null when there are none.</summary>
    public Entity? Week(string season, string number) => _content.Weeks.Find(week => week.Has(season) && week.Has($"Week{number}"));

    public bool Has(SeasonWeek week) => _content.Contests.Any(contest => contest.Week == week);

    /// <summary>Reads what was announced for a year.</summary>
    public void Open(Db db, int year) => _content = new([.. db.All(
        $"select definition, type, week, kickoff, over from contests where year = {year} order by number",
        row => JsonSerializer.Deserialize<Contest>(row.Text(0), Json.Options)! with
        {
            Week = new SeasonWeek(year, (SeasonType)row.Int(1), row.Int(2)),
            Kickoff = row.Time(3),
            Over = row.Bool(4),
        })]);

    /// <summary>Announces the events of a week. Those of earlier years are forgotten, but for the last final as long as the league runs.</summary>
    public void Add(Db db, IReadOnlyList<Contest> contests)
    {
        if (contests.Count == 0)
            return;
        int year = contests[0].Week.Year;
        db.Run($"delete from contests where year < {year}");
        foreach (Contest contest in contests)
        {
            db.Run($"""
                insert into contests (id, year, type, week, kickoff, definition)
                values ({contest.Id}, {year}, {contest.Week.Type}, {contest.Week.Number}, {contest.Kickoff}, {Json.Text(contest)})
                """);
        }
        SeasonWeek final = SeasonWeek.LastOf(year - 1);
        db.WhenDone(() => _content = new([.. _content.Contests.Where(contest => contest.Week.Year == year || contest.Week == final), .. contests]));
    }

    /// <summary>Makes an event's ranking final. It ends now, whatever was announced.</summary>
    public void End(Db db, Contest contest, DateTime now)
    {
        Period open = contest.Dates.Availability;
        Contest over = contest with { Over = true, Dates = contest.Dates with { Availability = open with { End = now } } };
        db.Run($"update contests set over = 1, definition = {Json.Text(over)} where id = {contest.Id}");
        db.WhenDone(() => _content = new([.. _content.Contests.Select(one => one.Id == contest.Id ? over : one)]));
    }

    /// <summary>One state of the book, never changed and therefore open to everybody at once.</summary>
    private sealed class Content
    {
        public Content(Contest[] contests)
        {
            Contests = contests;
            ById = contests.ToDictionary(contest => contest.Id);
            Entity[] events = [.. contests.Select(Told)];
            Weeks = [.. events.Zip(contests).GroupBy(one => one.Second.Week, one => one.First).Select(Together)];
            Entities = [.. Weeks, .. events];
        }

        public Contest[] Contests { get; }
        public Dictionary<Guid, Contest> ById { get; }
        public List<Entity> Weeks { get; }
        public Entity[] Entities { get; }

        private static Entity Told(Contest contest) =>
            new(contest.Id, contest.DebugName, "zarn.event", Tags(contest.Week), contest)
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
