using Zarn.Events.Configuration;

namespace Zarn.Events.Claims;

/// <summary>
/// An event may bring two rewards, one for points and one for the place. They are made at nearly the same time and shown together, so one
/// that comes alone waits for the other, but not for long: that may have been taken already.
/// </summary>
internal sealed class ClaimPairs(EventConfig config, bool hasScoreTargets, bool areRewardsByType)
{
    private static readonly TimeSpan _patience = TimeSpan.FromMinutes(1);

    /// <summary>Rewards for points are only for leagues that have them.</summary>
    public bool IsShown(PlayerClaim claim) => hasScoreTargets || claim.Obj?.Source != ClaimSource.ScoreTarget;

    /// <summary>Until when the claim waits at most; long ago for one that waits for nobody.</summary>
    public DateTime WaitsUntil(PlayerClaim claim, IEnumerable<PlayerClaim> all) =>
        hasScoreTargets && claim.Event is { } about && !all.Any(other => other != claim && other.Event?.EventId == about.EventId) && IsOtherExpected(about)
            ? claim.CreatedAt + _patience
            : DateTime.MinValue;

    private bool IsOtherExpected(ClaimEventMetadata about) =>
        about.ScoreData is { } score
        && about.TargetThresholds.Exists(target => target.Threshold <= score.Score)
        && config.GetLeaderboardRewards(about.Type, about.Rarity, areRewardsByType)?.GetRewards(score.Position) is not null;
}
