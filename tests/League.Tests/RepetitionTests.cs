/*
 * Sends writes more than once, as a client does that has heard no answer, and checks that they
 * take effect once. The key that goes with a request decides: the same key from the same player
 * brings the first answer back, even after a restart of the league. Mostly the Coins show how
 * often a write was done, since one Gift brings 1000.
 */
namespace Zarn.League.Tests;

public sealed class RepetitionTests
{
    [Fact]
    public async Task A_write_sent_ten_times_at_once_and_again_after_a_restart_happens_once()
    {
        await using TestLeague league = await Open();
        Player player = await league.SignIn();
        string key = $"pack:{Guid.NewGuid()}";
        Reply[] replies = await Task.WhenAll(Enumerable.Range(0, 10).Select(_ => player.Take(TestStore.Gift, key: key)));
        await league.Restart();
        // Eleven replies must be equal by value, so a repetition gets the first answer itself and
        // no note that it was done before.
        Assert.Single(replies.Append(await player.Take(TestStore.Gift, key: key)).Distinct());
        Assert.Equal(1000, await player.Held(TestStore.Coins));
    }

    [Fact]
    public async Task A_lost_answer_is_given_again_and_so_is_a_refusal()
    {
        await using TestLeague league = await Open();
        Player player = await league.SignIn();
        // The connection breaks once, so the client can't know whether its Gift was booked. Either
        // way the second try must end at 1000 Coins, not 2000.
        league.Server.Disturbances.CutOff("applyOffer", times: 1);
        await Assert.ThrowsAsync<HttpRequestException>(() => player.Take(TestStore.Gift, key: "pack:1"));
        Assert.Equal(200, (await player.Take(TestStore.Gift, key: "pack:1")).Status);
        Assert.Equal(1000, await player.Held(TestStore.Coins));

        Reply tooPoor = await player.Take(TestStore.Exchange, key: "pack:2");
        Assert.Equal(tooPoor, await player.Take(TestStore.Exchange, key: "pack:2"));
        // A key stands for one request: with another offer under it the answer is 422, neither the
        // old reply nor a purchase.
        Assert.Equal(422, (await player.Take(TestStore.Buy, key: "pack:2")).Status);
    }

    [Fact]
    public async Task Keys_belong_to_their_player_and_last_a_day()
    {
        await using TestLeague league = await Open();
        Player one = await league.SignIn(), other = await league.SignIn();
        await one.Take(TestStore.Gift, key: "pack:1");
        await other.Take(TestStore.Gift, key: "pack:1");
        Assert.Equal(1000, await other.Held(TestStore.Coins));

        // One hour more than a day, so the old key counts as new and the Gift is booked again:
        // 1000 + 1000.
        league.Time!.Advance(TimeSpan.FromHours(25));
        await one.SignIn();
        await one.Take(TestStore.Gift, key: "pack:1");
        Assert.Equal(2000, await one.Held(TestStore.Coins));
    }

    [Fact]
    public async Task Opening_a_session_twice_gives_one_session_while_it_lives()
    {
        await using TestLeague league = await Open();
        Player player = league.Stranger();
        var request = new { Credentials = new { MobileUserId = player.Device } };
        Reply first = await player.Call("facade/createSession", request, "session:1");
        Assert.Equal(first, await player.Call("facade/createSession", request, "session:1"));

        // The session can only be deleted in its own name, so the stranger takes the ticket first.
        // After that the key must not bring the dead session back.
        player.Ticket = (string)first.Json["Ticket"]!;
        await player.Call("facade/deleteSession", new { });
        Reply anew = await player.Call("facade/createSession", request, "session:1");
        Assert.NotEqual((string)first.Json["SessionId"]!, (string)anew.Json["SessionId"]!);
        Assert.Equal((string)first.Json["ProfileId"]!, (string)anew.Json["ProfileId"]!);
    }

    [Fact]
    public async Task An_account_whose_creation_was_not_heard_can_be_created_again_by_the_same_request()
    {
        await using TestLeague league = await Open();
        Player player = await league.SignIn();
        var login = new { Name = "Marisol", Password = "correct horse", Create = true };
        const string call = "velmoraConnect/launchVelmoraConnectAuthentication";
        await player.Call(call, login, "account:1");
        await league.Restart();
        Assert.Equal(player.ProfileId, (Guid)(await player.Call(call, login, "account:1")).Json["RoamingProfileId"]!);
        // Under another key it is a new wish to create a name that exists by now, and is refused.
        Assert.Equal(6931, (await player.Call(call, login, "account:2")).Code);
    }

    private static Task<TestLeague> Open() => TestLeague.Start(options => options with { Store = TestStore.Content });
}
