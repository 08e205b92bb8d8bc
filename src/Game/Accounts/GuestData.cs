using System.Text.Json;
using Zarn.Core.Json;
using Zarn.Storage;

namespace Zarn.Accounts;

/// <summary>Whether the game may sign in the device's guest without asking. Signing out clears this, but keeps the guest.</summary>
internal sealed record GuestData
{
    private const string Key = "zarn_guestdata";

    public bool IsRemembered { get; init; }

    /// <summary>The services at which the guest has signed in.</summary>
    public LoginData LoginData { get; init; } = new();

    public static GuestData Get()
    {
        try
        {
            return JsonHelper.ParseJson<GuestData>(LiteLocalStorageManager.GetString(Key)) ?? new GuestData();
        }
        catch (JsonException failure)
        {
            Logger.WarningAll(LogCategory.Roaming, "It is unreadable whether the guest is remembered: {0}", failure.Message);
            return new GuestData();
        }
    }

    /// <param name="isRemembered">Whether the next start signs the guest in.</param>
    /// <param name="login">The services at which he has just signed in; null when that hasn't changed.</param>
    public static void Save(bool isRemembered, LoginData? login = null) =>
        LiteLocalStorageManager.SaveString(Key, JsonHelper.ToJson(new GuestData { IsRemembered = isRemembered, LoginData = login ?? Get().LoginData }));
}
