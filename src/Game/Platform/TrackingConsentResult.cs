namespace Zarn.Platform;

/// <summary>What the player allows beyond running the game. Without an answer that is nothing.</summary>
public sealed record TrackingConsentResult(bool AnalyticsConsent = false, bool MarketingConsent = false);
