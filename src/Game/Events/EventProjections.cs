using Zarn.SportsData;
using Zarn.SportsData.Athletes;
using Zarn.Store.Cards;

namespace Zarn.Events;

/// <summary>What is expected of athletes in events, half of which are always those of the coming week.</summary>
public static class EventProjections
{
    /// <summary>What an athlete was or is expected to earn in the event's week; absent while nobody knows.</summary>
    public static PlayerInfoProjection? GetProjection(this IContentManager content, ZarnEvent zarnEvent, CardValue card) =>
        content.GetProjection(card.ZarnId, zarnEvent.Week.Infos);
}
