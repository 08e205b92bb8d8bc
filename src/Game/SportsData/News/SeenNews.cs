using System.Globalization;
using Zarn.SportsData.Athletes;
using Zarn.Storage;

namespace Zarn.SportsData.News;

/// <summary>Stores on this device the time of the newest piece of news that the player has seen.</summary>
internal static class SeenNews
{
    private const string Key = "LatestNews";

    /// <summary>Whether there are news that the player hasn't seen.</summary>
    public static bool HasNewer(PlayerNewsList list) =>
        list.News is [var newest, ..]
        && !(DateTime.TryParse(LiteLocalStorageManager.GetString(Key), CultureInfo.InvariantCulture, DateTimeStyles.None, out DateTime seen)
            && TimeUtils.CompareDateInSec(seen, newest.Updated) >= 0);

    public static void Remember(PlayerNewsList list)
    {
        if (list.News is [var newest, ..])
            LiteLocalStorageManager.SaveString(Key, newest.Updated.ToString(CultureInfo.InvariantCulture));
    }
}
