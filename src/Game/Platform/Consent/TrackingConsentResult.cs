namespace Zarn.Platform.Consent;

/// <summary>What the player allows beyond running the game. Without an answer that is nothing.</summary>
public sealed record TrackingConsentResult(bool AnalyticsConsent = false, bool MarketingConsent = false);

/// <summary>What the privacy module asks for.</summary>
public enum ETrackingConsentCategory
{
    Analytics = 0,
    Marketing = 1,
}
