using System.Text.Json;
using Zarn.Core;
using Zarn.Engine;
using Zarn.Engine.Devices;
using Zarn.Online.Json;

namespace Zarn.Online.Sdk;

/// <summary>The users of this device, in a file that only its owner can read.</summary>
public sealed class MobileUsersStorage
{
    private const string FileName = "mobile-users.json";

    private readonly Lock _gate = new();

    private static string FilePath => Path.Combine(Folders.Data, FileName);

    /// <summary>All users; nothing when the disk refuses to tell.</summary>
    public IReadOnlyList<MobileUserInfo>? GetMobileUsers()
    {
        lock (_gate)
            return Read();
    }

    /// <summary>A new user with an id of its own; nothing when the disk refuses to keep it.</summary>
    public MobileUserInfo? CreateUser(string name)
    {
        MobileUserInfo user = new() { MobileUserId = Guid.NewGuid(), Name = name, LastUsedAt = Time.UtcNow };
        return Change(users => users.Add(user)) ? user : null;
    }

    public void DeleteUser(Guid mobileUserId) => Change(users => users.RemoveAll(user => user.MobileUserId == mobileUserId));

    /// <summary>Notes which profile a user has opened.</summary>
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
            return File.Exists(FilePath) ? JsonHelper.ParseJson<List<MobileUserInfo>>(File.ReadAllText(FilePath)) ?? [] : [];
        }
        catch (JsonException failure)
        {
            // Whoever played here is in that file: set aside, it can still be saved by hand.
            Logger.ErrorLocal(LogCategory.Roaming, "The list of this device's users is broken: {0}", failure.Message);
            File.Move(FilePath, $"{FilePath}.broken", overwrite: true);
            return [];
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Logger.ErrorLocal(LogCategory.Roaming, "The users of this device can't be read: {0}", failure.Message);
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
            return Folders.Replace(FilePath, JsonSerializer.SerializeToUtf8Bytes(users, JsonHelper.Options));
        }
    }
}
