/*
 * Checks how weekly events add up to the season's ranking and how computer-run managers fill clan
 * chests, over spans from a few days to thirteen weeks. Two tests start a league, register
 * line-ups, move its time forward and let the server catch up before they read standings. The
 * remaining one needs no league and works out the managers' usual points directly. The bounds on
 * averages and shares are ranges, so they guard the balance of the game rather than exact results.
 */
using System.Globalization;
using System.Text.Json.Nodes;
using Zarn.League.Chests;
using Zarn.League.Football;
using Zarn.League.Games;
using Zarn.League.Rankings;
using Zarn.League.Rivals;
using Zarn.League.Storage;
using Zarn.League.Tests.Clans;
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
        // The easier events on Thursday get line-ups meant to score more than the hardest one.
        // Only then does the test tell "the hardest counts" from "the best counts".
        await using TestLeague league = await Fan.Start();
        Player player = await league.SignIn();
        List<JsonNode> week = await player.Events();
        JsonNode[] thursday = [.. week.Where(contest => (string)contest["GroupId"]! == (string)week[0]["GroupId"]!)];
        Assert.Equal(["Exhibition", "Rookie", "Pro", "AllStar"], thursday.Select(contest => (string)contest["Type"]!));
        // Skips Thursday's own exhibition, which leaves one event for each later group.
        JsonNode[] later = [.. week.Where(contest => (string)contest["Type"]! == "Exhibition").Skip(1)];
        foreach (JsonNode contest in thursday.Concat(later))
        {
            // Pairs each athlete with the rarity that his slot needs. Thursday's last event, the
            // hardest, gets the weaker five.
            Guid[] five = [.. contest.Athletes(contest == thursday[^1] ? Fan.Five : _better).Zip(Kinds(contest), EventStore.Card)];
            // Free agents needn't be owned, so only the other cards are given.
            await league.Give(player, five.Zip(Kinds(contest)).Where(card => card.Second != ItemType.FreeAgent).Select(card => card.First));
            Assert.Equal(200, (await player.Register(contest, five)).Status);
        }

        await PlayUntilEnd(thursday[^1]);
        long hardest = await Score(thursday[^1]);
        // Guards the setup: without this gap the next check would prove nothing.
        Assert.True(hardest < await Score(thursday[0]));
        Assert.Equal(hardest, await Points());
        await PlayUntilEnd(later[^1]);
        long[] others = await Task.WhenAll(later.Select(Score));
        // The three best of all games count, and Thursday's enters only with its hardest event.
        // With 40 for Thursday and 90, 70 and 60 later, the year has 220.
        Assert.Equal(others.Append(hardest).OrderDescending().Take(3).Sum(), await Points());

        static string[] Kinds(JsonNode contest) => (string)contest["Type"]! switch
        {
            "Pro" => [ItemType.Premium, .. Enumerable.Repeat(ItemType.FreeAgent, 4)],
            "AllStar" => [ItemType.Premium, ItemType.Legendary, .. Enumerable.Repeat(ItemType.FreeAgent, 3)],
            _ => [.. Enumerable.Repeat(ItemType.FreeAgent, 5)],
        };

        // Goes minute by minute and catches up each time, so that the server works through the
        // games as they unfold and not in one jump.
        async Task PlayUntilEnd(JsonNode contest)
        {
            while (league.Server.Now < contest["Dates"]!["Availability"]!["End"]!.GetValue<DateTime>())
            {
                league.Time!.Advance(TimeSpan.FromMinutes(1));
                await league.Server.CatchUp();
            }
        }

        // Each event is rounded by itself before the sum, since the season counts whole points.
        // Halves go to the even number: 12.5 becomes 12.
        async Task<long> Score(JsonNode contest) =>
            (long)Math.Round((decimal)(await player.Backend("leaderboard", $"events/{contest.Id()}/positions/profiles/me", version: 2)).Json["Score"]!);

        async Task<long> Points()
        {
            var ranking = new { LeaderboardName = "SeasonalLeaderboard", ProfileIds = new[] { player.ProfileId } };
            JsonNode? standing = (await player.Call("leaderboard/requestLeaderboardProfiles", ranking)).Json["Standings"]!.AsArray().FirstOrDefault();
            // A player without a standing counts as having 0 points.
            return long.Parse((string?)standing?["Value"] ?? "0", CultureInfo.InvariantCulture);
        }
    }

    /// <summary>Else clubs whose captain closes his league would never fill it, however well the others do in a league that stays open.</summary>
    [Fact]
    public void With_five_kick_offs_seven_managers_fill_a_chest_in_some_weeks_and_not_in_most()
    {
        // 2,600 points shared by seven managers are about 371 each in a week.
        const int club = 7, kickoffs = 5, whole = 2_600;
        // One sum for each group of seven in each regular week. The last group is smaller if the
        // managers don't divide evenly by seven.
        double[] brought =
        [
            .. from members in Rival.All.Chunk(club)
               from week in Enumerable.Range(1, Zarn.League.Football.Seasons.Calendar.RegularWeeks)
               select members.Sum(rival => RivalCareer.UsualForChest(rival, new SeasonWeek(2025, SeasonType.REG, week), kickoffs, missed: 2)),
        ];
        // The cast keeps the division from being cut to 0. Between 10% and 30% of the sums must
        // reach the whole chest.
        Assert.InRange(brought.Count(points => points >= whole) / (double)brought.Length, 0.1, 0.3);
    }

    /// <summary>Else players would climb by being away, and clubs win chests by it.</summary>
    [Fact]
    public async Task While_the_league_is_closed_the_others_play_on_but_fill_no_chest_without_a_player()
    {
        const int weeks = 13, managers = 3_000;
        await using TestLeague league = await Fan.Start();
        Player player = await league.SignIn();
        Guid clan = await player.Found("Lonely Crew");
        for (int minute = 0; minute < 3; minute++)
            await league.PassMinute();
        // The player and two others who joined in those three minutes.
        Assert.Equal(3, (await player.Members(clan)).Length);
        JsonNode contest = (await player.Events()).Last(one => (string)one["Type"]! == "Exhibition");
        // With a kicker the line-up surely gets points.
        Assert.Equal(200, (await player.Register(contest, contest.Choose(ItemType.FreeAgent, Position.K, Position.QB, Position.RB, Position.WR, Position.TE))).Status);

        // In another week only the others have scored for the club.
        await league.Server.Service<Database>().Write(db => league.Server.Service<ChestBook>().Add(db, new SeasonWeek(2025, SeasonType.REG, 3), Rival.All.Select(rival => (rival.ProfileId, 1m))));

        // The game was closed before kick-off.
        league.Time!.Advance(TimeSpan.FromDays(7 * weeks));
        await league.Server.CatchUp();
        await player.SignIn();
        // How far the others have filled the only chest depends on who has joined.
        Assert.Single((await player.Tiers()).Split(' '), tier => tier == "1");
        // The player has entered one event in all those weeks, so he comes last, behind all 3,000
        // others.
        Assert.Equal((managers + 1, managers + 1), await Rank());
        long[] others = league.Server.Service<Database>().Read(db => SeasonRanking.Of(db, 2025, [.. Rival.All.Select(rival => rival.ProfileId)])).Select(standing => standing.Points).ToArray();
        Assert.InRange(others.Average() / weeks, 120, 160);
        // Both operands are whole numbers here, so the fraction is dropped: a maximum of 4,172 in
        // 13 weeks still passes as 320.
        Assert.InRange(others.Max() / weeks, 250, 320);

        // The week that ended last ends once more, because the league restarts before the next game.
        await league.Restart();
        await league.Server.CatchUp();
        // Compares manager by manager, so a week counted twice for a single one would show, even
        // where the average hardly moves.
        Assert.Equal(others, league.Server.Service<Database>().Read(db => SeasonRanking.Of(db, 2025, [.. Rival.All.Select(rival => rival.ProfileId)])).Select(standing => standing.Points));

        // Cardinality is the size of the whole ranking, the player included.
        async Task<(int Rank, int Of)> Rank()
        {
            JsonNode page = (await player.Call("leaderboard/requestLeaderboardProfiles", new { LeaderboardName = "SeasonalLeaderboard", ProfileIds = new[] { player.ProfileId } })).Json;
            return ((int)page["Standings"]![0]!["Rank"]!, (int)page["Cardinality"]!);
        }
    }
}
