/*
 * Answers requests for the places of given profiles in the seasonal leaderboard. SeasonRanking
 * supplies the standings and the number of ranked managers, and this class picks the year and
 * shapes the answer. The year may step back by one before the season begins, and the count and the
 * dates then follow it.
 */
using Zarn.League.Football;
using Zarn.League.Football.Seasons;
using Zarn.League.Hosting;
using CultureInfo = System.Globalization.CultureInfo;

namespace Zarn.League.Rankings;

/// <summary>Serves the ranking of the year.</summary>
internal sealed class RankingsArea(LeagueClock clock) : IArea
{
    private const int Percent = 100;

    public string Tables => SeasonRanking.Tables;

    public void Map(Routes routes) => routes.Services.UpToDate.Ask("leaderboard/requestLeaderboardProfiles", (call, db) =>
    {
        Wanted wanted = call.Body<Wanted>();
        if (wanted.LeaderboardName != "SeasonalLeaderboard")
            throw Refusal.Unknown("leaderboard");
        DateTime now = clock.Now;
        // A season's year starts in March, so January 2026 still belongs to 2025.
        int year = SeasonRanking.YearOf(now);
        List<Standing> standings = SeasonRanking.Of(db, year, wanted.ProfileIds);
        // Until the season has begun, those without points are shown the last year's ranking.
        if (standings.Count == 0 && now < Calendar.WeekStart(year, SeasonType.REG, 1))
            standings = SeasonRanking.Of(db, --year, wanted.ProfileIds);
        // Counted only after the year is settled, because ranks and count must come from the same
        // year. Any standing found is itself counted, so the division below never meets zero.
        long count = SeasonRanking.Count(db, year);
        return new
        {
            Standings = standings.Select(standing => new
            {
                standing.ProfileId,
                standing.Rank,
                Value = standing.Points.ToString(CultureInfo.InvariantCulture),
                Percentile = standing.Rank * Percent / count,
                LastModified = standing.Changed,
            }),
            Cardinality = count,
            StartDate = SeasonRanking.StartOf(year),
            EndDate = SeasonRanking.StartOf(year + 1),
            LastModified = standings.Count > 0 ? standings.Max(standing => standing.Changed) : now,
        };
    });

    /// <summary>
    /// Profiles without points in the chosen year are missing from the answer, not listed with
    /// zero.
    /// </summary>
    private sealed record Wanted(string LeaderboardName, Guid[] ProfileIds);
}
