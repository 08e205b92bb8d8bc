using Zarn.Storage;

namespace Zarn.Ads;

/// <summary>Remembers on the device which advertisements the player has seen.</summary>
public static class SeenAds
{
    private const string EventPrefix = "EventAd-", HalfTimePrefix = "EventHalfTimeAd-", RegisteredOnce = "REGISTERED_ONCE";
    private const string Viewed = "AdViewed", Done = "Done";

    public static bool HasSeenAdForExhibitionEvent(Guid eventId) => Has(EventPrefix + eventId);

    public static void SetExhibitionEventAdViewed(Guid eventId) => LiteLocalStorageManager.SaveString(EventPrefix + eventId, Viewed);

    /// <summary>Whether the player has taken part in an exhibition before. The first time is free of advertisements.</summary>
    public static bool HasRegisteredOnceInExhibition() => Has(RegisteredOnce);

    public static void SetRegisteredOnceInExhibition() => LiteLocalStorageManager.SaveString(RegisteredOnce, Done);

    /// <param name="game">The game's id.</param>
    public static bool HasSeenHalfTimeAdForGame(string game) => Has(HalfTimePrefix + game);

    public static void SetHalfTimeEventAdViewed(string game) => LiteLocalStorageManager.SaveString(HalfTimePrefix + game, Viewed);

    private static bool Has(string key) => !string.IsNullOrWhiteSpace(LiteLocalStorageManager.GetString(key));
}
