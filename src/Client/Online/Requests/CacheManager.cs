using System.Collections.Concurrent;
using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using Zarn.Core;
using Zarn.Engine;
using Zarn.Online.Parameters;
using Zarn.Storage;

namespace Zarn.Online.Requests;

/// <summary>
/// Saves answers of the league on the device, for as long as the league allows. Each league has a folder, and in it each player, beside one
/// for answers that are the same for all players. Thread-safe.
/// </summary>
public sealed class CacheManager : IOnlineManager
{
    private const string Folder = "cache";
    private const string GlobalFolder = "global";
    private const string LeagueKey = "CachedLeague";

    private static readonly TimeSpan _defaultTtl = TimeSpan.FromMinutes(5);

    private readonly OnlineSDK _online;
    private readonly PersistentStorageManager _storage;
    private readonly SpaceParametersManager _parameters;
    private readonly ServerTimeManager _serverTime;

    /// <summary>Only for this league, and this address of it, which answers contain.</summary>
    private readonly string _folder;
    private readonly ConcurrentDictionary<ECacheName, int> _generations = [];
    private volatile Dictionary<ECacheName, TimeSpan> _ttl = [];

    /// <summary>The kinds of answers that the log has named because the league sets no time for them.</summary>
    private readonly ConcurrentDictionary<ECacheName, ECacheType> _withoutTtl = [];

    public CacheManager(OnlineSDK online, PersistentStorageManager storage, SpaceParametersManager parameters, ServerTimeManager serverTime)
    {
        (_online, _storage, _parameters, _serverTime) = (online, storage, parameters, serverTime);
        _folder = Path.Combine(Folder, Hash(online.Urls.League));
    }

    public void Init()
    {
        DeleteOthers();
        LiteLocalStorageManager.SaveString(LeagueKey, _online.Urls.League);
        _parameters.OnSpaceParamUpdated += OnSpaceParamUpdated;
        _serverTime.OnServerTimeUpdated += RevokeAllCache;
    }

    public void Shutdown()
    {
        _parameters.OnSpaceParamUpdated -= OnSpaceParamUpdated;
        _serverTime.OnServerTimeUpdated -= RevokeAllCache;
    }

    /// <summary>The address of the league whose answers are saved; after <see cref="Init"/> that is the present one. Empty on a new device.</summary>
    public static string LastLeague => LiteLocalStorageManager.GetString(LeagueKey);

    /// <summary>How long answers of this kind may be used.</summary>
    public TimeSpan GetTimeToLive(ECacheName name) => _ttl.GetValueOrDefault(name, _defaultTtl);

    /// <summary>Rises when answers of this kind are revoked. An answer to a question from before that is out of date, and isn't saved.</summary>
    public int GetGeneration(ECacheName name) => _generations.GetValueOrDefault(name);

    /// <summary>The saved answer for a player; null when there is none or it is too old.</summary>
    public T? GetFresh<T>(OnlineCache cache, Guid player) where T : class => FindFresh(cache, player) is { } file ? _storage.LoadJsonFromFile<T>(file) : null;

    /// <summary>The file with the saved answer for a player, which isn't read; null when there is none or it is too old.</summary>
    internal string? FindFresh(OnlineCache cache, Guid player)
    {
        if (FolderOf(cache, player) is not { } folder || Ttl(cache) is not { } ttl)
            return null;
        string file = Path.Combine(folder, $"{NameOf(cache)}");
        // A negative age means that the clock was set back. Then the answer isn't used, because it could be used for ever.
        TimeSpan age = Time.UtcNow - PersistentStorageManager.GetFileLastWriteTime(file);
        return age >= TimeSpan.Zero && age < ttl ? file : null;
    }

    /// <summary>Saves an answer for a player, and deletes those for earlier versions.</summary>
    /// <param name="cache">Where to save it.</param>
    /// <param name="player">The player who has asked.</param>
    /// <param name="result">The answer.</param>
    /// <param name="generation">The generation at the time of the request.</param>
    public void SaveResult<T>(OnlineCache cache, Guid player, T result, int generation)
    {
        if (FolderOf(cache, player) is not { } folder || Ttl(cache) is not { } ttl || ttl == TimeSpan.Zero || generation != GetGeneration(cache.Name))
            return;
        FileName name = NameOf(cache);
        string file = Path.Combine(folder, $"{name}");
        if (!_storage.SaveJsonToFile(file, result))
            return;
        SetDate(file);
        if (generation != GetGeneration(cache.Name))
            PersistentStorageManager.DeleteFile(file);
        if (cache.Version > 0)
            Delete(folder, other => other with { Version = name.Version } == name && other.Version < name.Version);
    }

    /// <summary>Deletes the saved answers of a kind, or only those with the same extra id, because the player has changed the data.</summary>
    public void RevokeCache(OnlineCache cache)
    {
        Logger.DebugLocal(LogCategory.CacheManager, "Revoking cache {0}{1}", cache.Name, cache.ExtraId);
        Age(cache.Name);
        string? folder = FolderOf(cache, _online.ProfileId);
        if (string.IsNullOrWhiteSpace(cache.ExtraId))
            Delete(folder, _ => true);
        else
            Delete(folder, name => name.ExtraId == NameOf(cache).ExtraId);
    }

    /// <summary>Deletes all saved answers of the player, and those that all players share.</summary>
    public void RevokeAllCache()
    {
        Logger.DebugLocal(LogCategory.CacheManager, "Revoking all online caches");
        foreach (ECacheName name in Enum.GetValues<ECacheName>())
        {
            Age(name);
            foreach (ECacheType type in Enum.GetValues<ECacheType>())
                Delete(FolderOf(new OnlineCache(name) { Type = type }, _online.ProfileId), _ => true);
        }
    }

    /// <summary>Deletes the answers of other leagues and of earlier versions, as far as that goes: none of them is ever read.</summary>
    private void DeleteOthers()
    {
        foreach (string other in List(Folder).Where(name => name != Path.GetFileName(_folder)))
        {
            PersistentStorageManager.DeleteDirectory(Path.Combine(Folder, other), recursive: true);
            PersistentStorageManager.DeleteFile(Path.Combine(Folder, other));
        }
    }

    /// <summary>The names in a folder. None when the system doesn't tell them, because a copy that can't be kept must not cost its answer.</summary>
    private static string[] List(string folder)
    {
        string path = PersistentStorageManager.GetPersistentPath(folder);
        if (!Directory.Exists(path))
            return [];
        try
        {
            return [.. Directory.EnumerateFileSystemEntries(path).Select(static entry => Path.GetFileName(entry))];
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Logger.InfoLocal(LogCategory.CacheManager, "Can't list {0}: {1}", folder, failure.Message);
            return [];
        }
    }

    /// <summary>Dates a file by the game's clock, unless it has been revoked meanwhile, or only its owner may do that. Then it keeps the system's date.</summary>
    private static void SetDate(string file)
    {
        try
        {
            File.SetLastWriteTimeUtc(PersistentStorageManager.GetPersistentPath(file), Time.UtcNow);
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Logger.InfoLocal(LogCategory.CacheManager, "Can't date {0}: {1}", file, failure.Message);
        }
    }

    private static string Hash(string text) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(text)).AsSpan(0, 16));

    private static FileName NameOf(OnlineCache cache) => new(cache.Version, cache.PageNumber, Hash(cache.ExtraId ?? ""), Hash(cache.Part ?? ""));

    private void Age(ECacheName name) => _generations.AddOrUpdate(name, 1, static (_, generation) => generation + 1);

    private void OnSpaceParamUpdated()
    {
        if (_parameters.GetSpaceParameters(SpaceParameterGroupName.CacheTtl) is not { } group)
            return;
        Dictionary<ECacheName, TimeSpan> ttl = new(_ttl);
        foreach ((string key, JsonElement value) in group.Fields)
        {
            if (Enum.TryParse(key, ignoreCase: true, out ECacheName name) && value.ValueKind == JsonValueKind.Number && value.TryGetUInt32(out uint minutes))
                ttl[name] = TimeSpan.FromMinutes(minutes);
            else
                Logger.DebugLocal(LogCategory.CacheManager, "No time to live for a cache: {0}", key);
        }
        _ttl = ttl;
    }

    /// <summary>How long an answer may be used. An answer for a single player is saved only if the league has set a time for it.</summary>
    private TimeSpan? Ttl(OnlineCache cache)
    {
        Dictionary<ECacheName, TimeSpan> known = _ttl;
        if (known.TryGetValue(cache.Name, out TimeSpan ttl))
            return ttl;
        bool isGlobal = cache.Type == ECacheType.Global;
        // Before signing in, no times are known at all.
        if (known.Count > 0 && _withoutTtl.TryAdd(cache.Name, cache.Type))
            Logger.WarningLocal(LogCategory.CacheManager, isGlobal ? "No TTL found for global cache {0}, default will be used" : "No TTL found for cache {0}, no cache will be applied", cache.Name);
        return isGlobal ? _defaultTtl : null;
    }

    /// <summary>The folder for a kind of answers; null for a player's own while nobody is signed in.</summary>
    private string? FolderOf(OnlineCache cache, Guid player)
    {
        if (cache.Type == ECacheType.Global)
            return Path.Combine(_folder, GlobalFolder, $"{cache.Name}");
        return player == Guid.Empty ? null : Path.Combine(_folder, $"{player}", $"{cache.Name}");
    }

    private static void Delete(string? folder, Predicate<FileName> which)
    {
        if (folder is null)
            return;
        foreach (string file in List(folder))
        {
            if (FileName.Parse(file) is { } name && which(name))
                PersistentStorageManager.DeleteFile(Path.Combine(folder, file));
        }
    }

    /// <summary>Extra ids come from the league, so they are hashed before they are used in a file name.</summary>
    private readonly record struct FileName(uint Version, uint Page, string ExtraId, string Part)
    {
        /// <summary>Null for a temporary file that is still being written.</summary>
        public static FileName? Parse(string text) =>
            text.Split('.') is [['v', .. string version], ['p', .. string page], string extraId, string part]
            && uint.TryParse(version, CultureInfo.InvariantCulture, out uint v) && uint.TryParse(page, CultureInfo.InvariantCulture, out uint p)
                ? new FileName(v, p, extraId, part)
                : null;

        public override string ToString() => string.Create(CultureInfo.InvariantCulture, $"v{Version}.p{Page}.{ExtraId}.{Part}");
    }
}
