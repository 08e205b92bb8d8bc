using Zarn.Storage;

namespace Zarn.LiveOps.Popups;

/// <summary>How often the player was told of the gift for newcomers. It is stored on the device, separately for each player.</summary>
internal static class GiftPopupCount
{
    private const string Key = "PreRegistrationGiftPopupCount";

    /// <summary>
    /// The keys of earlier versions, which stored one count for all players of the device and, before that, only whether the popup may come.
    /// </summary>
    internal const string OldCountKey = "popup_count_PreRegistrationGift", OldStatusKey = "popup_status_PreRegistrationGift";

    public static int Value
    {
        get
        {
            TakeOver();
            return LiteLocalStorageManager.GetProfileSpaceLocalData(Key, 0);
        }
        set
        {
            LiteLocalStorageManager.SaveProfileSpaceLocalData(Key, value);
            LiteLocalStorageManager.Delete(OldCountKey);
            LiteLocalStorageManager.Delete(OldStatusKey);
        }
    }

    /// <summary>
    /// Gives the count of an earlier version to the first player who comes, since that is most likely the one who has played here before.
    /// </summary>
    private static void TakeOver()
    {
        int count = LiteLocalStorageManager.GetInt(OldCountKey);
        bool wasStopped = LiteLocalStorageManager.GetInt(OldStatusKey, 1) != 1;
        if (count > 0 || wasStopped)
            Value = Math.Max(count, 1);
    }
}
