using Zarn.Online;
using Zarn.Online.Errors;
using Zarn.Online.Sdk;
using Zarn.Platform.Advertising;
using Zarn.UI.Overlays;

namespace Zarn.Platform.Ads;

/// <summary>Advertisements that nobody has paid for: a panel to look at for a moment, and plain tiles for lists.</summary>
internal sealed class PretendedAds(OnlineSDK online, Errands errands) : IMobileAds
{
    private const string Name = "ZARN";

    private static readonly TimeSpan _loading = TimeSpan.FromSeconds(1);
    private static readonly OnlineCall _complete = new(FeatureCode.Ads, FeatureAdsCode.Reward, LogCategory.Ads);

    /// <summary>What goes wrong with them, for whoever tries out how the game bears it.</summary>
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

    /// <summary>Tells the league that somebody has watched, as a network does. False when it won't hear of it, or nobody knows whether it has.</summary>
    public async Task<bool> Complete(ServerSideVerification verification)
    {
        using Waiting wait = Waiting.Show();
        OnlineAsyncResult<EmptyResult> told = await errands.Run([], errand => errand.Send(online.Services.Ads.CompleteView(verification.CustomData), _complete));
        return told.IsSuccess;
    }
}

/// <summary>What can go wrong with advertisements.</summary>
internal enum AdTrouble
{
    None,

    /// <summary>There is none to be had.</summary>
    NoneThere,

    /// <summary>Nobody answers who is asked for one.</summary>
    NeverLoads,

    /// <summary>Who is asked for one breaks in a way of its own.</summary>
    Breaks,

    /// <summary>It can't be shown.</summary>
    NotShown,

    /// <summary>It is to be shown, and nothing happens.</summary>
    NeverShows,
}
