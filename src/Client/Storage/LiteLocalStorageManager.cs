using System.Text.Json;
using Zarn.Core;
using Zarn.Engine;
using Zarn.Engine.Devices;

namespace Zarn.Storage;

/// <summary>
/// Saves small values on the device. What a player has answered for good is saved for him alone, and is known when he comes back. Settings and
/// a few marks belong to the device. Everything else is forgotten as soon as another player may come.
/// </summary>
public static class LiteLocalStorageManager
{
    /// <summary>
    /// The values that signing out doesn't delete, beside the settings: the chosen league, the users of this device, the look, and marks for
    /// what happens only once on a device.
    /// </summary>
    private static readonly string[] _survivors =
    [
        "LastTessalStage", "LastSpaceV2", "LastEnv", "zarn_logindata", "zarn_guestdata", "FTUE-Progress-ProfileId",
        "TextLanguage", "ColorPalette", DeviceId.Key, "zarn_pn_asked", "zarn_track_install", "BannerPlanAheadShown",
        "af_tutorial_completion", "af_first_lineup", "af_first_liveaction", "af_first_purchase", "af_second_purchase",
    ];

    static LiteLocalStorageManager() => Statics.OnReset(() => CurrentPlayer = null);

    /// <summary>Returns the current player. Set by the online side.</summary>
    public static Func<PlayerSpace>? CurrentPlayer { get; set; }

    public static string GetString(string key, string defaultValue = "") => Preferences.GetText(key, defaultValue);

    public static void SaveString(string key, string data)
    {
        Preferences.Set(key, data);
        WriteNow();
    }

    public static int GetInt(string key, int defaultValue = 0) => Preferences.GetInt(key, defaultValue);

    public static void SaveInt(string key, int data)
    {
        Preferences.Set(key, data);
        WriteNow();
    }

    public static bool GetBool(string key, bool defaultValue = false) => GetInt(key, defaultValue ? 1 : 0) == 1;

    public static void SaveBool(string key, bool data) => SaveInt(key, data ? 1 : 0);

    public static void Delete(string key)
    {
        Preferences.Delete(key);
        WriteNow();
    }

    /// <summary>Deletes all values except those that must survive signing out, and those of single players.</summary>
    public static void Clear()
    {
        Preferences.DeleteAllBut(static (key, value) =>
            _survivors.Contains(key) || GameplaySettingsManager.Keeps(key) || value.StartsWith(ProfileSpaceLocalData.Beginning, StringComparison.Ordinal));
        Preferences.Flush();
    }

    /// <summary>Saves a value for the current player.</summary>
    public static void SaveProfileSpaceLocalData<T>(string key, T data)
    {
        PlayerSpace player = CurrentPlayer?.Invoke() ?? default;
        ProfileSpaceLocalData entry = new(player.ProfileId, player.SpaceId, JsonSerializer.SerializeToElement(data));
        List<ProfileSpaceLocalData> entries = GetAllSavedProfileSpaceLocalData(key);
        int known = entries.FindIndex(other => other.BelongsTo(player));
        if (known < 0)
            entries.Add(entry);
        else
            entries[known] = entry;
        SaveString(key, JsonSerializer.Serialize(entries));
    }

    /// <summary>The current player's value.</summary>
    public static T? GetProfileSpaceLocalData<T>(string key, T? defaultValue = default)
    {
        PlayerSpace player = CurrentPlayer?.Invoke() ?? default;
        ProfileSpaceLocalData? entry = GetAllSavedProfileSpaceLocalData(key).Find(other => other.BelongsTo(player));
        return entry is null ? defaultValue : Read(key, () => entry.Data.Deserialize<T>(), defaultValue);
    }

    /// <summary>The values of all players under a key. Entries without a value are left out.</summary>
    public static List<ProfileSpaceLocalData> GetAllSavedProfileSpaceLocalData(string key)
    {
        string json = Preferences.GetText(key);
        List<ProfileSpaceLocalData?> entries = string.IsNullOrWhiteSpace(json) ? [] : Read(key, () => JsonSerializer.Deserialize<List<ProfileSpaceLocalData?>>(json), null) ?? [];
        return [.. entries.OfType<ProfileSpaceLocalData>().Where(static entry => entry.Data.ValueKind != JsonValueKind.Undefined)];
    }

    /// <summary>A damaged value counts as missing. Otherwise it would prevent every later one.</summary>
    private static T? Read<T>(string key, Func<T?> read, T? fallback)
    {
        try
        {
            return read();
        }
        catch (JsonException error)
        {
            Logger.WarningAll(LogCategory.Core, "The value of {0} is damaged and counts as absent: {1}", key, error.Message);
            return fallback;
        }
    }

    /// <summary>
    /// Writes at once, on another thread: a new guest's account must not be lost when the game is killed, and the frame must not wait
    /// for the disk.
    /// </summary>
    private static void WriteNow() => Background.Observe(Task.Run(Preferences.Flush));
}
