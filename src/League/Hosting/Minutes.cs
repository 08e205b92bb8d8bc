using Microsoft.Extensions.Hosting;
using Zarn.League.Storage;

namespace Zarn.League.Hosting;

/// <summary>Lets areas look once a minute whether something is due.</summary>
internal sealed class Minutes(IEnumerable<IEachMinute> areas, Database database, LeagueClock clock, LeagueOptions options) : BackgroundService
{
    private static readonly TimeSpan _pause = TimeSpan.FromMinutes(1);

    protected override async Task ExecuteAsync(CancellationToken stoppingToken)
    {
        using var minutes = new PeriodicTimer(_pause, clock.Time);
        while (await minutes.WaitForNextTickAsync(stoppingToken))
        {
            foreach (IEachMinute area in areas)
            {
                try
                {
                    await database.Write(area.EachMinute, stoppingToken);
                }
                catch (Exception trouble) when (trouble is not (OutOfMemoryException or OperationCanceledException))
                {
                    options.Log($"{area.GetType().Name} will try again in a minute: {trouble}");
                }
            }
        }
    }
}

/// <summary>An area in which things run out, or happen after a while.</summary>
internal interface IEachMinute
{
    void EachMinute(Db db);
}
