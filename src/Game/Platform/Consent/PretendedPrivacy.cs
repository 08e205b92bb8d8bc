using Zarn.Online;
using Zarn.Storage;

namespace Zarn.Platform.Consent;

/// <summary>A pretended privacy module, which takes the player's region from the settings. If that is empty, it fails.</summary>
internal sealed class PretendedPrivacy : IPrivacyModule
{
    /// <summary>
    /// The answers have a file of their own, because signing out clears the preferences. If the file exists, the player has answered.
    /// </summary>
    private const string FileName = "privacy.json";

    private readonly Dictionary<PrivacyCheckboxType, bool> _boxes = [];
    private readonly PersistentStorageManager _storage;
    private readonly PlatformSettings _settings;
    private readonly Func<Task<OnlineAsyncResult<string>>> _deleteAccount;
    private bool _isFlowCompleted;

    /// <param name="deleteAccount">Deletes the player in the league, since there is no publisher here.</param>
    public PretendedPrivacy(PersistentStorageManager storage, PlatformSettings settings, Func<Task<OnlineAsyncResult<string>>> deleteAccount)
    {
        (_storage, _settings, _deleteAccount) = (storage, settings, deleteAccount);
        if (storage.LoadJsonFromFile<TrackingConsentResult>(FileName) is not { } answer)
            return;
        _isFlowCompleted = true;
        _boxes[PrivacyCheckboxType.AnalyticsTracking] = answer.AnalyticsConsent;
        _boxes[PrivacyCheckboxType.MarketingTracking] = answer.MarketingConsent;
    }

    public bool IsReady { get; private set; }

    public string UserRegion => IsReady ? _settings.Region : "";

    public string UserRegulation => IsReady ? _settings.Regulation : "";

    public PrivacyFeatures Features { get; init; } = new();

    public bool IsFlowCompleted
    {
        get => _isFlowCompleted;
        set
        {
            _isFlowCompleted = value;
            if (!value)
                _boxes.Clear();
            Keep();
        }
    }

    public Task<string?> Initialize()
    {
        IsReady = _settings.Region.Length > 0;
        return Task.FromResult(IsReady ? null : "The settings name no region.");
    }

    public PrivacyCheckboxStatus GetCheckboxStatus(PrivacyCheckboxType type) =>
        !_boxes.TryGetValue(type, out bool isOn) ? PrivacyCheckboxStatus.Undetermined : isOn ? PrivacyCheckboxStatus.Allowed : PrivacyCheckboxStatus.Denied;

    public void SetCheckboxStatus(PrivacyCheckboxType type, bool optedIn)
    {
        _boxes[type] = optedIn;
        Keep();
    }

    /// <summary>Ignored, because nothing here depends on the age.</summary>
    public void SetUserAge(int age) { }

    public Task<OnlineAsyncResult<string>> RequestDeleteAccount(int gameId, string gameKey, Guid applicationId, Guid profileId) => _deleteAccount();

    private void Keep()
    {
        TrackingConsentResult answer = new(_boxes.GetValueOrDefault(PrivacyCheckboxType.AnalyticsTracking), _boxes.GetValueOrDefault(PrivacyCheckboxType.MarketingTracking));
        // If the answers can't be saved, the old ones are deleted too, so that the player is asked again.
        if (!_isFlowCompleted || !_storage.SaveJsonToFile(FileName, answer))
            PersistentStorageManager.DeleteFile(FileName);
    }
}
