/*
 * Opens packs in large numbers on a test server, compares the cards with the odds that the shop
 * shows, and checks the rules on repeated cards. Each test starts its own league. Where packs are
 * opened, Open passes an offer to the OfferDesk within a database write and turns the result into
 * a flat list of cards, and Check compares a share of such a list with the promised one. The price
 * test opens nothing and only calculates with the promised odds.
 */
using Zarn.League.Storage;
using Zarn.League.Store;
using Zarn.League.World;

namespace Zarn.League.Tests.World;

public sealed class PackOddsTests
{
    /// <summary>
    /// Openings for each card of the pack, so a draw with Times 5 is opened 125,000 times.
    /// </summary>
    private const int Packs = 25000;

    /// <summary>How many standard deviations the draws may differ from the odds. Chance alone never gets that far.</summary>
    private const double Luck = 5;

    /// <summary>The shop shows odds to a tenth of a percent.</summary>
    private const double Rounding = 0.0005;

    [Theory]
    [InlineData("pack.Classic league pack")]
    [InlineData("pack.Classic Plus team pack")]
    [InlineData("pack.Dynasty team pack")]
    [InlineData("pack.Dynasty position pack")]
    public async Task Cards_are_drawn_by_the_odds_that_the_shop_shows(string name)
    {
        await using TestLeague league = await TestLeague.Start();
        Catalog catalog = league.Server.Service<Catalog>();
        Player player = await league.SignIn();
        Offer offer = catalog.Content.Offers.Last(offer => offer.NameId == name && offer.Has("Shop"));
        OfferDesk desk = league.Server.Service<OfferDesk>();
        List<CatalogItem> cards = [];
        await league.Server.Service<Database>().Write(db =>
        {
            // Each card as a pack of its own: in a whole one, those that it holds already are left out.
            foreach (Draw draw in offer.Draws)
                for (int i = 0; i < Packs * draw.Times; i++)
                    cards.AddRange(Open(catalog, desk, db, player, offer with { Draws = [draw with { Times = 1 }] }));
        });

        Odds odds = offer.Face.Probabilities!;
        // The total must come to one card per opening, or the shares below would have the wrong
        // base.
        Assert.Equal(Packs * offer.Draws.Sum(draw => draw.Times), cards.Count);
        Check(odds.Rarities!.Common, cards, card => card.Type == ItemType.Common);
        Check(odds.Rarities.Premium, cards, card => card.Type == ItemType.Premium);
        Check(odds.Rarities.Legendary, cards, card => card.Type == ItemType.Legendary);
        if (odds.Positions is { } positions)
        {
            Check(positions.QB, cards, card => card.Card!.Pos == Position.QB);
            Check(positions.WR, cards, card => card.Card!.Pos == Position.WR);
        }
        // A tier's share is a part of its row's own kind, so the cards are narrowed to that kind
        // first. The type dynasty takes in all but common cards, and the position None takes in
        // all positions. If 4,000 cards fit a row and a tier is promised 0.25, about 1,000 of them
        // must have its tag.
        foreach (CardOdds row in odds.Cards)
        {
            List<CatalogItem> kind = cards.FindAll(card =>
                (row.RarityType == "dynasty" ? card.Type != ItemType.Common : card.Type.Equals(row.RarityType, StringComparison.OrdinalIgnoreCase))
                && (row.Position == "None" || row.Position == $"{card.Card!.Pos}"));
            foreach ((string tier, double share) in row.Tiers[0])
                Check(share, kind, card => card.Has($"Tier{tier}"));
        }
    }

    /// <summary>In a team's pack there isn't always another: Dynasty packs hold five premium cards, and Carolina has three.</summary>
    [Fact]
    public async Task A_pack_holds_no_card_twice_while_there_is_another_of_its_rarity()
    {
        const int packs = 1000;
        await using TestLeague league = await TestLeague.Start();
        await league.Server.CatchUp();
        Catalog catalog = league.Server.Service<Catalog>();
        Player player = await league.SignIn();
        OfferDesk desk = league.Server.Service<OfferDesk>();
        // Offers tagged CAR are sorted first and DistinctBy keeps the first of each name,
        // separately for the shop and outside it. So where a pack has a Carolina version, that one
        // is tested.
        IEnumerable<Offer> kinds = catalog.Offers.Where(offer => offer.Draws.Length > 0).OrderByDescending(offer => offer.Has("CAR")).DistinctBy(offer => (offer.NameId, offer.Has("Shop")));
        await league.Server.Service<Database>().Write(db => Assert.All(kinds, offer =>
        {
            CatalogItem[][] opened = [.. Enumerable.Range(0, packs).Select(_ => Open(catalog, desk, db, player, offer).ToArray())];
            ILookup<string, CatalogItem> all = offer.Draws.SelectMany(draw => draw.Possible).SelectMany(kind => catalog.WithTags(kind.Tags)).ToLookup(card => card.Type);
            // A card may repeat only if no possible card of its type is missing from the pack.
            // With A, B and C possible, the pack A, A, B fails because Except leaves C, while A,
            // A, B, C passes.
            foreach (CatalogItem[] pack in opened)
                Assert.All(pack.CountBy(card => card).Where(card => card.Value > 1), card => Assert.Empty(all[card.Key.Type].Except(pack)));
            if (offer.Face.Probabilities?.Rarities is not { } odds)
                return;
            List<CatalogItem> cards = [.. opened.SelectMany(pack => pack)];
            Check(odds.Premium, cards, card => card.Type == ItemType.Premium);
            Check(odds.Legendary, cards, card => card.Type == ItemType.Legendary);
        }));
    }

    /// <summary>Given instead of sold, a pack of Carolina's has to repeat premium cards, but holds no athlete three times.</summary>
    [Fact]
    public async Task Gifts_hold_an_athlete_twice_at_most_even_when_their_cards_run_out()
    {
        await using TestLeague league = await TestLeague.Start();
        Catalog catalog = league.Server.Service<Catalog>();
        Player player = await league.SignIn();
        OfferDesk desk = league.Server.Service<OfferDesk>();
        Offer gift = catalog.Offers.First(offer => offer.NameId == "pack.Dynasty team pack" && offer.Has("CAR")) with { Tags = ["Reward"] };
        await league.Server.Service<Database>().Write(db =>
        {
            // Counts by athlete and not by card, so two different cards of one athlete already
            // reach the limit.
            for (int i = 0; i < 200; i++)
                Assert.All(Open(catalog, desk, db, player, gift).CountBy(card => card.Card!.ZarnId), athlete => Assert.InRange(athlete.Value, 1, 2));
        });
    }

    [Fact]
    public async Task The_dearer_a_pack_the_more_good_cards_it_gives_for_the_same_price()
    {
        await using TestLeague league = await TestLeague.Start();
        Catalog catalog = league.Server.Service<Catalog>();
        foreach (string currency in (string[])[CurrencyTag.Soft, CurrencyTag.Hard])
        {
            Guid money = catalog.Currency(currency);
            // The same pack for the league, a team or a position, from the cheapest to the dearest.
            foreach (IGrouping<string, Offer> packs in catalog.Content.Offers.Where(offer => offer.Has("Shop") && offer.Has("PackOffers") && offer.Items.Any(item => item.ItemId == money))
                .OrderBy(Price).GroupBy(offer => string.Join(' ', offer.Tags.Except(["Bronze", "Silver", "Gold"]))))
            {
                // GroupBy keeps the order of prices, and its key leaves out the metal, so packs
                // that differ only in metal or price stand together, cheapest first.
                Assert.Equal(3, packs.Count());
                foreach (Func<RarityOdds, double> good in (Func<RarityOdds, double>[])[odds => odds.Premium + odds.Legendary, odds => odds.Legendary])
                {
                    // Good cards per unit of price: a share of 0.2 in 10 cards for 500 gives 0.2 *
                    // 10 / 500 = 0.004. Sorting must change nothing, so the worth may stay equal
                    // but not fall as the price rises.
                    double[] worth = [.. packs.Select(pack => good(pack.Face.Probabilities!.Rarities!) * pack.Draws.Sum(draw => draw.Times) / Price(pack))];
                    Assert.Equal(worth.Order(), worth);
                }
            }
        }

        // What is paid has a negative quantity, so -500 is a price of 500. Single throws unless
        // exactly one item is paid.
        static int Price(Offer offer) => -offer.Items.Single(item => item.Quantity < 0).Quantity;
    }

    /// <summary>
    /// Emptying Items leaves only the draws, so neither the price nor fixed goods are counted. The
    /// player's cards pile up over the openings, so only the growth counts: going from 2 to 4 of a
    /// card lists it twice.
    /// </summary>
    private static IEnumerable<CatalogItem> Open(Catalog catalog, OfferDesk desk, Db db, Player player, Offer offer) =>
        desk.Carry(db, player.ProfileId, offer with { Items = [] })
            .SelectMany(card => Enumerable.Repeat(catalog.Item(card.ItemId)!, card.Quantity - card.QuantityBefore!.Value));

    private static void Check(double promised, List<CatalogItem> cards, Func<CatalogItem, bool> fits)
    {
        // For 0.1 promised and 25,000 cards this is 5 * sqrt(0.09 / 25000), about 0.0095, and with
        // the rounding 0.09 to 0.11 passes. The floor under the variance leaves some room where 0
        // or 1 is promised. The list must not be empty, since 0 / 0 is not a number.
        double chance = Luck * Math.Sqrt(Math.Max(promised * (1 - promised), Rounding) / cards.Count);
        Assert.Equal(promised, cards.Count(fits) / (double)cards.Count, tolerance: chance + Rounding);
    }
}
