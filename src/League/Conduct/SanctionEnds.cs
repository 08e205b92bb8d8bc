/*
 * Hands the clean-up of sanctions to the database as a write, at each tick of a timer that follows
 * the league's clock.
 */
using Microsoft.Extensions.Hosting;
using Zarn.League.Storage;

namespace Zarn.League.Conduct;

/// <summary>Looks once a minute whose sanctions are over.</summary>
internal sealed class SanctionEnds(SanctionBook sanctions, Database database, LeagueClock clock) : BackgroundService
{
    private static readonly TimeSpan _pause = TimeSpan.FromMinutes(1);

    protected override async Task ExecuteAsync(CancellationToken stoppingToken)
    {
        using var minutes = new PeriodicTimer(_pause, clock.Time);
        // The first tick comes after a full pause. Writes never overlap here, as each is awaited.
        while (await minutes.WaitForNextTickAsync(stoppingToken))
            await database.Write(sanctions.EndDue, stoppingToken);
    }
}
