using Zarn.League.Events;
using Zarn.League.Games;
using Zarn.League.Lineups;
using Zarn.League.Scores;
using Zarn.League.Storage;

namespace Zarn.League.Pacing;

/// <summary>Ends events when the last points of their games have been told.</summary>
internal sealed class DueEnds(Database database, LeagueSeason season, ContestBook contests, ContestEnds ends, EventRankings rankings, LeagueClock clock, LeagueOptions options)
{
    /// <summary>An event that ends later than this was missed, because the league was closed.</summary>
    private static readonly TimeSpan _usualDelay = TimeSpan.FromMinutes(5);

    /// <summary>When the next of the running events ends; null when that isn't known for any.</summary>
    public DateTime? Next => contests.Unfinished.Where(contest => contest.Kickoff <= clock.Now).Min(EndOf);

    /// <summary>Whether the week has events that haven't ended.</summary>
    public bool AnyLeft(SeasonWeek week) => contests.Unfinished.Any(contest => contest.Week == week);

    /// <summary>Whether events have ended whose rivals are still to be ranked.</summary>
    public bool AreRivalsOwed => contests.Owed.Any();

    /// <param name="weekOver">Whether all games of the week have been played, so that no event of it can still be on.</param>
    public async Task End(bool weekOver, CancellationToken stopping)
    {
        DateTime now = clock.Now;
        // Those with players end last of their kick-off: who has heard of his result may close the league.
        Contest[] due = [.. contests.Unfinished.Where(IsDue).OrderBy(contest => contest.Kickoff).ThenBy(HasPlayers)];
        // Who has just come in waits for these ends, and most of their time goes into the rankings.
        await Task.WhenAll(due.Where(contest => !IsMissed(contest) && HasPlayers(contest)).Select(contest => Dispensable.Try($"Ranking {contest.DebugName}", () => RankNow(contest), options.Log)));
        foreach (Contest contest in due)
        {
            if (await Dispensable.Try($"Ending {contest.DebugName}", () => Close(contest), options.Log))
                continue;
            // The players get their cards back now, and their rewards if a later version can end the event.
            await database.Write(db =>
            {
                LineupBook.Finish(db, contest.Id);
                contests.PutAside(db, contest);
            }, stopping);
        }

        bool IsDue(Contest contest) => EndOf(contest) is { } end ? end <= now : weekOver && contest.Week == season.Week;

        bool IsMissed(Contest contest) => EndOf(contest) < now - _usualDelay;

        bool HasPlayers(Contest contest) => database.Read(db => LineupBook.AnyOf(db, contest.Id));

        Task RankNow(Contest contest) => Task.Run(() => Rank(contest, now), stopping);

        Task Close(Contest contest) => EndOf(contest) is not null
            ? database.Write(db => ends.End(db, contest, now, IsMissed(contest)), stopping)
            : throw new InvalidOperationException("One of its games is missing.");
    }

    /// <summary>Ranks the rivals in events that have ended without players. That takes far longer than ending them.</summary>
    public async Task RankRivals(CancellationToken stopping = default)
    {
        foreach (Contest contest in contests.Owed.OrderBy(contest => contest.Kickoff).ToArray())
        {
            if (await Dispensable.Try($"Ranking the rivals in {contest.DebugName}", () => RankRivals(contest, stopping), options.Log))
                continue;
            // They get their usual points for it when the week ends.
            await database.Write(db => contests.Settle(db, contest, missed: true), stopping);
        }
    }

    private Task RankRivals(Contest contest, CancellationToken stopping)
    {
        Rank(contest, contest.Dates.Availability.End);
        return database.Write(db => ends.RankRivals(db, contest), stopping);
    }

    /// <summary>The ranking is kept for a moment, so that the write, for which all others wait, finds it.</summary>
    private void Rank(Contest contest, DateTime moment) => database.Read(db => rankings.At(db, contest, moment));

    /// <summary>When the last points of an event are told; null while one of its games has no known end.</summary>
    private DateTime? EndOf(Contest contest)
    {
        DateTime last = contest.Kickoff;
        foreach (GameReference game in contest.Games)
        {
            if (season.Run(game.Id)?.Ends is not { } end)
                return null;
            last = end > last ? end : last;
        }
        return last + ScoresArea.Delay;
    }
}
