using System.Text.Json;
using Zarn.Core.Json;
using Zarn.Online;
using Zarn.Store.Catalog;

namespace Zarn.Store.Cards;

/// <summary>Makes cards from the catalog, and finds the cards of an athlete and the free agents, whom events lend. Safe on any thread.</summary>
public sealed class CardManager(CatalogManager catalog) : IOnlineManager
{
    private static readonly EZarnItemTag[] _tiers = [EZarnItemTag.Tier1, EZarnItemTag.Tier2, EZarnItemTag.Tier3, EZarnItemTag.Tier4, EZarnItemTag.Tier5];

    private volatile Checklist _checklist = new(new Dictionary<Guid, CardValue>(), new Dictionary<Guid, CardValue>(), [], new Dictionary<Guid, IReadOnlyList<Guid>>());

    /// <summary>Whether a catalog has been read.</summary>
    public bool FreeAgentsReceived { get; private set; }

    /// <summary>The catalog items of the free agents.</summary>
    public IReadOnlyList<ExtractedCatalogItem> FreeAgentItems => [.. FreeAgentCards.Keys.Select(catalog.GetItemForId).OfType<ExtractedCatalogItem>()];

    /// <summary>The athletes whom everybody may line up without owning them, by card.</summary>
    public IReadOnlyDictionary<Guid, CardValue> FreeAgentCards => _checklist.FreeAgents;

    /// <summary>The athletes whom an event lends.</summary>
    /// <param name="isEverybody">Whether former free agents, whom their teams don't lend any more, are included.</param>
    public IEnumerable<CardValue> GetFreeAgents(bool isEverybody) => isEverybody ? FreeAgentCards.Values.Concat(_checklist.FormerAgents) : FreeAgentCards.Values;

    /// <summary>The ids of all cards of each athlete.</summary>
    public IReadOnlyDictionary<Guid, IReadOnlyList<Guid>> ChecklistCards => _checklist.Athletes;

    public void Init() => catalog.OnProcessCatalogItems += Process;

    public void Shutdown() => catalog.OnProcessCatalogItems -= Process;

    public IReadOnlyList<Guid> GetCardIdsByZarnId(Guid athleteId) => _checklist.Athletes.GetValueOrDefault(athleteId, []);

    /// <summary>Makes a card or modifier with this number of copies; null if the item is neither.</summary>
    public T? CreateCardFromCatalog<T>(Guid id, int quantity = 1) where T : BaseCard
    {
        if (_checklist.Cards.TryGetValue(id, out CardValue? known))
            return (BaseCard)known with { Quantity = quantity } as T;
        return catalog.GetItemForId(id) is { } item ? GetCard<T>(item, quantity) : null;
    }

    /// <summary>A modifier that players can own; null for one that is only sold for adrenaline, which isn't in the catalog.</summary>
    public ModifierValue? FindModifier(Guid id) => catalog.FindItem(id) is { } item ? GetCard<ModifierValue>(item) : null;

    /// <summary>One of an athlete's cards, for callers who need only what all of them share.</summary>
    public CardValue? GetAnyCardOf(Guid athleteId) => GetCardIdsByZarnId(athleteId) is [Guid first, ..] ? CreateCardFromCatalog<CardValue>(first) : null;

    /// <summary>Reads what is printed on an item of the catalog.</summary>
    public static T? GetCard<T>(ExtractedCatalogItem item, int quantity = 1) where T : BaseCard
    {
        try
        {
            return item.Obj.Deserialize<T>(JsonHelper.Options) is BaseCard card
                ? card with { Id = item.Id, Quantity = quantity, Tier = TierOf(item) } as T
                : null;
        }
        catch (Exception failure) when (failure is JsonException or InvalidOperationException)
        {
            Logger.WarningAll(LogCategory.Store, "Error parsing card {0} {1}", failure.Message, item.Id);
            return null;
        }
    }

    private static int TierOf(ExtractedCatalogItem item)
    {
        for (int tier = _tiers.Length; tier > 0; tier--)
        {
            if (item.HasTag(_tiers[tier - 1]))
                return tier;
        }
        return 0;
    }

    private void Process(IReadOnlyCollection<ExtractedCatalogItem> items)
    {
        Dictionary<Guid, CardValue> cards = [], freeAgents = [];
        List<CardValue> formerAgents = [];
        Dictionary<Guid, List<Guid>> athletes = [];
        foreach (ExtractedCatalogItem item in items)
        {
            if (item.Type == EZarnItemType.Token && GetCard<CardValue>(item) is { CardType: CardRarity.FreeAgent } former)
                formerAgents.Add(former with { Abilities = [] });
            bool isFreeAgent = item.Type == EZarnItemType.FreeAgent;
            if ((!isFreeAgent && !item.HasTag(EZarnItemTag.Player)) || item.IsPaidToken || GetCard<CardValue>(item) is not { } card)
                continue;
            if (isFreeAgent)
                freeAgents.Add(item.Id, card = card with { CardType = CardRarity.FreeAgent, Abilities = [] });
            else if (card.Abilities.Count == 0)
                Logger.WarningAll(LogCategory.Store, "No ability in cardValue {0} {1} {2}", card.Set, card.Id, card.Name);
            cards.Add(item.Id, card);
            if (!item.HasTag(EZarnItemTag.Player))
                continue;
            if (!athletes.TryGetValue(card.ZarnId, out List<Guid>? all))
                athletes[card.ZarnId] = all = [];
            all.Add(item.Id);
        }
        _checklist = new Checklist(cards, freeAgents, formerAgents, athletes.ToDictionary(static athlete => athlete.Key, static IReadOnlyList<Guid> (athlete) => athlete.Value));
        FreeAgentsReceived = true;
    }

    private sealed record Checklist(
        IReadOnlyDictionary<Guid, CardValue> Cards, IReadOnlyDictionary<Guid, CardValue> FreeAgents, IReadOnlyList<CardValue> FormerAgents,
        IReadOnlyDictionary<Guid, IReadOnlyList<Guid>> Athletes);
}
