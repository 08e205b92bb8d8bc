/*
 * Passes each read and write of three yes-or-no values straight to local storage under a fixed
 * key, and keeps no copy here.
 */
using Zarn.Storage;

namespace Zarn.DevTools.Toolbox;

/// <summary>Saves three consents that no screen asks for. The player's real consents are saved elsewhere.</summary>
public static class ProfileSettingsManager
{
    private const string EssentialKey = "EssentialCookies", OffersKey = "PersonalizedOffersCookies", MarketingKey = "MarketingPurposesCookies";

    public static bool EssentialCookies { get => IsOn(EssentialKey); set => LiteLocalStorageManager.SaveBool(EssentialKey, value); }

    public static bool PersonalizedOffersCookies { get => IsOn(OffersKey); set => LiteLocalStorageManager.SaveBool(OffersKey, value); }

    public static bool MarketingPurposesCookies { get => IsOn(MarketingKey); set => LiteLocalStorageManager.SaveBool(MarketingKey, value); }

    /// <summary>
    /// A key without a saved value reads as true, so a consent counts as given until false is
    /// saved.
    /// </summary>
    private static bool IsOn(string key) => LiteLocalStorageManager.GetBool(key, defaultValue: true);
}
