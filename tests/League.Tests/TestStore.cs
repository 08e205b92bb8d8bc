/*
 * Provides the small store that tests put into LeagueOptions in place of the league's own: items,
 * offers, products and levels in one StoreContent. The helpers at the end build each entry with
 * plain defaults, and a with expression changes just what a rule needs. Tests refer to entries by
 * the fixed ids and rely on the exact prices, limits and odds.
 */
using Zarn.League.World;

namespace Zarn.League.Tests;

/// <summary>A small shop with an offer for each rule that offers can have.</summary>
internal static class TestStore
{
    /// <summary>
    /// Static initializers run from top to bottom, so these ids must stay above Content, which
    /// would otherwise be built with empty ones.
    /// </summary>
    public static readonly Guid Coins = Id(1), Slots = Id(2), Adrenaline = Id(3), Experience = Id(4), Card = Id(5), Better = Id(6);
    public static readonly Guid Welcomed = Id(7), Pass = Id(8), Token = Id(9), Paid = Id(10), Single = Id(11), Diamonds = Id(12);

    /// <summary>
    /// Offers count from 20, which leaves room for more items below.
    /// </summary>
    public static readonly Guid Gift = Id(20), Buy = Id(21), Once = Id(22), Over = Id(23), Hidden = Id(24), Daily = Id(25), Exchange = Id(26);
    public static readonly Guid Pack = Id(27), LastOne = Id(28), LevelUp = Id(29), Deliver = Id(30);

    /// <summary>
    /// A negative quantity is what the player pays. Token is given by no offer here, so Exchange
    /// can't be paid until a level's reward brings one. LastOne has no fixed items and only one
    /// possible card, with a maximum of one, which makes its second draw impossible.
    /// </summary>
    public static StoreContent Content { get; } = new(
        [
            Item(Coins, ItemType.Currency, CurrencyTag.Soft),
            Item(Diamonds, ItemType.Currency, CurrencyTag.Hard),
            Item(Slots, ItemType.Currency, CurrencyTag.CardSlots),
            Item(Adrenaline, ItemType.Currency, CurrencyTag.Adrenaline),
            Item(Experience, ItemType.Experience, "ManagerXP"),
            Item(Card, ItemType.Common, "Card", "Common"),
            Item(Better, ItemType.Premium, "Card", "Premium"),
            Item(Welcomed, ItemType.FirstTimeToken, "Ftue"),
            Item(Pass, ItemType.Token, "Token") with { Duration = 24 * 60 * 60, MaximumQuantity = 1 },
            Item(Token, ItemType.Token, "Token", "Claimable"),
            Item(Paid, ItemType.PrimaryStore, "Token", "Primarystore"),
            Item(Single, ItemType.Legendary, "Card", "Legendary") with { MaximumQuantity = 1 },
        ],
        [
            Offer(Gift, (Coins, 1000)),
            Offer(Buy, (Coins, -300), (Card, 1)),
            Offer(Once, (Welcomed, 1), (Coins, 10)),
            Offer(Over, (Coins, 1)) with { ApplicableEndDate = new DateTime(2020, 1, 1, 0, 0, 0, DateTimeKind.Utc) },
            Offer(Hidden, (Coins, 1)) with { Public = false },
            Offer(Daily, (Pass, 1), (Coins, 50)) with { Tags = ["Ads", "Reward"] },
            Offer(Exchange, (Token, -1), (Coins, 5)),
            Offer(Pack, (Coins, -100), (Coins, 20)) with
            {
                Draws = [new(10, [new(1, 1, 3, ["card", "common"]), new(2, 2, 1, ["Card", "Premium"])])],
            },
            Offer(LastOne) with { Draws = [new(1, [new(1, 1, 1, ["Legendary"])])] },
            Offer(LevelUp, (Experience, 1200)),
            Offer(Deliver, (Paid, -1), (Diamonds, 80)),
        ],
        [new Product("diamonds", Durable: false, "Diamonds", "", "1", 1.99m, Paid)],
        [new(500, []), new(500, [new(Coins, 100)]), new(500, [new(Coins, 50), new(Adrenaline, 5)]), new(500, [])]);

    /// <summary>
    /// Puts the number into the first part of the Guid and leaves the rest zero, so different
    /// numbers give different ids and each run has the same ones.
    /// </summary>
    private static Guid Id(int number) => new(number, 0, 0, [0, 0, 0, 0, 0, 0, 0, 0]);

    private static CatalogItem Item(Guid id, string type, params string[] tags) => new() { ItemId = id, NameId = $"{type} {id}", Type = type, Tags = tags };

    /// <summary>
    /// With no items given, as for LastOne, the list is empty rather than null, and what the offer
    /// gives comes from its draws.
    /// </summary>
    private static Offer Offer(Guid id, params (Guid Item, int Quantity)[] items) => new()
    {
        OfferId = id,
        NameId = $"test.{id}",
        Type = "Bundle",
        Tags = ["fetch_mandatory"],
        Items = [.. items.Select(item => new ItemAmount(item.Item, item.Quantity))],
    };
}
