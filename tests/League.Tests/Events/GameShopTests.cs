/*
 * Checks the shop's offers for single games, against the catalog and against what a client can
 * read and buy. One test buys a box, finds among the offers read by the client the one that swaps
 * each of its tokens for cards, swaps them all and counts what came out, then moves league time to
 * the end of the sale. The other walks through the moments at which the set of featured offers
 * changes and compares the names on show. Both start their own league at Pace.Real.
 */
using System.Text.Json.Nodes;
using Zarn.League.Store;
using Zarn.League.World;

namespace Zarn.League.Tests.Events;

public sealed class GameShopTests
{
    [Fact]
    public async Task Each_game_has_packs_and_boxes_until_it_begins()
    {
        await using TestLeague league = await Fan.Start(Pace.Real);
        Player player = await league.SignIn();
        // Give adds one copy for each element, so 380 repeats of the currency item make a balance
        // of 380.
        await league.Give(player, Enumerable.Repeat(league.Server.Service<Catalog>().Currency(CurrencyTag.Hard), 380));

        // Reads the mandatory offers page by page, as the client does when it starts.
        List<JsonNode> read = [];
        // Goes on only while the pages so far were full. With 250 offers the count grows to 100,
        // 200 and 250, and 250 is not 300, so page 3 is not asked for.
        for (int page = 0; page == 0 || read.Count == page * 100; page++)
            read.AddRange((await player.Get($"gateway/v1/spaces/{Player.Space}/offers?tags=fetch_mandatory&offset={page * 100}&limit=100")).Json["Offers"]!.AsArray()!);
        Catalog catalog = league.Server.Service<Catalog>();
        Offer box = catalog.Offers.First(offer => offer.NameId == "box.Box of 6");
        Assert.Equal(200, (await player.Take(box)).Status);

        // The teams are found through the box's own tags, so the test works whichever game the
        // first box belongs to.
        string[] teams = [.. box.Tags.Where(tag => EventStore.World.Teams.Any(team => team.Code == tag))];
        Assert.Equal(2, teams.Length);
        int cards = 0;
        foreach (ItemAmount token in box.Items.Where(item => item.Quantity > 0))
        {
            // Exactly one offer may carry both team tags and take one token of this kind. A second
            // one would make the swap ambiguous, and none would leave the token worthless.
            JsonNode exchange = Assert.Single(read, offer => Has(offer, teams) && offer["Items"]!.AsArray().Any(item => (Guid)item!["ItemId"]! == token.ItemId && (int)item["Quantity"]! == -1));
            for (int i = 0; i < token.Quantity; i++)
            {
                JsonArray items = (await player.Take(catalog.Offer((Guid)exchange["OfferId"]!)!)).Json["Items"]!.AsArray();
                foreach (Card card in items.Select(item => catalog.Item((Guid)item!["ItemId"]!)!.Card).OfType<Card>())
                    Assert.Contains(card.Team, teams);
                // The token's own line is left out because its quantity falls. For the others only
                // the growth counts, as the player may have held copies before.
                cards += items.Where(item => (Guid)item!["ItemId"]! != token.ItemId).Sum(item => (int)item!["Quantity"]! - (int)item["QuantityBefore"]!);
            }
        }
        Assert.Equal(4 + (5 * 5), cards);

        await league.Server.Jump(box.ApplicableEndDate!.Value);
        Assert.Equal(4100, (await player.Take(box.OfferId)).Code);
    }

    /// <summary>The shop has packs for the games of two weeks, and each week has a game called Thursday Night.</summary>
    [Fact]
    public async Task Games_that_are_featured_at_the_same_time_have_different_names()
    {
        await using TestLeague league = await Fan.Start(Pace.Real);
        Offer[] featured = [.. league.Server.Service<Catalog>().Offers.Where(offer => offer.Has("Featured"))];
        // The set shown can shrink only when an offer ends, so it is looked at now and one second
        // after each end. After the last end nothing is left to see, which is why SkipLast drops
        // that moment.
        DateTime[] moments = [league.Server.Now, .. featured.Select(offer => offer.VisibleEndDate!.Value.AddSeconds(1)).Distinct().Order()];
        Assert.All(moments.SkipLast(1), moment =>
        {
            // An offer without a start date counts as already visible.
            Offer[] shown = [.. featured.Where(offer => (offer.VisibleStartDate is not { } start || start < moment) && offer.VisibleEndDate > moment)];
            Assert.NotEmpty(shown);
            // Offers may share a name only if they share a bundle, so a name never stands for two
            // games at once.
            Assert.All(shown.GroupBy(offer => offer.NameId), name => Assert.Single(name.Select(offer => offer.Face.GroupBundleID).Distinct()));
        });
    }

    private static bool Has(JsonNode offer, string[] teams) => teams.All(team => offer["Tags"]!.AsArray().Any(tag => (string)tag! == team));
}
