/*
 * Opens league folders kept from earlier versions and checks that a player's history survives
 * them. PastFolder supplies each folder with its memory, a JSON snapshot, and Unchanged takes the
 * same snapshot again through Veteran.Remember and compares the two. Several tests open the folder
 * with altered content, a smaller store or damaged rows, to show what depends on saved data alone.
 * A snapshot holds the league's time, so it has to be compared before a test moves the clock.
 */
using System.Text;
using System.Text.Json.Nodes;
using Zarn.League.Personas;
using Zarn.League.Rivals;
using Zarn.League.Storage;
using Zarn.League.Tests.Events;
using Zarn.League.World;

namespace Zarn.League.Tests.Past;

/// <summary>Players keep their folder when the game changes.</summary>
public sealed class PastTests
{
    public static TheoryData<string> Names => [.. PastFolder.Names];

    [Theory]
    [MemberData(nameof(Names))]
    public async Task A_folder_of_an_earlier_version_opens_and_goes_on(string name)
    {
        (TestLeague league, JsonObject memory) = await PastFolder.Open(name);
        // A deconstruction can't declare a variable with await using, so the league gets a second
        // name here that disposes of it when the test ends.
        await using TestLeague _ = league;
        // Compared once after opening and once after a restart, so that whatever the league wrote
        // while it opened the old folder must be readable as well.
        await Unchanged(league, memory);
        await league.Restart();
        await Unchanged(league, memory);

        // The running games end, cards come back from line-ups, and the next events are open.
        league.Time!.Advance(TimeSpan.FromMinutes(40));
        Player player = await league.SignIn(Veteran.Device);
        // Veteran.Play enters five events: one on Thursday, two early and one late on Sunday, and
        // Sunday Night. The last is still to come, which leaves four to redeem.
        Assert.Equal(4, (await player.Backend("events", "events/lineups/redeem", new { })).Json["EventIds"]!.AsArray().Count);
        JsonNode next = (await player.Events()).Last(contest => (string)contest["Type"]! == "Exhibition");
        Assert.Equal(200, (await player.Register(next, next.Choose(ItemType.FreeAgent, Fan.Five))).Status);
        // This sign-in doesn't pass the veteran's device, so only the account's name and password
        // can lead back to the old profile. Create is false, so that the account has to be in the
        // folder already.
        object login = new { Name = Veteran.Account, Veteran.Password, Create = false };
        JsonNode account = (await (await league.SignIn()).Call("velmoraConnect/launchVelmoraConnectAuthentication", login)).Json;
        Assert.Equal(player.ProfileId, (Guid)account["RoamingProfileId"]!);

        // The server is stopped before its database file is read. Latin-1 turns each byte into one
        // character, so the device's id would be found as text anywhere in the binary file.
        await league.Server.DisposeAsync();
        Assert.DoesNotContain($"{Veteran.Device}", Encoding.Latin1.GetString(await File.ReadAllBytesAsync(Path.Combine(league.Options.Data, "league.db"))), StringComparison.Ordinal);
    }

    [Fact]
    public async Task Athletes_who_get_better_change_nothing_that_has_kicked_off()
    {
        using var content = new ChangedContent();
        int better = 0;
        // The skills run from 60 to 99 and then start again at 60. The first athlete gets 60,
        // which the last assertion of the loop uses to prove that the changed content was really
        // loaded.
        content.Change("athletes.json", athlete => athlete["ratings"]!["skill"] = 60 + (better++ % 40));
        foreach (string name in PastFolder.Names)
        {
            (TestLeague league, JsonObject memory) = await PastFolder.Open(name, options => options with { Content = content.Folder });
            await using TestLeague _ = league;
            await Unchanged(league, memory);
            Assert.Equal(60, league.Server.Service<LeagueWorld>().Athletes[0].Ratings.Skill);
        }
    }

    [Fact]
    public async Task Cards_and_athletes_that_are_gone_still_count_in_line_ups_and_go_back_to_their_owners()
    {
        foreach (string name in PastFolder.Names)
        {
            using var content = new ChangedContent();
            // The memory is read before the league opens, because it decides which cards and
            // athletes the content must lack when the server starts.
            JsonObject memory = PastFolder.Remember(name);
            // Veteran writes nothing but the CardId for each slot, so an entry is a plain id and
            // can be compared with an item's id as text.
            HashSet<string> fielded = [.. memory["events"]!.AsObject().SelectMany(one => one.Value!["cards"]!.AsArray()).Select(card => (string)card!)];
            HashSet<string> athletes = [.. EventStore.Content.Items.Where(item => fielded.Contains($"{item.ItemId}")).Select(item => $"{item.Card!.ZarnId}")];
            // All cards of a fielded athlete go, not just the fielded one, so no card is left that
            // refers to an athlete who is removed next.
            content.Remove("cards.json", cards => athletes.Contains((string)cards["athlete"]!));
            content.Remove("athletes.json", athlete => athletes.Contains((string)athlete["zarnId"]!));
            (TestLeague league, _) = await PastFolder.Open(name, options => options with { Content = content.Folder });
            await using TestLeague __ = league;
            JsonObject now = await Veteran.Remember(league);
            // Scores are compared as decimals, so 12.0 and 12 count as equal here, while Unchanged
            // compares the written text.
            foreach ((string id, JsonNode? before) in memory["events"]!.AsObject())
                Assert.Equal((decimal)before!["score"]!, (decimal)now["events"]![id]!["score"]!);
            Assert.Equal($"{memory["items"]}", $"{now["items"]}");

            league.Time!.Advance(TimeSpan.FromMinutes(40));
            Player player = await league.SignIn(Veteran.Device);
            JsonNode back = (await player.Backend("events", "events/lineups/redeem", new { })).Json;
            Assert.Equal(4, back["EventIds"]!.AsArray().Count);
            // The player may own further copies that were in no line-up, so he must hold at least
            // as many as came back, not exactly as many.
            foreach ((string card, JsonNode? copies) in back["RedeemedCards"]!.AsObject())
                Assert.True(await player.Held(Guid.Parse(card)) >= (int)copies!);
        }
    }

    [Fact]
    public async Task A_paid_product_arrives_although_it_is_no_longer_sold()
    {
        TestLeague league = (await PastFolder.Open("form-4", options => options with { Store = EventStore.Content with { Products = [] } })).League;
        await using TestLeague _ = league;
        Player player = await league.SignIn(Veteran.Device);
        Assert.Equal(50 + 80, await player.Held(EventStore.Content.Items.Single(item => item.Has(CurrencyTag.Hard)).ItemId));
    }

    [Fact]
    public async Task News_about_a_game_stay_as_they_were_written()
    {
        TestLeague league = (await PastFolder.Open(PastFolder.Names.First())).League;
        await using TestLeague _ = league;
        string before = await News();
        // The first server has to let go of the data folder before a second one starts on it. The
        // options stay the same except for the content, where every athlete has a new last name
        // that would show in any news written anew.
        await league.Server.DisposeAsync();
        using var content = new ChangedContent();
        content.Change("athletes.json", athlete => athlete["lastName"] = "Somebodyelse");
        await using LeagueServer later = await LeagueServer.Start(league.Options with { Content = content.Folder });
        await later.CatchUp();
        using var http = new HttpClient();
        Assert.Equal(before, await http.GetStringAsync(new Uri(later.Address, $"cdn/{Player.Space}/NewsV2/latest-news.json")));

        async Task<string> News()
        {
            await league.Server.CatchUp();
            return (await league.Stranger().Get($"cdn/{Player.Space}/NewsV2/latest-news.json")).Text;
        }
    }

    [Fact]
    public async Task No_other_manager_is_on_a_lower_level_than_before()
    {
        Guid[] rivals = [.. Rival.All.Select(rival => rival.ProfileId)];
        foreach (string name in PastFolder.Names)
        {
            await using TestLeague league = (await PastFolder.Open(name)).League;
            Assert.All(league.Server.Service<Database>().Read(db =>
            {
                Dictionary<Guid, Persona> seen = league.Server.Service<PersonaBook>().Seen(db, rivals);
                // The difference is the level shown now minus the saved one. A manager saved on
                // level 7 may appear on 7 or 8, but 6 or 9 fails.
                return PersonaBook.Find(db, rivals).ConvertAll(saved => seen[saved.ProfileId].ManagerLevel - saved.ManagerLevel);
            }), risen => Assert.InRange(risen, 0, 1));
        }
    }

    [Fact]
    public async Task A_damaged_game_or_event_does_not_keep_players_out()
    {
        TestLeague league = (await PastFolder.Open(PastFolder.Names.First())).League;
        await using TestLeague _ = league;
        await league.Server.Service<Database>().Write(db =>
        {
            db.Run($"update games set plays = x'1f8b00' where key = '202510104'");
            db.Run($"update contests set definition = 'x' where id = (select id from contests order by number desc limit 1)");
        });
        await league.Restart();
        Player player = await league.SignIn(Veteran.Device);
        Assert.Equal(10, (await player.Backend("leagueinfo", "scores/final/2025")).Json.AsArray().Count);
        Assert.NotEmpty(await player.Events(week: 2));
        // One line is expected for the game and one for the event, so a damaged row that is passed
        // over silently fails the test, and so does one that is reported twice.
        Assert.Equal(2, league.Log.Count(line => line.Contains("can't be read", StringComparison.Ordinal)));
    }

    /// <summary>
    /// Goes through the remembered keys only, so an entry that Remember gained later doesn't fail
    /// for a folder whose memory lacks it. The JSON text is compared, which makes the order of
    /// entries count, and the key is put in front so that a failure names what differs.
    /// </summary>
    private static async Task Unchanged(TestLeague league, JsonObject memory)
    {
        JsonObject now = await Veteran.Remember(league);
        foreach ((string what, JsonNode? before) in memory)
            Assert.Equal($"{what} {before!.ToJsonString()}", $"{what} {now[what]!.ToJsonString()}");
    }
}
