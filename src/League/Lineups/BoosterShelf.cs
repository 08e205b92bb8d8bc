using System.Text.Json;
using Zarn.League.Entities;
using Zarn.League.Hosting;
using Zarn.League.Store;
using Zarn.League.World;

namespace Zarn.League.Lineups;

/// <summary>Knows the modifiers and the coach booster that managers can use during games.</summary>
internal sealed class BoosterShelf(Configuration configuration, Catalog catalog)
{
    private readonly Lazy<Dictionary<Guid, FreeModifier>> _free = new(() =>
        Read<ModifierSettings>(configuration, "zarn.config.modifiers").Modifiers.ToDictionary(modifier => modifier.Id));

    private readonly Lazy<CoachBooster> _coach = new(() => Read<CoachBooster>(configuration, "zarn.event.booster.coach"));

    public CoachBooster Coach => _coach.Value;

    /// <summary>A modifier that is paid for with adrenaline.</summary>
    public FreeModifier? Free(Guid id) => _free.Value.GetValueOrDefault(id);

    /// <summary>A modifier that players hold in their inventory.</summary>
    public ModifierCard? Owned(Guid id) => catalog.Item(id)?.Modifier;

    private static T Read<T>(Configuration configuration, string type) =>
        ((JsonElement)configuration.Entities.Single(entity => entity.Type == type).Obj).Deserialize<T>(Json.Options)!;

    private sealed record ModifierSettings(FreeModifier[] Modifiers);
}

/// <param name="Time">Seconds of the game clock.</param>
/// <param name="Cost">In adrenaline.</param>
/// <param name="Abilities">Values are factors.</param>
internal sealed record FreeModifier(Guid Id, int Time, int Cost, Ability[] Abilities);

/// <param name="Value">The share that it adds to all points.</param>
/// <param name="Duration">Seconds of the game clock.</param>
/// <param name="NumberOfActivation">How often it can be used for each line-up.</param>
internal sealed record CoachBooster(double Value, int Duration, int NumberOfActivation);
