/*
 * Checks that a test can disturb the server's answers on purpose and that they are normal again
 * afterwards. The disturbances are set for one route by name and then met one by one through plain
 * requests to it.
 */
using System.Text.Json;

namespace Zarn.League.Tests;

public sealed class DisturbanceTests
{
    [Fact]
    public async Task Answers_go_wrong_as_told_and_no_longer()
    {
        await using TestLeague league = await TestLeague.Start();
        Player player = league.Stranger();

        // Three disturbances wait for the same route, each for one request. They are used up in
        // the order in which they were set, and the fourth request is answered normally.
        league.Server.Disturbances.Refuse("health", times: 1, status: 503);
        league.Server.Disturbances.Garble("health", times: 1);
        league.Server.Disturbances.CutOff("health", times: 1);
        Assert.Equal(503, (await player.Get("health")).Status);
        Reply garbled = await player.Get("health");
        Assert.ThrowsAny<JsonException>(() => garbled.Json);
        await Assert.ThrowsAsync<HttpRequestException>(() => player.Get("health"));
        Assert.Equal("ok", (string)(await player.Get("health")).Json["Status"]!);

        league.Server.Disturbances.Repeat("health");
        string first = (await player.Get("health")).Text;
        league.Time!.Advance(TimeSpan.FromMinutes(1));
        // The clock has moved on, yet the first answer comes back word for word, until Calm ends
        // it.
        Assert.Equal(first, (await player.Get("health")).Text);
        league.Server.Disturbances.Calm();

        league.Server.Disturbances.Delay("health", TimeSpan.FromSeconds(10));
        Task<Reply> late = player.Get("health");
        // Waits 100 milliseconds of real time to show that the answer is held back while the
        // league's clock stands still.
        await Task.WhenAny(late, Task.Delay(100));
        Assert.False(late.IsCompleted);
        // Advances repeatedly, because a delay that starts only after one advance would need
        // another to end.
        while (!late.IsCompleted)
        {
            league.Time.Advance(TimeSpan.FromSeconds(10));
            await Task.Yield();
        }
        Assert.Equal(200, (await late).Status);
    }
}
