using Zarn.Online;
using Zarn.Online.Errors;
using Zarn.Online.Sdk;
using Zarn.Platform.Advertising;
using Zarn.UI.Overlays;

namespace Zarn.Platform.Ads;

/// <summary>A library of pretended advertisements, for which nobody pays: a panel that is shown for a moment, and plain tiles for lists.</summary>
internal sealed class PretendedAds(OnlineSDK online, Errands errands) : IMobileAds
{
    private const string Name = "ZARN";

    private static readonly TimeSpan _loading = TimeSpan.FromSeconds(1);
    private static readonly OnlineCall _complete = new(FeatureCode.Ads, FeatureAdsCode.Reward, LogCategory.Ads);

    /// <summary>The failure to simulate, for developers.</summary>
    public AdTrouble Trouble { get; set; }

    public Task<IReadOnlyDictionary<string, bool>> Start(AdRequestConfiguration configuration) =>
        Task.FromResult<IReadOnlyDictionary<string, bool>>(new Dictionary<string, bool> { [Name] = true });

    public async Task<AdAnswer> Load(AdTypeName type, string adUnitId, AdRequest request)
    {
        await Time.Pass(_loading, CancellationToken.None);
        if (Trouble == AdTrouble.NeverLoads)
            await new TaskCompletionSource().Task;
        if (Trouble == AdTrouble.Breaks)
            throw new NotSupportedException("No adverts today");
        if (Trouble == AdTrouble.NoneThere)
            return new AdAnswer(null, "No fill");
        return type switch
        {
            AdTypeName.Rewarded or AdTypeName.RewardedInterstitial or AdTypeName.Interstitial => new AdAnswer(new PretendedAd(this, adUnitId, type != AdTypeName.Interstitial)),
            AdTypeName.Immersive => new AdAnswer(new PretendedTile(adUnitId, request.AspectRatio)),
            _ => new AdAnswer(null, $"Nobody pretends to have a {type}"),
        };
    }

    public void Pause(bool isPaused)
    {
    }

    public Task<string?> OpenInspector() => Task.FromResult<string?>("There is nothing to inspect");

    /// <summary>Confirms to the league that the player has watched, as a network would. False when the league refuses or doesn't answer.</summary>
    public async Task<bool> Complete(ServerSideVerification verification)
    {
        using Waiting wait = Waiting.Show();
        OnlineAsyncResult<EmptyResult> told = await errands.Run([], errand => errand.Send(online.Services.Ads.CompleteView(verification.CustomData), _complete));
        return told.IsSuccess;
    }
}

/// <summary>Failures of advertisements that can be simulated.</summary>
internal enum AdTrouble
{
    None,

    /// <summary>There is no advertisement.</summary>
    NoneThere,

    /// <summary>Loading never ends.</summary>
    NeverLoads,

    /// <summary>Loading throws an exception.</summary>
    Breaks,

    /// <summary>Showing fails.</summary>
    NotShown,

    /// <summary>Showing does nothing, and reports nothing.</summary>
    NeverShows,
}
