using Zarn.Events.Configuration;

namespace Zarn.Events.Claims;

/// <summary>
/// An event may bring two rewards, one for points and one for the place. The league makes them at nearly the same time, and they are shown
/// together. So a single one waits for the other, but only for a moment, because the other may have been taken already.
/// </summary>
internal sealed class ClaimPairs(EventConfig config, bool hasScoreTargets, bool areRewardsByType)
{
    private static readonly TimeSpan _patience = TimeSpan.FromMinutes(1);

    /// <summary>Whether to show a claim at all: rewards for points are hidden when the league has switched them off.</summary>
    public bool IsShown(PlayerClaim claim) => hasScoreTargets || claim.Obj?.Source != ClaimSource.ScoreTarget;

    /// <summary>Until when a claim waits for the other reward of its event; <see cref="DateTime.MinValue"/> when it needn't wait.</summary>
    public DateTime WaitsUntil(PlayerClaim claim, IEnumerable<PlayerClaim> all) =>
        hasScoreTargets && claim.Event is { } about && !all.Any(other => other != claim && other.Event?.EventId == about.EventId) && IsOtherExpected(about)
            ? claim.CreatedAt + _patience
            : DateTime.MinValue;

    private bool IsOtherExpected(ClaimEventMetadata about) =>
        about.ScoreData is { } score
        && about.TargetThresholds.Exists(target => target.Threshold <= score.Score)
        && config.GetLeaderboardRewards(about.Type, about.Rarity, areRewardsByType)?.GetRewards(score.Position) is not null;
}
