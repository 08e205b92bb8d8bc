using Zarn.Storage;

namespace Zarn.Accounts;

/// <summary>Whether somebody has been welcomed on this device. Who isn't signed in then finds the login screen, and is no guest without being asked.</summary>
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
