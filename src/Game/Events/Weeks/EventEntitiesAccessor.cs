using Zarn.Online;
using Zarn.Online.Datas;
using Zarn.Online.Entities;
using Zarn.Online.Parameters;
using Zarn.Online.Requests;
using Zarn.Online.Sdk;

namespace Zarn.Events.Weeks;

/// <summary>Reads a week's events from the league's entities, where they are published both one by one and as a list.</summary>
internal sealed class EventEntitiesAccessor(EntityManager entities, IFeatureSwitchesManager switches, CacheManager cache) : IEventAccessor
{
    private const string EventEntityType = "zarn.event";
    private const string EventWeekEntityType = "zarn.event.week";

    private static readonly OnlineCache _cache = new(ECacheName.EventsFetch) { Type = ECacheType.Global };

    public Task<OnlineAsyncResult<List<ZarnEvent>>> Fetch(EventWeekData week, CancellationToken cancellationToken) =>
        switches.GetFeatureSwitch(FeatureSwitch.EventWeekGrouped)
            ? Search<EventWeekList>(EventWeekEntityType, week, static found => found is [{ Obj.Events: var events }, ..] ? events : [], cancellationToken)
            : Search<ZarnEvent>(EventEntityType, week, static found => found, cancellationToken);

    // The cache can't find the pages of a single week, so this drops all weeks.
    public void Forget(EventWeekData week) => cache.RevokeCache(_cache);

    private async Task<OnlineAsyncResult<List<ZarnEvent>>> Search<T>(
        string type, EventWeekData week, Func<List<SpaceEntity<T>>, List<SpaceEntity<ZarnEvent>>> eventsOf, CancellationToken cancellationToken) where T : notnull
    {
        SearchFilter filter = new() { Type = type, Tags = [$"{week.SeasonYear}{week.SeasonType}", $"Week{week.SeasonWeek}"] };
        OnlineAsyncResult<List<SpaceEntity<T>>> found =
            await entities.RequestSpaceEntity<T>(filter, _cache with { ExtraId = $"{week}" }, cancellationToken: cancellationToken);
        return found.Failed ? found.Error : EventWeekList.Unwrap(eventsOf(found.Result), week);
    }
}
