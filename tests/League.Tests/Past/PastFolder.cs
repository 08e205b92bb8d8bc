/*
 * Keeps and reopens packed league databases from earlier versions, each in a folder with a JSON
 * list of what its player had. Keep plays a league, restarts it, notes the player's belongings and
 * the clock, and packs the closed database. Open reverses this: it unpacks the database into a new
 * test league's data folder and moves the manual clock to the noted time.
 */
using System.IO.Compression;
using System.Text.Json;
using System.Text.Json.Nodes;
using Microsoft.Data.Sqlite;
using Zarn.Engine;

namespace Zarn.League.Tests.Past;

/// <summary>
/// A league's folder as an earlier version left it, and a list of what its player had. To keep one of today's form:
/// <c>dotnet run --project tests/League.Tests -- keep tests/League.Tests/Past/NAME</c>.
/// </summary>
internal static class PastFolder
{
    private const string Data = "league.db", Memory = "memory.json", Clock = "clock";

    private static readonly string _all = Path.Combine(AppContext.BaseDirectory, "Past");

    /// <summary>
    /// Each folder below Past counts as a form, so a newly kept one is tested without a change
    /// here.
    /// </summary>
    public static IEnumerable<string> Names => Directory.GetDirectories(_all).Select(folder => Path.GetFileName(folder));

    /// <summary>Starts a league on a copy of the folder, at the moment at which the old one was closed.</summary>
    public static async Task<(TestLeague League, JsonObject Memory)> Open(string name, Func<LeagueOptions, LeagueOptions>? with = null)
    {
        JsonObject memory = Remember(name);
        TestLeague league = await TestLeague.Start(options =>
        {
            // The file has to be in place before the server starts, which is why it is unpacked
            // while the options are being made.
            using (FileStream packed = File.OpenRead(Path.Combine(_all, name, $"{Data}.gz")))
            using (var unpacked = new GZipStream(packed, CompressionMode.Decompress))
            using (FileStream file = File.Create(Path.Combine(options.Data, Data)))
                unpacked.CopyTo(file);
            ((ManualTime)options.Time).Advance((DateTime)memory[Clock]! - options.Time.GetUtcNow().UtcDateTime);
            options = options with { Pace = Pace.Lively };
            return with?.Invoke(options) ?? options;
        });
        // The clock has served its purpose; the caller gets the other entries only.
        memory.Remove(Clock);
        return (league, memory);
    }

    public static JsonObject Remember(string name) => JsonNode.Parse(File.ReadAllText(Path.Combine(_all, name, Memory)))!.AsObject();

    public static async Task Keep(string folder)
    {
        Directory.CreateDirectory(folder);
        await using TestLeague league = await TestLeague.Start(options => options with { Pace = Pace.Lively });
        await Veteran.Play(league);
        // After a restart, what is remembered is what the league reads back from its file.
        await league.Restart();
        JsonObject memory = await Veteran.Remember(league);
        // This is the outer clock, not league time, because Open advances that same clock.
        memory[Clock] = league.Time!.GetUtcNow().UtcDateTime;
        await league.Server.DisposeAsync();

        string file = Path.Combine(league.Options.Data, Data);
        await using (var db = new SqliteConnection($"Data Source={file};Pooling=false"))
        {
            await db.OpenAsync();
            await using SqliteCommand tidy = db.CreateCommand();
            // Vacuum drops unused pages, and leaving write-ahead mode brings everything into the
            // one file that gets packed.
            tidy.CommandText = "vacuum; pragma journal_mode = delete";
            await tidy.ExecuteNonQueryAsync();
        }
        // These are disposed in reverse order, so the packer writes its end before the file
        // beneath it closes.
        await using (FileStream packed = File.Create(Path.Combine(folder, $"{Data}.gz")))
        await using (var packing = new GZipStream(packed, CompressionLevel.SmallestSize))
        await using (FileStream plain = File.OpenRead(file))
            await plain.CopyToAsync(packing);
        await File.WriteAllTextAsync(Path.Combine(folder, Memory), memory.ToJsonString(new JsonSerializerOptions { WriteIndented = true }) + "\n");
    }
}
