using System.Text.Json.Nodes;
using Zarn.League.Tests.Events;

namespace Zarn.League.Tests;

public class CommunityTests
{
    [Fact]
    public async Task The_feed_follows_the_season_in_the_readers_language()
    {
        await using TestLeague league = await TestLeague.Start();
        Player player = await league.SignIn();
        JsonArray first = (await Page(player, "0", "fr-FR"))["News"]!.AsArray();
        Assert.Equal(3, first.Count);
        Assert.StartsWith("Une nouvelle saison", (string)first.Single(post => (string)post!["Obj"]!["LinkType"]! == "KTZ")!["Localization"]!["Content"]!, StringComparison.Ordinal);
        JsonNode place = first.Single(post => (string)post!["Obj"]!["LinkType"]! == "JoinAClub")!["Obj"]!;
        JsonNode club = (await player.Backend("clans", $"clans/{place["ClanId"]}")).Json;
        Assert.Equal((string)place["Author"]!, (string)club["Name"]!);
        Assert.InRange(club["Members"]!.AsArray().Count, 1, 9);

        // A week later: how its games ended, who was best in it, and what comes next.
        await league.Server.Jump(new DateTime(2025, 9, 9, 12, 0, 0, DateTimeKind.Utc));
        await league.Server.CatchUp();
        JsonNode page = await Page(player, "0", "en-US");
        int total = (int)page["Pagination"]!["Total"]!;
        Assert.InRange(total, 10, 20);
        Assert.Equal(10, page["News"]!.AsArray().Count);
        JsonArray rest = (await Page(player, "10&tags=x", "en-US"))["News"]!.AsArray();
        string[] all = [.. page["News"]!.AsArray().Concat(rest).Select(post => (string)post!["Localization"]!["Content"]!)];
        Assert.Distinct(all);
        Assert.Single(all, text => text.Contains("more than anybody else this week", StringComparison.Ordinal));
        Assert.All(all, text => Assert.DoesNotContain('{', text));
    }

    private static async Task<JsonNode> Page(Player player, string offset, string locale) => (await player.Send(
        HttpMethod.Get, $"gateway/v2/profiles/{player.ProfileId}/news?spaceId={Player.Space}&limit=10&offset={offset}", null, locale: locale)).Json;
}
