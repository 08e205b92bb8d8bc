using System.Text.Json;
using Zarn.Core.Json;
using Zarn.Online;
using Zarn.Online.Datas;
using Zarn.Online.Entities;

namespace Zarn.Store.Crafting;

/// <summary>The yield of recycled cards and the price of levelling up. The league can change both while the game runs.</summary>
public sealed class CraftManager(OnlineConfigManager config) : IOnlineManager
{
    private const string DustingType = "zarn.card.dusting", LevelUpType = "zarn.card.levelup";

    private readonly Live<DustConfig?> _dust = new(null);
    private readonly Live<LevelupConfig?> _levelUp = new(null);

    /// <summary>Null until the league has sent it.</summary>
    public ILive<DustConfig?> DustConfig => _dust;

    /// <summary>Null until the league has sent it.</summary>
    public ILive<LevelupConfig?> LevelupConfig => _levelUp;

    public void Init() => config.OnOnlineConfigUpdated += OnOnlineConfigUpdated;

    public void Shutdown() => config.OnOnlineConfigUpdated -= OnOnlineConfigUpdated;

    private void OnOnlineConfigUpdated(EOnlineConfigFlag flag, IReadOnlyList<SpaceEntity<JsonElement>> entities)
    {
        if (flag != EOnlineConfigFlag.CraftConfig)
            return;
        _dust.Value = Read<DustConfig>(entities, DustingType, static (config, id) => config with { Id = id }) ?? _dust.Value;
        _levelUp.Value = Read<LevelupConfig>(entities, LevelUpType, static (config, id) => config with { Id = id }) ?? _levelUp.Value;
    }

    /// <summary>Reads the last configuration of a type. Null if there is none or it can't be read, so that the earlier numbers stay.</summary>
    private static T? Read<T>(IReadOnlyList<SpaceEntity<JsonElement>> entities, string type, Func<T, Guid, T> named) where T : class
    {
        try
        {
            SpaceEntity<JsonElement>? told = entities.LastOrDefault(entity => entity.Type.Equals(type, StringComparison.OrdinalIgnoreCase));
            return told?.Obj.Deserialize<T>(JsonHelper.Options) is { } config ? named(config, told.EntityId) : null;
        }
        catch (Exception failure) when (failure is JsonException or InvalidOperationException)
        {
            Logger.WarningAll(LogCategory.CraftManager, "{0} can't be read: {1}", type, failure.Message);
            return null;
        }
    }
}
