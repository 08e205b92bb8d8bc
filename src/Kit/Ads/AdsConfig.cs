namespace Zarn.Ads;

/// <summary>How many advertisements there are, and how long the game waits for one.</summary>
public sealed record AdsConfig
{
    public int HalftimeCountDownInSeconds { get; init; } = 10;

    public int UpcomingEventsPerAd { get; init; } = 5;

    public int PlayerNewsPerAd { get; init; } = 5;

    public int LeagueNewsPerAd { get; init; } = 4;

    public int AdsLoadingTimeOutSeconds { get; init; } = 10;

    public int ImmersiveAdsLoadingTimeOutSeconds { get; init; } = 10;
}
