using Zarn.League.Entities;
using Zarn.League.Football;
using Zarn.League.Football.Seasons;
using Zarn.League.World;

namespace Zarn.League.Games;

/// <summary>The year's schedule as an entity.</summary>
internal sealed class ScheduleEntity(LeagueSeason season) : IEntitySource
{
    private static readonly Guid _id = NamedId.Of("schedule");

    public IEnumerable<Entity> Entities => [season.Read(Told)];

    private Entity Told(Season now)
    {
        const int mostChanges = 1_000;
        // Clients show no event whose game isn't in the schedule. The last year's final stays in it for a while, because somebody may
        // just have watched it.
        ScheduleGame[] schedule = season.LastFinal is { } final && season.Week.Type == SeasonType.PRE ? [final, .. now.Schedule] : [.. now.Schedule];
        int changes = now.Schedule.Sum(game => game.IsClosed ? 2 : game.Status == ScheduleGame.InProgress ? 1 : 0);
        return new Entity(_id, $"schedule {now.Year}", "zarn.schedule", ["active"], new { Schedule = schedule })
        {
            Revision = (now.Revision * mostChanges) + changes,
            InStorage = true,
        };
    }
}
