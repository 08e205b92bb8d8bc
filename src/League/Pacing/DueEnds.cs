using Zarn.League.Events;
using Zarn.League.Games;
using Zarn.League.Lineups;
using Zarn.League.Scores;
using Zarn.League.Storage;

namespace Zarn.League.Pacing;

/// <summary>Ends events once the last score of their games is known.</summary>
internal sealed class DueEnds(Database database, LeagueSeason season, ContestBook contests, ContestEnds ends, LeagueClock clock, LeagueOptions options)
{
    /// <summary>Events end within moments while the league is open.</summary>
    private static readonly TimeSpan _usualDelay = TimeSpan.FromMinutes(5);

    /// <summary>When the next of the events that are on ends; null while none has a known end.</summary>
    public DateTime? Next => contests.Unfinished.Where(contest => contest.Kickoff <= clock.Now).Min(EndOf);

    /// <summary>Whether the week still waits for results.</summary>
    public bool AnyLeft(SeasonWeek week) => contests.Unfinished.Any(contest => contest.Week == week);

    /// <param name="weekOver">Whether all games of the week have been played, so that no event of it can still be on.</param>
    public async Task End(bool weekOver, CancellationToken stopping)
    {
        DateTime now = clock.Now;
        foreach (Contest contest in contests.Unfinished.Where(IsDue).OrderBy(contest => contest.Kickoff))
        {
            if (await Dispensable.Try($"Ending {contest.DebugName}", () => Close(contest), options.Log))
                continue;
            // Its players have their cards back, and their rewards when a later version can end it.
            await database.Write(db => LineupBook.Finish(db, contest.Id), stopping);
            contests.PutAside(contest);
        }

        bool IsDue(Contest contest) => EndOf(contest) is { } end ? end <= now : weekOver && contest.Week == season.Week;

        Task Close(Contest contest) => EndOf(contest) is { } end
            ? database.Write(db => ends.End(db, contest, now, missed: end < now - _usualDelay), stopping)
            : throw new InvalidOperationException("One of its games is missing.");
    }

    /// <summary>When the last score of an event is known; null while a game of it is open.</summary>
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
