using Zarn.Accounts;
using Zarn.Online;
using Zarn.Online.Tracking;
using Zarn.Storage;

namespace Zarn.Platform;

/// <summary>What the player has agreed to, kept on the device.</summary>
public sealed class UserAgreementManager(PersistentStorageManager storage, AccountService accounts) : IOnlineManager
{
    /// <summary>Not among the preferences, which are cleared when the player signs out.</summary>
    private const string FileName = "privacy.json";

    /// <summary>The player's answer; nothing as long as there is none.</summary>
    public TrackingConsentResult? GetTrackingConsentResult() => storage.LoadJsonFromFile<TrackingConsentResult>(FileName);

    /// <summary>Keeps an answer.</summary>
    public void UpdateSettings(TrackingConsentResult consentResult)
    {
        storage.SaveJsonToFile(FileName, consentResult);
        TrackingEvents.HasConsent = consentResult.AnalyticsConsent;
    }

    public void Init()
    {
        TrackingEvents.HasConsent = GetTrackingConsentResult() is { AnalyticsConsent: true };
        // Whoever plays here after a deleted player is asked anew.
        accounts.OnAccountDeleted += static () => PersistentStorageManager.DeleteFile(FileName);
    }
}

/// <summary>What the player allows beyond running the game. Without an answer that is nothing.</summary>
public sealed record TrackingConsentResult(bool AnalyticsConsent = false, bool MarketingConsent = false);
