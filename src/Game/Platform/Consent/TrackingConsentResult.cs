namespace Zarn.Platform.Consent;

/// <summary>The player's answers to the privacy module. Without an answer he has agreed to nothing.</summary>
public sealed record TrackingConsentResult(bool AnalyticsConsent = false, bool MarketingConsent = false);

/// <summary>The subjects about which the privacy module asks.</summary>
public enum ETrackingConsentCategory
{
    Analytics = 0,
    Marketing = 1,
}
