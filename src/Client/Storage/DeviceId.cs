namespace Zarn.Storage;

/// <summary>Tells this installation of the game from others. It is made up, since nobody needs to know the machine, and outlives a sign-out.</summary>
public static class DeviceId
{
    internal const string Key = "zarn_device";

    public static string Get()
    {
        string id = LiteLocalStorageManager.GetString(Key);
        if (id.Length == 0)
            LiteLocalStorageManager.SaveString(Key, id = $"{Guid.NewGuid()}");
        return id;
    }
}
