/*
 * Measures how the league copes with many listeners, many simultaneous requests and a long season.
 * The first test opens 2,000 live connections in real time and compares when each of them hears
 * the same play. The second times thirty rankings requested together, and the third moves a
 * league's clock through months while recording its memory. Their limits are wall-clock times and
 * megabytes, so the results also depend on the machine.
 */
using System.Diagnostics;
using System.Text.Json.Nodes;
using Xunit.Abstractions;
using Zarn.League.Games;
using Zarn.League.World;

namespace Zarn.League.Tests.Events;

/// <summary>Many listeners, and many weeks.</summary>
public sealed class CrowdTests(ITestOutputHelper output)
{
    private const int Listeners = 2_000;
    /// <summary>
    /// How many different plays each listener waits for before it stops.
    /// </summary>
    private const int Plays = 20;

    [Fact]
    [Trait("Category", "Measures")]
    public async Task Two_thousand_hear_a_play_within_a_quarter_of_a_second()
    {
        // One player opens all connections, and so gets the allowance of that many players.
        await using TestLeague league = await TestLeague.Start(
            options => options with { Pace = Pace.Test, Store = EventStore.Content, RequestsPerSecond = Listeners, ConnectionsPerAddress = 2 * Listeners, LiveSubjects = 3 * Listeners }, realTime: true);
        Player player = await league.SignIn();
        JsonNode contest = await player.Event("Exhibition");
        JsonNode lineup = (await player.Register(contest, contest.Choose(ItemType.FreeAgent, Fan.Five))).Json;
        // Fetched once and shared by all connections, so that opening them doesn't cost a request
        // for a token each.
        string token = await Ear.TokenOf(player);
        // Jumps to ten seconds before the kick-off, which leaves all listeners time to connect.
        await league.Server.Jump(league.Server.Service<LeagueSeason>().NextChange()!.Value.AddSeconds(-10));
        var ears = new Ear[Listeners];
        // Connects at most 50 at a time. Each run writes only to its own place in the array, so no
        // lock is needed.
        await Parallel.ForAsync(0, Listeners, new ParallelOptions { MaxDegreeOfParallelism = 50 }, async (number, _) =>
        {
            ears[number] = await Ear.Open(league, player, token);
            await ears[number].Subscribe(Ear.Plays(contest), Ear.Deck(lineup));
            // Waiting for a first frame shows that the league has answered. A null means that it
            // closed the connection, and then its log goes into the message.
            if (await ears[number].Next() is null)
                Assert.Fail($"{number} was turned away: {string.Join('\n', league.Log)}");
        });
        output.WriteLine($"Everybody is there at {league.Server.Now:T}");

        // All listeners read at the same time. One after the other, the later ones would note when
        // they were read and not when the play arrived.
        Dictionary<long, long>[] heard = await Task.WhenAll(ears.Select(Times));
        // Only plays that every listener heard are compared. If one arrives after 5, 30 and 180
        // ms, its spread is 175 ms. The spreads are sorted, so the middle one is the median and
        // the last the largest.
        double[] spreads =
        [
            .. heard[0].Keys.Where(play => heard.All(times => times.ContainsKey(play))).Select(play => heard.Select(times => times[play]).ToArray())
                .Select(times => Stopwatch.GetElapsedTime(times.Min(), times.Max()).TotalMilliseconds).Order(),
        ];
        output.WriteLine($"{spreads.Length} plays, from the first to the slowest {spreads[spreads.Length / 2]:0} ms, {spreads[^1]:0} ms at most");
        // The limit applies to the median, so a single slow play doesn't fail the test. The
        // largest spread is only printed.
        Assert.InRange(spreads[spreads.Length / 2], 0, 250);
        foreach (Ear ear in ears)
            await ear.DisposeAsync();

        async Task<Dictionary<long, long>> Times(Ear ear)
        {
            // Notes when each play was heard, by its sequence number, so that the same play can be
            // matched between listeners. A repeated number doesn't count twice towards the 20.
            Dictionary<long, long> times = [];
            while (times.Count < Plays)
            {
                JsonNode frame = (await ear.Next(TimeSpan.FromMinutes(1)))!;
                // The connection also listens to the line-up's score. Such frames are read and
                // passed over, as are those with another message type.
                if (frame.IsAbout(Ear.Plays(contest)) && (int)frame["messageType"]! == 1)
                    times[(long)frame["seq"]!] = Stopwatch.GetTimestamp();
            }
            return times;
        }
    }

    /// <summary>The first of them makes the league work out the line-ups of all other managers, for which the rest wait.</summary>
    [Fact]
    [Trait("Category", "Measures")]
    public async Task Thirty_who_ask_at_once_have_the_ranking_of_an_event_to_come_within_a_second()
    {
        await using TestLeague league = await Fan.Start();
        Player[] players = [.. Enumerable.Range(1, 30).Select(number => league.StrangerElsewhere(number))];
        // Everybody is signed in, and the event is known, before the clock starts, so that only
        // the rankings are timed.
        await Task.WhenAll(players.Select(player => player.SignIn()));
        JsonNode contest = await players[0].Event("Exhibition", week: 2);
        long asked = Stopwatch.GetTimestamp();
        Reply[] rankings = await Task.WhenAll(players.Select(player => player.Backend("leaderboard", $"events/{contest.Id()}/positions?start=0&end=100", version: 3)));
        // Taken after all answers are in, so it is the waiting time of the slowest.
        TimeSpan last = Stopwatch.GetElapsedTime(asked);
        output.WriteLine($"The last one waited {last.TotalMilliseconds:0} ms");
        Assert.All(rankings, ranking => Assert.NotEmpty(ranking.Json["Positions"]!.AsArray()));
        Assert.InRange(last, TimeSpan.Zero, TimeSpan.FromSeconds(1));
    }

    /// <summary>A player takes part in every first event of a week, all season long.</summary>
    [Fact]
    [Trait("Category", "Memory")]
    public async Task A_season_leaves_nothing_behind_in_memory()
    {
        await using TestLeague league = await Fan.Start();
        Player player = await league.SignIn();
        List<long> memory = [];
        // Each pass enters an event and then moves the clock on by an hour, so the loop comes to
        // its end in January.
        while (league.Server.Now < new DateTime(2026, 1, 5, 0, 0, 0, DateTimeKind.Utc))
        {
            // Weeks are counted from 2 September 2025. Noon on 16 September is 14.5 days later,
            // which makes 2 whole weeks and so week 3.
            int week = 1 + (int)((league.Server.Now - new DateTime(2025, 9, 2, 0, 0, 0, DateTimeKind.Utc)).TotalDays / 7);
            // Events whose availability has ended are passed over, because they can't be entered
            // any more.
            JsonNode contest = (await player.Events(week)).First(one => (string)one["Mode"]! == "freeagent" && one["Dates"]!["Availability"]!["End"]!.GetValue<DateTime>() > league.Server.Now);
            await player.Register(contest, contest.Choose(ItemType.FreeAgent, Fan.Five));
            DateTime before = league.Server.Now;
            while (league.Server.Now < before.AddHours(1))
            {
                // Every simulated minute the league catches up and the player asks for score and
                // ranking, so that whatever these requests leave in memory would pile up.
                league.Time!.Advance(TimeSpan.FromMinutes(1));
                await league.Server.CatchUp();
                await player.Score(contest);
                await player.Backend("leaderboard", $"events/{contest.Id()}/positions?start=0&end=100", version: 3);
                // Extends the player's session every 30 simulated minutes, as the clock runs
                // through far more time than a usual visit.
                if ((int)(league.Server.Now - before).TotalMinutes % 30 == 0)
                    await player.Call("authentication/extendSession", new { });
            }
            // A full collection comes first, so that only objects still in use count. The shift
            // turns bytes into megabytes.
            memory.Add(GC.GetTotalMemory(forceFullCollection: true) >> 20);
        }
        output.WriteLine($"MB after each event: {string.Join(' ', memory)}");
        // Compares with the value a quarter of the way through, so what fills up early on isn't
        // taken for a leak. From 120 MB there, the end may reach 160.
        Assert.InRange(memory[^1], 0, memory[memory.Count / 4] + 40);
    }
}
