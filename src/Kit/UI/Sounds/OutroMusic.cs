using Zarn.Storage;

namespace Zarn.UI.Sounds;

/// <summary>The jingle of an event. It plays only the first time that the event is opened on this device; without an event it always plays.</summary>
public sealed class OutroMusic(Guid eventId) : MusicState("Outro_Play")
{
    /// <summary>Forgets that the jingle was played. Call it when the event can't be opened any more.</summary>
    public static void Forget(Guid eventId)
    {
        string key = GetKey(eventId);
        if (LiteLocalStorageManager.GetInt(key) != 0)
            LiteLocalStorageManager.Delete(key);
    }

    private static string GetKey(Guid eventId) => $"game_start_jingle_{eventId}";

    private protected override string Shown
    {
        get
        {
            string key = GetKey(eventId);
            if (eventId != Guid.Empty && LiteLocalStorageManager.GetInt(key) != 0)
                return Silence;
            LiteLocalStorageManager.SaveInt(key, 1);
            return base.Shown;
        }
    }
}
