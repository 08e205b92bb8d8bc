/*
 * Plays a newcomer's first steps with the league's own store and checks that its packs are worth
 * opening. Some tests take offers as a player, exchange the tokens these give and look up the
 * gained items in the Catalog, while the last one works out chances from the packs' draws without
 * taking any. Offers are found by name and tag, so renaming one in the store breaks these tests.
 * Each welcome pack needs a new player, because a player can take only one of them.
 */
using System.Text.Json.Nodes;
using Zarn.League.Events;
using Zarn.League.Football;
using Zarn.League.Football.Seasons;
using Zarn.League.Store;
using Zarn.League.World;

namespace Zarn.League.Tests.World;

/// <summary>What new players do on the first day, with the game's own store.</summary>
public sealed class FirstDayTests
{
    /// <summary>The time that a write takes counts as requests. On a busy machine, who opens one pack after the other would be refused.</summary>
    private static readonly Func<LeagueOptions, LeagueOptions> _withoutLimit = options => options with { RequestsPerSecond = 10_000 };

    [Fact]
    public async Task A_newcomer_is_welcomed_once_opens_his_gift_and_can_buy_the_opener_once()
    {
        await using TestLeague league = await TestLeague.Start(_withoutLimit);
        await league.Server.CatchUp();
        Player player = await league.SignIn();
        Catalog catalog = league.Server.Service<Catalog>();
        // Several welcome packs share one name and differ by a tag for the team. Without a tag the
        // first of that name is taken, and a name that doesn't exist throws.
        Offer Find(string name, string tag = "") => catalog.Content.Offers.First(offer => offer.NameId == name && (tag == "" || offer.Has(tag)));

        Assert.Equal(8, await CardsFrom(Find("ftue.Welcome pack", "DAL")));
        // A pack for another team is refused as well: the welcome counts once per player, not once
        // per pack.
        Assert.Equal(4104, (await player.Take(Find("ftue.Welcome pack", "GB"))).Code);
        Assert.Equal(10, await CardsFrom(Find("ftue.Starter pack")));
        Assert.Equal(8, await CardsFrom(Find("gift.Dynasty event pack")));
        // The first take used up what this gift costs, so the second fails as unpaid.
        Assert.Equal(4102, (await player.Take(Find("gift.Dynasty event pack"))).Code);

        Offer opener = Find("product.Locker room");
        await league.Server.FillPurse(player.ProfileId);
        Assert.Equal(200, (await Pay("order 1")).Status);
        // 31 cards in all, including those from tokens that the opener gives.
        Assert.Equal(8 + (3 * 5) + (2 * 4), await CardsFrom(opener));
        // A product that can be bought only once isn't charged a second time.
        Assert.Equal(4104, (await Pay("order 2")).Code);

        async Task<Reply> Pay(string order)
        {
            // Each call needs its own order id, since a repeated one would find the earlier
            // purchase again.
            Reply bought = await player.Call("primaryStore/recordPurchase", new { ProductId = "zarn.bundle.season-opener", OrderId = order, PurchaseToken = "" });
            // A refused purchase has no transaction to fetch, and its reply goes back to the
            // caller for the code.
            if (bought.Status == 200)
                await player.Call("primaryStore/requestStoreSyncFromTransaction", new { TransactionIds = new[] { (string)bought.Json["VelmoraTransactionId"]! } });
            return bought;
        }

        // Takes an offer and exchanges its tokens as the client does. Returns the number of cards.
        async Task<int> CardsFrom(Offer offer)
        {
            int cards = 0;
            foreach (JsonNode? change in (await player.Take(offer)).Json["Items"]!.AsArray())
            {
                CatalogItem item = catalog.Item((Guid)change!["ItemId"]!)!;
                // The reply tells holdings before and after, not amounts. The difference counts
                // just this offer, even if the player already had some of the item.
                int gained = (int)change["Quantity"]! - (int)change["QuantityBefore"]!;
                cards += item.Card is null ? 0 : gained;
                // Each claimable token is exchanged through the offer that costs exactly one of
                // it. That exchange lists the token with a gain of -1, so the loop doesn't run for
                // it and the recursion ends.
                for (int i = 0; item.Has("Claimable") && i < gained; i++)
                    cards += await CardsFrom(catalog.Offers.First(next => next.Items.Contains(new(item.ItemId, -1))));
            }
            return cards;
        }
    }

    [Fact]
    public async Task A_welcome_pack_has_no_athlete_twice_and_has_the_receiver_whom_his_team_does_not_lend()
    {
        await using TestLeague league = await TestLeague.Start();
        Catalog catalog = league.Server.Service<Catalog>();
        // There is a welcome pack for each team, and one with a wrong draw would spoil the start
        // for that team's fans only, so all are opened.
        foreach (Offer pack in catalog.Content.Offers.Where(offer => offer.NameId == "ftue.Welcome pack"))
        {
            Player player = await league.SignIn();
            // Keeps the order of the reply, on which the checks of the first card and of the
            // positions depend. Entries without a card, such as tokens, are dropped.
            CatalogItem[] cards = [.. (await player.Take(pack)).Json["Items"]!.AsArray().Select(item => catalog.Item((Guid)item!["ItemId"]!)!).Where(item => item.Card is not null)];
            Assert.Distinct(cards.Select(item => item.Card!.ZarnId));
            Assert.True(cards[0].Type == ItemType.Premium && cards[0].Has("Star"), pack.Tags[^1]);
            // Eight positions also mean eight separate entries: a card drawn twice and told as one
            // entry with quantity 2 would leave a gap here.
            Assert.Equal("WR QB RB RB WR WR TE K", string.Join(' ', cards.Select(item => item.Card!.Pos)));
        }
    }

    /// <summary>For most newcomers the first game is one without their team.</summary>
    [Fact]
    public async Task Cards_of_the_welcome_pack_play_in_the_first_game_whichever_team_was_chosen()
    {
        await using TestLeague league = await TestLeague.Start(_withoutLimit);
        await league.Server.CatchUp();
        Catalog catalog = league.Server.Service<Catalog>();
        Contest first = league.Server.Service<ContestBook>().All.First(contest => contest.Type == Difficulty.Rookie);
        foreach (Offer welcome in catalog.Content.Offers.Where(offer => offer.NameId == "ftue.Welcome pack"))
        {
            Player player = await league.SignIn();
            // The welcome pack is taken first, as a newcomer does, but its cards aren't counted
            // below.
            _ = (await player.Take(welcome)).Json;
            // The gift must give exactly one claimable token; Single throws on none or several.
            Guid pack = (await Gained(player, catalog.Content.Offers.Single(offer => offer.NameId == "gift.Dynasty event pack"))).Single(item => item.Has("Claimable")).ItemId;
            CatalogItem[] cards = await Gained(player, catalog.Offers.First(offer => offer.Items.Contains(new(pack, -1))));
            // An athlete may come twice in this pack, unlike in the welcome pack, but not three
            // times.
            Assert.All(cards.CountBy(item => item.Card!.ZarnId), athlete => Assert.InRange(athlete.Value, 1, 2));
            // At least the pack's two common cards.
            Assert.True(cards.Count(item => first.SalaryOf(item.Card!) is not null && item.Type != ItemType.Legendary) >= 2, welcome.Tags[^1]);
        }

        // Lists an item once for each piece gained, so going from 0 to 2 gives it twice. What the
        // offer costs has a lower quantity afterwards and is left out.
        async Task<CatalogItem[]> Gained(Player player, Offer offer) =>
        [
            .. (await player.Take(offer)).Json["Items"]!.AsArray().Where(item => (int)item!["Quantity"]! > (int)item["QuantityBefore"]!)
                .SelectMany(item => Enumerable.Repeat(catalog.Item((Guid)item!["ItemId"]!)!, (int)item["Quantity"]! - (int)item["QuantityBefore"]!)),
        ];
    }

    [Fact]
    public async Task Few_cards_of_the_first_packs_sit_on_the_bench()
    {
        // Expected fantasy points below this count as a place on the bench.
        const double earnsNothing = 2;
        await using TestLeague league = await TestLeague.Start();
        Catalog catalog = league.Server.Service<Catalog>();
        var season = new Season(league.Server.Service<LeagueWorld>(), 2025, 1, preseason: false);
        // An athlete without a projection isn't in here, is looked up as 0 and so counts as
        // benched.
        Dictionary<Guid, double> expected = season.Projections(SeasonType.REG, 1).ToDictionary(one => one.ZarnId, one => one.FantasyPointsPPR);

        foreach (string name in (string[])["ftue.Welcome pack", "ftue.Starter pack"])
        {
            Offer[] packs = [.. catalog.Content.Offers.Where(offer => offer.NameId == name)];
            // The draws of the first pack set the count for all packs of that name, so these need
            // to have equally many. Each draw is averaged over the teams and may be benched in at
            // most a tenth of cases.
            for (int draw = 0; draw < packs[0].Draws.Length; draw++)
                Assert.InRange(packs.Average(pack => Benched(pack.Draws[draw])), 0, 0.1);
        }

        // Calculates the chance instead of drawing, so the result doesn't vary. Each kind's share
        // of benched cards is weighted by its probability, and dividing by the sum allows odds
        // that don't add up to 1: weights 3 and 1 with shares 0.1 and 0.5 give 0.8 / 4 = 0.2. Tags
        // that match no item make Average throw.
        double Benched(Draw draw) =>
            draw.Possible.Sum(kind => kind.Probability * catalog.WithTags(kind.Tags).Average(item => expected.GetValueOrDefault(item.Card!.ZarnId) < earnsNothing ? 1.0 : 0))
            / draw.Possible.Sum(kind => kind.Probability);
    }
}
