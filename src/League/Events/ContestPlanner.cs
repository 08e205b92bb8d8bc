/*
 * Turns a week's schedule and forecast into the contests to announce. Plan groups the games by
 * kick-off, and for each group AddGroup draws one mode and prices the athletes once, so that the
 * contests of all difficulties in it share both. Make then builds one contest per DifficultyPlan.
 * Targets comes last, because the field's expectation is asked of a contest whose cap, slots and
 * rules are already set.
 */
using Zarn.League.Football;
using Zarn.League.Football.Seasons;
using Zarn.League.Games;
using Zarn.League.Store;
using Zarn.League.World;

namespace Zarn.League.Events;

/// <summary>
/// Plans a week's events from its games. Each kick-off has one event about its most promising game and, when there are several games,
/// one about all of them; each event comes in every difficulty.
/// </summary>
internal sealed class ContestPlanner(LeagueWorld world, Catalog catalog, Prizes prizes, IContestField field, LeagueOptions options)
{
    private const int LowestSalary = 2_800;
    private const int HighestSalary = 9_800;
    /// <summary>
    /// Forecasts from this many points on earn HighestSalary.
    /// </summary>
    private const double PointsOfTheBest = 20;
    private const int SalaryStep = 100;
    private const int CapStep = 500;

    private static readonly TimeSpan _shownAfterwards = TimeSpan.FromDays(7);

    private static readonly FieldHabits _field = new(Hunch: 0.1, Collection: 0.5, Doubles: 0.4, Diligence: 1, Coach: true);

    /// <summary>
    /// None is missing here, so a group that draws from this list gets a special mode for certain.
    /// </summary>
    private static readonly SpecialMode[] _modes =
    [
        SpecialMode.DoubleAdrenaline, SpecialMode.MoreBench, SpecialMode.LowerSalaryCap, SpecialMode.BoostedSalaryCap,
        SpecialMode.TripleAdrenaline, SpecialMode.Positions,
    ];

    /// <param name="opens">When registration opens.</param>
    public IReadOnlyList<Contest> Plan(
        SeasonWeek week, IEnumerable<ScheduleGame> games, WeekForecast forecast, DateTime opens)
    {
        IReadOnlyDictionary<Guid, double> projections = forecast.Points;
        List<Contest> contests = [];
        foreach (IGrouping<DateTime, ScheduleGame> kickoff in games.GroupBy(game => game.DateTimeUTC).OrderBy(kickoff => kickoff.Key))
        {
            // An athlete without a forecast counts as 0 points. A group holds at least one game,
            // so MaxBy can't return null.
            ScheduleGame best = kickoff.MaxBy(game => Athletes([game]).Sum(athlete => projections.GetValueOrDefault(athlete.ZarnId)))!;
            // The name goes into the contest ids, which ContestBook keeps unique, so each kick-off
            // of a week needs a name of its own.
            string name = week.NameOf(kickoff.Key);
            AddGroup(name, [best], special: false);
            if (kickoff.Count() > 1)
                AddGroup($"{name} Slate", [.. kickoff], special: true);
        }
        return contests;

        void AddGroup(string name, ScheduleGame[] played, bool special)
        {
            // The seed depends only on the league's seed, the week and the name, so planning the
            // same group again draws the same mode.
            var dice = new Dice(Dice.Seed((ulong)options.Seed, $"{week} {name}"));
            // A special group skips the roll and draws a mode at once; a regular one draws with a
            // chance of one in four.
            SpecialMode mode = special || dice.Chance(0.25) ? dice.Pick(_modes) : SpecialMode.None;
            (Athlete Athlete, int Salary)[] salaries = [.. Athletes(played).Select(athlete => (athlete, Salary(projections.GetValueOrDefault(athlete.ZarnId))))];
            contests.AddRange(DifficultyPlan.All
                .Select(plan => Make(plan, week, name, played, mode, salaries, opens) with { EventCategory = special ? "Special" : "Regular" })
                .Select(contest => contest with { TargetThresholds = Targets(contest, forecast) }));
        }
    }

    private Contest Make(
        DifficultyPlan plan, SeasonWeek week, string name, ScheduleGame[] games, SpecialMode mode, (Athlete Athlete, int Salary)[] salaries, DateTime opens)
    {
        const int moreBench = 2;
        const double lowerCap = 0.9, boostedCap = 1.1;
        // Plan groups by kick-off, so the first game's time holds for all of them.
        DateTime kickoff = games[0].DateTimeUTC;
        DateTime end = kickoff + options.Pace.GameLength();
        // The switch binds tighter than the product: a plan's 0.78 becomes 0.78 * 0.9 = 0.702
        // under LowerSalaryCap.
        double share = plan.CapShare * mode switch
        {
            SpecialMode.LowerSalaryCap => lowerCap,
            SpecialMode.BoostedSalaryCap => boostedCap,
            _ => 1,
        };
        int dearest = CostOfTheDearest(salaries);
        // Gives 20, 40 or 60, as the mode multiplies the plan's 20.
        int adrenaline = mode switch
        {
            SpecialMode.DoubleAdrenaline => 2,
            SpecialMode.TripleAdrenaline => 3,
            _ => 1,
        } * DifficultyPlan.Adrenaline;
        int bench = DifficultyPlan.BenchedSlots + (mode == SpecialMode.MoreBench ? moreBench : 0);
        // CostOfTheDearest also takes at most one QB and one K. Change both together, or the cap
        // is measured against a line-up that these rules forbid.
        PositionRule[] positions = [new(Position.QB, Max: 1), new(Position.K, Max: 1)];
        // Constraint holds the values after the mode's changes, UIData those before them. A rarity
        // rule with a minimum is dropped when the catalog has no player card of that rarity, since
        // no line-up could meet it. GroupId leaves out the difficulty and so joins the contests of
        // a group.
        return new Contest
        {
            Id = NamedId.Of($"{options.Seed} {week} {name} {plan.Type}"),
            GroupId = NamedId.Of($"{options.Seed} {week} {name}"),
            DebugName = $"{week} {name} {plan.Type}",
            TitleEventName = name,
            Type = plan.Type,
            Mode = plan.Mode,
            Rarity = plan.Rarity,
            Dates = new ContestDates(new Period(opens, end), new Period(opens, end + _shownAfterwards)),
            Constraint = new Constraint(Cap(share, dearest), adrenaline, DifficultyPlan.ActiveSlots, bench),
            Tier = (int)plan.Type + 1,
            Rules = new ContestRules(
                mode == SpecialMode.Positions ? [.. positions, new PositionRule(Position.WR, Min: 2), new PositionRule(Position.TE, Min: 1)] : positions,
                [.. plan.Rarities.Where(rule => rule.Min == 0 || catalog.WithTags(["Player", rule.Rarity]).Length > 0)],
                plan.AllowBenchingFreeAgent),
            Games = [.. games.Select(game => new GameReference(game.GameKey))],
            Players = [.. salaries.Select(one => new AthleteSalary(one.Athlete.ZarnId, one.Salary))],
            SalaryRules = new SalaryRules(Premium: 1, Legendary: 1, FreeAgent: 1),
            LendsEverybody = false,
            PaysTheFirst = false,
            Field = _field,
            UIData = new ContestLook(new GameMode(mode, DifficultyPlan.Adrenaline, Cap(plan.CapShare, dearest), DifficultyPlan.BenchedSlots)),
            Week = week,
            Kickoff = kickoff,
        };
    }

    private ScoreTarget[] Targets(Contest contest, WeekForecast forecast)
    {
        const int step = 5;
        double expected = field.Expected(contest, forecast);
        ItemAmount[][] rewards = prizes.ForTargets(contest.Type);
        // Rounds to steps of 5, but to no less than 5, 10 and 15 by rank, so that an expectation
        // of 0 still gives rising targets. With 100 expected, shares of 0.95, 1.22 and 1.52 give
        // 95, 120 and 150.
        return [.. DifficultyPlan.Of(contest.Type).TargetsIn(contest.Week.Type).Select((share, rank) =>
            new ScoreTarget(Math.Max(rank + 1, (int)Math.Round(expected * share / step)) * step, ScoreTarget.Ranks[rank], rewards[rank]))];
    }

    private IEnumerable<Athlete> Athletes(ScheduleGame[] games) => games
        .SelectMany(game => world.Squad(game.AwayTeam).Concat(world.Squad(game.HomeTeam)))
        .Where(athlete => athlete.HasCards);

    /// <summary>The salary of the five dearest athletes who may stand in a line-up together.</summary>
    private static int CostOfTheDearest((Athlete Athlete, int Salary)[] salaries) => salaries.OrderByDescending(one => one.Salary)
        .GroupBy(one => one.Athlete.Position)
        .SelectMany(position => position.Take(position.Key is Position.QB or Position.K ? 1 : DifficultyPlan.ActiveSlots))
        .Select(one => one.Salary).OrderDescending().Take(DifficultyPlan.ActiveSlots).Sum();

    /// <summary>
    /// Rounds to the nearest 500: 0.78 of 40,000 is 31,200 and becomes 31,000.
    /// </summary>
    private static int Cap(double share, int dearest) => (int)Math.Round(share * dearest / CapStep) * CapStep;

    /// <summary>
    /// Rises in a straight line from the lowest salary at 0 points and rounds to hundreds: 10
    /// points are half of 20, so 2,800 + 0.5 * 7,000 = 6,300.
    /// </summary>
    private static int Salary(double points)
    {
        double share = Math.Min(points / PointsOfTheBest, 1);
        return (int)Math.Round((LowestSalary + (share * (HighestSalary - LowestSalary))) / SalaryStep) * SalaryStep;
    }
}
