/*
 * Turns the world's athletes into the items, offers, product and levels of a StoreContent. Make
 * builds the common cards once and uses that array twice, for the items and for their recycling
 * offers, so the ids agree. Face fills in the data that an athlete's common card and free agent
 * share. Ids are either fixed or made from a name by Id, and offers refer to items by id or, in
 * draws, by tags.
 */
namespace Zarn.League.World;

/// <summary>
/// A small assortment made from the squads: a common card and a free agent for every athlete, the currencies, the offers
/// that nobody can play without.
/// </summary>
public static class BasicStore
{
    private const int LevelCount = 50;
    private const int ExperiencePerLevel = 500;

    // The client's tutorial knows these by heart.
    private static readonly Guid _giftToken = new("867532f7-4028-4931-8cf3-cdf53ab90ace");
    private static readonly Guid _moreSlots = new("30c30850-1363-410b-a981-212547b6d1f5");
    private static readonly Guid _tutorialKicker = new("1be22f3c-f27e-2c24-39f6-b020c7f2b378");
    private static readonly Guid _tutorialBench = new("5641bd7c-036b-459f-8418-485699d5b38a");
    private static readonly Guid _tutorialLevelUp = new("00640288-891b-7a40-5ac0-36432ce11748");

    private static readonly Guid _soft = Id("currency soft");
    private static readonly Guid _hard = Id("currency hard");
    private static readonly Guid _dust = Id("currency dust");
    private static readonly Guid _adrenaline = Id("currency adrenaline");
    private static readonly Guid _slots = Id("currency slots");
    private static readonly Guid _welcomed = Id("token welcomed");
    /// <summary>
    /// Links payment and goods: the diamonds product refers to this token, and the diamonds offer
    /// takes one and gives 100 diamonds.
    /// </summary>
    private static readonly Guid _diamondsPaid = Id("token diamonds");

    public static StoreContent Make(LeagueWorld world)
    {
        Athlete[] athletes = [.. world.Athletes.Where(athlete => athlete.HasCards)];
        CatalogItem[] cards = [.. athletes.Select((athlete, index) => CommonCard(athlete, CardId(athletes, athlete, index)))];
        CatalogItem[] items =
        [
            Simple(_soft, "currency.coins", ItemType.Currency, CurrencyTag.Soft),
            Simple(_hard, "currency.diamonds", ItemType.Currency, CurrencyTag.Hard),
            Simple(_dust, "currency.dust", ItemType.Currency, CurrencyTag.Dust),
            Simple(_adrenaline, "currency.adrenaline", ItemType.Currency, CurrencyTag.Adrenaline),
            Simple(_slots, "currency.slots", ItemType.Currency, CurrencyTag.CardSlots),
            Simple(Id("xp"), "xp.manager", ItemType.Experience, "ManagerXP"),
            Simple(_giftToken, "token.gift", ItemType.Token, "Token"),
            Simple(_welcomed, "token.welcomed", ItemType.FirstTimeToken, "Token", "Ftue"),
            Simple(_diamondsPaid, "token.diamonds", ItemType.PrimaryStore, "Token", "Primarystore"),
            .. cards,
            .. athletes.Select(FreeAgent),
        ];
        // A negative quantity is the price, a positive one the gain. The league pack costs 500
        // coins and draws three common cards; its Shop tag exempts it from OfferDesk's limit on
        // repeated athletes.
        Offer[] offers =
        [
            new()
            {
                // Draws 1 + 2 + 3 + 1 + 1 = 8 cards by position. The Ftue tag makes
                // OfferDesk.Carry bar an athlete once drawn, so common cards of three different
                // receivers must exist or the offer is refused.
                OfferId = Id("offer welcome"),
                NameId = "ftue.welcome",
                Type = "RewardsFTUE",
                Tags = ["fetch_mandatory", "Ftue", "Reward"],
                Items = [new(_welcomed, 1), new(_soft, 1000)],
                Draws = [.. new[] { ("QB", 1), ("RB", 2), ("WR", 3), ("TE", 1), ("K", 1) }.Select(line =>
                    new Draw(line.Item2, [new(1, 1, 1, ["Card", "Common", line.Item1])]))],
                Face = new() { FTUEOfferType = "WelcomePack" },
            },
            new()
            {
                OfferId = _moreSlots,
                NameId = "slots.more",
                Type = "Consumable",
                Tags = ["fetch_mandatory", CurrencyTag.CardSlots],
                Items = [new(_hard, -50), new(_slots, 10)],
            },
            new()
            {
                OfferId = Id("offer pack"),
                NameId = "pack.league",
                Type = "CardPack",
                Tags = ["fetch_delayed", "Shop", "PackOffers", "LeaguePack", "Bronze"],
                Items = [new(_soft, -500)],
                Draws = [new(3, [new(1, 1, 1, ["Card", "Common"])])],
            },
            new()
            {
                OfferId = Id("offer diamonds"),
                NameId = "currency.diamonds",
                Type = "CurrencyPack",
                Tags = ["fetch_mandatory", "Shop", "PrimaryStore", CurrencyTag.Hard],
                Items = [new(_diamondsPaid, -1), new(_hard, 100)],
            },
            .. cards.Select(Recycling),
        ];
        // Level 1 gives nothing and each later one 100 coins times its number: 200 at level 2,
        // 5000 at level 50.
        return new StoreContent(
            items,
            offers,
            [new("zarn.diamonds.100", Durable: false, "100 diamonds", "", "1", 0.99m, _diamondsPaid)],
            [.. Enumerable.Range(1, LevelCount).Select(level =>
                new Level(ExperiencePerLevel, level == 1 ? [] : [new(_soft, 100 * level)]))]);
    }

    private static CatalogItem Simple(Guid id, string name, string type, params string[] tags) =>
        new() { ItemId = id, NameId = name, Type = type, Tags = tags };

    /// <summary>
    /// The order of the tests matters: the first two places win over the kicker test, so the first
    /// kicker must come third or later to get the tutorial's id. Reordering the athletes moves the
    /// fixed ids to other cards.
    /// </summary>
    private static Guid CardId(Athlete[] athletes, Athlete athlete, int index) =>
        index == 0 ? _tutorialBench
        : index == 1 ? _tutorialLevelUp
        : athlete == Array.Find(athletes, other => other.Position == Position.K) ? _tutorialKicker
        : Id($"common {athlete.ZarnId}");

    /// <summary>
    /// Draws find cards by these tags, so Card, Common and the position must be spelled as in the
    /// offers. DustId is made from the card's id and becomes the id of its recycling offer.
    /// </summary>
    private static CatalogItem CommonCard(Athlete athlete, Guid id) => new()
    {
        ItemId = id,
        NameId = $"card.{athlete.Name}",
        Type = ItemType.Common,
        Tags = ["Player", "Card", athlete.Club, $"{athlete.Position}", "Common", "Tier3", "Level1"],
        Card = Face(athlete, ItemType.Common) with { DustId = Id($"dust {id}") },
    };

    /// <summary>
    /// Has the same ZarnId as the athlete's common card but an item id of its own. It lacks the
    /// Card and Common tags that the draws here ask for, and has no DustId, so it gets no recycling
    /// offer.
    /// </summary>
    private static CatalogItem FreeAgent(Athlete athlete) => new()
    {
        ItemId = Id($"free {athlete.ZarnId}"),
        NameId = $"free.{athlete.Name}",
        Type = ItemType.FreeAgent,
        Tags = ["Player", "FreeAgent", athlete.Club, $"{athlete.Position}"],
        Card = Face(athlete, ItemType.FreeAgent),
    };

    /// <summary>
    /// The card must have a DustId, as those from CommonCard do; without one this throws. One copy
    /// is the price of 10 dust and 20 coins.
    /// </summary>
    private static Offer Recycling(CatalogItem card) => new()
    {
        OfferId = card.Card!.DustId!.Value,
        NameId = $"dust.{card.Card.Name}",
        Type = "DustingOffer",
        Tags = ["fetch_delayed", "DustingOffer"],
        Items = [new(card.ItemId, -1), new(_dust, 10), new(_soft, 20)],
    };

    /// <summary>
    /// Career, Level and MaxLevel keep their defaults, so cards made here have an empty career line
    /// and are level 1 of 1.
    /// </summary>
    private static Card Face(Athlete athlete, string type) => new()
    {
        ZarnId = athlete.ZarnId,
        Name = athlete.Name,
        FirstName = athlete.FirstName,
        LastName = athlete.LastName,
        Pos = athlete.Position,
        Number = $"{athlete.Number}",
        Team = athlete.Club,
        CardType = type,
    };

    /// <summary>
    /// Each name must be distinct: the prefixes common and free keep apart the two item ids made
    /// from one ZarnId.
    /// </summary>
    private static Guid Id(string name) => NamedId.Of(name);
}
