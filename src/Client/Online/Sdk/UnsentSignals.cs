using System.Text;
using System.Text.Json;
using Zarn.Core;
using Zarn.Core.Json;
using Zarn.Engine.Devices;
using Zarn.Storage;

namespace Zarn.Online.Sdk;

/// <summary>Saves the signals that couldn't be sent before the game was closed. They are sent with the same player's next sign-in.</summary>
internal static class UnsentSignals
{
    private const string FileName = "unsent-signals.json";

    private static string FilePath => Path.Combine(Folders.Data, FileName);

    public static void Keep(Guid mobileUserId, string signals)
    {
        if (signals.Length > 0)
            Folders.Replace(FilePath, Encoding.UTF8.GetBytes(JsonHelper.ToJson(new Bundle(mobileUserId, signals))));
    }

    /// <summary>
    /// The saved signals of this player, without those that he doesn't allow any more; null when the last player was another one.
    /// </summary>
    public static string? Of(Guid mobileUserId, EventClient events)
    {
        try
        {
            return File.Exists(FilePath) && JsonHelper.ParseJson<Bundle>(File.ReadAllText(FilePath)) is { } bundle && bundle.MobileUserId == mobileUserId
                ? events.Review(bundle.Signals)
                : null;
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException or JsonException)
        {
            Logger.InfoLocal(LogCategory.TrackingEvents, "The signals of the last time are lost: {0}", failure.Message);
            return null;
        }
    }

    /// <summary>Deletes the signals, because they have been sent or another player has signed in.</summary>
    public static void Forget() => PersistentStorageManager.DeleteFile(FileName);

    private sealed record Bundle(Guid MobileUserId, string Signals);
}
