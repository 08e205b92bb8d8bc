/*
 * Read picks two entities out of the configuration by their type and turns each into a table of
 * steps by rarity, which the lookups then search by level. An unknown rarity ends in a
 * KeyNotFoundException.
 */
using System.Text.Json;

namespace Zarn.League.World.Cards;

/// <summary>
/// What recycling a card gives, and what raising its level costs. Clients read the same tables, so they stand only in
/// `content/configuration.json`.
/// </summary>
public sealed class CraftingTables
{
    private const string DustingEntity = "zarn.card.dusting";
    private const string LevelUpEntity = "zarn.card.levelup";

    private readonly Dictionary<string, DustingStep[]> _dusting;
    private readonly Dictionary<string, LevelUpStep[]> _levelUp;

    private CraftingTables(Dictionary<string, DustingStep[]> dusting, Dictionary<string, LevelUpStep[]> levelUp)
    {
        _dusting = dusting;
        _levelUp = levelUp;
    }

    /// <summary>The highest level that cards of a rarity can reach.</summary>
    public int TopLevel(string rarity) => _levelUp[rarity].Max(step => step.CardLevel) + 1;

    /// <summary>
    /// Needs exactly one step for the level; none or two throw an InvalidOperationException.
    /// </summary>
    public (int Dust, int Coins) Recycling(string rarity, int level)
    {
        DustingStep step = _dusting[rarity].Single(step => step.CardLevel == level);
        return (step.DustValue, step.SoftValue);
    }

    /// <summary>
    /// The level is the one that the card has now. Steps for levels 1 to 4 make 5 the top level,
    /// and asking for 5 throws, so callers must stop before it.
    /// </summary>
    public (int Dust, int Coins) NextLevel(string rarity, int level)
    {
        LevelUpStep step = _levelUp[rarity].Single(step => step.CardLevel == level);
        return (step.NextLevelValue, step.NextLevelSoftValue);
    }

    public static CraftingTables Read(string contentFolder)
    {
        using FileStream file = File.OpenRead(Path.Combine(contentFolder, "configuration.json"));
        using JsonDocument entities = JsonDocument.Parse(file);
        return new(Table<DustingStep>(entities, DustingEntity, "Dusting"), Table<LevelUpStep>(entities, LevelUpEntity, "LevelUp"));
    }

    /// <summary>
    /// Default options match property names by exact case, and a number that the file leaves out
    /// becomes 0 without an error.
    /// </summary>
    private static Dictionary<string, T[]> Table<T>(JsonDocument entities, string type, string name) => entities.RootElement.EnumerateArray()
        .Single(entity => entity.GetProperty("type").ValueEquals(type))
        .GetProperty("obj").GetProperty(name).Deserialize<Dictionary<string, T[]>>()!;

    private sealed record DustingStep(int CardLevel, int DustValue, int SoftValue);

    private sealed record LevelUpStep(int CardLevel, int NextLevelValue, int NextLevelSoftValue);
}
