/*
 * Checks offers, draws, purchases and level rewards against a running league, by the replies,
 * error codes, messages and holdings that a player gets. Each test starts a TestLeague of its own
 * on an empty folder and signs in new guests, so no test depends on another. All but the catalog
 * test get TestStore.Content through Open, and the sums they expect follow from its offers, items
 * and levels: a change there must be traced through the numbers here. Tests that restart the
 * league keep its folder and so see what was stored.
 */
using System.IO.Compression;
using System.Text.Json;
using System.Text.Json.Nodes;
using Zarn.League.Storage;
using Zarn.League.World;

namespace Zarn.League.Tests;

public sealed class StoreTests
{
    [Fact]
    public async Task An_offer_takes_and_gives_in_one_step_and_tells_the_quantities()
    {
        // A still clock and a fresh guest make the quantities exact: Gift brings 1000 coins, then
        // Buy takes 300 and gives one card. The reply must list both changes in the order of the
        // offer's items.
        await using TestLeague league = await Open();
        Player player = await league.SignIn();
        await player.Take(TestStore.Gift);
        JsonArray items = (await player.Take(TestStore.Buy)).Json["Items"]!.AsArray();

        Assert.Equal([(TestStore.Coins, 1000, 700), (TestStore.Card, 0, 1)], items.Select(item =>
            ((Guid)item!["ItemId"]!, (int)item["QuantityBefore"]!, (int)item["Quantity"]!)));
        Assert.Equal(700, await player.Held(TestStore.Coins));
        // Neither offer touches slots or adrenaline, so these are what a new guest starts with.
        // The test of the levels builds on the same 30 adrenaline.
        Assert.Equal(100, await player.Held(TestStore.Slots));
        Assert.Equal(30, await player.Held(TestStore.Adrenaline));
    }

    [Fact]
    public async Task A_refused_offer_tells_why_and_changes_nothing()
    {
        await using TestLeague league = await Open();
        Player player = await league.SignIn();
        // These two prepare the refusals: Once leaves the first-time token and 10 coins, and
        // LastOne leaves the only legendary card, of which a player may hold one.
        await player.Take(TestStore.Once);
        await player.Take(TestStore.LastOne);

        // An offer that is unknown, over or not public gives the same 4100. With 10 coins and no
        // token, Buy (300 coins) and Exchange (one token) can't be paid: 4102. LastOne could only
        // draw a card that is already at its maximum: 4103. Once would give its first-time token
        // again: 4104.
        foreach ((Guid offer, int code) in new[]
        {
            (Guid.NewGuid(), 4100), (TestStore.Over, 4100), (TestStore.Hidden, 4100),
            (TestStore.Buy, 4102), (TestStore.Exchange, 4102), (TestStore.LastOne, 4103), (TestStore.Once, 4104),
        })
        {
            Reply refused = await player.Take(offer);
            Assert.Equal((409, code), (refused.Status, refused.Code));
        }
        // Gift itself could be taken at this point, so the 4101 comes from the revision alone.
        Reply stale = await player.Take(TestStore.Gift, revision: 7);
        Assert.Equal((409, 4101), (stale.Status, stale.Code));
        // The 10 coins are those of Once. Had any refused offer been carried out in part, Gift's
        // 1000 or Exchange's 5 would show here.
        Assert.Equal(10, await player.Held(TestStore.Coins));
    }

    [Fact]
    public async Task A_pack_draws_by_its_odds()
    {
        await using TestLeague league = await Open();
        Player player = await league.SignIn();
        // Ten gifts make 10,000 coins. The 40 packs cost 80 each after what they give back, 3200
        // in all, so none is refused for lack of coins.
        for (int i = 0; i < 10; i++)
            await player.Take(TestStore.Gift);
        JsonArray first = (await player.Take(TestStore.Pack)).Json["Items"]!.AsArray();
        // The pack takes 100 coins and gives 20, but the reply has one entry for coins with the
        // net change: 10,000 - 100 + 20 = 9920.
        Assert.Equal((10_000, 9920), ((int)first[0]!["QuantityBefore"]!, (int)first[0]!["Quantity"]!));
        for (int i = 0; i < 39; i++)
            await player.Take(TestStore.Pack);

        int common = await player.Held(TestStore.Card), premium = await player.Held(TestStore.Better);
        // Each of the 40 packs draws 10 times, and a draw gives either one common card or two
        // premium ones. Halving the premium cards therefore counts their draws, and both kinds add
        // up to 400 whatever chance does.
        Assert.Equal(400, common + (premium / 2));
        // With odds of 3 to 1, 300 common cards are expected. The standard deviation is about 8.7,
        // so a miss by more than 50 means wrong odds rather than bad luck. The pack spells the
        // common tags in lower case and the card doesn't, so the match must ignore case.
        Assert.InRange(common, 250, 350);
    }

    [Fact]
    public async Task A_token_with_a_life_ends_when_league_time_has_passed()
    {
        await using TestLeague league = await Open();
        Player player = await league.SignIn();
        // Daily gives a pass that lasts 24 hours and of which a player may hold one. While it is
        // held the offer fails with 4103, and 25 hours later the pass is gone and the offer can be
        // taken again.
        Assert.Equal(200, (await player.Take(TestStore.Daily)).Status);
        Assert.Equal(4103, (await player.Take(TestStore.Daily)).Code);
        await league.Server.Jump(league.Server.Now.AddHours(25));
        Assert.Equal(0, await player.Held(TestStore.Pass));
        Assert.Equal(200, (await player.Take(TestStore.Daily)).Status);
    }

    [Fact]
    public async Task The_catalog_of_the_world_comes_packed_and_whole()
    {
        // Starts without TestStore, so that the league's own catalog is checked.
        await using TestLeague league = await TestLeague.Start();
        Player player = await league.SignIn();
        foreach ((string path, string packed, string list) in new[] { ("items", "compressedItems", "Items"), ("offers", "compressedOffers", "Offers") })
        {
            JsonNode answer = (await player.Get($"gateway/v1/spaces/{Player.Space}/{path}/all")).Json;
            // The list is JSON, compressed with gzip and then written as Base64, so it is unpacked
            // in the reverse order.
            using var gzip = new GZipStream(new MemoryStream(Convert.FromBase64String((string)answer[packed]!)), CompressionMode.Decompress);
            JsonArray entries = (await JsonSerializer.DeserializeAsync<JsonNode>(gzip))![list]!.AsArray();
            Assert.NotEmpty(entries);
            // Items are told apart by ItemId and offers by OfferId, so one expression serves both
            // lists.
            Assert.Distinct(entries.Select(entry => (string)(entry!["ItemId"] ?? entry["OfferId"])!));
        }
    }

    [Fact]
    public async Task A_purchase_is_given_once_and_only_to_its_buyer()
    {
        await using TestLeague league = await Open();
        Player buyer = await league.SignIn(), thief = await league.SignIn();
        await league.Server.FillPurse(buyer.ProfileId);
        var order = new { ProductId = "diamonds", OrderId = "order 1", PurchaseToken = "x" };
        JsonNode bought = (await buyer.Call("primaryStore/recordPurchase", order)).Json;
        // Sending the same order again, as after a lost reply, must find the first transaction
        // instead of making a second one.
        JsonNode again = (await buyer.Call("primaryStore/recordPurchase", order)).Json;
        Assert.Equal((string)bought["VelmoraTransactionId"]!, (string)again["VelmoraTransactionId"]!);
        Assert.True((bool)again["WasPreviouslyValidated"]!);

        object sync = new { TransactionIds = new[] { (string)bought["VelmoraTransactionId"]! } };
        // The other player asks first, while the purchase is still waiting for its buyer. This
        // shows that a foreign request neither gets the token nor uses up the transaction.
        await thief.Call("primaryStore/requestStoreSyncFromTransaction", sync);
        Assert.Equal(5008, (int)(await thief.Heard("InventorySyncError"))["PrimaryStore"]!["Errors"]![0]!["Code"]!);
        await buyer.Call("primaryStore/requestStoreSyncFromTransaction", sync);
        JsonNode given = (await buyer.Heard("InventorySyncUpdate"))["PrimaryStore"]!["Transactions"]![0]!;
        Assert.Equal("diamonds", (string)given["PrimaryStoreItemId"]!);
        Assert.Equal(TestStore.Paid, (Guid)given["Items"]![0]!["ItemId"]!);
        // A repeated request is still answered with an update, but with detail 4008 and without a
        // second token.
        await buyer.Call("primaryStore/requestStoreSyncFromTransaction", sync);
        Assert.Equal(4008, (int)(await buyer.Heard("InventorySyncUpdate"))["PrimaryStore"]!["AdditionalDetails"]![0]!["Code"]!);
        Assert.Equal(1, await buyer.Held(TestStore.Paid));
        Assert.Equal(0, await thief.Held(TestStore.Paid));
    }

    [Fact]
    public async Task A_paid_product_arrives_after_it_was_withdrawn_from_sale()
    {
        await using TestLeague league = await Open();
        Player player = await league.SignIn();
        await league.Server.FillPurse(player.ProfileId);
        // Each order is named after how far it gets before the sale ends: its token exchanged for
        // diamonds, its token given but still held, or only recorded.
        string[] orders = ["exchanged", "given", "recorded"];
        string[] ids = new string[orders.Length];
        for (int i = 0; i < orders.Length; i++)
            ids[i] = (string)(await Record(orders[i])).Json["VelmoraTransactionId"]!;
        await Fetch(ids[..2]);
        await player.Take(TestStore.Deliver);
        // Two tokens were given and Deliver exchanged one of them for 80 diamonds.
        Assert.Equal((80, 1), (await player.Held(TestStore.Diamonds), await player.Held(TestStore.Paid)));

        StoreContent store = TestStore.Content;
        await league.Restart(options => options with
        {
            Store = store with { Products = [], Offers = [.. store.Offers.Where(offer => offer.OfferId != TestStore.Deliver)] },
        });
        // The start without the product must settle what is open: 80 diamonds for the held token
        // and 80 for the recorded order, on top of the 80 from before. The second round shows that
        // another start on the same folder doesn't pay again.
        for (int start = 0; start < 2; start++, await league.Restart())
            Assert.Equal((240, 0), (await player.Held(TestStore.Diamonds), await player.Held(TestStore.Paid)));
        // An order known from before still gets its old transaction, though the product is gone.
        // Fetching it adds nothing, and only a new order fails with 404.
        Assert.Equal(ids[2], (string)(await Record(orders[2])).Json["VelmoraTransactionId"]!);
        await Fetch(ids);
        Assert.Equal(240, await player.Held(TestStore.Diamonds));
        Assert.Equal(404, (await Record("later")).Status);

        Task<Reply> Record(string order) => player.Call("primaryStore/recordPurchase", new { ProductId = "diamonds", OrderId = order, PurchaseToken = "x" });

        async Task Fetch(string[] purchases) =>
            Assert.Equal(200, (await player.Call("primaryStore/requestStoreSyncFromTransaction", new { TransactionIds = purchases })).Status);
    }

    [Fact]
    public async Task Levels_are_reached_and_banked_with_their_rewards()
    {
        await using TestLeague league = await Open();
        Player player = await league.SignIn();
        await player.Take(TestStore.LevelUp);
        await player.Heard("TiersReached");
        Guid season = (Guid)(await player.Call("battlepass/searchSeasons", new { Player.Space })).Json["Seasons"]![0]!["SeasonId"]!;
        JsonNode progress = (await player.Call("battlepass/requestSeasonProgression", new { SeasonId = season })).Json;
        // Levels are 500 wide, so 1200 points are two full levels and 200 into the third. Nothing
        // is banked yet.
        Assert.Equal((1200, 200, 0), ((int)progress["Progression"]!, (int)progress["TierProgression"]!, (int)progress["LastTierFreeBanked"]!));

        var wanted = new { Tier = 4, SeasonId = season };
        // The first level needs no points, the second 500, the third 1000 and the fourth 1500.
        // Asking for 4 with 1200 points thus banks the three that are reached.
        Assert.Equal("[1,2,3]", (await player.Call("battlepass/bankUpperRangeTier", wanted)).Json["BankedTiers"]!.ToJsonString());
        JsonArray tiers = (await player.Heard("TiersBanked"))["Content"]!["Tiers"]!.AsArray();
        // Coins from two levels, 100 and 50, are told as one sum.
        Assert.Equal([(TestStore.Coins, 150), (TestStore.Adrenaline, 5)], tiers
            .SelectMany(tier => tier!["Rewards"]!.AsArray())
            .Select(reward => ((Guid)reward!["ItemId"]!, (int)reward["Quantity"]!)));
        // A level not yet reached, zero and a negative number bank nothing and aren't errors.
        foreach (int banked in (int[])[4, 0, int.MinValue])
            Assert.Equal("[]", (await player.Call("battlepass/bankUpperRangeTier", wanted with { Tier = banked })).Json["BankedTiers"]!.ToJsonString());
        Assert.Equal((150, 35), (await player.Held(TestStore.Coins), await player.Held(TestStore.Adrenaline)));

        // When levels pay something else, those that have been paid aren't paid again.
        await league.Restart(options => options with
        {
            Store = TestStore.Content with { Levels = [.. TestStore.Content.Levels.Select(level => level with { Rewards = [new(TestStore.Token, 1)] })] },
        });
        // Now at 2400 points, the fourth level is reached. One token and unchanged coins show that
        // only this level was paid with the new rewards.
        await player.Take(TestStore.LevelUp);
        Assert.Equal("[4]", (await player.Call("battlepass/bankUpperRangeTier", wanted)).Json["BankedTiers"]!.ToJsonString());
        Assert.Equal((150, 1), (await player.Held(TestStore.Coins), await player.Held(TestStore.Token)));
    }

    [Fact]
    public async Task While_the_disk_is_full_a_purchase_is_refused_for_that_and_can_be_made_later()
    {
        await using TestLeague league = await Open();
        Player player = await league.SignIn();
        Database database = league.Server.Service<Database>();
        // SQLite doesn't lower this limit below the present size, so 1 means that the file may not
        // grow from here on.
        await database.Write(db => db.Script("pragma max_page_count = 1"));
        int bought = 0;
        // The file can't grow any more, but its last pages have some room left.
        while ((await player.Take(TestStore.Gift, key: $"buy {bought}")).Status == 200)
            bought++;
        // Repeats the key on which the loop ended. The same key succeeds once there is room, so
        // this refusal must not be kept as the key's answer.
        Reply refused = await player.Take(TestStore.Gift, key: $"buy {bought}");
        Assert.Equal((507, 507), (refused.Status, refused.Code));
        Assert.Equal(1000 * bought, await player.Held(TestStore.Coins));

        await database.Write(db => db.Script("pragma max_page_count = 1000000"));
        Assert.Equal(200, (await player.Take(TestStore.Gift, key: $"buy {bought}")).Status);
        Assert.Equal(1000 * (bought + 1), await player.Held(TestStore.Coins));
    }

    private static Task<TestLeague> Open() => TestLeague.Start(options => options with { Store = TestStore.Content });
}
