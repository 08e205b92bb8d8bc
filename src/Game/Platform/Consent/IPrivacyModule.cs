using Zarn.Online;

namespace Zarn.Platform.Consent;

/// <summary>The publisher's privacy module: it finds out which law applies to the player, and stores his answers on the device.</summary>
public interface IPrivacyModule
{
    /// <summary>Whether region and regulation are known.</summary>
    bool IsReady { get; }

    /// <summary>The player's country, as two letters.</summary>
    string UserRegion { get; }

    /// <summary>The privacy law of that country, such as "GDPR"; empty for none.</summary>
    string UserRegulation { get; }

    /// <summary>Whether the player has answered. Setting it to false deletes the answers.</summary>
    bool IsFlowCompleted { get; set; }

    PrivacyFeatures Features { get; }

    /// <summary>Finds out where the player is. Returns null, or the reason why that is unknown.</summary>
    Task<string?> Initialize();

    PrivacyCheckboxStatus GetCheckboxStatus(PrivacyCheckboxType type);

    void SetCheckboxStatus(PrivacyCheckboxType type, bool optedIn);

    void SetUserAge(int age);

    /// <summary>Asks the publisher to delete the player for good.</summary>
    Task<OnlineAsyncResult<string>> RequestDeleteAccount(int gameId, string gameKey, Guid applicationId, Guid profileId);
}

/// <summary>What the law allows this player to choose.</summary>
/// <param name="CanUserChangeConsent">False for a child, who gets the defaults.</param>
public sealed record PrivacyFeatures(bool CanUserChangeConsent = true, bool DefaultAnalyticsConsent = false, bool DefaultMarketingConsent = false);

public enum PrivacyCheckboxType
{
    MarketingTracking = 0,
    AnalyticsTracking = 1,
}

public enum PrivacyCheckboxStatus
{
    Undetermined = 0,
    Allowed = 1,
    Denied = 2,
}
