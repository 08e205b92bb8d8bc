/*
 * Downloads the week's JSON file through the CdnService and unwraps its entities into events, each
 * of which gets its entity's id and the requested week.
 */
using Zarn.Accounts;
using Zarn.Online;
using Zarn.Online.Datas;
using Zarn.Online.Errors;
using Zarn.Online.Parameters;
using Zarn.Online.Requests;

namespace Zarn.Events.Weeks;

/// <summary>Reads a week's events from the content server, which has one file for each week with events.</summary>
internal sealed class EventCdnAccessor(CdnService files, CacheManager cache) : IEventAccessor
{
    private static readonly OnlineCall _fetch = new(FeatureCode.Event, FeatureEventCode.FetchEvents, LogCategory.Events) { Retry = RetryConfig.CdnEvents };

    public async Task<OnlineAsyncResult<List<ZarnEvent>>> Fetch(EventWeekData week, CancellationToken cancellationToken)
    {
        OnlineCall call = _fetch with { Cache = CacheOf(week) };
        OnlineAsyncResult<SpaceEntity<EventWeekList>> file = await files.FetchJsonResourceAsync<SpaceEntity<EventWeekList>>(
            $"EventV2/{week.SeasonYear}{week.SeasonType}_Week{week.SeasonWeek}.json", call, cancellationToken);
        // A missing file means that the week has no events. It becomes a success with an empty
        // list, so a caller that reacts to failures doesn't see one.
        if (file.Failed)
            return file.Error.IsNotFound ? new List<ZarnEvent>() : file.Error;
        return EventWeekList.Unwrap(file.Result.Obj?.Events ?? [], week);
    }

    public void Forget(EventWeekData week) => cache.RevokeCache(CacheOf(week));

    /// <summary>
    /// Fetch and Forget both build their key here, because Forget has to name the same entry that
    /// Fetch filled.
    /// </summary>
    private static OnlineCache CacheOf(EventWeekData week) => new(ECacheName.EventsWeekFetch) { ExtraId = $"{week}" };
}
