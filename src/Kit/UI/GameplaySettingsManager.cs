using Zarn.Storage;

namespace Zarn.UI;

/// <summary>The settings that the player can switch on and off on this device. At first everything is on.</summary>
public static class GameplaySettingsManager
{
    private const string SoundKey = "SoundFX", MusicKey = "Music", NotificationsKey = "EventNotifications", HapticKey = "HapticFeedback";
    private const string SoundVolume = "SfxVolume", MusicVolume = "MusicVolume";

    public static bool SoundFX => IsOn(SoundKey);

    public static bool Music => IsOn(MusicKey);

    public static bool EventNotifications => IsOn(NotificationsKey);

    /// <summary>For devices that can vibrate. Desktop computers can't.</summary>
    public static bool HapticFeedback => IsOn(HapticKey);

    /// <summary>Sets the stored volume before the game's first sound.</summary>
    public static void Restore()
    {
        SetVolume(SoundVolume, SoundFX);
        SetVolume(MusicVolume, Music);
    }

    public static void SetSoundFXEnabled(bool isEnabled)
    {
        LiteLocalStorageManager.SaveBool(SoundKey, isEnabled);
        SetVolume(SoundVolume, isEnabled);
    }

    public static void SetMusicEnabled(bool isEnabled)
    {
        LiteLocalStorageManager.SaveBool(MusicKey, isEnabled);
        SetVolume(MusicVolume, isEnabled);
    }

    public static void SetEventNotificationsEnabled(bool isEnabled) => LiteLocalStorageManager.SaveBool(NotificationsKey, isEnabled);

    public static void SetHapticEnabled(bool isEnabled) => LiteLocalStorageManager.SaveBool(HapticKey, isEnabled);

    private static bool IsOn(string key) => LiteLocalStorageManager.GetBool(key, defaultValue: true);

    private static void SetVolume(string name, bool isEnabled) => Stage.Current.Sounds?.SetParameter(name, isEnabled ? 100 : 0);
}
