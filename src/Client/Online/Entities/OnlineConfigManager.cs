using System.Text.Json;
using Zarn.Core;
using Zarn.Core.Json;
using Zarn.Engine;
using Zarn.Online.Datas;
using Zarn.Online.Requests;
using Zarn.Online.Sdk;
using Zarn.Online.Utils;

namespace Zarn.Online.Entities;

/// <summary>Fetches the remote configuration after sign-in, and again when the cached answer has expired.</summary>
public sealed class OnlineConfigManager : IOnlineManager
{
    private const string ConfigTag = "boot_config";

    private static readonly TimeSpan _refreshPeriod = TimeSpan.FromSeconds(30);
    private static readonly OnlineCache _cache = new(ECacheName.BootConfigFetch) { Type = ECacheType.Global };
    private static readonly ResultRange _range = new(0, 20);

    private readonly CacheManager _answers;
    private readonly EntityManager _entityManager;
    private readonly PeriodicExecuter _refresher;
    private List<SpaceEntity<JsonElement>> _entities = [];
    private EOnlineConfigFlag _ready;

    public OnlineConfigManager(CacheManager cache, EntityManager entities)
    {
        (_answers, _entityManager) = (cache, entities);
        _refresher = new PeriodicExecuter(LogCategory.ConfigManager, RefreshWhenOld, _refreshPeriod);
    }

    /// <summary>
    /// Raised on the main thread for each group that has been fetched. Not raised when a fetch fails, because then nothing changes.
    /// </summary>
    public event Action<EOnlineConfigFlag, IReadOnlyList<SpaceEntity<JsonElement>>>? OnOnlineConfigUpdated;

    /// <summary>
    /// Whether the league has been asked for all of these groups. If it didn't answer, they have their defaults. For tools that can't wait
    /// for <see cref="OnOnlineConfigUpdated"/>.
    /// </summary>
    public bool IsReady(EOnlineConfigFlag flags) => (flags & ~_ready) == 0;

    /// <summary>The entities of a group; empty before the first fetch.</summary>
    public IReadOnlyList<SpaceEntity<JsonElement>> Get(EOnlineConfigFlag flag) => [.. _entities.Where(entity => entity.HasTag($"{flag}"))];

    /// <summary>
    /// The configuration in a group with a single entity. Members that are missing or can't be read have the record's defaults.
    /// </summary>
    public T Get<T>(EOnlineConfigFlag flag) where T : new()
    {
        IReadOnlyList<SpaceEntity<JsonElement>> found = Get(flag);
        if (found.Count > 1)
            Logger.WarningAll(LogCategory.ConfigManager, "{0} is told {1} times; the first counts", flag, found.Count);
        if (found is not [{ Obj: { ValueKind: JsonValueKind.Object } settings }, ..])
            return new T();
        try
        {
            return settings.Deserialize<T>(JsonHelper.Options) ?? new T();
        }
        catch (JsonException error)
        {
            Logger.WarningAll(LogCategory.ConfigManager, "{0} can't be read: {1}", flag, error.Message);
            return new T();
        }
    }

    public async Task StartGameplay()
    {
        await FetchConfigs();
        _refresher.Start();
    }

    public void Shutdown()
    {
        _refresher.Dispose();
        OnOnlineConfigUpdated = null;
    }

    private Task RefreshWhenOld() => _answers.FindFresh(EntityManager.CacheOfPage(_cache, _range.Offset, _range.Limit), Guid.Empty) is null ? FetchConfigs() : Task.CompletedTask;

    private async Task FetchConfigs()
    {
        OnlineAsyncResult<List<SpaceEntity<JsonElement>>> found =
            await _entityManager.RequestSpaceEntity<JsonElement>(new SearchFilter { Tags = [ConfigTag] }, _cache, _range);
        if (found.Failed)
        {
            // The first pages may have been saved, and would hide that the others are missing.
            _answers.RevokeCache(_cache);
            Array.ForEach(Enum.GetValues<EOnlineConfigFlag>(), flag => _ready |= flag);
            return;
        }
        _entities = found.Result;
        foreach (EOnlineConfigFlag flag in Enum.GetValues<EOnlineConfigFlag>())
        {
            _ready |= flag;
            IReadOnlyList<SpaceEntity<JsonElement>> group = Get(flag);
            foreach (Action<EOnlineConfigFlag, IReadOnlyList<SpaceEntity<JsonElement>>> listener in Delegate.EnumerateInvocationList(OnOnlineConfigUpdated))
                Guard.Call(() => listener(flag, group));
        }
    }
}
