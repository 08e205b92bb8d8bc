using Zarn.Online.Datas;

namespace Zarn.Events.Weeks;

/// <summary>All events of a week, published together as one entity.</summary>
internal sealed record EventWeekList
{
    public List<SpaceEntity<ZarnEvent>> Events { get; init; } = [];

    /// <summary>The events in these entities. Each takes the id of its entity.</summary>
    public static List<ZarnEvent> Unwrap(IEnumerable<SpaceEntity<ZarnEvent>> entities, EventWeekData week) =>
        [.. entities.Where(entity => entity.Obj is not null).Select(entity => entity.Obj! with { Id = entity.EntityId, Week = week })];
}
