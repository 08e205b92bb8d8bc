namespace Zarn.Platform.Consent;

/// <summary>The services that may receive data about the player. The consent platform asks about each of them.</summary>
public enum ServiceType
{
    None = 0,
    UsercentricsConsentManagementPlatform = 1,
    AdColony = 2,
    Admob = 3,
    AmazonAds = 4,
    AppLovinMax = 5,
    AppsFlyer = 6,
    Chartboost = 7,
    DigitalTurbine = 8,
    Facebook = 9,
    Firebase = 10,
    GameAnalytics = 11,
    InMobi = 12,
    IronSource = 13,
    Mintegral = 14,
    Pangle = 15,
    EngineAds = 16,
    Vungle = 17,
    Helpshift = 18,
    VerveHybid = 19,
}
