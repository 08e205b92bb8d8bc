using Zarn.Accounts;
using Zarn.Online;
using Zarn.Online.Tracking;
using Zarn.Storage;

namespace Zarn.Platform;

/// <summary>What the player has agreed to, kept on the device. Nobody asks for it so far but the start of the game.</summary>
internal sealed class UserAgreementManager(PersistentStorageManager storage, IAccountService accounts) : IUserAgreementManager
{
    /// <summary>Not among the preferences, which are cleared when the player signs out.</summary>
    private const string FileName = "privacy.json";

    public TrackingConsentResult? GetTrackingConsentResult() => storage.LoadJsonFromFile<TrackingConsentResult>(FileName);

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
