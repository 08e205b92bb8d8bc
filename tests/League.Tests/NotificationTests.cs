/*
 * Checks that waiting polls and timers wake when league time moves, and that a jump of league time
 * outlasts a restart, using a manual clock that tests push forward by hand.
 */
using System.Text.Json.Nodes;

namespace Zarn.League.Tests;

public sealed class NotificationTests
{
    [Fact]
    public async Task A_waiting_poll_hears_a_notice_at_once_and_each_notice_once()
    {
        await using TestLeague league = await TestLeague.Start();
        Player player = await league.SignIn();
        long after = (long)player.Session["NotificationSeq"]!;

        // The poll is deliberately not awaited yet: it has to be under way when the clock jumps,
        // and the jump brings the notice that answers it.
        Task<Reply> waiting = player.Call("playerNotification/poll", new { After = after, Wait = 25 });
        await league.Server.Jump(league.Server.Now.AddHours(5));
        JsonNode heard = (await waiting).Json;
        JsonNode notice = Assert.Single(heard["Notifications"]!.AsArray())!;
        Assert.Equal("SpaceParametersUpdated", (string)notice["Type"]!);
        Assert.Equal(after + 1, (long)heard["Last"]!);

        // Asking from the number just heard must give nothing, and Last stays where it was. Wait =
        // 0 keeps the poll from blocking.
        JsonNode nothing = (await player.Call("playerNotification/poll", new { After = after + 1, Wait = 0 })).Json;
        Assert.Empty(nothing["Notifications"]!.AsArray());
        Assert.Equal(after + 1, (long)nothing["Last"]!);
    }

    [Fact]
    public async Task League_time_jumps_and_stays_after_a_restart()
    {
        await using TestLeague league = await TestLeague.Start();
        Player player = await league.SignIn();
        DateTime later = league.Server.Now.AddDays(3);
        await league.Server.Jump(later);
        await league.Restart();
        Assert.Equal(later, league.Server.Now);
        // The offset is the outer clock minus league time, in ticks. If both began level, a jump
        // of three days makes it -2,592,000,000,000, and subtracting that gives the later time.
        long offset = (long)(await player.Backend("clock", "now")).Json;
        Assert.Equal(later, league.Time!.GetUtcNow().UtcDateTime.AddTicks(-offset));
    }

    [Fact]
    public async Task Waiting_for_a_moment_ends_when_it_comes_or_when_the_clock_jumps_past_it()
    {
        await using TestLeague league = await TestLeague.Start();
        LeagueClock clock = league.Server.Service<LeagueClock>();
        // The first wait is ended by the clock running on, the second by a jump. WaitAsync turns a
        // wait that never ends into a failure after ten real seconds.
        Task soon = clock.WaitUntil(clock.Now.AddMinutes(5), default), later = clock.WaitUntil(clock.Now.AddDays(40), default);
        league.Time!.Advance(TimeSpan.FromMinutes(5));
        await soon.WaitAsync(TimeSpan.FromSeconds(10));
        Assert.False(later.IsCompleted);
        await league.Server.Jump(clock.Now.AddDays(40));
        await later.WaitAsync(TimeSpan.FromSeconds(10));
    }
}
