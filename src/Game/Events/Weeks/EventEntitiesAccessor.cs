/*
 * Searches the entities by season and week tags, and turns what it finds into events. A switch
 * decides whether the search is for single events or for one list of the whole week. Both ways run
 * through Search, so they share filter, cache key and unwrapping.
 */
using Zarn.Online;
using Zarn.Online.Datas;
using Zarn.Online.Entities;
using Zarn.Online.Parameters;
using Zarn.Online.Requests;
using Zarn.Online.Sdk;
using Zarn.SportsData.Schedules;

namespace Zarn.Events.Weeks;

/// <summary>Reads a week's events from the league's entities, where they are published both one by one and as a list.</summary>
internal sealed class EventEntitiesAccessor(EntityManager entities, IFeatureSwitchesManager switches, SportManager season, CacheManager cache) : IEventAccessor
{
    private const string EventEntityType = "zarn.event";
    private const string EventWeekEntityType = "zarn.event.week";

    /// <summary>
    /// In the grouped case only the first list found counts, and further ones are ignored. No
    /// match, or a first entity without content, gives an empty list.
    /// </summary>
    public Task<OnlineAsyncResult<List<ZarnEvent>>> Fetch(EventWeekData week, CancellationToken cancellationToken) =>
        switches.GetFeatureSwitch(FeatureSwitch.EventWeekGrouped)
            ? Search<EventWeekList>(EventWeekEntityType, week, static found => found is [{ Obj.Events: var events }, ..] ? events : [], cancellationToken)
            : Search<ZarnEvent>(EventEntityType, week, static found => found, cancellationToken);

    public void Forget(EventWeekData week) => cache.RevokeCache(CacheOf(week));

    /// <summary>
    /// T is the content of the entities searched for; eventsOf brings either shape to a list of
    /// event entities.
    /// </summary>
    private async Task<OnlineAsyncResult<List<ZarnEvent>>> Search<T>(
        string type, EventWeekData week, Func<List<SpaceEntity<T>>, List<SpaceEntity<ZarnEvent>>> eventsOf, CancellationToken cancellationToken) where T : notnull
    {
        SearchFilter filter = new() { Type = type, Tags = [$"{week.SeasonYear}{week.SeasonType}", $"Week{week.SeasonWeek}"] };
        OnlineAsyncResult<List<SpaceEntity<T>>> found =
            await entities.RequestSpaceEntity<T>(filter, CacheOf(week), cancellationToken: cancellationToken);
        return found.Failed ? found.Error : EventWeekList.Unwrap(eventsOf(found.Result), week);
    }

    /// <summary>The league may let weeks that are over be kept longer than the current one.</summary>
    private OnlineCache CacheOf(EventWeekData week)
    {
        // While the season names no current week, each week is cached as an old one.
        bool isCurrent = season.GetWeekInfosCurrent(TimeUtils.ServerTime()) is { } current && week == new EventWeekData(current);
        return new OnlineCache(isCurrent ? ECacheName.EventsFetch : ECacheName.EventsFetchOld) { ExtraId = $"{week}", Type = ECacheType.Global };
    }
}
