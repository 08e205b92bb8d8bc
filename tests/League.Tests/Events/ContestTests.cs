/*
 * Checks events from a player's side: that they can be found and entered, that the other managers'
 * line-ups obey the rules, and that scores agree while games are on. Most checks read the JSON
 * answers of the league's services and compare them with each other or with the league's own
 * objects, such as ContestBook and EventRankings. Each test starts its own league and signs in one
 * player. Only the last one moves the clock, first to the kick-off and then minute by minute.
 */
using System.Globalization;
using System.Text.Json.Nodes;
using Xunit.Abstractions;
using Zarn.League.Events;
using Zarn.League.Lineups;
using Zarn.League.Rivals;
using Zarn.League.Scores;
using Zarn.League.Storage;
using Zarn.League.Store;
using Zarn.League.World;

namespace Zarn.League.Tests.Events;

public sealed class ContestTests(ITestOutputHelper output)
{
    /// <summary>
    /// Compares three views of the events: the player's weekly list, the search by tags and the
    /// league's own book. It then makes sure that nobody needs to own a card for an event whose
    /// rules don't demand one.
    /// </summary>
    [Fact]
    public async Task Every_event_can_be_entered_and_is_found_in_all_places()
    {
        await using TestLeague league = await Fan.Start();
        Player player = await league.SignIn();
        JsonNode schedule = (await player.Get($"gateway/v2/spaces/{Player.Space}/entities?type=zarn.schedule&tags=active&offset=0&limit=20")).Json["Entities"]![0]!;
        // The schedule entity only links to the list of games. The player's client takes a path
        // without its leading slash, so host and slash are cut off.
        JsonNode[] games = [.. (await player.Get(new Uri((string)schedule["ExtendedStorage"]!["GetUrl"]!).AbsolutePath[1..])).Json["Schedule"]!.AsArray()!];
        // The first game listed that is still to come by the league's clock. An exhibition about
        // it must be on offer below.
        JsonNode next = games.First(game => (DateTime)game["DateTimeUTC"]! > league.Server.Now);
        await league.Server.CatchUp();

        foreach (int week in (int[])[1, 2])
        {
            List<JsonNode> events = await player.Events(week);
            foreach (JsonNode contest in events)
                output.WriteLine($"{contest["DebugName"]}, cap {contest["Constraint"]!["SalaryCap"]}, {string.Join('/', contest["TargetThresholds"]!.AsArray().Select(target => (int)target!["Threshold"]!))}");
            Assert.All(events.SelectMany(contest => contest["Players"]!.AsArray()), athlete => Assert.InRange((int)athlete!["Salary"]!, 2800, 9800));
            // An event may be listed only once its availability has begun, measured by the
            // league's clock and not the machine's.
            Assert.All(events, contest => Assert.True((DateTime)contest["Dates"]!["Availability"]!["Start"]! <= league.Server.Now));
            // The search by season and week must find as many events as the list. It returns at
            // most 100, so the comparison only works up to that number.
            Assert.Equal(events.Count, (await player.Get($"gateway/v2/spaces/{Player.Space}/entities?type=zarn.event&tags=2025REG,Week{week}&offset=0&limit=100")).Json["Entities"]!.AsArray().Count);
        }
        Assert.Contains(await player.Events(), contest => (string)contest["Type"]! == "Exhibition" && (string)contest["Games"]![0]!["Id"]! == (string)next["GameKey"]!);

        Catalog catalog = league.Server.Service<Catalog>();
        // Picks the events that free agents alone can fill: every rarity rule is either about free
        // agents or has a minimum of zero.
        foreach (Contest contest in league.Server.Service<ContestBook>().All.Where(contest => contest.Rules.Rarities.All(rule => rule.Rarity == ItemType.FreeAgent || rule.Min == 0)))
        {
            // A free agent without a salary in this event can't be fielded there, so only those
            // with one become candidates.
            Scout.Candidate[] free = [.. catalog.WithTags(["FreeAgent"]).Where(item => contest.SalaryOf(item.Card!) is not null)
                .Select(item => new Scout.Candidate(item.ItemId, item.Card!, contest.SalaryOf(item.Card!)!.Value, 0))];
            // No pick means that no line-up of free agents fits the event's rules.
            Assert.True(Scout.Pick(contest, free) is not null, $"{contest.DebugName} needs cards");
        }
    }

    /// <summary>
    /// Looks at the other managers first through the league's own services, for twelve events, and
    /// then through the answers that a player gets when opening a ranking, a line-up, a score and a
    /// profile.
    /// </summary>
    [Fact]
    public async Task Other_managers_keep_the_rules_and_can_be_looked_at()
    {
        await using TestLeague league = await Fan.Start();
        Player player = await league.SignIn();
        await player.Events();
        Database database = league.Server.Service<Database>();
        foreach (Contest contest in league.Server.Service<ContestBook>().All.Take(12))
        {
            Ranking ranking = database.Read(db => league.Server.Service<EventRankings>().At(db, contest, league.Server.Now));
            Assert.InRange(ranking.All.Count, 150, 1200);
            foreach (RankedDeck deck in ranking.All.Take(40))
            {
                // A ranking holds only ids and scores, so the line-up is fetched separately and
                // its card ids are turned back into cards through the catalog.
                Lineup lineup = database.Read(db => league.Server.Service<EventRankings>().LineupOf(db, contest, deck.PlayerId))!;
                Card[] cards = [.. lineup.Active.Select(card => league.Server.Service<Catalog>().Item(card.CardId)!.Card!)];
                // The rules are applied afresh to the cards, and the result must equal the salary
                // that the line-up states.
                Assert.Equal(lineup.Salary, LineupRules.Check(contest, cards));
            }
        }

        JsonNode first = (await player.Events())[0];
        JsonNode page = (await player.Backend("leaderboard", $"events/{first.Id()}/positions?start=0&end=100", version: 3)).Json;
        // The end of the range is exclusive: 0 to 100 gives 100 rows, not 101.
        Assert.Equal(100, page["Positions"]!.AsArray().Count);
        Assert.All(page["Positions"]!.AsArray(), row => Assert.NotEmpty((string)row!["PlayerName"]!));
        string rival = (string)page["Positions"]![7]!["PlayerId"]!;
        // The second id is made up and belongs to nobody, so it must be left out of the answer
        // without spoiling the line-up of the first.
        Assert.Single((await player.Backend("events", $"events/{first.Id()}/lineups/profiles?profileIds={rival}%2C{Guid.NewGuid()}")).Json["PlayerLineups"]!.AsArray());
        Assert.Equal(5, (await player.Backend("deckscores", $"events/{first.Id()}/profile/{rival}/deckscore", version: 2)).Json["CardScores"]!.AsArray().Count);

        // The profile of another manager shows statistics from earlier events.
        JsonNode stats = (await player.Get($"gateway/v1/profiles/{rival}/stats?statNames=CompletedEventSum%2CTotalScoreMax%2CRankMin")).Json["Stats"]!;
        Assert.Equal(3, stats.AsObject().Count);
        // The values arrive as text with a decimal point, so they are parsed independently of the
        // machine's culture.
        Assert.All(stats.AsObject(), stat => Assert.True(double.Parse((string)stat.Value!["Value"]!, CultureInfo.InvariantCulture) >= 1));
        JsonNode face = (await player.Backend("persona", $"personas?profileIds={rival}")).Json["Personas"]![0]!;
        // The colour is six upper-case hexadecimal digits, without a leading hash sign.
        Assert.Matches("^[0-9A-F]{6}$", (string)face["AvatarBackground"]!);
    }

    /// <summary>Checks an event about one game and one about several games, where the coach helps in only one of them.</summary>
    [Fact]
    public async Task Other_managers_call_their_coach_and_their_line_ups_add_up_to_their_scores()
    {
        await using TestLeague league = await Fan.Start();
        Player player = await league.SignIn();
        foreach (string name in (string[])["Thursday Night", "Sunday Early Slate"])
        {
            // Several events can share a title. The player enters the first of them, and the last
            // is the one whose leaders are watched.
            JsonNode[] group = [.. (await player.Events()).Where(contest => (string)contest["TitleEventName"]! == name)];
            // Registering has to come before the jump, which takes the league to the kick-off.
            await player.Register(group[0], group[0].Choose(ItemType.FreeAgent, Fan.Five));
            await league.Server.Jump(league.Server.Service<ContestBook>().Find(group[0].Id())!.Kickoff);
            List<int> calls = [];
            for (int minute = 0; minute < 5; minute++)
            {
                // Moving the clock alone isn't enough: the league then has to catch up with the
                // minute before its scores are read.
                league.Time!.Advance(TimeSpan.FromMinutes(1));
                await league.Server.CatchUp();
                calls.Add(await Check(group[^1]));
            }
            // The number of calls may stay the same from one minute to the next but not fall.
            // Counts of 2, 2, 3, 5, 5 pass, while five equal ones fail the next check.
            Assert.Equal(calls.Order(), calls);
            Assert.True(calls[0] < calls[^1], name);
        }

        // Counts how often the leaders have called their coach.
        async Task<int> Check(JsonNode contest)
        {
            int calls = 0;
            foreach (JsonNode? leader in (await player.Backend("leaderboard", $"events/{contest.Id()}/positions?start=0&end=20", version: 3)).Json["Positions"]!.AsArray())
            {
                JsonNode score = (await player.Backend("deckscores", $"events/{contest.Id()}/profile/{leader!["PlayerId"]}/deckscore", version: 2)).Json;
                // The score in the ranking and the total of the line-up come from different
                // services and must agree exactly, hence decimal and no tolerance.
                Assert.Equal((decimal)leader["Score"]!, (decimal)score["TotalScore"]!);
                JsonNode lineup = (await player.Backend("events", $"events/{contest.Id()}/lineups/profiles?profileIds={leader["PlayerId"]}")).Json["PlayerLineups"]![0]!;
                int called = lineup["CoachBoosters"]!.AsArray().Count;
                // A booster may have been called without having a score yet, but only one at a
                // time: 3 called and 2 scored pass, 3 and 1 don't, nor do more scores than calls.
                Assert.InRange(called - score["CoachBoosterScores"]!.AsArray().Count, 0, 1);
                calls += called;
            }
            return calls;
        }
    }
}
