using Zarn.Storage;

namespace Zarn.Accounts;

/// <summary>
/// Whether a player has finished the welcome on this device. From then on, players who aren't signed in get the login screen instead of
/// becoming a guest unasked.
/// </summary>
public static class WelcomedDevice
{
    private const string Key = "FTUE-Progress-ProfileId";

    public static bool HasDeviceCompletedWelcomeTutorial => LiteLocalStorageManager.GetBool(Key);

    public static void SaveWelcomePackCompleted()
    {
        if (!HasDeviceCompletedWelcomeTutorial)
            LiteLocalStorageManager.SaveBool(Key, true);
    }
}
