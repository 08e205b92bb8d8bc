using Zarn.League.Chests;
using Zarn.League.Events;
using Zarn.League.Games;
using Zarn.League.Rankings;
using Zarn.League.Rivals;
using Zarn.League.Storage;
using Zarn.League.World;

namespace Zarn.League.Pacing;

/// <summary>
/// Lets the rivals play on while the league is closed. Their events of that time aren't ranked, so they get what they lack to their usual
/// points when the week ends: otherwise players would climb by being away.
/// </summary>
internal sealed class MissedKickoffs(LeagueSeason season, ContestBook contests, ChestBook chests, LeagueClock clock)
{
    /// <param name="week">The week that has ended. All its events are over.</param>
    public void MakeUpFor(Db db, SeasonWeek week)
    {
        DateTime[] kickoffs = season.Read(all => all.Schedule.Where(game => SeasonWeek.Of(game) == week).Select(game => game.DateTimeUTC).Distinct().ToArray());
        // Each rival is in only some of a kick-off's events, and the league may have closed when no others than those with players were ranked.
        HashSet<DateTime> ranked =
        [
            .. contests.All.Where(contest => contest.Week == week).GroupBy(contest => contest.Kickoff)
                .Where(kickoff => kickoff.All(contest => contest is { Over: true, Missed: false })).Select(kickoff => kickoff.Key),
        ];
        int missed = kickoffs.Count(kickoff => !ranked.Contains(kickoff));
        if (missed == 0)
            return;
        var standsForThem = new YearsEvent(week.Year, $"{week}", NamedId.Of($"missed in {week}"), Difficulty: 0);
        SeasonRanking.FillUp(db, standsForThem, Rival.All.Select(rival => (rival.ProfileId, RivalCareer.UsualForYear(rival, week, kickoffs.Length, missed))), clock.Now);
        chests.FillUp(db, week, rival => RivalCareer.UsualForChest(rival, week, kickoffs.Length, missed));
    }
}
