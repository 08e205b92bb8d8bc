using Zarn.Online.Datas;

namespace Zarn.Events.Weeks;

/// <summary>The events of a week, as they are published together.</summary>
internal sealed record EventWeekList
{
    public List<SpaceEntity<ZarnEvent>> Events { get; init; } = [];

    /// <summary>The events themselves. They go by the ids under which they are published.</summary>
    public static List<ZarnEvent> Unwrap(IEnumerable<SpaceEntity<ZarnEvent>> entities, EventWeekData week) =>
        [.. entities.Where(entity => entity.Obj is not null).Select(entity => entity.Obj! with { Id = entity.EntityId, Week = week })];
}
