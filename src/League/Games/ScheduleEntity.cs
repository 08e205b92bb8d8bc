using Zarn.League.Entities;
using Zarn.League.Football;
using Zarn.League.Football.Seasons;
using Zarn.League.World;

namespace Zarn.League.Games;

/// <summary>The year's schedule as clients find it.</summary>
internal sealed class ScheduleEntity(LeagueSeason season) : IEntitySource
{
    private static readonly Guid _id = NamedId.Of("schedule");

    public IEnumerable<Entity> Entities => [season.Read(Told)];

    private Entity Told(Season now)
    {
        const int mostChanges = 1_000;
        // Clients show no event whose game they don't find here, and somebody may just have watched the final.
        ScheduleGame[] schedule = season.LastFinal is { } final && season.Week.Type == SeasonType.PRE ? [final, .. now.Schedule] : [.. now.Schedule];
        int changes = now.Schedule.Sum(game => game.IsClosed ? 2 : game.Status == ScheduleGame.InProgress ? 1 : 0);
        return new Entity(_id, $"schedule {now.Year}", "zarn.schedule", ["active"], new { Schedule = schedule })
        {
            Revision = (now.Revision * mostChanges) + changes,
            InStorage = true,
        };
    }
}
