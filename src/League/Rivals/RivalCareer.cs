using Zarn.League.Football;
using Zarn.League.Football.Seasons;
using Zarn.League.Games;
using Zarn.League.Personas;
using Zarn.League.Rankings;
using Zarn.League.Statistics;
using Zarn.League.Storage;

namespace Zarn.League.Rivals;

/// <summary>Makes up a rival's level and statistics. They follow from the rival's skill and from how far the season is.</summary>
internal sealed class RivalCareer(LeagueClock clock) : ICareers, IManagerLevels
{
    private const int FirstYear = 2025;
    private const int EventsInWeek = 5;
    private const int WeeksInYear = Calendar.RegularWeeks + Calendar.PlayoffWeeks;

    /// <summary>The luck an event needs for gold, silver and bronze: one event in twenty, one in five, and half of them have it.</summary>
    private static readonly (string Target, double Luck)[] _targets =
        [(Statistic.GoldTargets, 1.64), (Statistic.SilverTargets, 0.84), (Statistic.BronzeTargets, 0)];

    public IReadOnlyDictionary<string, double>? Of(Guid profile) => Rival.Of(profile) is { } rival ? Of(rival, clock.Now) : null;

    public Dictionary<Guid, int> Of(Db db, IReadOnlyCollection<Guid> profiles) =>
        profiles.Distinct().Select(Rival.Of).OfType<Rival>().ToDictionary(rival => rival.ProfileId, rival => Level(rival, clock.Now));

    /// <summary>The rival's level: one more every six weeks of the season for the worst rivals, every three for the best.</summary>
    public static int Level(Rival rival, DateTime now)
    {
        const int highest = 100;
        const double ofTheWorst = 6, fewerOfTheBest = 3;
        return Math.Min(highest, rival.FirstLevel + (int)(Weeks(now) / (ofTheWorst - (rival.Skill * fewerOfTheBest))));
    }

    private static Dictionary<string, double> Of(Rival rival, DateTime now)
    {
        const double usual = 64, spread = 16, usualLate = 0.25, managers = 700;
        var dice = new Dice(Dice.Seed(0, $"career {rival.Number}"));
        Dictionary<string, double> career = new()
        {
            [Statistic.ManagerLevel] = Level(rival, now),
            [Statistic.BestRank] = managers,
            [Statistic.LatestScore] = 0,
        };
        foreach (string name in (string[])
            [Statistic.CompletedEvents, Statistic.ScoreSum, Statistic.BestScore, Statistic.CrunchtimeSum, Statistic.BestCrunchtime, .. _targets.Select(target => target.Target)])
            career[name] = 0;
        for (int played = Events(rival, now); played > 0; played--)
        {
            double luck = Normal(dice) + rival.Skill - 0.5;
            double score = Math.Round(Math.Max(0, usual + (luck * spread)), 1);
            double late = Math.Round(score * usualLate * 2 * dice.Roll(), 1);
            career[Statistic.CompletedEvents]++;
            career[Statistic.BestRank] = Math.Min(career[Statistic.BestRank], 1 + Math.Floor(managers * ShareAbove(luck)));
            career[Statistic.LatestScore] = score;
            career[Statistic.ScoreSum] += score;
            career[Statistic.BestScore] = Math.Max(career[Statistic.BestScore], score);
            career[Statistic.CrunchtimeSum] += late;
            career[Statistic.BestCrunchtime] = Math.Max(career[Statistic.BestCrunchtime], late);
            if (Array.Find(_targets, target => luck >= target.Luck).Target is { } reached)
                career[reached]++;
        }
        career[Statistic.Registrations] = career[Statistic.CompletedEvents];
        return career;
    }

    /// <summary>
    /// Whether an event counts for the rival in the year's ranking: the better the rival, the more events do. Rivals take part in
    /// nearly every event, which no player has the time for; if all of them counted, every player would come last.
    /// </summary>
    public static bool Includes(Rival rival, Guid contest) => new Dice(Dice.Seed(0, $"year of {rival.Number} {contest}")).Chance(rival.Skill);

    /// <summary>
    /// The points for the year's ranking that the rival usually earns in a week with so many kick-offs. A little fewer when only one was
    /// missed: rivals who did well in the others keep what they have, so together they would have too many.
    /// </summary>
    public static long UsualForYear(Rival rival, SeasonWeek week, int kickoffs, int missed)
    {
        const double ofTheBest = 280, ofTheBestInPreseason = 190, luck = 60, enough = 3, withoutOne = 0.85;
        double points = (rival.Skill * (week.Type == SeasonType.PRE ? ofTheBestInPreseason : ofTheBest)) + (LuckIn(week, rival) * luck);
        return (long)Math.Round(Math.Max(0, points) * Math.Min(1, kickoffs / enough) * (missed == 1 && kickoffs > 1 ? withoutOne : 1));
    }

    /// <summary>The points that the rival usually brings into the club's chest in such a week: as many as in a league that never closes.</summary>
    public static double UsualForChest(Rival rival, SeasonWeek week, int kickoffs, int missed)
    {
        const double ofTheWorst = 250, moreOfTheBest = 200, luck = 120, enough = 5, withoutOne = 0.92;
        double points = ofTheWorst + (rival.Skill * moreOfTheBest) + (LuckIn(week, rival) * luck);
        return points * Math.Min(1, kickoffs / enough) * (missed == 1 && kickoffs > 1 ? withoutOne : 1);
    }

    /// <summary>From -1 to 1, and always the same for the same week.</summary>
    private static double LuckIn(SeasonWeek week, Rival rival) => (2 * new Dice(Dice.Seed(0, $"week of {rival.Number} {week}")).Roll()) - 1;

    /// <summary>How many events the rival has played: at least two for each level, because levels come from playing.</summary>
    private static int Events(Rival rival, DateTime now) => (2 * Level(rival, now)) + (int)(Weeks(now) * EventsInWeek * rival.Skill);

    /// <summary>The weeks of all seasons until now. None passes between two seasons.</summary>
    private static double Weeks(DateTime now)
    {
        int year = SeasonRanking.YearOf(now);
        double weeks = Math.Clamp((now - Calendar.WeekStart(year, SeasonType.REG, 1)).TotalDays / 7, 0, WeeksInYear);
        return ((year - FirstYear) * WeeksInYear) + weeks;
    }

    /// <summary>A roll that is about normally distributed, from the sum of a few even ones.</summary>
    private static double Normal(Dice dice)
    {
        const int rolls = 12;
        double sum = 0;
        for (int roll = 0; roll < rolls; roll++)
            sum += dice.Roll();
        return sum - (rolls / 2.0);
    }

    /// <summary>The share of managers who have more luck than this. An approximation, good enough for a ranking.</summary>
    private static double ShareAbove(double luck) => 1 / (1 + Math.Exp(1.702 * luck));
}
