using System.Text.Json;
using Zarn.Core;
using Zarn.Core.Json;
using Zarn.Engine;
using Zarn.Engine.Devices;

namespace Zarn.Online.Sdk;

/// <summary>Saves the users of this device in a file that only its owner can read.</summary>
public sealed class MobileUsersStorage
{
    private const string FileName = "mobile-users.json", CopyName = "mobile-users.copy.json";

    private readonly Lock _gate = new();

    private static string FilePath => Path.Combine(Folders.Data, FileName);

    private static string CopyPath => Path.Combine(Folders.Data, CopyName);

    /// <summary>All users; null when the file can't be read.</summary>
    public IReadOnlyList<MobileUserInfo>? GetMobileUsers()
    {
        lock (_gate)
            return Read();
    }

    /// <summary>Makes a new user with an id of its own; null when it can't be saved.</summary>
    public MobileUserInfo? CreateUser(string name)
    {
        MobileUserInfo user = new() { MobileUserId = Guid.NewGuid(), Name = name, LastUsedAt = Time.UtcNow };
        return Change(users => users.Add(user)) ? user : null;
    }

    public void DeleteUser(Guid mobileUserId) => Change(users => users.RemoveAll(user => user.MobileUserId == mobileUserId));

    /// <summary>Saves which profile a user has opened.</summary>
    internal void Opened(Guid mobileUserId, Session session) =>
        Change(users =>
        {
            int index = users.FindIndex(user => user.MobileUserId == mobileUserId);
            if (index >= 0)
                users[index] = users[index] with { RoamingProfileId = session.ProfileId, LastUsedAt = Time.UtcNow, IsGuest = session.UserId is null };
        });

    private static List<MobileUserInfo>? Read()
    {
        try
        {
            return Parse(FilePath) ?? Parse(CopyPath) ?? [];
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Logger.ErrorLocal(LogCategory.Roaming, "The users of this device can't be read: {0}", failure.Message);
            return null;
        }
    }

    /// <summary>
    /// The users in a file; null when it is missing or damaged. A damaged file is renamed, so that it can still be repaired by hand.
    /// </summary>
    private static List<MobileUserInfo>? Parse(string path)
    {
        if (!File.Exists(path))
            return null;
        try
        {
            return JsonHelper.ParseJson<List<MobileUserInfo>>(File.ReadAllText(path));
        }
        catch (JsonException failure)
        {
            Logger.ErrorLocal(LogCategory.Roaming, "The list of this device's users is broken: {0}", failure.Message);
            File.Move(path, $"{path}.broken", overwrite: true);
            return null;
        }
    }

    private bool Change(Action<List<MobileUserInfo>> change)
    {
        lock (_gate)
        {
            if (Read() is not { } users)
                return false;
            change(users);
            // Without this list the player would lose his profile, so there are two copies, of which one is always complete.
            byte[] list = JsonSerializer.SerializeToUtf8Bytes(users, JsonHelper.Options);
            return Folders.Replace(CopyPath, list) && Folders.Replace(FilePath, list);
        }
    }
}
