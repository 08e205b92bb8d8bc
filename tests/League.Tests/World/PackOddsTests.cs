using Zarn.League.Storage;
using Zarn.League.Store;
using Zarn.League.World;

namespace Zarn.League.Tests.World;

public sealed class PackOddsTests
{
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
    public async Task Packs_hold_what_their_odds_promise(string name)
    {
        await using TestLeague league = await TestLeague.Start();
        Catalog catalog = league.Server.Service<Catalog>();
        Player player = await league.SignIn();
        Offer offer = catalog.Content.Offers.Last(offer => offer.NameId == name && offer.Has("Shop"));
        OfferDesk desk = league.Server.Service<OfferDesk>();
        List<CatalogItem> cards = [];
        await league.Server.Service<Database>().Write(db =>
        {
            for (int i = 0; i < Packs; i++)
                foreach (Holding card in desk.Carry(db, player.ProfileId, offer with { Items = [] }))
                    cards.AddRange(Enumerable.Repeat(catalog.Item(card.ItemId)!, card.Quantity - card.QuantityBefore!.Value));
        });

        Odds odds = offer.Face.Probabilities!;
        Assert.Equal(Packs * offer.Draws.Sum(draw => draw.Times), cards.Count);
        Check(odds.Rarities!.Common, cards, card => card.Type == ItemType.Common);
        Check(odds.Rarities.Premium, cards, card => card.Type == ItemType.Premium);
        Check(odds.Rarities.Legendary, cards, card => card.Type == ItemType.Legendary);
        if (odds.Positions is { } positions)
        {
            Check(positions.QB, cards, card => card.Card!.Pos == Position.QB);
            Check(positions.WR, cards, card => card.Card!.Pos == Position.WR);
        }
        foreach (CardOdds row in odds.Cards)
        {
            List<CatalogItem> kind = cards.FindAll(card =>
                (row.RarityType == "dynasty" ? card.Type != ItemType.Common : card.Type.Equals(row.RarityType, StringComparison.OrdinalIgnoreCase))
                && (row.Position == "None" || row.Position == $"{card.Card!.Pos}"));
            foreach ((string tier, double share) in row.Tiers[0])
                Check(share, kind, card => card.Has($"Tier{tier}"));
        }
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
                Assert.Equal(3, packs.Count());
                foreach (Func<RarityOdds, double> good in (Func<RarityOdds, double>[])[odds => odds.Premium + odds.Legendary, odds => odds.Legendary])
                {
                    double[] worth = [.. packs.Select(pack => good(pack.Face.Probabilities!.Rarities!) * pack.Draws.Sum(draw => draw.Times) / Price(pack))];
                    Assert.Equal(worth.Order(), worth);
                }
            }
        }

        static int Price(Offer offer) => -offer.Items.Single(item => item.Quantity < 0).Quantity;
    }

    private static void Check(double promised, List<CatalogItem> cards, Func<CatalogItem, bool> fits)
    {
        double chance = Luck * Math.Sqrt(Math.Max(promised * (1 - promised), Rounding) / cards.Count);
        Assert.Equal(promised, cards.Count(fits) / (double)cards.Count, tolerance: chance + Rounding);
    }
}
