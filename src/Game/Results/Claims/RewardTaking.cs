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
public sealed class RewardTaking(IWaitingClaims claims, ISecondaryStoreManager store, RewardSequencerManager rewards)
{
    /// <summary>
    /// Takes claims, and opens the packs among them. Only what the league has granted is shown, when all of it is there; what it refuses can
    /// be taken again, and the first refusal is told.
    /// </summary>
    public async Task<OnlineAsyncResult<IReadOnlyList<PlayerClaim>>> AcceptClaims(IReadOnlyCollection<PlayerClaim> wanted)
    {
        if (!DebugSettings.ActuallyClaimRewards.Value)
            return OnlineAsyncResult.Success<IReadOnlyList<PlayerClaim>>([]);
        rewards.Pause();
        try
        {
            return await Take(await Task.WhenAll(wanted.Select(claim => claims.AcceptClaim(claim.ClaimId))));
        }
        finally
        {
            rewards.Resume();
        }
    }

    private async Task<OnlineAsyncResult<IReadOnlyList<PlayerClaim>>> Take(OnlineAsyncResult<PlayerClaim>[] answers)
    {
        PlayerClaim[] granted = [.. answers.Select(static answer => answer.Result).OfType<PlayerClaim>()];
        // Packs come as tokens. From here on they are the player's, and the store opens them, at the latest after the next start.
        if (granted.Length > 0 && (await store.OpenTokens()).HasClosedPacks)
            new Toast(Texts.OnItsWay, Texts.Claim_PacksLater).Show();
        Background.Observe(claims.GetClaims(CancellationToken.None));
        if (Array.Find(answers, static answer => answer.End is not null) is { Error: { } silence })
            return OnlineAsyncResult.OnItsWay(silence, TakeLater());
        return Array.Find(answers, static answer => answer.Failed)?.Error is { } refusal ? refusal : granted;

        async Task<OnlineAsyncResult<IReadOnlyList<PlayerClaim>>> TakeLater() =>
            await Take(await Task.WhenAll(answers.Select(static answer => answer.End ?? Task.FromResult(answer))));
    }
}

/// <summary>What the screens need on which rewards are taken.</summary>
public sealed record ClaimServices(EventScreenServices Events, RewardTaking Claims, IManagerLevelManager Levels, RewardSequencerManager Rewards, AppRating Rating);
