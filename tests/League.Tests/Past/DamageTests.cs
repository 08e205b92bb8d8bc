/*
 * Damages a saved league's database file, or renames it as an interrupted rescue would leave it,
 * and checks that a restart brings back what can still be read. The server is closed before the
 * file is touched and started again afterwards. The veteran's coins, the league's time and the
 * files put aside then show what was saved.
 */
using System.Text.Json.Nodes;
using Microsoft.Data.Sqlite;
using Zarn.League.Tests.Events;
using Zarn.League.World;

namespace Zarn.League.Tests.Past;

/// <summary>A league's file that is partly unreadable.</summary>
public sealed class DamageTests
{
    /// <summary>
    /// The item that stands for the soft currency. The veteran's amount of it is compared before
    /// and after the damage.
    /// </summary>
    private static readonly Guid _coins = EventStore.Content.Items.Single(item => item.Has(CurrencyTag.Soft)).ItemId;

    /// <summary>Without any one of these tables players couldn't sign in, or couldn't play.</summary>
    [Theory]
    [InlineData("profiles")]
    [InlineData("devices")]
    [InlineData("sessions")]
    [InlineData("answers")]
    [InlineData("statistics")]
    [InlineData("personas")]
    [InlineData("clans")]
    [InlineData("settings")]
    [InlineData("seasons")]
    [InlineData("games")]
    [InlineData("contests")]
    [InlineData("inventory", true)]
    public async Task The_readable_part_of_a_damaged_file_is_saved(string table, bool takesCoins = false)
    {
        (TestLeague league, JsonObject memory) = await PastFolder.Open("form-4");
        await using TestLeague _ = league;
        Player player = await league.SignIn(Veteran.Device);
        int coins = await player.Held(_coins);
        // With no coins at the start, the comparison after the restart would prove nothing.
        Assert.NotEqual(0, coins);
        // The server has to let go of the file first, or it might write over the damage.
        await league.Server.DisposeAsync();
        Damage(Path.Combine(league.Options.Data, "league.db"), table);

        await league.Restart();
        player = await league.SignIn(Veteran.Device);
        Assert.Equal(takesCoins ? 0 : coins, await player.Held(_coins));
        // League time must go on from where the saved league stopped, at most a minute later, even
        // if the settings table is the one destroyed.
        Assert.InRange(league.Server.Now - (DateTime)memory["now"]!, TimeSpan.Zero, TimeSpan.FromMinutes(1));
        Assert.NotEmpty(await player.Events());
        Assert.Single(PutAside(league));

        // Cards from line-ups come back even if their events are lost. Games that are lost aren't waited for.
        league.Time!.Advance(TimeSpan.FromMinutes(40));
        await league.Server.CatchUp();
        Assert.InRange((await player.Backend("events", "events/lineups/redeem", new { })).Json["EventIds"]!.AsArray().Count, 4, 5);
        await league.Restart();
        // Still one file: the second restart finds a sound database and puts nothing more aside.
        Assert.Single(PutAside(league));
    }

    [Fact]
    public async Task Cutting_the_power_while_a_damaged_file_is_put_aside_loses_nothing()
    {
        TestLeague league = (await PastFolder.Open("form-4")).League;
        await using TestLeague _ = league;
        int coins = await (await league.SignIn(Veteran.Device)).Held(_coins);
        await league.Server.DisposeAsync();
        string file = Path.Combine(league.Options.Data, "league.db");
        // This is the state between two steps of the rescue: the saved copy is complete but
        // doesn't have its final name yet, and no league.db exists.
        File.Move(file, $"{file}.saved");
        await league.Restart();
        Assert.Equal(coins, await (await league.SignIn(Veteran.Device)).Held(_coins));
    }

    /// <summary>The damaged files, without those that SQLite may have left beside them.</summary>
    private static string[] PutAside(TestLeague league) => Directory.GetFiles(league.Options.Data, "league.db.damaged-????????-??????");

    /// <summary>Overwrites the first page of a table.</summary>
    private static void Damage(string file, string table)
    {
        // This has to equal the page size of the file, or the wrong bytes are overwritten.
        const int pageSize = 4096;
        long page;
        // Without pooling, disposing the connection really closes the file before it is opened for
        // writing below.
        using (var db = new SqliteConnection($"Data Source={file};Pooling=false"))
        {
            db.Open();
            using SqliteCommand find = db.CreateCommand();
            find.CommandText = "select rootpage from sqlite_master where name = $name";
            find.Parameters.AddWithValue("$name", table);
            page = (long)find.ExecuteScalar()!;
        }
        using FileStream content = File.OpenWrite(file);
        // SQLite counts pages from 1, so root page 5 starts at byte 4 × 4096 = 16,384.
        content.Position = (page - 1) * pageSize;
        // A page filled with 0xFF has no valid type byte, so SQLite reports the table as corrupt
        // when it reads it.
        content.Write([.. Enumerable.Repeat(byte.MaxValue, pageSize)]);
    }
}
