using Microsoft.Extensions.Hosting;
using Zarn.League.Events;
using Zarn.League.Scores;
using Zarn.League.Storage;

namespace Zarn.League.Pacing;

/// <summary>
/// Ranks the rivals in events that have ended without players. That takes far longer than ending them, so it happens only when somebody asks for
/// what depends on it, or when whoever has just come in is at his game.
/// </summary>
internal sealed class RivalTally(Database database, ContestBook contests, ContestEnds ends, EventRankings rankings, LeagueClock clock, LeagueOptions options)
    : BackgroundService
{
    private static readonly TimeSpan _pause = TimeSpan.FromSeconds(10);

    private readonly SemaphoreSlim _turn = new(1, 1);

    /// <summary>Ends when the rivals are ranked in all events that have ended so far.</summary>
    public async Task Count(CancellationToken stopping = default)
    {
        if (!contests.Owed.Any())
            return;
        await _turn.WaitAsync(stopping);
        try
        {
            foreach (Contest contest in contests.Owed.OrderBy(contest => contest.Kickoff).ToArray())
            {
                // At the end of the week they get their usual points for it.
                if (!await Dispensable.Try($"Ranking the rivals in {contest.DebugName}", () => Rank(contest, stopping), options.Log))
                    await database.Write(db => contests.Remit(db, contest), stopping);
            }
        }
        finally
        {
            _turn.Release();
        }
    }

    protected override async Task ExecuteAsync(CancellationToken stoppingToken)
    {
        using PeriodicTimer pauses = new(_pause, clock.Time);
        while (await pauses.WaitForNextTickAsync(stoppingToken))
        {
            try
            {
                await Count(stoppingToken);
            }
            catch (Exception trouble) when (trouble is not (OutOfMemoryException or OperationCanceledException))
            {
                options.Log($"The rivals will be ranked later: {trouble.Message}");
            }
        }
    }

    private Task Rank(Contest contest, CancellationToken stopping)
    {
        // Kept for a moment, so that the write, for which all others wait, finds it.
        database.Read(db => rankings.At(db, contest, contest.Dates.Availability.End));
        return database.Write(db => ends.RankRivals(db, contest), stopping);
    }
}
