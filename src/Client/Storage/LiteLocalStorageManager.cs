using System.Text.Json;
using Zarn.Core;
using Zarn.Engine;
using Zarn.Engine.Devices;

namespace Zarn.Storage;

/// <summary>Small values that are kept on the device between runs, for everybody who plays here or for each player apart.</summary>
public static class LiteLocalStorageManager
{
    /// <summary>
    /// What a logout leaves alone: the chosen league, who has played here, that the first launch is over, the settings, and what is asked or
    /// told once on a device.
    /// </summary>
    private static readonly string[] _survivors =
    [
        "LastTessalStage", "LastSpaceV2", "LastEnv", "zarn_logindata", "zarn_guestdata", "FTUE-Progress-ProfileId",
        "TextLanguage", "ColorPalette", "SoundFX", "Music", "HapticFeedback", "EventNotifications",
        DeviceId.Key, "zarn_pn_asked", "zarn_track_install", "BannerPlanAheadShown",
        "af_tutorial_completion", "af_first_lineup", "af_first_liveaction", "af_first_purchase", "af_second_purchase",
    ];

    static LiteLocalStorageManager() => Statics.OnReset(() => CurrentPlayer = null);

    /// <summary>Tells who plays now. The online side sets it.</summary>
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

    /// <summary>Forgets all but what must survive a logout, and what is kept for each player apart anyway.</summary>
    public static void Clear()
    {
        Preferences.DeleteAllBut(static (key, value) => _survivors.Contains(key) || value.StartsWith(ProfileSpaceLocalData.Beginning, StringComparison.Ordinal));
        Preferences.Flush();
    }

    /// <summary>Keeps a value for the current player alone.</summary>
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

    /// <summary>The current player's own value.</summary>
    public static T? GetProfileSpaceLocalData<T>(string key, T? defaultValue = default)
    {
        PlayerSpace player = CurrentPlayer?.Invoke() ?? default;
        ProfileSpaceLocalData? entry = GetAllSavedProfileSpaceLocalData(key).Find(other => other.BelongsTo(player));
        return entry is null ? defaultValue : Read(key, () => entry.Data.Deserialize<T>(), defaultValue);
    }

    /// <summary>What all players have under a key. An entry without a value is none.</summary>
    public static List<ProfileSpaceLocalData> GetAllSavedProfileSpaceLocalData(string key)
    {
        string json = Preferences.GetText(key);
        List<ProfileSpaceLocalData?> entries = string.IsNullOrWhiteSpace(json) ? [] : Read(key, () => JsonSerializer.Deserialize<List<ProfileSpaceLocalData?>>(json), null) ?? [];
        return [.. entries.OfType<ProfileSpaceLocalData>().Where(static entry => entry.Data.ValueKind != JsonValueKind.Undefined)];
    }

    /// <summary>A damaged value counts as absent, or it would stand in the way of every later one.</summary>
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

    /// <summary>A new guest account must not be lost with the next second, nor should a frame wait for the disk.</summary>
    private static void WriteNow() => Background.Observe(Task.Run(Preferences.Flush));
}
