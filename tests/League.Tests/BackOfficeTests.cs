/*
 * Checks the popups and letters that a league hands its players: their language, how often they
 * may be shown and who may publish them. An item is addressed by its Id together with its
 * CampaignId, so tests fetch it first and pass it through Keys to change or open it. Popups and
 * Change wrap the two popup calls used most. Server.Jump moves the league's clock, on which weekly
 * popups and display limits depend.
 */
using System.Text.Json.Nodes;
using Zarn.League.Tests.Events;

namespace Zarn.League.Tests;

public sealed class BackOfficeTests
{
    private const string Office = $"v1/spaces/{Player.Space}/title/zarn/";

    [Fact]
    public async Task Popups_speak_the_players_language_and_come_as_often_as_they_may()
    {
        await using TestLeague league = await InFirstWeek();
        Player player = await league.SignIn();
        // A new player gets the seven hints, but no popup about a new week.
        Assert.Equal(7, (await Popups(player)).Count);
        JsonNode contest = await player.Event("Rookie");
        Assert.Equal(200, (await player.Register(contest, contest.Choose("FreeAgent", Fan.Five))).Status);
        // Entering a contest brings no popup by itself. The eighth comes only after the jump into
        // the following week.
        Assert.Equal(7, (await Popups(player)).Count);
        await league.Server.Jump(league.Server.Now.AddDays(7));
        JsonArray popups = await Popups(player, "fr-FR");
        // The week's popup has no HintType. Its null is dropped by OfType, which leaves the seven
        // hints in order.
        Assert.Equal([1, 2, 3, 4, 5, 6, 7], popups.Select(popup => (int?)popup!["Data"]!["HintType"]).OfType<int>());
        Assert.Equal(Enumerable.Range(0, 8), popups.Select(popup => (int)popup!["Order"]!));
        JsonNode week = popups[^1]!;
        Assert.Equal(("Nouvelle semaine", "packs"), ((string)week["Data"]!["Title"]!["RawText"]!, (string)week["Data"]!["BigImage"]!["LocalReference"]!));
        // \s also matches the non-breaking spaces of French typography, before the colon and
        // between thousands. The rank is expected to have such a gap too, as in 2 417.
        Assert.Matches(@"^Ton rang après la semaine dernière\s: \d\s\d+ sur 3\s001 managers\. De nouveaux matchs", (string)week["Data"]!["Body"]!["RawText"]!);
        // An unknown language falls back to English.
        Assert.Equal("A new week", (string)(await Popups(player, "xx"))[^1]!["Data"]!["Title"]!["RawText"]!);

        // This popup may be shown once, so one display leaves nothing remaining.
        JsonNode shown = (await Change(player, "Displayed", week))[0]!;
        Assert.Equal((1, 0, "Displayed"), ((int)shown["DisplayCount"]!, (int)shown["RemainingCount"]!, (string)shown["Status"]!));
        await Change(player, "Completed", week);
        Assert.Equal(7, (await Popups(player)).Count);
        // The next week has a popup of its own.
        await league.Server.Jump(((DateTime)week["EndDateTime"]!).AddDays(1));
        Assert.Equal(8, (await Popups(player)).Count);
        // Somebody who has only just joined has no past week to be told about, and gets the hints
        // alone.
        Assert.Equal(7, (await Popups(await league.SignIn())).Count);
    }

    [Fact]
    public async Task Tools_can_publish_popups_for_everybody_or_for_one_and_players_cannot()
    {
        await using TestLeague league = await InFirstWeek(tools: true);
        Player player = await league.SignIn(), other = await league.SignIn();
        // The first popup is meant for one profile and carries a German text that replaces the
        // value at its path. The second names neither profile nor campaign and begins tomorrow.
        object[] sale =
        [
            new
            {
                Id = "sale", CampaignId = "autumn", Type = "NewsAndOfferPopup", StartDateTime = league.Server.Now, FatigueCount = 2, FatigueHours = 2, PriorityPopup = 0,
                player.ProfileId, Data = new { Title = new { RawText = "Sale" } }, Languages = new { de = new[] { new { Path = "Title.RawText", Value = "Ausverkauf" } } },
            },
            new { Id = "lost", StartDateTime = league.Server.Now.AddDays(1) },
        ];
        Assert.Equal(200, (await player.Send(HttpMethod.Put, $"{Office}games/popup", sale)).Status);
        // The sale comes before the hints, and de-CH is served with the texts for de.
        JsonNode first = (await Popups(player, "de-CH"))[0]!;
        Assert.Equal(("sale", "Ausverkauf", "de"), ((string)first["Id"]!, (string)first["Data"]!["Title"]!["RawText"]!, (string)first["Language"]!));
        Assert.Equal(7, (await Popups(other)).Count);
        // The popup's two hours begin when it is shown for the first time, not for the last.
        foreach (int remaining in (int[])[1, 0])
        {
            Assert.Equal(remaining, (int)(await Change(player, "Displayed", first))[0]!["RemainingCount"]!);
            await league.Server.Jump(league.Server.Now.AddHours(1));
        }
        // Shown at hours 0 and 1, the popup has both displays back at hour 2. Counted from the
        // last display, the wait would run until hour 3 and the count would still be 0.
        Assert.Equal(2, (int)(await player.Get($"{Office}popup/me/sale/campaign/autumn")).Json["RemainingCount"]!);

        // Deleting orphans answers with what was removed: the popup without a campaign goes and
        // the sale stays.
        Assert.Equal("lost", (string)Assert.Single((await player.Send(HttpMethod.Delete, $"{Office}popup/orphans", null)).Json.AsArray())!["Id"]!);
        Assert.Equal("sale", (string)Assert.Single((await player.Get($"{Office}popup")).Json.AsArray())!["Id"]!);
        Assert.Equal(404, (await player.Get($"{Office}popup/me/lost/campaign/autumn")).Status);

        // A league started without Tools must refuse publishing as well as looking into others'
        // popups or the orphaned letters.
        await using TestLeague open = await TestLeague.Start();
        Player stranger = await open.SignIn();
        Assert.Equal(403, (await stranger.Send(HttpMethod.Put, $"{Office}popup", sale)).Status);
        Assert.Equal(403, (await stranger.Get($"{Office}popup/profile/{player.ProfileId}")).Status);
        Assert.Equal(403, (await stranger.Get($"{Office}message/orphans")).Status);
    }

    [Fact]
    public async Task A_newcomer_finds_one_unread_letter()
    {
        await using TestLeague league = await TestLeague.Start();
        Player player = await league.SignIn();
        JsonNode head = Assert.Single((await player.Send(HttpMethod.Post, $"{Office}message/me/headers?language=de-DE", "")).Json.AsArray())!;
        Assert.Equal("Unread", (string)head["Status"]!);
        // The headers come first because their keys are what the call for whole letters expects.
        JsonNode letter = (await player.Send(HttpMethod.Post, $"{Office}message/me?language=de-DE", Keys(head))).Json[0]!;
        Assert.Equal("Willkommen, Manager", (string)letter["Title"]!);
        JsonNode read = (await player.Send(HttpMethod.Post, $"{Office}message/me/{head["Id"]}/campaign/{head["CampaignId"]}/status/Read", "")).Json;
        Assert.Equal("Read", (string)read["Status"]!);
        Assert.Equal(0, (int)(await player.Get($"{Office}message/me/unread/count")).Json);
        // An empty list of keys asks for nothing and gets nothing, not the whole mailbox.
        Assert.Empty((await player.Send(HttpMethod.Post, $"{Office}message/me", "[]")).Json.AsArray());
        Assert.Equal(400, (await player.Send(HttpMethod.Post, $"{Office}message/me/status/Burnt", Keys(head))).Status);
    }

    /// <summary>A new league's clock stands shortly before the first week. This one's is moved into it.</summary>
    private static async Task<TestLeague> InFirstWeek(bool tools = false)
    {
        TestLeague league = await TestLeague.Start(options => options with { Tools = tools });
        await league.Server.Jump(league.Server.Now.AddDays(2));
        return league;
    }

    /// <summary>
    /// The limit of 20 leaves room for the eight popups a test expects at most, so the counts are
    /// not cut short.
    /// </summary>
    private static async Task<JsonArray> Popups(Player player, string language = "en-US") =>
        (await player.Get($"{Office}popup/me?language={language}&limit=20")).Json.AsArray();

    private static async Task<JsonArray> Change(Player player, string status, JsonNode popup) =>
        (await player.Send(HttpMethod.Post, $"{Office}popup/me/status/{status}?language=en", Keys(popup))).Json.AsArray();

    /// <summary>
    /// Reads the ids as strings and builds new nodes from them, because a JsonNode that already has
    /// a parent can't be put into a second one.
    /// </summary>
    private static JsonArray Keys(JsonNode mail) => [new JsonObject { ["Id"] = (string)mail["Id"]!, ["CampaignId"] = (string)mail["CampaignId"]! }];
}
