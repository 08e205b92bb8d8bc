/*
 * Routes each fetch to the content server's files or to the league's entities, and can try the
 * entities when the files fail. The switches are read anew on each call, so a changed switch
 * counts from the next fetch.
 */
using Zarn.Accounts;
using Zarn.Online;
using Zarn.Online.Entities;
using Zarn.Online.Parameters;
using Zarn.Online.Requests;
using Zarn.SportsData.Schedules;

namespace Zarn.Events.Weeks;

/// <summary>Reads a week's events from one of the places below; the league's switches decide from which.</summary>
internal sealed class EventDataAccessor(CdnService files, EntityManager entities, IFeatureSwitchesManager switches, SportManager season, CacheManager cache) : IEventAccessor
{
    private readonly EventEntitiesAccessor _entities = new(entities, switches, season, cache);
    private readonly EventCdnAccessor _files = new(files, cache);

    public async Task<OnlineAsyncResult<List<ZarnEvent>>> Fetch(EventWeekData week, CancellationToken cancellationToken)
    {
        if (!switches.GetFeatureSwitch(FeatureSwitch.EventsCDNV2) || !switches.GetFeatureSwitch(FeatureSwitch.EventWeekGrouped))
            return await _entities.Fetch(week, cancellationToken);
        OnlineAsyncResult<List<ZarnEvent>> events = await _files.Fetch(week, cancellationToken);
        // A week without a file is a success here, so it doesn't start the fallback. After a
        // cancellation a second request would be pointless.
        if (events.IsSuccess || cancellationToken.IsCancellationRequested || !switches.GetFeatureSwitch(FeatureSwitch.EventsCdnUseFallback))
            return events;
        Logger.WarningAll(LogCategory.Events, "Failed to fetch the events of {0} from CDN, calling fallback", week);
        return await _entities.Fetch(week, cancellationToken);
    }

    /// <summary>
    /// Clears both places, because the switches or the fallback may have led earlier fetches to
    /// either.
    /// </summary>
    public void Forget(EventWeekData week)
    {
        _files.Forget(week);
        _entities.Forget(week);
    }
}
