using System.Text.Json;
using Zarn.Core.Json;
using Zarn.Storage;

namespace Zarn.Accounts;

/// <summary>Whether the game may sign in the device's guest without asking. Signing out clears this, but keeps the guest.</summary>
internal sealed record GuestData(bool IsRemembered)
{
    private const string Key = "zarn_guestdata";

    public static GuestData Get()
    {
        try
        {
            return JsonHelper.ParseJson<GuestData>(LiteLocalStorageManager.GetString(Key)) ?? new GuestData(false);
        }
        catch (JsonException failure)
        {
            Logger.WarningAll(LogCategory.Roaming, "It is unreadable whether the guest is remembered: {0}", failure.Message);
            return new GuestData(false);
        }
    }

    public static void Save(bool isRemembered) => LiteLocalStorageManager.SaveString(Key, JsonHelper.ToJson(new GuestData(isRemembered)));
}
