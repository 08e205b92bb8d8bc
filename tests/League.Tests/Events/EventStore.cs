using Zarn.League.World;

namespace Zarn.League.Tests.Events;

/// <summary>The world's own store with better cards, modifiers and an offer that gives anybody whatever a test needs.</summary>
internal static class EventStore
{
    public static readonly Guid Modifier = Id(1);
    public static readonly LeagueWorld World = LeagueWorld.Read(Path.Combine(AppContext.BaseDirectory, "content"));

    private static readonly Dictionary<Position, string> _abilities = new()
    {
        [Position.QB] = "PassingYards",
        [Position.RB] = "RushingYards",
        [Position.WR] = "ReceivingYards",
        [Position.TE] = "Reception",
        [Position.K] = "FieldGoals",
    };

    /// <summary>One of each rarity for everybody, and what makes him better.</summary>
    public static readonly StoreContent Content = Make();

    public static Guid Card(Athlete athlete, string type) =>
        Content.Items.First(item => item.Type == type && item.Card?.ZarnId == athlete.ZarnId).ItemId;

    private static StoreContent Make()
    {
        StoreContent basic = BasicStore.Make(World);
        IEnumerable<CatalogItem> better =
            from common in basic.Items
            where common.Type == ItemType.Common
            from rarity in new[] { (Type: ItemType.Premium, Value: 0.15), (Type: ItemType.Legendary, Value: 0.25) }
            select common with
            {
                ItemId = NamedId.Of($"{rarity.Type} {common.ItemId}"),
                Type = rarity.Type,
                Tags = [.. common.Tags.Where(tag => tag != ItemType.Common), rarity.Type],
                Card = common.Card! with { CardType = rarity.Type, Abilities = [new(_abilities[common.Card.Pos], rarity.Value)] },
            };
        var modifier = new CatalogItem
        {
            ItemId = Modifier,
            NameId = "modifier.rushing",
            Type = ItemType.Modifier,
            Tags = ["Modifier", "RUSHINGYARDS", "Multiply"],
            Modifier = new ModifierCard("RUSHING YARDS", 600, 1, 10, [new("RushingYards", 3)]),
        };
        return basic with { Items = [.. basic.Items, .. better, modifier] };
    }

    private static Guid Id(int number) => new(number, 1, 0, [0, 0, 0, 0, 0, 0, 0, 0]);
}
