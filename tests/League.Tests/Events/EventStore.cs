/*
 * Builds one store for the event tests by reading the game's content and adding the missing
 * rarities and a modifier. The result is made once, when the class is first used, and shared by
 * all tests. The lookups for cards and free agents are derived from it, so they also know the
 * added cards.
 */
using Zarn.League.World;
using Zarn.League.World.Goods;

namespace Zarn.League.Tests.Events;

/// <summary>The game's own store, but with cards of every rarity for all athletes, and with a modifier too strong to be overlooked.</summary>
internal static class EventStore
{
    public static readonly Guid Modifier = new(1, 1, 0, [0, 0, 0, 0, 0, 0, 0, 0]);
    /// <summary>
    /// Static fields are set in the order they are written: Make needs World, and the two lookups
    /// below need Content. Moving one of them up would leave it with a null.
    /// </summary>
    public static readonly LeagueWorld World = LeagueWorld.Read(Path.Combine(AppContext.BaseDirectory, "content"));
    public static readonly StoreContent Content = Make();

    /// <summary>
    /// Holds cards of level 1 only. A second one for the same athlete and type would throw here, so
    /// each pair must be unique.
    /// </summary>
    private static readonly Dictionary<(Guid, string), Guid> _cards = Content.Items
        .Where(item => item.Card?.Level == 1).ToDictionary(item => (item.Card!.ZarnId, item.Card.CardType), item => item.ItemId);

    private static readonly HashSet<Guid> _lent = [.. Content.Items.Where(item => item.Type == ItemType.FreeAgent).Select(item => item.Card!.ZarnId)];

    /// <summary>
    /// Throws when the athlete has no card of that type.
    /// </summary>
    public static Guid Card(Athlete athlete, string type) => _cards[(athlete.ZarnId, type)];

    /// <summary>Whether players can field the athlete without owning a card, as a free agent.</summary>
    public static bool IsLent(Athlete athlete) => _lent.Contains(athlete.ZarnId);

    private static StoreContent Make()
    {
        StoreContent store = Assortment.Read(Path.Combine(AppContext.BaseDirectory, "content"), World);
        CatalogItem[] cards = [.. store.Items.Where(item => item.Card?.Level == 1)];
        // Remembers which athletes already have which type, so that no card is added twice.
        HashSet<(Guid, string)> there = [.. cards.Select(card => (card.Card!.ZarnId, card.Type))];
        IEnumerable<CatalogItem> missing =
            from common in cards
            where common.Type == ItemType.Common
            from rarity in new[] { ItemType.Premium, ItemType.Legendary }
            where !there.Contains((common.Card!.ZarnId, rarity))
            select common with
            {
                // The id is derived from the rarity and the common card's id, so the two copies of
                // one card get different ids.
                ItemId = NamedId.Of($"{rarity} {common.ItemId}"),
                Type = rarity,
                Tags = [.. common.Tags.Where(tag => tag != ItemType.Common), rarity],
                Card = common.Card! with { CardType = rarity },
            };
        var modifier = new CatalogItem
        {
            ItemId = Modifier,
            NameId = "modifier.rushing",
            Type = ItemType.Modifier,
            Tags = ["Modifier", "RUSHINGYARDS", "Multiply"],
            Modifier = new ModifierCard("RUSHING YARDS", 600, 1, 10, [new("RushingYards", 3)]),
        };
        return store with { Items = [.. store.Items, .. missing, modifier] };
    }
}
