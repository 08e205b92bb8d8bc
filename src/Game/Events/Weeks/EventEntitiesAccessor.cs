using Zarn.Online;
using Zarn.Online.Datas;
using Zarn.Online.Entities;
using Zarn.Online.Parameters;
using Zarn.Online.Requests;
using Zarn.Online.Sdk;

namespace Zarn.Events.Weeks;

/// <summary>Searches the published content for a week's events, which are there each by itself and all together.</summary>
internal sealed class EventEntitiesAccessor(IEntityManager entities, IFeatureSwitchesManager switches) : IEventAccessor
{
    private const string EventEntityType = "zarn.event";
    private const string EventWeekEntityType = "zarn.event.week";

    public Task<OnlineAsyncResult<List<ZarnEvent>>> Fetch(EventWeekData week, CancellationToken cancellationToken) =>
        switches.GetFeatureSwitch(FeatureSwitch.EventWeekGrouped)
            ? Search<EventWeekList>(EventWeekEntityType, week, static found => found is [{ Obj.Events: var events }, ..] ? events : [], cancellationToken)
            : Search<ZarnEvent>(EventEntityType, week, static found => found, cancellationToken);

    private async Task<OnlineAsyncResult<List<ZarnEvent>>> Search<T>(
        string type, EventWeekData week, Func<List<SpaceEntity<T>>, List<SpaceEntity<ZarnEvent>>> eventsOf, CancellationToken cancellationToken) where T : notnull
    {
        SearchFilter filter = new() { Type = type, Tags = [$"{week.SeasonYear}{week.SeasonType}", $"Week{week.SeasonWeek}"] };
        OnlineCache cache = new(ECacheName.EventsFetch) { ExtraId = $"{week}", Type = ECacheType.Global };
        OnlineAsyncResult<List<SpaceEntity<T>>> found = await entities.RequestSpaceEntity<T>(filter, cache, cancellationToken: cancellationToken);
        return found.Failed ? found.Error : EventWeekList.Unwrap(eventsOf(found.Result), week);
    }
}
