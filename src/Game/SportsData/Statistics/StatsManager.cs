using System.Globalization;
using Zarn.Core;
using Zarn.Online;
using Zarn.Online.Errors;
using Zarn.Online.Http;
using Zarn.Online.Parameters;
using Zarn.Online.Requests;
using Zarn.Online.Tracking;

namespace Zarn.SportsData.Statistics;

/// <summary>Asks for players' statistics, and at the start for how long the player has played.</summary>
internal sealed class StatsManager(OnlineSDK online, PlayTimeClock playTime) : IStatsManager
{
    private const string PlayTime = "PlaytimeAbsolute";

    public PlayerStats CurrentPlayerStats { get; private set; } = new();

    public async Task StartGameplay()
    {
        OnlineAsyncResult<PlayerStats> stats = await RequestPlayerStats([PlayTime], online.ProfileId, CancellationToken.None);
        if (stats.IsSuccess && long.TryParse(stats.Result.Stats.GetValueOrDefault(PlayTime)?.Value ?? "0", CultureInfo.InvariantCulture, out long seconds))
            playTime.Continue(seconds);
        online.SetConfigFlag(OnlineRequiredConfig.Playtime);
    }

    public async Task<OnlineAsyncResult<PlayerStats>> RequestPlayerStats(
        IReadOnlyCollection<string> statNames, Guid? profileId, CancellationToken cancellationToken)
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

    public async Task RefreshCounters(CancellationToken cancellationToken)
    {
        OnlineAsyncResult<PlayerStats> counted = await RequestPlayerStats(TrackingEvents.CounterNames, online.ProfileId, cancellationToken);
        if (counted.IsSuccess)
            TrackingEvents.RefreshPlayerStats(counted.Result.Stats.ToDictionary(stat => stat.Key, stat => stat.Value.Value));
    }

    public async Task<OnlineAsyncResult<ProfileStats>> RequestStats(CancellationToken cancellationToken)
    {
        OnlineAsyncResult<PlayerStats> stats = await RequestPlayerStats(ProfileStats.Names, null, cancellationToken);
        return stats.Failed ? stats.Error : ProfileStats.Of(stats.Result);
    }
}
