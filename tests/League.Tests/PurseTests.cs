/*
 * Plays through what a player's money does: purchases lower it, the weeks raise it up to a
 * ceiling, and one account shares it among its devices. Each test starts a league of its own,
 * orders with Buy and reads the balance back with Money. The amounts build on each other, so
 * another price or starting sum shifts the later numbers of a test.
 */
using System.Text.Json.Nodes;

namespace Zarn.League.Tests;

public sealed class PurseTests
{
    private const string Dear = "zarn.diamonds.170", Cheap = "zarn.diamonds.80";

    [Fact]
    public async Task A_purse_is_emptied_refuses_and_is_filled_by_the_weeks()
    {
        await using TestLeague league = await TestLeague.Start();
        Player player = await league.SignIn();
        Assert.Equal(1, await Money(player));
        Assert.Equal(4102, (await Buy(player, Dear, "order 1")).Code);
        Assert.Equal(1, await Money(player));
        // An order from before the purse existed: its player agreed to pay nothing, so it can't be charged.
        Assert.Equal(4101, (await player.Call("primaryStore/recordPurchase", new { ProductId = Cheap, OrderId = "long ago", PurchaseToken = "x", Price = 0 })).Code);
        Assert.Equal(1, await Money(player));
        // The same OrderId goes out twice and gets 200 both times but is charged once: 1 - 0.99
        // leaves 0.01.
        for (int time = 0; time < 2; time++)
            Assert.Equal(200, (await Buy(player, Cheap, "order 2")).Status);
        Assert.Equal(0.01m, await Money(player));
        Assert.Equal(4102, (await Buy(player, Cheap, "order 3")).Code);

        // The weekly money comes once, however often the league is started on that Tuesday.
        await league.Server.Jump(new DateTime(2025, 9, 9, 12, 0, 0, DateTimeKind.Utc));
        // 0.01 + 0.25 = 0.26 must hold in all three rounds, although each ends with a restart.
        for (int start = 0; start < 3; start++)
        {
            await league.Server.CatchUp();
            Assert.Equal(0.26m, await Money(player));
            await league.Restart();
        }
        await league.Server.Jump(new DateTime(2026, 8, 25, 12, 0, 0, DateTimeKind.Utc));
        await league.Server.CatchUp();
        await player.SignIn();
        // 18 weeks, the playoffs and most of the next preseason.
        Assert.InRange(await Money(player), 0.01m + (22 * 0.25m), 0.01m + (25 * 0.25m));
        Assert.Equal(1, await Money(await league.SignIn()));
        await league.Server.Jump(new DateTime(2027, 8, 1, 12, 0, 0, DateTimeKind.Utc));
        await league.Server.CatchUp();
        await player.SignIn();
        // 0.01 and any number of quarters never make exactly 10, so this can only be the ceiling
        // of the purse.
        Assert.Equal(10, await Money(player));
    }

    [Fact]
    public async Task An_account_has_one_purse_on_all_devices_and_pays_once_when_two_buy_at_the_same_time()
    {
        await using TestLeague league = await TestLeague.Start();
        Player home = await league.SignIn(), travelling = await league.SignIn();
        JsonNode account = (await home.Call("velmoraConnect/launchVelmoraConnectAuthentication", new { Name = "Marisol", Password = "correct horse", Create = true })).Json;
        await league.Server.FillPurse(home.ProfileId);
        await travelling.SignIn((string)account["RememberMeTicket"]!);
        Assert.Equal((10m, 10m), (await Money(home), await Money(travelling)));

        // At 1.99 each, five orders take 9.95 of the 10. The 0.05 left pays for no sixth, so seven
        // are refused, whichever device sent them.
        Reply[] replies = await Task.WhenAll(Enumerable.Range(0, 12).Select(order => Buy(order % 2 == 0 ? home : travelling, Dear, $"order {order}")));
        Assert.Equal(5, replies.Count(reply => reply.Status == 200));
        Assert.All(replies.Where(reply => reply.Status != 200), reply => Assert.Equal(4102, reply.Code));
        Assert.Equal(0.05m, await Money(travelling));
    }

    private static async Task<decimal> Money(Player player) => (decimal)(await player.Call("primaryStore/requestPurse", new { Player.Space })).Json["Money"]!;

    /// <summary>
    /// Orders differ by OrderId, as the PurchaseToken is the same for all. No Price is sent, unlike
    /// in the old order above.
    /// </summary>
    private static Task<Reply> Buy(Player player, string product, string order) =>
        player.Call("primaryStore/recordPurchase", new { ProductId = product, OrderId = order, PurchaseToken = "x" });
}
