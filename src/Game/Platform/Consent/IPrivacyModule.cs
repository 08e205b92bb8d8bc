using Zarn.Online;

namespace Zarn.Platform.Consent;

/// <summary>The maker's privacy module: finds out which rules hold where the player is, and remembers on the device what he has answered.</summary>
public interface IPrivacyModule
{
    /// <summary>Whether region and regulation are known.</summary>
    bool IsReady { get; }

    /// <summary>The player's country, as two letters.</summary>
    string UserRegion { get; }

    /// <summary>What holds there by law, such as "GDPR"; empty for nothing of its own.</summary>
    string UserRegulation { get; }

    /// <summary>Whether the player has answered. Taking that back forgets the answers too.</summary>
    bool IsFlowCompleted { get; set; }

    PrivacyFeatures Features { get; }

    /// <summary>Finds out where the player is. Ends with the reason when that can't be known, else with nothing.</summary>
    Task<string?> Initialize();

    PrivacyCheckboxStatus GetCheckboxStatus(PrivacyCheckboxType type);

    void SetCheckboxStatus(PrivacyCheckboxType type, bool optedIn);

    void SetUserAge(int age);

    /// <summary>Asks the maker to delete the player for good.</summary>
    Task<OnlineAsyncResult<string>> RequestDeleteAccount(int gameId, string gameKey, Guid applicationId, Guid profileId);
}

/// <summary>What the law leaves to this player.</summary>
/// <param name="CanUserChangeConsent">False for a child, for whom the defaults hold.</param>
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
