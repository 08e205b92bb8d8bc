using System.Text.Json;
using Zarn.Core;
using Zarn.Core.Json;
using Zarn.Online;
using Zarn.Storage;

namespace Zarn.Accounts;

/// <summary>
/// The services at which a player has signed in. It is for the log, and decides nothing: who may play where stands with the device's users.
/// Two are equal when their environment is the same.
/// </summary>
internal sealed record LoginData
{
    private const string Key = "zarn_logindata";

    public string? Stage { get; init; }

    public OnlineServiceEnv Env { get; init; }

    public Guid SpaceId { get; init; }

    /// <summary>The services of this game.</summary>
    public static LoginData Get(OnlineSDK online) => new() { Stage = OnlineBuildSettings.Stage, Env = OnlineBuildSettings.Env, SpaceId = online.Services.SpaceId };

    /// <summary>The services of the last sign-in on this device; null after signing out.</summary>
    public static LoginData? GetLast()
    {
        try
        {
            return JsonHelper.ParseJson<LoginData>(LiteLocalStorageManager.GetString(Key));
        }
        catch (JsonException failure)
        {
            Logger.WarningAll(LogCategory.Roaming, "It is unreadable where the last player has signed in: {0}", failure.Message);
            return null;
        }
    }

    public static void Delete() => LiteLocalStorageManager.Delete(Key);

    public void Save() => LiteLocalStorageManager.SaveString(Key, JsonHelper.ToJson(this));

    public bool Equals(LoginData? other) => Env == other?.Env;

    public override int GetHashCode() => Env.GetHashCode();
}
