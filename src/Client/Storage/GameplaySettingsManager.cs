namespace Zarn.Storage;

/// <summary>What the player can switch on and off on this device. Signing out changes none of it.</summary>
public static class GameplaySettingsManager
{
    private static readonly List<string> _keys = [];

    public static Setting SoundFX { get; } = Keep("SoundFX");

    public static Setting Music { get; } = Keep("Music");

    public static Setting EventNotifications { get; } = Keep("EventNotifications");

    /// <summary>For devices that can vibrate. Desktop computers can't.</summary>
    public static Setting HapticFeedback { get; } = Keep("HapticFeedback");

    /// <summary>Whether new messages are shown while the chat is closed.</summary>
    public static Setting ChatBanners { get; } = Keep("ShowNotificationBarWhenClosed", isOnAtFirst: false);

    public static void SetSoundFXEnabled(bool isEnabled) => SoundFX.IsOn = isEnabled;

    public static void SetMusicEnabled(bool isEnabled) => Music.IsOn = isEnabled;

    public static void SetEventNotificationsEnabled(bool isEnabled) => EventNotifications.IsOn = isEnabled;

    public static void SetHapticEnabled(bool isEnabled) => HapticFeedback.IsOn = isEnabled;

    /// <summary>Whether one of the settings is stored under this key.</summary>
    internal static bool Keeps(string key) => _keys.Contains(key);

    private static Setting Keep(string key, bool isOnAtFirst = true)
    {
        _keys.Add(key);
        return new Setting(key, isOnAtFirst);
    }
}
