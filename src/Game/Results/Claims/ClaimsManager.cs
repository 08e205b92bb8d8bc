using Zarn.Events;
using Zarn.Events.Claims;
using Zarn.EventScreens;
using Zarn.Online;
using Zarn.Store;
using Zarn.Store.Rewards;
using Zarn.UI.Overlays;

namespace Zarn.Results.Claims;

/// <summary>
/// Turns claims into rewards that the player has, and then sees. It outlives the screens, so what was begun on one of them is carried to
/// its end.
/// </summary>
public sealed class ClaimsManager(IClaimManager claims, ISecondaryStoreManager store, RewardSequencerManager rewards)
{
    private readonly Dictionary<Guid, Task<OnlineAsyncResult<PlayerClaim>>> _taken = [];

    /// <summary>
    /// Takes claims. Only what the league has granted is shown, when all of it is there; what it refuses can be taken again, and the
    /// first refusal is told.
    /// </summary>
    public async Task<OnlineAsyncResult> AcceptClaims(IReadOnlyCollection<PlayerClaim> wanted)
    {
        if (!DebugSettings.ActuallyClaimRewards)
            return OnlineAsyncResult.Done;
        rewards.Pause();
        try
        {
            OnlineAsyncResult<PlayerClaim>[] answers = await Task.WhenAll(wanted.Select(claim => Take(claim.ClaimId)));
            // Packs come as tokens. From here on they are the player's, and the store opens them, at the latest after the next start.
            if (answers.Any(static answer => answer.IsSuccess) && await store.OpenTokens() is { Failed: true } closed && !PurchaseFailure.IsLeaving(closed.Error))
                new Toast(Texts.Purchase_OnItsWay, Texts.Claim_PacksLater).Show();
            return Array.Find(answers, static answer => answer.Failed)?.Error is { } refused ? refused : OnlineAsyncResult.Done;
        }
        finally
        {
            rewards.Resume();
            Background.Observe(claims.GetClaims(CancellationToken.None));
        }
    }

    /// <summary>Whoever didn't wait for the answer may come back and press again before it is there.</summary>
    private Task<OnlineAsyncResult<PlayerClaim>> Take(Guid claim) =>
        _taken.GetValueOrDefault(claim) is { IsCompleted: false } underWay ? underWay : _taken[claim] = claims.AcceptClaim(claim);
}

/// <summary>What the screens need on which rewards are taken.</summary>
public sealed record ClaimServices(EventScreenServices Events, ClaimsManager Claims, IManagerLevelManager Levels, RewardSequencerManager Rewards, AppRating Rating);
