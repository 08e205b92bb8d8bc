using Zarn.Online;
using Zarn.Online.Errors;
using Zarn.Shop;
using Zarn.Storage;

namespace Zarn.Platform.Consent;

/// <summary>Players who have answered the privacy questions, without a league.</summary>
internal static class ConsentExamples
{
    /// <summary>A player who has answered the privacy module.</summary>
    public static UserAgreementManager Make(TrackingConsentResult answer)
    {
        UserAgreementManager agreement = Make(new PlatformSettings { Region = "US" });
        agreement.UpdateSettings(answer);
        return agreement;
    }

    /// <summary>A player in a region where the consent platform asks.</summary>
    public static UserAgreementManager MakeEuropean() => Make(new PlatformSettings { Region = "DE", Regulation = "GDPR", ConsentRulesetId = "example" });

    /// <summary>A player who is too young to be asked.</summary>
    public static UserAgreementManager MakeForChild() => Make(new PlatformSettings { Region = "US" }, new PrivacyFeatures(CanUserChangeConsent: false));

    private static UserAgreementManager Make(PlatformSettings settings, PrivacyFeatures? features = null)
    {
        PersistentStorageManager storage = new(new StorageSettings());
        UserAgreementManager agreement = new(
            new OnlineSDK(), new ShopExample.Switches(), new PretendedPrivacy(storage, settings, static () => Task.FromResult<OnlineAsyncResult<string>>(ServiceError.CreateZarnError(FeatureCode.Core, FeatureCoreCode.GenericError))) { Features = features ?? new PrivacyFeatures() },
            new PretendedConsent(storage, settings), settings);
        agreement.Init();
        agreement.Forget();
        Background.Observe(agreement.Initialize());
        return agreement;
    }
}
