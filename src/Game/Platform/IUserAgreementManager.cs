using Zarn.Online;

namespace Zarn.Platform;

/// <summary>What the player has agreed to.</summary>
public interface IUserAgreementManager : IOnlineManager
{
    /// <summary>The player's answer; nothing as long as there is none.</summary>
    TrackingConsentResult? GetTrackingConsentResult();

    /// <summary>Keeps an answer.</summary>
    void UpdateSettings(TrackingConsentResult consentResult);
}
