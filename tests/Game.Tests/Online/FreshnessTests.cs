/*
 * Checks that outdated or unreadable answers don't pass for good ones. The first test holds back
 * one request, revokes its cache entry and follows which numbered answer later requests get; the
 * others feed broken JSON to the response and to JsonHelper.
 */
using Zarn.Core.Json;
using Zarn.Online;
using Zarn.Online.Errors;
using Zarn.Online.Http;
using Zarn.Online.Requests;

using Answer = Zarn.Game.Tests.Online.ScriptedServer.Answer;

namespace Zarn.Game.Tests.Online;

/// <summary>An answer to a request from before a change is out of date.</summary>
public sealed class FreshnessTests
{
    private static readonly OnlineCache _cache = new(ECacheName.Leaderboard) { Type = ECacheType.Global, ExtraId = "event", Part = "100" };

    private static readonly OnlineCall _call = new(FeatureCode.Leaderboard, FeatureLeaderboardCode.FetchLeaderboardData, LogCategory.LeaderBoard) { Cache = _cache };

    [Fact]
    public void An_answer_from_before_a_revocation_is_neither_kept_nor_shared()
    {
        using OnlinePlay play = new();
        TaskCompletionSource slow = new();
        int asked = 0;
        using ScriptedServer server = new(async _ =>
        {
            // The handler may run on several threads, so the count is raised atomically. The
            // number doubles as the answer, which shows who was served by which request.
            int question = Interlocked.Increment(ref asked);
            if (question == 1)
                await slow.Task;
            return new Answer(200, $"{question}");
        });
        Task<OnlineAsyncResult<int>> Ask() => play.Online.Send<int>(ZarnHttpRequest.Get($"{server.Address}/"), _call);

        Task<OnlineAsyncResult<int>> early = Ask();
        play.Until(() => asked == 1);
        play.Online.Get<CacheManager>().RevokeCache(_cache with { Part = null });
        // A 2 proves that this request went to the server and didn't join the early one, which is
        // still waiting.
        Assert.Equal(2, play.Wait(Ask()).Result);
        slow.SetResult();

        Assert.Equal(1, play.Wait(early).Result);
        // Still 2: a 1 would mean that the late answer was kept, a 3 that the second one wasn't.
        Assert.Equal(2, play.Wait(Ask()).Result);
    }

    [Theory]
    [InlineData("5", true)]
    [InlineData("\"soon\"", false)]
    [InlineData("", false)]
    public void A_number_that_cant_be_read_is_a_failure_and_not_zero(string json, bool isReadable) =>
        Assert.Equal(isReadable, new ZarnHttpResponse { StatusCode = 200, Json = json }.TryRead(out long _, out _));

    /// <summary>
    /// "nobody" is no Guid and [1] is no number, so one entry of three remains.
    /// </summary>
    [Fact]
    public void A_broken_entry_of_a_map_is_left_out_and_the_others_are_read() => Assert.Equal(
        new Dictionary<Guid, int> { [Guid.Empty] = 1 },
        JsonHelper.ParseJson<Dictionary<Guid, int>>($$"""{"nobody":3,"{{Guid.Empty}}":1,"{{Guid.NewGuid()}}":[1]}"""));
}
