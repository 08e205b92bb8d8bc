/*
 * Restores the player's play time when gameplay starts: it requests one statistic, passes its
 * seconds to the PlayTimeClock and then sets the Playtime flag, whether or not a usable number
 * came back.
 */
using System.Globalization;
using Zarn.Core;
using Zarn.Online;
using Zarn.Online.Errors;
using Zarn.Online.Http;
using Zarn.Online.Parameters;
using Zarn.Online.Tracking;

namespace Zarn.SportsData;

/// <summary>Players' statistics. So far it knows how long the player has played.</summary>
internal sealed class StatsManager(OnlineSDK online) : IStatsManager
{
    private const string PlayTime = "PlaytimeAbsolute";

    private static readonly OnlineCall _fetch = new(FeatureCode.Stats, FeatureStatsCode.FetchStatsProfiles, LogCategory.Stats) { Retry = RetryConfig.ProfileStats };

    public async Task StartGameplay()
    {
        string url = $"{online.Urls.Resource("profilesStats", 1)}?statNames={PlayTime}&spaceId={online.Urls.SpaceId}";
        OnlineAsyncResult<PlayerStats> stats = await online.Send<PlayerStats>(ZarnHttpRequest.Get(url), _fetch);
        // A successful answer without the statistic counts as "0", so the clock continues from 0.
        // After a failed request, or a text such as "12.5" that isn't a whole number, the clock
        // isn't touched.
        if (stats.IsSuccess && long.TryParse(stats.Result.Stats.GetValueOrDefault(PlayTime)?.Value ?? "0", CultureInfo.InvariantCulture, out long seconds))
            online.Get<PlayTimeClock>().Continue(seconds);
        online.SetConfigFlag(OnlineRequiredConfig.Playtime);
    }

    private sealed record PlayerStats
    {
        public Dictionary<string, Stat> Stats { get; init; } = [];
    }

    private sealed record Stat
    {
        public string Value { get; init; } = "";
    }
}
