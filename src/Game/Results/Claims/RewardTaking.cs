using Zarn.Events;
using Zarn.Events.Claims;
using Zarn.EventScreens;
using Zarn.Online;
using Zarn.Store;
using Zarn.Store.Rewards;
using Zarn.UI.Overlays;

namespace Zarn.Results.Claims;

/// <summary>
/// Takes claims and shows the rewards that they bring. It doesn't belong to a screen, so taking goes on when the screen is closed.
/// </summary>
public sealed class RewardTaking(IWaitingClaims claims, ISecondaryStoreManager store, RewardSequencerManager rewards)
{
    /// <summary>
    /// Takes claims, and opens the packs among them. The rewards that the league has granted are shown together when all answers are there. Refused
    /// claims can be taken again; the result holds the first refusal.
    /// </summary>
    /// <param name="wanted">The claims to take.</param>
    /// <param name="findGiver">Called once they are granted: finds the club whose chest gives them, so that the scenes of the money show it.</param>
    public async Task<OnlineAsyncResult<IReadOnlyList<PlayerClaim>>> AcceptClaims(IReadOnlyCollection<PlayerClaim> wanted, Func<ChestGiver?>? findGiver = null)
    {
        if (!DebugSettings.ActuallyClaimRewards.Value)
            return OnlineAsyncResult.Success<IReadOnlyList<PlayerClaim>>([]);
        rewards.Pause();
        try
        {
            return await Take(await Task.WhenAll(wanted.Select(claim => claims.AcceptClaim(claim.ClaimId))), findGiver);
        }
        finally
        {
            rewards.Resume();
        }
    }

    private async Task<OnlineAsyncResult<IReadOnlyList<PlayerClaim>>> Take(OnlineAsyncResult<PlayerClaim>[] answers, Func<ChestGiver?>? findGiver = null)
    {
        PlayerClaim[] granted = [.. answers.Select(static answer => answer.Result).OfType<PlayerClaim>()];
        if (granted.Length > 0 && findGiver?.Invoke() is { } giver)
            rewards.Credit(giver);
        // Packs come as tokens, which the store exchanges for cards. If that fails now, it happens after the next start at the latest.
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

/// <summary>What the screens for taking rewards need.</summary>
public sealed record ClaimServices(EventScreenServices Events, RewardTaking Claims, IManagerLevelManager Levels, RewardSequencerManager Rewards, AppRating Rating);
