/*
 * Checks that the items, offers, products, levels and popups in the content files agree with one
 * another and with the ids, tags and prices that are relied on elsewhere. Static fields read the
 * store once, and the tests share the result without changing it. They look things up by id in
 * _items and _offers and follow an offer's Items, where a positive quantity is given and a
 * negative one is taken. Several rules rest on tokens: one offer gives a token, and another takes
 * one of it and gives the goods.
 */
using System.Text.Json.Nodes;
using Zarn.League.World;
using Zarn.League.World.Cards;
using Zarn.League.World.Goods;

namespace Zarn.League.Tests.World;

/// <summary>What players, tutorials and the client's shop rely on in the content files.</summary>
public sealed class StoreContentTests
{
    /// <summary>
    /// Static fields are set in the order they are written, so each must stay below those it uses.
    /// A duplicate id makes ToDictionary throw, which fails all tests of the class at once.
    /// </summary>
    private static readonly string _folder = Path.Combine(AppContext.BaseDirectory, "content");
    private static readonly LeagueWorld _world = LeagueWorld.Read(_folder);
    private static readonly StoreContent _store = Assortment.Read(_folder, _world);
    private static readonly Dictionary<Guid, CatalogItem> _items = _store.Items.ToDictionary(item => item.ItemId);
    private static readonly Dictionary<Guid, Offer> _offers = _store.Offers.ToDictionary(offer => offer.OfferId);

    /// <summary>
    /// These ids are fixed, so a change to the content or to how ids are made must keep each on an
    /// item or offer that still fits.
    /// </summary>
    [Fact]
    public void The_items_that_the_tutorial_names_by_id_exist()
    {
        Assert.Equal(ItemType.Token, _items[new("867532f7-4028-4931-8cf3-cdf53ab90ace")].Type);
        Assert.Contains(_offers[new("30c30850-1363-410b-a981-212547b6d1f5")].Items, item => item.Quantity > 0 && _items[item.ItemId].Has(CurrencyTag.CardSlots));
        Assert.Equal(Position.K, _items[new("1be22f3c-f27e-2c24-39f6-b020c7f2b378")].Card!.Pos);
        Assert.Equal(Position.QB, _items[new("5641bd7c-036b-459f-8418-485699d5b38a")].Card!.Pos);
        Card levelledUp = _items[new("00640288-891b-7a40-5ac0-36432ce11748")].Card!;
        Assert.Equal((CardPlan.Teacher, 3), (levelledUp.LastName, levelledUp.Level));
    }

    [Fact]
    public void There_is_one_of_each_currency()
    {
        foreach (string tag in new[] { CurrencyTag.Soft, CurrencyTag.Hard, CurrencyTag.Dust, CurrencyTag.Adrenaline, CurrencyTag.CardSlots })
            Assert.Single(_store.Items, item => item.Type == ItemType.Currency && item.Has(tag));
        Assert.Single(_store.Items, item => item.Type == ItemType.Experience);
    }

    [Fact]
    public void Each_team_lends_somebody_at_every_place_but_never_its_best_runner_and_receiver()
    {
        // ToDictionary also throws if an athlete has two free agent cards.
        Dictionary<Guid, Athlete> lent = _store.Items.Where(item => item.Type == ItemType.FreeAgent).ToDictionary(item => item.Card!.ZarnId, item => _world.Athlete(item.Card!.ZarnId));
        foreach (Team team in _world.Teams)
        {
            Athlete[] squad = [.. _world.Squad(team.Code).Where(athlete => athlete.HasCards)];
            Athlete[] kept = [.. squad.Where(athlete => !lent.ContainsKey(athlete.ZarnId))];
            // Order sorts by the values of Position, so the expected lists here and below must be
            // written in that order.
            Assert.Equal([Position.RB, Position.WR], kept.Select(athlete => athlete.Position).Order());
            Assert.All(kept, star => Assert.Equal(squad.Where(athlete => athlete.Position == star.Position).Max(athlete => athlete.Ratings.Overall), star.Ratings.Overall));
            Assert.Equal([Position.QB, Position.RB, Position.WR, Position.TE, Position.K], squad.Except(kept).Select(athlete => athlete.Position).Distinct().Order());
            // Their free agents' cards stay as tokens, because old line-ups show them. The receiver's premium card is in the welcome pack.
            Assert.All(kept, star => Assert.Single(_store.Items, item => item.Card?.ZarnId == star.ZarnId && item is { Type: ItemType.Token, Tags: ["Token"] }));
            Assert.Contains(_store.Items, item => item is { Type: ItemType.Premium, Card.Pos: Position.WR } && item.Card.Team == team.Code && item.Has("Star"));
        }
    }

    [Fact]
    public void A_second_quarterback_never_counts_as_the_best_of_his_team()
    {
        ILookup<Guid, CatalogItem> cards = _store.Items.Where(item => item.Has("Card")).ToLookup(item => item.Card!.ZarnId);
        // Reads the tier from the athlete's first card, which must have exactly one tag starting
        // with Tier.
        string Tier(Athlete athlete) => cards[athlete.ZarnId].First().Tags.Single(tag => tag.StartsWith("Tier", StringComparison.Ordinal));
        foreach (Team team in _world.Teams)
        {
            Athlete[] quarterbacks = [.. _world.Squad(team.Code).Where(athlete => athlete.Position == Position.QB).OrderByDescending(athlete => athlete.Ratings.Overall)];
            // The better tier sorts earlier as text, as Tier1 does before Tier2. The comparison
            // goes character by character, so Tier10 would come before Tier2 as well.
            Assert.True(string.CompareOrdinal(Tier(quarterbacks[0]), Tier(quarterbacks[1])) < 0, team.Code);
            Assert.DoesNotContain(cards[quarterbacks[1].ZarnId], card => card.Has("Top3"));
            // Counts athletes and not cards: each group in the lookup is one athlete, however many
            // of his cards fit.
            Assert.Equal(3, cards.Count(athlete => athlete.Any(card => card.Has("Top3") && card.Card!.Team == team.Code && card.Type == ItemType.Legendary)));
        }
    }

    [Fact]
    public void Every_offer_speaks_of_things_that_exist()
    {
        foreach (Offer offer in _store.Offers)
        {
            Assert.All(offer.Items, item => Assert.True(_items.ContainsKey(item.ItemId), offer.NameId));
            // Other tests pick an item out of an offer with Single, which would throw on a second
            // entry.
            Assert.Distinct(offer.Items.Select(item => item.ItemId));
        }
        // A draw names its cards by tags, so each set needs an item that has all of them at once.
        // DistinctBy spares searching the items again for the same set.
        foreach (string[] tags in _store.Offers.SelectMany(offer => offer.Draws).SelectMany(draw => draw.Possible).Select(kind => kind.Tags).DistinctBy(tags => string.Join(',', tags)))
            Assert.True(_store.Items.Any(item => tags.All(item.Has)), string.Join(',', tags));
    }

    [Fact]
    public void Recycling_and_levels_cost_what_the_tables_say()
    {
        var crafting = CraftingTables.Read(_folder);
        Guid dust = Currency(CurrencyTag.Dust), coins = Currency(CurrencyTag.Soft);
        foreach (CatalogItem item in _store.Items.Where(item => item.Card?.DustId is not null))
        {
            Card card = item.Card!;
            (int dustGiven, int coinsGiven) = crafting.Recycling(card.CardType, card.Level);
            // The order of the amounts counts too: first the card, then dust, then coins.
            Assert.Equal([new(item.ItemId, -1), new(dust, dustGiven), new(coins, coinsGiven)], _offers[card.DustId!.Value].Items);
            Assert.Equal(card.Level == card.MaxLevel, card.LevelUpId is null);
            if (card.LevelUpId is not { } levelUp)
                continue;
            ItemAmount[] exchange = _offers[levelUp].Items;
            (int dustTaken, int coinsTaken) = crafting.NextLevel(card.CardType, card.Level);
            // The first amount is the card given, and the rest is what it costs. If the table says
            // 10 dust and 50 coins, the rest is -1 card, -10 dust and -50 coins.
            Assert.Equal([new(item.ItemId, -1), new(dust, -dustTaken), new(coins, -coinsTaken)], exchange[1..]);
            Card next = _items[exchange[0].ItemId].Card!;
            Assert.Equal((card.ZarnId, card.CardType, card.Level + 1, 1), (next.ZarnId, next.CardType, next.Level, exchange[0].Quantity));
            Assert.True(next.Abilities[0].Value > card.Abilities[0].Value);
        }
    }

    [Fact]
    public void A_claimable_token_leads_somewhere_and_what_newcomers_need_is_read_first()
    {
        // Packs for a game are made on request, so those of one sample game join the stored
        // offers, and their ids must not clash with the others.
        Offer[] all = [.. _store.Offers, .. _store.Packs!.ForGame(new("1", "GB", "NYJ", DateTime.UnixEpoch, "Thursday Night"))];
        Assert.Distinct(all.Select(offer => offer.OfferId));
        // Exactly one offer must take each claimable token, one at a time; none or two would fail
        // in Assert.Single. Contains needs ItemAmount to compare by value.
        Dictionary<Guid, Offer> exchanges = _store.Items.Where(item => item.Has("Claimable"))
            .ToDictionary(token => token.ItemId, token => Assert.Single(all, offer => offer.Items.Contains(new(token.ItemId, -1))));
        Offer[] first = [.. all.Where(offer => offer.Has("PrimaryStore") || offer.Has("Ads") || offer.Has("Ftue"))];
        // Adds the offers that take the tokens found in the first ones. This goes one step only:
        // tokens inside those further offers are not followed.
        Assert.All(first.Concat(first.SelectMany(offer => offer.Items).Where(item => exchanges.ContainsKey(item.ItemId)).Select(item => exchanges[item.ItemId])),
            offer => Assert.True(offer.Has("fetch_mandatory"), offer.NameId));
        // Unequal booleans mean exactly one of the two tags, neither both nor none.
        Assert.All(all, offer => Assert.True(offer.Has("fetch_mandatory") != offer.Has("fetch_delayed"), offer.NameId));
    }

    [Fact]
    public void First_time_offers_are_told_apart_by_their_tokens()
    {
        ILookup<string, Offer> kinds = _store.Offers.Where(offer => offer.Has("Ftue")).ToLookup(offer => offer.Face.FTUEOfferType!);
        Guid Token(Offer offer) => Assert.Single(offer.Items, item => _items[item.ItemId].Type == ItemType.FirstTimeToken && item.Quantity == 1).ItemId;
        bool Pays(Offer offer) => offer.Items.Any(item => item.Quantity > 0 && _items[item.ItemId].Type == ItemType.Currency);
        bool GivesPack(Offer offer, string metal) => offer.Items.Any(item => _items[item.ItemId].Has("Claimable") && _items[item.ItemId].Has(metal));

        Assert.Equal(_world.Teams.Select(team => team.Code), kinds["WelcomePack"].Select(offer => _world.Teams.Single(team => offer.Has(team.Code)).Code));
        // The welcome packs of all teams share one token, so the first can stand for the rest in
        // the comparison below.
        Assert.Single(kinds["WelcomePack"].Select(Token).Distinct());
        Assert.Equal([1, 2, 3, 4, 5, 6, 7], kinds["TrainingCamp"].Select(offer => offer.Face.TrainingCampEventId!.Value));
        Offer[] others = [.. kinds["TrainingCamp"], Assert.Single(kinds["ConnectionIncentive"]), Assert.Single(kinds["Introduction"])];
        // Seven training camp offers, two others and one welcome pack make ten tokens, all
        // different.
        Assert.Distinct(others.Append(kinds["WelcomePack"].First()).Select(Token));
        Assert.All(kinds["TrainingCamp"].Where(offer => offer.Face.TrainingCampEventId <= 5), offer => Assert.True(Pays(offer), offer.NameId));
        // The game's texts promise these rewards.
        Assert.All(kinds["TrainingCamp"].Where(offer => offer.Face.TrainingCampEventId > 5), offer => Assert.True(GivesPack(offer, "Bronze"), offer.NameId));
        Assert.True(Pays(kinds["ConnectionIncentive"].Single()) && GivesPack(kinds["ConnectionIncentive"].Single(), "Silver"));
    }

    [Fact]
    public void A_product_leads_to_its_goods_by_a_token_of_its_own()
    {
        Assert.Distinct(_store.Products.Select(product => product.ItemId));
        foreach (Product product in _store.Products)
        {
            Assert.Equal(ItemType.PrimaryStore, _items[product.ItemId].Type);
            // With no such offer a bought product would lead nowhere, and with two it would be
            // unclear which goods it stands for.
            Offer offer = Assert.Single(_store.Offers, offer => offer.Items.Contains(new(product.ItemId, -1)));
            Assert.True(offer.Has("PrimaryStore") && offer.Items.Any(item => item.Quantity > 0), product.Id);
        }
    }

    [Fact]
    public void Only_what_gives_most_for_its_price_is_called_the_best_offer()
    {
        Dictionary<Guid, decimal> dollars = _store.Products.ToDictionary(product => product.ItemId, product => product.Price);
        foreach (string currency in new[] { CurrencyTag.Soft, CurrencyTag.Hard, CurrencyTag.Adrenaline, CurrencyTag.CardSlots })
        {
            Guid goods = Currency(currency);
            // Price returns the id of what is paid and the amount. Products are all priced under
            // Guid.Empty, so they count as one currency. Offers that take nothing have no price
            // and are left out.
            Offer[] offers = [.. _store.Offers.Where(offer => offer is { Type: "CurrencyPack" } && offer.Has("Shop") && offer.Items.Any(item => item.ItemId == goods && item.Quantity > 0) && Price(offer) is not null)];
            // Only offers with the same currency can be compared.
            IEnumerable<Offer> likeTheBest = offers.Where(offer => offers.First(one => one.Has("Best_offer")) is var best && Price(offer)!.Value.Money == Price(best)!.Value.Money);
            // Exactly one offer may have the tag, and it must give the most per unit of price
            // among those paid the same way: 1,000 for 2 gives 500 and beats 600 for 1.5, which
            // gives 400. In a tie MaxBy takes the first.
            Assert.Equal([likeTheBest.MaxBy(offer => offer.Items.Single(item => item.ItemId == goods).Quantity / Price(offer)!.Value.Amount)], offers.Where(offer => offer.Has("Best_offer")));
        }

        (Guid Money, decimal Amount)? Price(Offer offer) => offer.Items.SingleOrDefault(item => item.Quantity < 0) is not { } paid ? null
            : dollars.TryGetValue(paid.ItemId, out decimal price) ? (Guid.Empty, price) : (paid.ItemId, -paid.Quantity);
    }

    [Fact]
    public void A_hundred_levels_pay_in_currencies_and_packs()
    {
        Assert.Equal(100, _store.Levels.Count);
        // The client adds up currencies and opens claimable tokens. Anything else would be lost on it.
        Assert.All(_store.Levels.SelectMany(level => level.Rewards), reward => Assert.True(_items[reward.ItemId] is var item && (item.Type == ItemType.Currency || item.Has("Claimable"))));
        Assert.Empty(_store.Levels[0].Rewards);
    }

    [Fact]
    public void Each_hint_is_there_once_and_every_popup_speaks_five_languages()
    {
        JsonArray popups = JsonNode.Parse(File.ReadAllText(Path.Combine(_folder, "popups.json")))!.AsArray();
        // A popup without a hintType gives null, which OfType drops. The rest must run from 1 to 7
        // in the order of the file, so a gap, a duplicate or a swap fails.
        Assert.Equal(Enumerable.Range(1, 7), popups.Select(popup => (int?)popup!["hintType"]).OfType<int>());
        // An object counts as a text if it has an en member, and its languages must then be these
        // five in this order.
        Assert.All(popups, popup => Assert.All(popup!.AsObject().Select(member => member.Value).OfType<JsonObject>().Where(text => text.ContainsKey("en")), text =>
            Assert.Equal(["en", "fr", "de", "es", "pt"], text.Select(language => language.Key))));
    }

    /// <summary>
    /// Single throws unless exactly one currency has the tag, the rule that
    /// There_is_one_of_each_currency checks.
    /// </summary>
    private static Guid Currency(string tag) => _store.Items.Single(item => item.Type == ItemType.Currency && item.Has(tag)).ItemId;
}
