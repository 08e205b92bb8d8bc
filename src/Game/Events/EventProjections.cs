using Zarn.SportsData;
using Zarn.SportsData.Athletes;
using Zarn.Store.Cards;

namespace Zarn.Events;

/// <summary>
/// Finds the points that athletes are expected to earn in an event. Half of the events belong to the coming week, not the current one.
/// </summary>
public static class EventProjections
{
    /// <summary>The athlete's expected points in the event's week; null while unknown.</summary>
    public static PlayerInfoProjection? GetProjection(this IContentManager content, ZarnEvent zarnEvent, CardValue card) =>
        content.GetProjection(card.ZarnId, zarnEvent.Week.Infos);
}
