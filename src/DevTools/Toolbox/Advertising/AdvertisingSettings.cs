namespace Zarn.DevTools.Toolbox.Advertising;

/// <summary>The player's consents as bits, for advertisement networks that expect them in this form.</summary>
[Flags]
public enum AdvertisingSettings
{
    None = 0,
    EnableDebug = 1,
    ChinaRegion = 2,
    NonPersonalizedAds = 4,
    CoppaYes = 8,
    CoppaNo = 16,
    UnderAgeOfConsentYes = 32,
    UnderAgeOfConsentNo = 64,
    MaxAdContentRatingG = 128,
    MaxAdContentRatingPG = 256,
    MaxAdContentRatingT = 512,
    MaxAdContentRatingMA = 1024,
    AutoRegisterTestDevice = 2048,
    USARegion = 4096,
    AdvertiserTrackingYes = 8192,
    AdvertiserTrackingNo = 16384,
}

/// <summary>Changes single settings: <c>settings = settings.Coppa(true)</c></summary>
public static class AdvertisingSettingsToggles
{
    /// <summary>Sets or clears bits.</summary>
    public static AdvertisingSettings With(this AdvertisingSettings settings, AdvertisingSettings bits, bool isSelected) => isSelected ? settings | bits : settings & ~bits;

    public static AdvertisingSettings Coppa(this AdvertisingSettings settings, bool isYes) => settings.Answer(AdvertisingSettings.CoppaYes, AdvertisingSettings.CoppaNo, isYes);

    public static AdvertisingSettings UnderAgeOfConsent(this AdvertisingSettings settings, bool isYes) =>
        settings.Answer(AdvertisingSettings.UnderAgeOfConsentYes, AdvertisingSettings.UnderAgeOfConsentNo, isYes);

    public static AdvertisingSettings AdvertiserTracking(this AdvertisingSettings settings, bool isYes) =>
        settings.Answer(AdvertisingSettings.AdvertiserTrackingYes, AdvertisingSettings.AdvertiserTrackingNo, isYes);

    /// <summary>"Yes" and "no" have a bit each, so neither is set when the player hasn't answered.</summary>
    private static AdvertisingSettings Answer(this AdvertisingSettings settings, AdvertisingSettings yes, AdvertisingSettings no, bool isYes) =>
        settings.With(yes, isYes).With(no, !isYes);
}
