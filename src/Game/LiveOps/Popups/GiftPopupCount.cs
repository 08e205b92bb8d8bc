using Zarn.Storage;

namespace Zarn.LiveOps.Popups;

/// <summary>How often the player has been told of the gift for newcomers. It is kept on the device, for each player apart.</summary>
internal static class GiftPopupCount
{
    private const string Key = "PreRegistrationGiftPopupCount";

    /// <summary>Where earlier versions kept it for everybody on the device, and before that whether it may still come.</summary>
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

    /// <summary>What is left of earlier versions belongs to the first player who comes: most likely he has played here before.</summary>
    private static void TakeOver()
    {
        int count = LiteLocalStorageManager.GetInt(OldCountKey);
        bool wasStopped = LiteLocalStorageManager.GetInt(OldStatusKey, 1) != 1;
        if (count > 0 || wasStopped)
            Value = Math.Max(count, 1);
    }
}
