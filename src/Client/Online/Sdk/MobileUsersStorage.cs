using System.Text.Json;
using Zarn.Core;
using Zarn.Core.Json;
using Zarn.Engine;
using Zarn.Engine.Devices;
using Zarn.Online.Http;

namespace Zarn.Online.Sdk;

/// <summary>
/// Saves the users of this device in files that only its owner can read. They hold those of all leagues, but it gives out only those of one:
/// whoever runs a league must not learn the id that opens a player in another.
/// </summary>
public sealed class MobileUsersStorage
{
    /// <summary>
    /// The players of the league in the box have a file to themselves. Earlier versions, to which a player may return, know no other one, and
    /// would sign in anybody from it in any league.
    /// </summary>
    private const string InBox = "mobile-users", Elsewhere = "mobile-users-elsewhere";

    private static readonly Lock _gate = new();

    private readonly string _league;
    private readonly string _lastLeague;

    /// <param name="league">The address of the league whose users these are.</param>
    /// <param name="lastLeague">The address of the league that was played in at the last start; empty when unknown.</param>
    public MobileUsersStorage(string league, string lastLeague = "")
    {
        _league = LeagueUrls.LeagueAt(league);
        _lastLeague = lastLeague.Length > 0 ? LeagueUrls.LeagueAt(lastLeague) : _league;
        // Gives users of earlier versions their league now: at the next start the last league is another one.
        GetMobileUsers();
    }

    /// <summary>The league's users; null when the file can't be read.</summary>
    public IReadOnlyList<MobileUserInfo>? GetMobileUsers()
    {
        lock (_gate)
            return Read()?.FindAll(IsHere);
    }

    /// <summary>Makes a new user with an id of its own; null when it can't be saved.</summary>
    public MobileUserInfo? CreateUser(string name)
    {
        MobileUserInfo user = new() { MobileUserId = Guid.NewGuid(), League = _league, Name = name, LastUsedAt = Time.UtcNow };
        return Change(users => users.Add(user)) ? user : null;
    }

    public void DeleteUser(Guid mobileUserId) => Change(users => users.RemoveAll(user => IsHere(user) && user.MobileUserId == mobileUserId));

    /// <summary>Deletes the users of all leagues.</summary>
    public void DeleteAllUsers() => Change(static users => users.Clear());

    /// <summary>Saves which profile a user has opened.</summary>
    internal void Opened(Guid mobileUserId, Session session) =>
        Change(users =>
        {
            int index = users.FindIndex(user => IsHere(user) && user.MobileUserId == mobileUserId);
            if (index >= 0)
                users[index] = users[index] with { RoamingProfileId = session.ProfileId, LastUsedAt = Time.UtcNow, IsGuest = session.UserId is null };
        });

    private static string FileOf(string list) => Path.Combine(Folders.Data, $"{list}.json");

    private static string CopyOf(string list) => Path.Combine(Folders.Data, $"{list}.copy.json");

    private static bool Write(List<MobileUserInfo> users)
    {
        ILookup<bool, MobileUserInfo> inBox = users.ToLookup(static user => user.League == LeagueUrls.Box);
        return Write(Elsewhere, inBox[false]) && Write(InBox, inBox[true]);
    }

    private static bool Write(string list, IEnumerable<MobileUserInfo> users)
    {
        // Without this list the player would lose his profile, so there are two copies, of which one is always complete.
        byte[] content = JsonSerializer.SerializeToUtf8Bytes(users, JsonHelper.Options);
        return Folders.Replace(CopyOf(list), content) && Folders.Replace(FileOf(list), content);
    }

    private static List<MobileUserInfo> Read(string list) => Parse(FileOf(list)) ?? Parse(CopyOf(list)) ?? [];

    private bool IsHere(MobileUserInfo user) => user.League == _league;

    private List<MobileUserInfo>? Read()
    {
        try
        {
            List<MobileUserInfo> users = [.. Read(InBox), .. Read(Elsewhere)];
            if (users.TrueForAll(static user => user.League.Length > 0))
                return users;
            // Who already has a player in the last league has only been back to an earlier version, and goes on with that player.
            string lastLeague = users.Exists(user => user.League == _lastLeague && !user.IsNew) ? LeagueUrls.Box : _lastLeague;
            users = [.. users.SelectMany(user => GiveLeague(user, lastLeague))];
            Write(users);
            return users;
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

    /// <summary>
    /// Earlier versions had the same users in all leagues. Each now belongs to the last one, and to the league in the box as well: nobody
    /// else can sign in there, so it doesn't matter who knows the id.
    /// </summary>
    private static IEnumerable<MobileUserInfo> GiveLeague(MobileUserInfo user, string lastLeague) => user.League.Length > 0
        ? [user]
        : new[] { lastLeague, LeagueUrls.Box }.Distinct().Select(league => user with { League = league });

    private bool Change(Action<List<MobileUserInfo>> change)
    {
        lock (_gate)
        {
            if (Read() is not { } users)
                return false;
            change(users);
            return Write(users);
        }
    }
}
