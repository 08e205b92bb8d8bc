/*
 * Plays whole seasons between simulated managers and measures how often targets are reached, what
 * prizes are worth and how much the coach adds. PlayedSeason supplies each event with its forecast
 * and scores, RivalField supplies the teams that enter it, and the tests turn the teams' scores
 * into shares or sums that must lie within a range. The first test keeps every team's outcome as a
 * Result, which the later steps group by difficulty, event and manager. The others start leagues
 * of their own, so no state passes between tests.
 */
using Xunit.Abstractions;
using Zarn.League.Events;
using Zarn.League.Football;
using Zarn.League.Football.Seasons;
using Zarn.League.Games;
using Zarn.League.Rivals;
using Zarn.League.Scores;
using Zarn.League.Store;
using Zarn.League.Tests.Balance;
using Zarn.League.World;

namespace Zarn.League.Tests.Events;

/// <summary>A season of events, played by the other managers alone, to see whether targets and prizes are fair.</summary>
public sealed class BalanceTests(ITestOutputHelper output)
{
    [Fact]
    [Trait("Category", "Long")]
    public async Task Half_of_all_managers_reach_bronze_one_in_five_silver_one_in_twenty_gold()
    {
        await using TestLeague league = await TestLeague.Start();
        (Catalog catalog, RivalField rivals) = (league.Server.Service<Catalog>(), league.Server.Service<RivalField>());
        Prizes prizes = league.Server.Service<Prizes>();
        List<Result> results = [];
        foreach ((Contest contest, WeekForecast forecast, RivalScores scores) in PlayedSeason.Of(league.Server))
        {
            // The field consists of these teams alone, and the ranking is built from all of them,
            // so looking up any of their managers below finds a place.
            RivalTeam[] teams = rivals.Of(contest, forecast);
            var ranking = new Ranking(teams.Select(team => new RankedDeck(team.Manager.ProfileId, team.Id, scores.Of(team))));
            results.AddRange(teams.Select(team => new Result(contest, team, ranking.Of(team.Manager.ProfileId)!)));
        }

        foreach (IGrouping<Difficulty, Result> type in results.GroupBy(result => result.Contest.Type).OrderBy(type => type.Key))
        {
            // Averaging ones and zeros gives the share that reaches a target: 3 of 20 teams make
            // 0.15. A team that reaches gold counts for bronze and silver too, as thresholds rise
            // with the rank.
            double[] shares = [.. Enumerable.Range(0, 3).Select(rank => type.Average(result => result.Reaches(rank) ? 1.0 : 0))];
            output.WriteLine($"{type.Key}: bronze {shares[0]:P1}, silver {shares[1]:P1}, gold {shares[2]:P1}, {type.Average(result => result.Place.Score):0} points");
            // Counts places in the first ten of every event of this difficulty together, by the
            // positions in the line-up.
            Dictionary<string, int> winners = type.Where(result => result.Place.Position <= 10).CountBy(result => result.Kind).ToDictionary();
            foreach ((string kind, int count) in type.CountBy(result => result.Kind).OrderByDescending(kind => kind.Value).Take(6))
            {
                output.WriteLine($"  {kind}: {(double)count / type.Count():P0} of all, {(double)winners.GetValueOrDefault(kind) / winners.Values.Sum():P0} of the first ten");
                // Each of the six commonest kinds needs at least one place in the first ten over
                // the season, or a popular way to build a line-up would be hopeless.
                Assert.True(winners.ContainsKey(kind), $"{kind} never wins");
            }
            Assert.InRange(shares[0], 0.45, 0.55);
            Assert.InRange(shares[1], 0.16, 0.24);
            Assert.InRange(shares[2], 0.03, 0.07);
            // If most managers fielded the same five, one with another athlete would always end up first or last.
            double alike = type.GroupBy(result => result.Contest.Id).Average(contest => contest.CountBy(result => result.Five).Max(five => five.Value) / (double)contest.Count());
            output.WriteLine($"  {alike:P0} field the same five");
            // For each event the largest group with the same five is divided by the number of
            // teams, and these shares are averaged. With 400 teams, 60 equal fives make 0.15, the
            // most allowed.
            Assert.InRange(alike, 0, 0.15);
        }

        // Three evenings' worth of the easiest events, for a month.
        const int events = 3, days = 30;
        Guid coins = catalog.Currency(CurrencyTag.Soft);
        Result[] exhibitions = [.. results.Where(result => result.Contest.Type == Difficulty.Exhibition)];
        // Takes the average coins from targets and rank prizes of one exhibition, times 90 events.
        // Other kinds of item are left out here.
        double won = events * days * exhibitions.Average(result => result.Won(prizes).Where(item => item.ItemId == coins).Sum(item => item.Quantity));
        int experience = events * days * DifficultyPlan.Of(Difficulty.Exhibition).Experience;
        // The condition itself uses up the experience, so the levels must be walked through once
        // and in order. With 250 points and levels that cost 100 each, the first two leave 150 and
        // 50 and pay their rewards, and the third would leave -50 and ends the loop.
        foreach (Level level in catalog.Content.Levels.TakeWhile(level => (experience -= level.Experience) >= 0))
            won += level.Rewards.Where(item => item.ItemId == coins).Sum(item => item.Quantity);
        // An offer lists what it takes as a negative quantity, so -500 coins become a price of
        // 500.
        int price = -catalog.Content.Offers.First(offer => offer.Has("Shop") && offer.Has("LeaguePack") && offer.Has("Bronze")).Items.Single(item => item.ItemId == coins).Quantity;
        output.WriteLine($"A beginner wins {won / days:0} coins a day; a pack costs {price}");
        Assert.True(won / days >= price);

        const int eventsOfYear = 70;
        // The imagined player scores like the average exhibition team in each of the 70 events.
        double year = eventsOfYear * exhibitions.Average(result => (double)result.Place.Score);
        // Adds up each manager's scores over just those events that RivalCareer counts for that
        // manager, to be comparable with a player's year.
        double[] years = [.. results.Where(result => RivalCareer.Includes(result.Team.Manager, result.Contest.Id))
            .GroupBy(result => result.Team.Manager, (_, events) => events.Sum(result => (double)result.Place.Score))];
        double ahead = years.Average(other => other > year ? 1.0 : 0);
        output.WriteLine($"{ahead:P0} have a better year than who enters an event every day, the best {years.Max():0} points to {year:0}");
        Assert.InRange(ahead, 0.2, 0.7);
    }

    /// <summary>The best athletes rest in the preseason. If that counted as their form, the first week's targets would be far too low.</summary>
    [Fact]
    [Trait("Category", "Long")]
    public async Task The_preseason_and_the_first_week_after_it_are_as_hard_as_any_other()
    {
        // The weeks played are the whole preseason and the one week that follows it.
        const int seasons = 10, weeks = Calendar.PreseasonWeeks + 1;
        await using TestLeague league = await TestLeague.Start();
        RivalField rivals = league.Server.Service<RivalField>();
        // Pools the teams of all ten seeds by week. Each entry holds a 1 or 0 for every target of
        // the event, so that averaging one position over a week gives the share that reached that
        // target.
        ILookup<(SeasonType Type, int Number), double[]> reached =
        (
            from seed in Enumerable.Range(1, seasons)
            from played in PlayedSeason.Of(league.Server, weeks, (ulong)seed, preseason: true)
            from team in rivals.Of(played.Contest, played.Forecast)
            let score = played.Scores.Of(team)
            select (played.Contest.Week, Targets: played.Contest.TargetThresholds.Select(target => score >= target.Threshold ? 1.0 : 0).ToArray())
        ).ToLookup(one => (one.Week.Type, one.Week.Number), one => one.Targets);
        // A lookup counts its distinct keys, so this fails if a week had no events or no teams and
        // would otherwise go unchecked below.
        Assert.Equal(weeks, reached.Count);
        foreach (IGrouping<(SeasonType Type, int Number), double[]> week in reached)
        {
            double[] shares = [.. Enumerable.Range(0, 3).Select(rank => week.Average(targets => targets[rank]))];
            output.WriteLine($"{week.Key}: bronze {shares[0]:P1}, silver {shares[1]:P1}, gold {shares[2]:P1}");
            Assert.InRange(shares[0], 0.35, 0.60);
            Assert.InRange(shares[1], 0.10, 0.24);
            Assert.InRange(shares[2], 0.01, 0.07);
        }
    }

    [Fact]
    [Trait("Category", "Long")]
    public async Task Using_the_coach_well_earns_a_third_to_two_thirds_more()
    {
        const int players = 4;
        await using TestLeague league = await TestLeague.Start();
        (Catalog catalog, RivalField rivals) = (league.Server.Service<Catalog>(), league.Server.Service<RivalField>());
        Prizes prizes = league.Server.Service<Prizes>();
        // Converts all winnings to coins, so that they can be added up. One unit of the hard
        // currency counts as 25 coins, and packs count at their shop price. Items that are missing
        // here are worth nothing in the sums.
        Dictionary<Guid, int> worth = new() { [catalog.Currency(CurrencyTag.Soft)] = 1, [catalog.Currency(CurrencyTag.Hard)] = 25 };
        foreach (string metal in (string[])["Bronze", "Silver", "Gold"])
            worth[catalog.WithTags(["Claimable", "LeaguePack", metal])[0].ItemId] = -catalog.Content.Offers.First(offer => offer.Has("Shop") && offer.Has("LeaguePack") && offer.Has(metal)).Items[0].Quantity;
        PlayedEvent[] season = [.. PlayedSeason.Of(league.Server)];
        var cards = new CardWorth(league, season);
        Collections collections = await Collections.Of(league, "A season of an event a day", players);

        double alone = 0, coached = 0;
        // Both sums run over the same ranked events and the same line-ups, so their quotient shows
        // the effect of the coach alone.
        foreach (PlayedEvent played in season.Where(played => played.Contest.Mode == Contest.Ranked))
        {
            double[] others = [.. rivals.Of(played.Contest, played.Forecast).Select(team => (double)played.Scores.Of(team))];
            // OfType drops the nulls, so an owner for whom no line-up is picked adds to neither
            // sum.
            foreach (Card[] five in collections.Owners.Select(own => cards.Pick(played, own)).OfType<Scout.Candidate[]>().Select(five => five.Select(card => card.Card).ToArray()))
            {
                alone += Paid(played.Earned(five));
                coached += Paid(played.Earned(five, PlayedEvent.WellCoached));
            }

            // Pays the rewards of the highest target reached plus the prize for the rank. The rank
            // is one more than the number of rivals with a higher score, so a tie takes the better
            // rank: 100 points against 120, 100 and 90 come second.
            double Paid(double score) => (played.Contest.TargetThresholds.LastOrDefault(target => target.Threshold <= score)?.Rewards ?? [])
                .Concat(prizes.ForRank(played.Contest, 1 + others.Count(other => other > score))).Sum(item => item.Quantity * worth.GetValueOrDefault(item.ItemId));
        }
        output.WriteLine($"{coached / alone:0.00} times as much with the coach");
        Assert.InRange(coached / alone, 1.3, 1.7);
    }

    /// <summary>
    /// One team's outcome in one event. Kind and Five are sorted before joining, so the same
    /// positions or athletes in another order give the same text and fall into one group.
    /// </summary>
    private sealed record Result(Contest Contest, RivalTeam Team, RankedDeck Place)
    {
        /// <summary>Positions of the line-up, such as "QB RB WR WR TE".</summary>
        public string Kind { get; } = string.Join(' ', Team.Cards.Select(card => card.Card.Pos).Order());

        /// <summary>The athletes in the line-up, whichever of their cards are fielded.</summary>
        public string Five { get; } = string.Join(' ', Team.Cards.Select(card => card.Card.ZarnId).Order());

        /// <summary>
        /// The rank is an index into the event's targets: 0 for bronze, 1 for silver and 2 for
        /// gold.
        /// </summary>
        public bool Reaches(int rank) => Place.Score >= Contest.TargetThresholds[rank].Threshold;

        /// <summary>
        /// Only the highest target reached pays, not those below it as well, which needs the
        /// targets in rising order. With thresholds of 80, 100 and 120, a score of 110 brings the
        /// rewards of the second. Below the first there are none, but the prize for the position is
        /// still added.
        /// </summary>
        public IEnumerable<ItemAmount> Won(Prizes prizes) =>
            (Contest.TargetThresholds.LastOrDefault(target => target.Threshold <= Place.Score)?.Rewards ?? []).Concat(prizes.ForRank(Contest, Place.Position));
    }
}
