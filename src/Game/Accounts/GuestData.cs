using System.Text.Json;
using Zarn.Core.Json;
using Zarn.Online.Http;
using Zarn.Storage;

namespace Zarn.Accounts;

/// <summary>In which leagues the game may sign in the device's guest without asking. Signing out clears this, but keeps the guest.</summary>
internal sealed record GuestData
{
    private const string Key = "zarn_guestdata";

    /// <summary>What holds for leagues that <see cref="Leagues"/> doesn't know. Earlier versions had only this, for all of them.</summary>
    public bool IsRemembered { get; init; }

    /// <summary>The services at which the guest has signed in.</summary>
    public LoginData LoginData { get; init; } = new();

    /// <summary>Whether the guest is remembered there, by <see cref="LeagueUrls.LeagueAt"/>.</summary>
    public IReadOnlyDictionary<string, bool> Leagues { get; init; } = new Dictionary<string, bool>();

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

    /// <param name="league">The league's address.</param>
    /// <param name="isRemembered">Whether the next start there signs the guest in.</param>
    /// <param name="login">The services at which he has just signed in; null when that hasn't changed.</param>
    public static void Save(string league, bool isRemembered, LoginData? login = null)
    {
        GuestData before = Get();
        Dictionary<string, bool> leagues = new(before.Leagues) { [LeagueUrls.LeagueAt(league)] = isRemembered };
        LiteLocalStorageManager.SaveString(Key, JsonHelper.ToJson(before with { Leagues = leagues, LoginData = login ?? before.LoginData }));
    }

    /// <summary>Forgets the guests of all leagues.</summary>
    public static void Delete() => LiteLocalStorageManager.Delete(Key);

    public bool IsRememberedIn(string league) => Leagues.GetValueOrDefault(LeagueUrls.LeagueAt(league), IsRemembered);
}
