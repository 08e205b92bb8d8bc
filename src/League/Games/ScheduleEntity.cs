using Zarn.League.Entities;
using Zarn.League.Football.Seasons;
using Zarn.League.World;

namespace Zarn.League.Games;

/// <summary>The year's schedule as clients find it.</summary>
internal sealed class ScheduleEntity(LeagueSeason season) : IEntitySource
{
    private static readonly Guid _id = NamedId.Of("schedule");

    public IEnumerable<Entity> Entities => [season.Read(Told)];

    private static Entity Told(Season now)
    {
        const int mostChanges = 1_000;
        ScheduleGame[] schedule = [.. now.Schedule];
        int changes = schedule.Sum(game => game.IsClosed ? 2 : game.Status == ScheduleGame.InProgress ? 1 : 0);
        return new Entity(_id, $"schedule {now.Year}", "zarn.schedule", ["active"], new { Schedule = schedule })
        {
            Revision = (now.Revision * mostChanges) + changes,
            InStorage = true,
        };
    }
}
