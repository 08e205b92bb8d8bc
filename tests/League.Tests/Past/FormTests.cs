/*
 * Checks the steps that turn an older database file into the current form. One test upgrades each
 * saved folder and compares its tables with those of a new league; another drives Database.Prepare
 * directly to show how steps are counted and rolled back. The rest look at single steps, at what
 * became of a saved player's statistics, and at records that lack newer members.
 */
using System.Text.Json.Nodes;
using Microsoft.Data.Sqlite;
using Zarn.League.Events;
using Zarn.League.Migrations;
using Zarn.League.Statistics;
using Zarn.League.Storage;

namespace Zarn.League.Tests.Past;

/// <summary>How the league's file is brought from older forms to today's.</summary>
public sealed class FormTests
{
    /// <summary>
    /// Describes the tables as one text, a line for each column with type, not-null flag and
    /// default, and a line for each index. A column declared "not null default 3" ends in "1 3".
    /// Sorting makes the order in which things were created irrelevant, though not the names or
    /// defaults.
    /// </summary>
    private const string Columns = """
        select group_concat(line, char(10)) from (
            select tables.name || '.' || columns.name || ' ' || columns.type || ' ' || columns."notnull" || ' ' || ifnull(columns.dflt_value, '') as line
            from sqlite_master tables join pragma_table_info(tables.name) columns where tables.type = 'table'
            union all select name from sqlite_master where type = 'index' order by 1)
        """;

    [Fact]
    public async Task An_old_file_ends_with_the_tables_of_a_new_one()
    {
        await using TestLeague fresh = await TestLeague.Start();
        string expected = Ask(fresh, Columns);
        foreach (string name in PastFolder.Names)
        {
            // Opening the folder starts a league on it, which takes all steps the old file still
            // lacks.
            await using TestLeague old = (await PastFolder.Open(name)).League;
            Assert.Equal(expected, Ask(old, Columns));
        }
    }

    [Fact]
    public async Task Steps_are_taken_once_and_together_or_not_at_all()
    {
        string folder = Directory.CreateTempSubdirectory("zarn-league-").FullName;
        List<string> log = [];
        // The first step works only once, as SQLite refuses to add a column that exists already.
        // That makes a step taken twice show up as an error.
        Action<Db> first = db => db.Script("alter table things add column size integer not null default 3"), broken = _ => throw new InvalidOperationException();
        using (var database = new Database(folder, log.Add))
            await database.Prepare(["create table if not exists things (name text not null);"], []);
        using (var database = new Database(folder, log.Add))
        {
            // The second step throws, so the column added by the first must vanish again.
            // Otherwise the next Prepare with that step couldn't leave the table as expected.
            await Assert.ThrowsAsync<InvalidOperationException>(() => database.Prepare([], [first, broken]));
            await database.Write(db => db.Run($"insert into things (name) values ('ball')"));
            await database.Prepare([], [first]);
            // The same list again must change nothing, since the file already counts one step as
            // taken.
            await database.Prepare([], [first]);
            // The row was inserted while the column didn't exist, so its 3 comes from the step's
            // default.
            Assert.Equal(3, database.Read(db => db.Count($"select size from things")));
        }
        // The file has had one step but this program knows none, so it comes from a later version
        // and is refused.
        using (var database = new Database(folder, log.Add))
            await Assert.ThrowsAsync<IOException>(() => database.Prepare([], []));
        // Windows has no such modes. Elsewhere only the owner may enter the folder.
        if (!OperatingSystem.IsWindows())
            Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute, File.GetUnixFileMode(folder));
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public async Task Cards_that_changed_numbers_stay_with_their_owners()
    {
        const string quarterback = "8bd303a2-3dcf-cbd1-e9cc-4d4f6e666737", runningBack = "5641bd7c-036b-459f-8418-485699d5b38a", levelTwo = "5641bd7c-036b-459f-8418-485699d5b38b";
        string folder = Directory.CreateTempSubdirectory("zarn-league-").FullName;
        using (var database = new Database(folder, _ => { }))
        {
            await database.Prepare(["create table inventory (item text primary key, quantity integer); create table lineups (content text);"], []);
            await database.Write(db =>
            {
                db.Run($"insert into inventory values ({quarterback}, 1), ({runningBack}, 2), ({levelTwo}, 3)");
                db.Run($"insert into lineups values ({$"{quarterback} {runningBack}"})");
                new CardsChangeNumbers().Run(db);
            });
            // Amounts show which card is which: the 1 held under the quarterback's number is now
            // under the running back's, and the 2 the other way round. As item is the primary key,
            // renaming one card after the other would collide halfway.
            Assert.Equal(
                [(runningBack, 1), (quarterback, 2), ("8bd303a2-3dcf-cbd1-e9cc-4d4f6e666736", 3)],
                database.Read(db => db.All($"select item, quantity from inventory order by quantity", row => (row.Text(0), row.Int(1)))));
            // Numbers inside stored text are swapped as well. Replacing one and then the other in
            // turn would leave the same number twice.
            Assert.Equal([$"{runningBack} {quarterback}"], database.Read(db => db.All($"select content from lineups", row => row.Text(0))));
        }
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>The veteran had finished three events, one of them an exhibition.</summary>
    [Fact]
    public async Task Exhibitions_of_former_days_count_too()
    {
        await using TestLeague old = (await PastFolder.Open("form-5")).League;
        Assert.Equal(3, old.Server.Service<Database>().Read(db => db.Count($"select value from statistics where name = {Statistic.CompletedEvents}")));
    }

    [Fact]
    public async Task Names_that_look_the_same_already_both_stay()
    {
        await using TestLeague league = await TestLeague.Start();
        // Both names are first set in the ordinary way; the look-alike is then written straight
        // into the table, past the checks of updatePersona.
        Player one = await league.SignIn(), other = await league.SignIn();
        foreach (Player player in (Player[])[one, other])
            await player.Call("persona/updatePersona", new { Nickname = player == one ? "Marisol" : "Another" });
        await league.Server.Service<Database>().Write(db =>
        {
            // U+3164 is a letter that is drawn as blank, so both names look like "Marisol" yet
            // differ as text. The avatar is made 1000 characters long to see what the step does
            // with it.
            db.Run($"update personas set name = 'Marisol' || char(0x3164), folded = 'MARISOL' || char(0x3164), avatar = {new string('x', 1000)} where name = 'Another'");
            new NamesAreSeen().Run(db);
        });
        foreach (Player player in (Player[])[one, other])
        {
            // This update sends no nickname, so the reply tells the stored one: each keeps its own
            // name, and the overlong avatar is now empty.
            JsonNode told = (await player.Call("persona/updatePersona", new { Object = new { ManagerLevel = 2 } })).Json;
            Assert.Equal((player == one ? "Marisol" : "Marisol\u3164", ""), ((string)told["Nickname"]!, (string)told["Object"]!["Avatar"]!));
        }
    }

    /// <summary>
    /// When a later version adds a member to a record, even a required one, leagues must still be able to read their old records.
    /// </summary>
    [Fact]
    public void Members_that_an_old_record_lacks_have_their_defaults()
    {
        // Only the Id is given, so the category and the premium of 1.2 must come from defaults and
        // not be null or zero.
        Contest contest = Kept.Read<Contest>("""{"Id":"33482e55-945a-541f-c0eb-a8d64d1809b7"}""");
        Assert.Equal(("Regular", 1.2), (contest.EventCategory, contest.SalaryRules.Premium));
    }

    private static string Ask(TestLeague league, string question)
    {
        // Reads the file over a connection of its own beside the running league. Without pooling,
        // no handle outlives the call. The question must yield one text, as a null would fail the
        // cast.
        using var db = new SqliteConnection($"Data Source={Path.Combine(league.Options.Data, "league.db")};Pooling=false");
        db.Open();
        using SqliteCommand command = db.CreateCommand();
        command.CommandText = question;
        return (string)command.ExecuteScalar()!;
    }
}
