using System.Text;
using System.Text.Json;
using Zarn.Core;
using Zarn.Core.Json;
using Zarn.Engine.Devices;
using Zarn.Storage;

namespace Zarn.Online.Sdk;

/// <summary>Keeps the signals of a game's last seconds on the device, until the same player comes back and takes them along.</summary>
internal static class UnsentSignals
{
    private const string FileName = "unsent-signals.json";

    private static string FilePath => Path.Combine(Folders.Data, FileName);

    public static void Keep(Guid mobileUserId, string signals)
    {
        if (signals.Length > 0)
            Folders.Replace(FilePath, Encoding.UTF8.GetBytes(JsonHelper.ToJson(new Bundle(mobileUserId, signals))));
    }

    /// <summary>What this player has left to tell, as far as he still wants it told; nothing when the last one to play was somebody else.</summary>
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

    /// <summary>They have arrived, or belong to somebody who plays no more.</summary>
    public static void Forget() => PersistentStorageManager.DeleteFile(FileName);

    private sealed record Bundle(Guid MobileUserId, string Signals);
}
