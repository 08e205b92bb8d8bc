using Zarn.League.Events;
using Zarn.League.Lineups;
using Zarn.League.Personas;
using Zarn.League.Rankings;
using Zarn.League.Rivals;
using Zarn.League.Statistics;
using Zarn.League.Storage;

namespace Zarn.League.Scores;

/// <summary>Ends an event: makes the ranking final and gives everybody their rewards.</summary>
internal sealed class ContestEnds(
    ContestBook contests, EventRankings rankings, DeckCounter decks, PlayerStatistics statistics, ContestRewards rewards, PersonaBook personas,
    IEnumerable<IContestWatcher> watchers)
{
    private const int CrunchTime = 4;

    public const string Tables = """
        create table if not exists event_results (
            event text not null, profile text not null references profiles on delete cascade, entry text not null,
            primary key (event, profile)) without rowid;
        """;

    /// <summary>Ends an event. One without players isn't ranked yet, because players who have just come in wait for its end.</summary>
    /// <param name="missed">Whether it ended while the league was closed. Without players it is then ranked only if somebody asks for it.</param>
    public void End(Db db, Contest contest, DateTime now, bool missed)
    {
        List<Lineup> lineups = LineupBook.Of(db, contest.Id);
        if (lineups.Count == 0)
        {
            contests.End(db, contest with { Missed = missed, Owed = !missed }, now);
            return;
        }
        contests.End(db, contest, now);
        Ranking ranking = rankings.At(db, contest, now);
        EventRankings.Keep(db, contest, ranking);
        foreach (Lineup lineup in lineups)
        {
            DeckScore score = decks.Count(contest, lineup, now, position: 0);
            RankedDeck place = ranking.Of(lineup.ProfileId)!;
            ScoreTarget? reached = contest.TargetThresholds.Where(target => target.Threshold <= place.Score).MaxBy(target => target.Threshold);
            Count(db, lineup.ProfileId, score, place, reached);
            LeaderboardEntry result = LeaderboardEntry.Of(db, personas, contest.Id, ranking, [place]).Single() with { IsLive = false };
            db.Run($"insert or replace into event_results (event, profile, entry) values ({contest.Id}, {result.PlayerId}, {Kept.Text(result)})");
            rewards.Give(db, contest, result, reached);
        }
        Spread(db, contest, ranking, now, missed);
        LineupBook.Finish(db, contest.Id);
    }

    /// <summary>Ranks the rivals in an event that has ended without players.</summary>
    public void RankRivals(Db db, Contest contest)
    {
        DateTime end = contest.Dates.Availability.End;
        if (contests.Settle(db, contest, missed: false))
            Spread(db, contest, rankings.At(db, contest, end), end, missed: false);
    }

    /// <summary>Counts an event for the year, and tells the other areas how it went.</summary>
    private void Spread(Db db, Contest contest, Ranking ranking, DateTime now, bool missed)
    {
        IEnumerable<RankedDeck> counting = ranking.All.Where(deck => Rival.Of(deck.PlayerId) is not { } rival || RivalCareer.Includes(rival, contest.Id));
        SeasonRanking.Add(db, new YearsEvent(contest.Week.Year, $"{contest.Week}", contest.GroupId, (int)contest.Type), counting.Select(deck => (deck.PlayerId, (long)Math.Max(0, Math.Round(deck.Score)))), now);
        foreach (IContestWatcher watcher in watchers)
            watcher.Ended(db, contest, ranking, missed);
    }

    /// <summary>A player's place in an event, also when the event itself is deleted.</summary>
    public static LeaderboardEntry? ResultOf(Db db, Guid contest, Guid profile) => db.First(
        $"select entry from event_results where event = {contest} and profile = {profile}",
        row => Kept.Read<LeaderboardEntry>(row.Text(0)));

    private void Count(Db db, Guid profile, DeckScore score, RankedDeck place, ScoreTarget? reached)
    {
        statistics.Add(db, profile, Statistic.CompletedEvents);
        statistics.Lowest(db, profile, Statistic.BestRank, place.Position);
        double total = (double)score.TotalScore;
        statistics.Set(db, profile, Statistic.LatestScore, total);
        statistics.Add(db, profile, Statistic.ScoreSum, total);
        statistics.Highest(db, profile, Statistic.BestScore, total);
        double late = (double)score.CardScores.SelectMany(card => card.StatsScores).Where(line => line.Quarter >= CrunchTime).Sum(line => line.TotalScore);
        statistics.Add(db, profile, Statistic.CrunchtimeSum, late);
        statistics.Highest(db, profile, Statistic.BestCrunchtime, late);
        if (reached is not null)
        {
            statistics.Add(db, profile, reached.Rank switch
            {
                "Gold" => Statistic.GoldTargets,
                "Silver" => Statistic.SilverTargets,
                _ => Statistic.BronzeTargets,
            });
        }
    }
}
