using System.Text.Json.Nodes;
using Zarn.League.Tests.Events;

namespace Zarn.League.Tests.Past;

/// <summary>Players keep their folder when the game changes.</summary>
public class PastTests
{
    public static TheoryData<string> Names => [.. PastFolder.Names];

    [Theory]
    [MemberData(nameof(Names))]
    public async Task A_folder_of_an_earlier_version_opens_and_goes_on(string name)
    {
        (TestLeague league, JsonObject memory) = await PastFolder.Open(name);
        await using TestLeague _ = league;
        await Unchanged(league, memory);
        await league.Restart();
        await Unchanged(league, memory);

        // The games that were on end, cards come back, and the next events are open.
        league.Time!.Advance(TimeSpan.FromMinutes(40));
        Player player = await league.SignIn(Veteran.Device);
        Assert.Equal(4, (await player.Backend("events", "events/lineups/redeem", new { })).Json["EventIds"]!.AsArray().Count);
        JsonNode next = (await player.Events()).Last(contest => (string)contest["Type"]! == "Exhibition");
        Assert.Equal(200, (await player.Register(next, next.Choose(Zarn.League.World.ItemType.FreeAgent, Fan.Five))).Status);
        object login = new { Name = Veteran.Account, Veteran.Password, Create = false };
        JsonNode account = (await (await league.SignIn()).Call("velmoraConnect/launchVelmoraConnectAuthentication", login)).Json;
        Assert.Equal(player.ProfileId, (Guid)account["RoamingProfileId"]!);
    }

    private static async Task Unchanged(TestLeague league, JsonObject memory)
    {
        JsonObject now = await Veteran.Remember(league);
        foreach ((string what, JsonNode? before) in memory)
            Assert.Equal($"{what} {before!.ToJsonString()}", $"{what} {now[what]!.ToJsonString()}");
    }
}
