/*
 * Gathers the league's event settings into one EventConfig and offers it as live data. Between
 * Init and Shutdown it listens to OnlineConfigManager. Each update flagged as EventConfig goes
 * through OnConfigReady, which recognises entities by their type, parses them with Read and
 * publishes the outcome.
 */
using System.Text.Json;
using Zarn.Core.Json;
using Zarn.Events.Configuration;
using Zarn.Online;
using Zarn.Online.Datas;
using Zarn.Online.Entities;

namespace Zarn.Events;

/// <summary>Keeps the settings that all events share, as the league publishes them.</summary>
public sealed class EventConfigManager(OnlineConfigManager configs) : IOnlineManager
{
    private const string ModifierConfigType = "zarn.config.modifiers";
    private const string CoachBoosterConfigType = "zarn.event.booster.coach";
    private const string LeaderboardRewardsConfigType = "zarn.event.rewards.leaderboard";

    private readonly Live<EventConfig> _config = new(new EventConfig());

    /// <summary>The modifiers that the log has named because they do nothing.</summary>
    private readonly HashSet<Guid> _withoutAbility = [];

    /// <summary>The defaults until the league has answered.</summary>
    public ILive<EventConfig> Config => _config;

    public void Init() => configs.OnOnlineConfigUpdated += OnConfigReady;

    public void Shutdown() => configs.OnOnlineConfigUpdated -= OnConfigReady;

    /// <summary>
    /// Returns null for JSON that isn't an object, without a log entry, and for an object that
    /// doesn't fit T, with a warning. One unreadable entity therefore doesn't stop the others from
    /// being read.
    /// </summary>
    private static T? Read<T>(SpaceEntity<JsonElement> entity) where T : class
    {
        try
        {
            return entity.Obj.ValueKind == JsonValueKind.Object ? entity.Obj.Deserialize<T>(JsonHelper.Options) : null;
        }
        catch (JsonException failure)
        {
            Logger.WarningAll(LogCategory.ConfigManager, "{0} {1} can't be read: {2}", entity.Type, entity.EntityId, failure.Message);
            return null;
        }
    }

    private void OnConfigReady(EOnlineConfigFlag flag, IReadOnlyList<SpaceEntity<JsonElement>> entities)
    {
        if (flag != EOnlineConfigFlag.EventConfig)
            return;
        // Starts from the defaults at each update, so a setting that the update lacks returns to
        // its default and rewards don't pile up from one update to the next.
        EventConfig config = new();
        foreach (SpaceEntity<JsonElement> entity in entities)
        {
            // Of several readable modifier or coach entities the last one counts, whereas
            // leaderboard rewards are all collected.
            if (IsOf(ModifierConfigType) && Read<FreeModifierConfig>(entity) is { } modifiers)
                config = config with { FreeModifiers = modifiers };
            else if (IsOf(CoachBoosterConfigType) && Read<CoachBoosterConfig>(entity) is { } coach)
                config = config with { CoachBooster = coach with { Id = entity.EntityId } };
            else if (IsOf(LeaderboardRewardsConfigType) && Read<LeaderboardRewardConfig>(entity) is { } rewards)
                config = config with { LeaderboardRewards = [.. config.LeaderboardRewards, rewards with { Id = entity.EntityId }] };

            bool IsOf(string type) => entity.Type.Equals(type, StringComparison.OrdinalIgnoreCase);
        }
        // Add runs only for modifiers without abilities and is false for an id it already holds,
        // so repeated updates log each id once.
        foreach (ModifierConfig modifier in config.FreeModifiers.Modifiers.Where(modifier => modifier.Abilities.Count == 0 && _withoutAbility.Add(modifier.Id)))
            Logger.WarningAll(LogCategory.Store, "No ability in modifier {0}-{1}", modifier.Name, modifier.Id);
        _config.Value = config;
    }
}
