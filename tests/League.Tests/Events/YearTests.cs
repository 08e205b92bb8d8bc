using System.Globalization;
using System.Text.Json.Nodes;
using Zarn.League.World;

namespace Zarn.League.Tests.Events;

public sealed class YearTests
{
    /// <summary>A kicker scores more than the cheapest running back.</summary>
    private static readonly Position[] _better = [Position.QB, Position.K, Position.WR, Position.WR, Position.TE];

    /// <summary>The client lets players enter only one difficulty of an event, but the league accepts all of them.</summary>
    [Fact]
    public async Task Three_line_ups_a_week_count_for_the_year_and_for_each_game_only_the_hardest_event()
    {
        await using TestLeague league = await Fan.Start();
        Player player = await league.SignIn();
        List<JsonNode> week = await player.Events();
        JsonNode[] thursday = [.. week.Where(contest => (string)contest["GroupId"]! == (string)week[0]["GroupId"]!)];
        Assert.Equal(["Exhibition", "Rookie", "Pro", "AllStar"], thursday.Select(contest => (string)contest["Type"]!));
        JsonNode[] later = [.. week.Where(contest => (string)contest["Type"]! == "Exhibition").Skip(1)];
        foreach (JsonNode contest in thursday.Concat(later))
        {
            Guid[] five = [.. contest.Athletes(contest == thursday[^1] ? Fan.Five : _better).Zip(Kinds(contest), EventStore.Card)];
            await league.Give(player, five.Zip(Kinds(contest)).Where(card => card.Second != ItemType.FreeAgent).Select(card => card.First));
            Assert.Equal(200, (await player.Register(contest, five)).Status);
        }

        await PlayUntilEnd(thursday[^1]);
        long hardest = await Score(thursday[^1]);
        Assert.True(hardest < await Score(thursday[0]));
        Assert.Equal(hardest, await Points());
        await PlayUntilEnd(later[^1]);
        long[] others = await Task.WhenAll(later.Select(Score));
        Assert.Equal(others.Append(hardest).OrderDescending().Take(3).Sum(), await Points());

        static string[] Kinds(JsonNode contest) => (string)contest["Type"]! switch
        {
            "Pro" => [ItemType.Premium, .. Enumerable.Repeat(ItemType.FreeAgent, 4)],
            "AllStar" => [ItemType.Premium, ItemType.Legendary, .. Enumerable.Repeat(ItemType.FreeAgent, 3)],
            _ => [.. Enumerable.Repeat(ItemType.FreeAgent, 5)],
        };

        async Task PlayUntilEnd(JsonNode contest)
        {
            while (league.Server.Now < contest["Dates"]!["Availability"]!["End"]!.GetValue<DateTime>())
            {
                league.Time!.Advance(TimeSpan.FromMinutes(1));
                await league.Server.CatchUp();
            }
        }

        async Task<long> Score(JsonNode contest) =>
            (long)Math.Round((decimal)(await player.Backend("leaderboard", $"events/{contest.Id()}/positions/profiles/me", version: 2)).Json["Score"]!);

        async Task<long> Points()
        {
            var ranking = new { LeaderboardName = "SeasonalLeaderboard", ProfileIds = new[] { player.ProfileId } };
            JsonNode? standing = (await player.Call("leaderboard/requestLeaderboardProfiles", ranking)).Json["Standings"]!.AsArray().FirstOrDefault();
            return long.Parse((string?)standing?["Value"] ?? "0", CultureInfo.InvariantCulture);
        }
    }
}
