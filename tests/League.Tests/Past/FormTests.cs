using Microsoft.Data.Sqlite;
using Zarn.League.Events;
using Zarn.League.Storage;

namespace Zarn.League.Tests.Past;

/// <summary>How the form of the league's file changes.</summary>
public class FormTests
{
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
            await using TestLeague old = (await PastFolder.Open(name)).League;
            Assert.Equal(expected, Ask(old, Columns));
        }
    }

    [Fact]
    public async Task Steps_are_taken_once_and_together_or_not_at_all()
    {
        string folder = Directory.CreateTempSubdirectory("zarn-league-").FullName;
        List<string> log = [];
        Action<Db> first = db => db.Script("alter table things add column size integer not null default 3"), broken = _ => throw new InvalidOperationException();
        using (var database = new Database(folder, log.Add))
            await database.Prepare(["create table if not exists things (name text not null);"], []);
        using (var database = new Database(folder, log.Add))
        {
            await Assert.ThrowsAsync<InvalidOperationException>(() => database.Prepare([], [first, broken]));
            await database.Write(db => db.Run($"insert into things (name) values ('ball')"));
            await database.Prepare([], [first]);
            await database.Prepare([], [first]);
            Assert.Equal(3, database.Read(db => db.Count($"select size from things")));
        }
        using (var database = new Database(folder, log.Add))
            await Assert.ThrowsAsync<IOException>(() => database.Prepare([], []));
        if (!OperatingSystem.IsWindows())
            Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute, File.GetUnixFileMode(folder));
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>A member that somebody adds can't lock players out, even when he says that it must be there.</summary>
    [Fact]
    public void What_an_old_record_lacks_has_its_default()
    {
        Contest contest = Kept.Read<Contest>("""{"Id":"33482e55-945a-541f-c0eb-a8d64d1809b7"}""");
        Assert.Equal(("Regular", 1.2), (contest.EventCategory, contest.SalaryRules.Premium));
    }

    private static string Ask(TestLeague league, string question)
    {
        using var db = new SqliteConnection($"Data Source={Path.Combine(league.Options.Data, "league.db")};Pooling=false");
        db.Open();
        using SqliteCommand command = db.CreateCommand();
#pragma warning disable CA2100 // The questions stand above.
        command.CommandText = question;
#pragma warning restore CA2100
        return (string)command.ExecuteScalar()!;
    }
}
