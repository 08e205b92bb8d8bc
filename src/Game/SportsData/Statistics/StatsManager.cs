using System.Globalization;
using Zarn.Online;
using Zarn.Online.Errors;
using Zarn.Online.Http;
using Zarn.Online.Parameters;
using Zarn.Online.Requests;
using Zarn.Online.Tracking;

namespace Zarn.SportsData.Statistics;

/// <summary>
/// Reads the statistics that the services platform counts for each player. At the start it restores the player's time in the game from them.
/// </summary>
public sealed class StatsManager(OnlineSDK online, PlayTimeClock playTime) : IOnlineManager
{
    private const string PlayTime = "PlaytimeAbsolute";

    /// <summary>The last answer, whichever player it was about.</summary>
    public PlayerStats CurrentPlayerStats { get; private set; } = new();

    /// <summary>The player's own record in events, as last read; null before that.</summary>
    public ProfileStats? Stats { get; private set; }

    public async Task StartGameplay()
    {
        // The analytics counters are restored first, so that the first signals continue them.
        Task counters = RefreshCounters(CancellationToken.None);
        OnlineAsyncResult<PlayerStats> stats = await RequestPlayerStats([PlayTime], online.ProfileId, CancellationToken.None);
        if (stats.IsSuccess && long.TryParse(stats.Result.Stats.GetValueOrDefault(PlayTime)?.Value ?? "0", CultureInfo.InvariantCulture, out long seconds))
            playTime.Continue(seconds);
        await counters;
        online.SetConfigFlag(OnlineRequiredConfig.Playtime);
    }

    /// <summary>Reads some statistics, or all if no name is given.</summary>
    /// <param name="statNames">Their names.</param>
    /// <param name="profileId">The player; null for the own one.</param>
    /// <param name="cancellationToken">Cancels the request.</param>
    public async Task<OnlineAsyncResult<PlayerStats>> RequestPlayerStats(
        IReadOnlyCollection<string> statNames, Guid? profileId = null, CancellationToken cancellationToken = default)
    {
        Guid player = profileId ?? online.ProfileId;
        string names = string.Join(',', statNames);
        string url = online.Services.Parameters.GetResourceUrl("profilesStats", 1)?.Replace("{profileId}", $"{player}", StringComparison.Ordinal) ?? "";
        string query = names.Length > 0 ? $"statNames={Uri.EscapeDataString(names)}&" : "";
        OnlineCall call = new(FeatureCode.Stats, FeatureStatsCode.FetchStatsProfiles, LogCategory.Stats)
        {
            Retry = RetryConfig.ProfileStats,
            Cache = new OnlineCache(ECacheName.ProfileStats) { ExtraId = $"{player}_{names}" },
        };
        OnlineAsyncResult<PlayerStats> answer =
            await online.Send<PlayerStats>(ZarnHttpRequest.Get($"{url}?{query}spaceId={online.Urls.SpaceId}"), call, cancellationToken);
        CurrentPlayerStats = answer.Result ?? CurrentPlayerStats;
        return answer;
    }

    /// <summary>Continues the counters of analytics with the league's numbers.</summary>
    public async Task RefreshCounters(CancellationToken cancellationToken)
    {
        OnlineAsyncResult<PlayerStats> counted = await RequestPlayerStats(TrackingEvents.CounterNames, online.ProfileId, cancellationToken);
        if (counted.IsSuccess)
            TrackingEvents.RefreshPlayerStats(counted.Result.Stats.ToDictionary(stat => stat.Key, stat => stat.Value.Value));
    }

    /// <summary>Reads the player's own record in events.</summary>
    public async Task<OnlineAsyncResult<ProfileStats>> RequestStats(CancellationToken cancellationToken)
    {
        OnlineAsyncResult<PlayerStats> stats = await RequestPlayerStats(ProfileStats.Names, null, cancellationToken);
        if (stats.Failed)
            return stats.Error;
        return Stats = ProfileStats.Of(stats.Result);
    }
}
