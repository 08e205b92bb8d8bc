namespace Zarn.Storage;

/// <summary>
/// The id of this installation. It is a random one, because the machine itself needn't be identified, and stays the same after signing
/// out.
/// </summary>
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
