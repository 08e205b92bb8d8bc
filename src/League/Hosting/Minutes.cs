using Microsoft.Extensions.Hosting;
using Zarn.League.Storage;

namespace Zarn.League.Hosting;

/// <summary>Calls each area once a minute, so that it looks whether something is due.</summary>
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
                catch (Exception trouble) when (trouble is not OperationCanceledException)
                {
                    options.Log($"{area.GetType().Name} will try again in a minute: {trouble}");
                }
            }
        }
    }
}

/// <summary>An area in which something expires or comes due.</summary>
internal interface IEachMinute
{
    void EachMinute(Db db);
}
