/*
 * Sends requests through the online layer of an OnlinePlay, mostly to a ScriptedServer, and checks
 * both what the caller gets back and what the server recorded. Many tests start a request without
 * waiting for it, let Until confirm that it has arrived, and then change the network, the window
 * or a cancellation while the answer is held back. Wait, Until and Step move the play on in
 * between. Repeats are judged by the number of recorded requests, and kinds of failure by the text
 * of the error. The test of the pauses needs no server and calls RetryMechanism directly.
 */
using Zarn.Connectivity;
using Zarn.Core.Json;
using Zarn.Online;
using Zarn.Online.Errors;
using Zarn.Online.Http;
using Zarn.Online.Retries;

using Answer = Zarn.Game.Tests.Online.ScriptedServer.Answer;

namespace Zarn.Game.Tests.Online;

/// <summary>Requests on their way between game and league.</summary>
public sealed class RequestTests
{
    /// <summary>
    /// Carries no Key. Tests about sharing or queueing add one using "with", and expected errors
    /// are built from the same feature and event codes.
    /// </summary>
    private static readonly OnlineCall _call = new(FeatureCode.Event, FeatureEventCode.FetchLineups, LogCategory.Lineups);

    [Fact]
    public void Ten_slow_requests_run_six_at_a_time_and_all_end()
    {
        using OnlinePlay play = new();
        using ScriptedServer server = new(async _ =>
        {
            // The delay keeps requests open side by side; with instant answers they might never
            // overlap, and the count at the server would stay below the limit.
            await Task.Delay(30);
            return new Answer(200, """{"Name":"x"}""");
        });

        // Each request has a path of its own, 0 to 9, so no two of them are equal.
        Task<OnlineAsyncResult<Row>>[] all = [.. Enumerable.Range(0, 10).Select(i => play.Online.Send<Row>(ZarnHttpRequest.Get($"{server.Address}{i}"), _call))];

        Assert.All(play.Wait(Task.WhenAll(all)), answer => Assert.True(answer.IsSuccess));
        // An exact number, so the test fails when fewer run together as well as when more do.
        Assert.Equal(6, server.MostAtOnce);
    }

    /// <summary>Repeating it for half a minute, as after a silence, wouldn't help.</summary>
    [Theory]
    [InlineData("")]
    [InlineData("?spaceId=1")]
    public void A_change_without_an_address_fails_at_once(string url)
    {
        using OnlinePlay play = new();
        Task<OnlineAsyncResult<Row>> sent = play.Online.Send<Row>(ZarnHttpRequest.Put(url), _call);
        // Checked before the play is stepped or waited for, so the failure can't have come after a
        // pause or a retry.
        Assert.True(sent.IsCompleted);
        Assert.Equal(((int)PlatformZarnCode.UrlInvalid, false), (play.Wait(sent).Error!.PlatformSpecificCode, play.Wait(sent).Error!.IsSilence));
    }

    [Fact]
    public void A_refusal_of_the_gateway_tells_support_where_to_look()
    {
        using OnlinePlay play = new();
        // This one goes to the league's gateway instead of a scripted server, because the error
        // body and the transaction header have to come from there.
        ZarnHttpRequest request = ZarnHttpRequest.Get($"{play.Online.Urls.Gateway}/v2/nothing") with { Session = play.SignIn() };
        ZarnHttpResponse answer = play.Wait(play.Online.Http.Send(request, CancellationToken.None));
        ErrorBody error = answer.GetError();
        Assert.Equal((404, "prod", ContentType.Json), (error.HttpCode, error.Environment, answer.ContentType));
        Assert.NotNull(error.TransactionTime);
        Assert.Equal(answer.ResponseHeaders["vel-transactionid"], $"{error.TransactionId}");
        // A header name like vel-transactionid would match this text, so the test fails if the
        // headers are written out along with the response. The body is blanked to leave it out of
        // the search.
        Assert.DoesNotContain("transactionid\":", JsonHelper.ToJson(answer with { Json = "" }), StringComparison.OrdinalIgnoreCase);
    }

    /// <summary>
    /// Fields of the wrong type mustn't spoil the reading. In the first row CustomErrorCode is an
    /// object, so 1007 comes from ErrorCode; in the second ErrorCode is a word, so 2003 comes from
    /// CustomErrorCode, although it is a string.
    /// </summary>
    [Theory]
    [InlineData("""{"ErrorCode":1007,"CustomErrorCode":{},"TransactionId":"","TransactionTime":"soon"}""", 1007)]
    [InlineData("""{"CustomErrorCode":"2003","ErrorCode":"none","HttpCode":{"a":[1]},"Message":["no"]}""", 2003)]
    public void A_refusal_keeps_its_code_whatever_else_it_says(string body, int code) =>
        Assert.Equal(code, new ZarnHttpResponse { StatusCode = 404, Json = body }.GetError().Code);

    /// <summary>A blank says that an answer is coming. A league that can't give one after all has no other way to say so.</summary>
    [Fact]
    public void A_read_that_breaks_off_after_a_sign_of_life_is_asked_again()
    {
        using OnlinePlay play = new();
        // The count of signs is static and may already be above zero, so it is compared with its
        // value at the start.
        int asked = 0, signs = SignsOfLife.Count;
        using ScriptedServer server = new(_ => asked++ == 0 ? new Answer(200, " ", BreaksOff: true) : new Answer(200, """ {"Name":"x"}"""));
        // The second answer begins with a blank too, which mustn't disturb the reading of the JSON
        // behind it.
        Assert.Equal("x", play.Wait(play.Online.Send<Row>(ZarnHttpRequest.Get(server.Address), _call)).Result?.Name);
        Assert.Equal(2, asked);
        Assert.True(SignsOfLife.Count > signs);
    }

    [Fact]
    public void Equal_reads_share_one_answer_and_equal_writes_follow_each_other()
    {
        using OnlinePlay play = new();
        using ScriptedServer server = new(async request =>
        {
            // Holds the first read open long enough for the second to join it, and would let
            // writes overlap if nothing kept them apart.
            await Task.Delay(30);
            return new Answer(200, $$"""{"Name":"{{request.Body}}"}""");
        });
        // Reads and writes below use this same key, yet reads are merged into one request while
        // writes are queued.
        OnlineCall named = _call with { Key = "lineup_1" };

        Task<OnlineAsyncResult<Row>>[] reads = [.. Enumerable.Range(0, 2).Select(_ => play.Online.Send<Row>(ZarnHttpRequest.Get(server.Address), named))];
        play.Wait(Task.WhenAll(reads));
        Assert.All(reads, read => Assert.True(read.Result.IsSuccess));
        Assert.Single(server.Requests);

        Task<OnlineAsyncResult<Row>>[] writes = [.. Enumerable.Range(0, 3).Select(i => play.Online.Send<Row>(ZarnHttpRequest.Post(server.Address, $"{i}"), named))];
        play.Wait(Task.WhenAll(writes));
        // The server never resets this figure, so 1 holds for the read and the three writes
        // together.
        Assert.Equal(1, server.MostAtOnce);
        // Each answer repeats the body it was sent, which shows that every caller got the answer
        // to its own write and not a shared one.
        Assert.Equal(["0", "1", "2"], writes.Select(write => write.Result.Result!.Name));
        // Skips the single read, which was recorded first.
        Assert.Equal(["0", "1", "2"], server.Requests.Skip(1).Select(request => request.Body));
        Assert.All(server.Requests.Skip(1), request => Assert.StartsWith("lineup_1:", request.Key, StringComparison.Ordinal));
        // The three keys share the prefix but differ, so a server can tell three separate writes
        // from one write that is repeated.
        Assert.Equal(3, server.Requests.Skip(1).Select(request => request.Key).Distinct().Count());
    }

    /// <summary>
    /// With 503 twice, the third request succeeds. With 429 nine times, the game gives up after
    /// four requests. 404 and 401 end the matter with the first request, however many refusals are
    /// left.
    /// </summary>
    [Theory]
    [InlineData(503, 2, 3, true)]
    [InlineData(429, 9, 4, false)]
    [InlineData(404, 9, 1, false)]
    [InlineData(401, 9, 1, false)]
    public void Passing_troubles_are_sat_out_and_refusals_are_final(int status, int times, int requests, bool succeeds)
    {
        using OnlinePlay play = new();
        // Counts down the refusals still to come; once it reaches zero, the server answers
        // properly.
        int left = times;
        using ScriptedServer server = new(_ => left-- > 0 ? new Answer(status, """{"Message":"no","CustomErrorCode":"2003"}""") : new Answer(200, """{"Name":"x"}"""));

        OnlineAsyncResult<Row> answer = play.Wait(play.Online.Send<Row>(ZarnHttpRequest.Get(server.Address), _call));

        Assert.Equal(succeeds, answer.IsSuccess);
        Assert.Equal(requests, server.Requests.Count);
        if (answer.Failed)
            Assert.Equal(ServiceError.CreateZarnError(FeatureCode.Event, FeatureEventCode.FetchLineups, 2003, status), answer.Error);
    }

    [Fact]
    public void A_write_whose_answer_is_lost_happens_once_through_a_minimised_window_and_a_lost_network()
    {
        using OnlinePlay play = new();
        // The first three requests get null, which closes the connection without an answer, so the
        // fourth is the one that succeeds.
        int hangUps = 3;
        using ScriptedServer server = new(_ => hangUps-- > 0 ? null : new Answer(200, """{"Name":"saved"}"""));

        Task<OnlineAsyncResult<Row>> save = play.Online.Send<Row>(ZarnHttpRequest.Post(server.Address, new { cardId = 7 }), _call);
        // The request must have reached the server before the window and the network go, or this
        // would test a write that was never sent.
        play.Until(() => !server.Requests.IsEmpty);
        OnlinePlay.Minimise(true);
        play.Connection.Determine(ConnectivityStatus.NotConnected);
        // Twenty steps without window or network: the write has to stay pending here and must not
        // end with an error.
        play.Step(20);
        Assert.False(save.IsCompleted);
        play.Connection.Determine(ConnectivityStatus.ConnectedAndOnline);
        OnlinePlay.Minimise(false);

        Assert.Equal("saved", play.Wait(save).Result?.Name);
        Assert.Equal(4, server.Requests.Count);
        // Requests are records and compare by value, so a single distinct one means that all four
        // had the same path, body, session and idempotency key. The same key is what lets a league
        // carry out the write only once.
        Assert.Single(server.Requests.Distinct());
    }

    /// <summary>Either the league has carried it out, or a hotel's sign-in page has answered in its place.</summary>
    [Fact]
    public void A_write_whose_answer_breaks_off_is_asked_again_under_its_key()
    {
        using OnlinePlay play = new();
        // Each comes with status 200, so only the body shows that something is wrong: JSON that
        // breaks off, a web page, then the real answer. A fourth request would run past the end of
        // the array.
        string[] answers = ["""{"Name":"sa""", "<html>", """{"Name":"saved"}"""];
        int asked = 0;
        using ScriptedServer server = new(_ => new Answer(200, answers[asked++]));

        Assert.Equal("saved", play.Wait(play.Online.Send<Row>(ZarnHttpRequest.Post(server.Address, new { cardId = 7 }), _call)).Result?.Name);
        Assert.Equal(3, server.Requests.Count);
        Assert.Single(server.Requests.Distinct());
    }

    [Fact]
    public void Without_a_network_reads_end_at_once_and_with_it_they_work_again()
    {
        using OnlinePlay play = new();
        // Holds back every answer for /slow until the end of the test, while other paths are
        // answered at once.
        TaskCompletionSource never = new();
        using ScriptedServer server = new(async request =>
        {
            if (request.Path == "/slow")
                await never.Task;
            return new Answer(200, """{"Name":"x"}""");
        });
        Task<OnlineAsyncResult<Row>> reading = play.Online.Send<Row>(ZarnHttpRequest.Get($"{server.Address}slow"), _call);
        Task<OnlineAsyncResult<Row>> writing = play.Online.Send<Row>(ZarnHttpRequest.Post($"{server.Address}slow", new { }), _call);
        // Both have to be under way, because a read that starts without a network ends with a
        // different error, as shown below.
        play.Until(() => server.Requests.Count == 2);

        play.Connection.Determine(ConnectivityStatus.NotConnected);
        // Lets two frames of real time pass, which is all that the running read gets to notice the
        // loss.
        for (int frame = 0; frame < 2; frame++)
        {
            Thread.Sleep(OnlinePlay.Frame);
            play.Step();
        }
        Assert.True(reading.IsCompleted);
        Assert.False(writing.IsCompleted);
        Assert.Equal("0x1203", $"{play.Wait(reading).Error}");
        // A read begun without a network fails with another code than one that was interrupted by
        // losing it.
        Assert.Equal("0x31201", $"{play.Wait(play.Online.Send<Row>(ZarnHttpRequest.Get(server.Address), _call)).Error}");

        // A degraded connection is enough for requests to work again.
        play.Connection.Determine(ConnectivityStatus.ConnectedAndDegraded);
        Assert.True(play.Wait(play.Online.Send<Row>(ZarnHttpRequest.Get(server.Address), _call)).IsSuccess);
        // Until now, anything sent to /slow was left hanging, so the write can only succeed after
        // this.
        never.SetResult();
        Assert.True(play.Wait(writing).IsSuccess);
    }

    [Fact]
    public void A_read_behind_a_minimised_window_is_asked_anew_when_the_player_returns()
    {
        using OnlinePlay play = new();
        TaskCompletionSource never = new();
        int asked = 0;
        using ScriptedServer server = new(async _ =>
        {
            // Only the first request hangs; a later one is answered at once.
            if (asked++ == 0)
                await never.Task;
            return new Answer(200, """{"Name":"x"}""");
        });
        Task<OnlineAsyncResult<Row>> read = play.Online.Send<Row>(ZarnHttpRequest.Get(server.Address), _call);
        // The read must be waiting at the server before the window is minimised.
        play.Until(() => asked == 1);

        OnlinePlay.Minimise(true);
        play.Step(20);
        Assert.False(read.IsCompleted);
        OnlinePlay.Minimise(false);

        Assert.True(play.Wait(read).IsSuccess);
        // The first request is still held back, so the answer must have come from a second one.
        Assert.Equal(2, asked);
        // Lets the hanging script finish before the server is disposed at the end of the test.
        never.SetResult();
    }

    [Fact]
    public void Cancelling_a_shared_request_ends_it_at_once_for_that_caller_alone()
    {
        using OnlinePlay play = new();
        // Keeps the shared answer back until one of the two callers has left.
        TaskCompletionSource answering = new();
        using ScriptedServer server = new(async _ =>
        {
            await answering.Task;
            return new Answer(200, """{"Name":"x"}""");
        });
        using CancellationTokenSource left = new();
        // The common key makes both reads wait for the same request.
        OnlineCall named = _call with { Key = "shared" };
        Task<OnlineAsyncResult<Row>> leaves = play.Online.Send<Row>(ZarnHttpRequest.Get(server.Address), named, left.Token);
        Task<OnlineAsyncResult<Row>> stays = play.Online.Send<Row>(ZarnHttpRequest.Get(server.Address), named);
        play.Until(() => !server.Requests.IsEmpty);

        left.Cancel();
        // The server hasn't been allowed to answer yet, so the cancellation alone has ended this
        // call.
        Assert.Equal("0x1203", $"{play.Wait(leaves).Error}");
        answering.SetResult();
        Assert.True(play.Wait(stays).IsSuccess);
        // The caller that stayed was served by the request already under way; no new one was sent
        // for it.
        Assert.Single(server.Requests);
    }

    [Fact]
    public void An_unanswered_request_ends_after_its_timeout()
    {
        using OnlinePlay play = new();
        TaskCompletionSource never = new();
        using ScriptedServer server = new(async _ =>
        {
            await never.Task;
            return null;
        });
        // Changes only the timeout and keeps the rest of the default policy.
        RetryPolicy impatient = RetryPolicy.Default with { Timeout = new TimeoutPolicy { Timeout = 50 } };

        // A read and a write both end with the same code, even though a write is otherwise kept
        // alive through lost connections.
        foreach (ZarnHttpRequest request in new[] { ZarnHttpRequest.Get(server.Address), ZarnHttpRequest.Post(server.Address) })
            Assert.Equal("0x1204", $"{play.Wait(play.Online.RegisterCustomAsyncRequest(request, retryPolicy: impatient)).Error}");
        never.SetResult();
    }

    [Theory]
    [InlineData("<html><body>Welcome to the hotel</body></html>")]
    [InlineData("")]
    [InlineData("""{"Rows":[{"Name":"a"},{"Na""")]
    [InlineData(null)]
    public void An_unreadable_answer_fails_with_one_line_in_the_log(string? body)
    {
        using OnlinePlay play = new();
        // An attribute takes only constants, so null stands for a body of 5 << 20 = 5,242,880
        // characters that is built here.
        body ??= new string('x', 5 << 20);
        using ScriptedServer server = new(_ => new Answer(200, body));

        OnlineAsyncResult<Page> answer = play.Wait(play.Online.Send<Page>(ZarnHttpRequest.Get(server.Address), _call));

        Assert.Equal(ServiceError.CreateZarnError(FeatureCode.Event, FeatureEventCode.FetchLineups, (int)PlatformZarnCode.FailedDeserialization), answer.Error);
        // Exactly one entry of warning level or above: the failure is neither silent nor reported
        // twice.
        Assert.Single(play.Log.Entries, entry => entry.Level >= LogLevel.Warning);
        // The text of the page itself must stay out of the log.
        Assert.DoesNotContain(play.Log.Entries, entry => entry.Message.Contains("hotel", StringComparison.Ordinal));
    }

    [Fact]
    public void A_request_after_the_shutdown_fails_with_a_code_of_its_own()
    {
        using OnlinePlay play = new();
        // Shut down first, so that the request meets a layer that has already ended.
        play.Online.Shutdown();

        Assert.Equal("0x11201", $"{play.Wait(play.Online.Send<Row>(ZarnHttpRequest.Get("http://127.0.0.1/"), _call)).Error}");
        Assert.DoesNotContain(play.Log.Entries, static entry => entry.Level >= LogLevel.Error);
    }

    [Fact]
    public void Pauses_grow_up_to_their_limit()
    {
        RetryPolicy policy = new() { RetryDelay = 100, RetryMaxDelay = 1000 };

        // The values follow 50 × (2^retry − 1), where 50 is half of RetryDelay: 50, 150, 350, 750.
        // The fifth would be 1550 and is cut to RetryMaxDelay, 1000.
        Assert.Equal([50, 150, 350, 750, 1000], Enumerable.Range(1, 5).Select(retry => RetryMechanism.Pause(policy, retry).TotalMilliseconds));
        // Doubling 500 times goes far beyond any integer type, and the pause must still come out
        // as the limit.
        Assert.Equal(1000, RetryMechanism.Pause(policy, 500).TotalMilliseconds);
        // Negative settings give no pause at all, not a negative one.
        Assert.Equal(0, RetryMechanism.Pause(new RetryPolicy { RetryDelay = -5, RetryMaxDelay = -1 }, 3).TotalMilliseconds);
    }

    private sealed record Row
    {
        public string Name { get; init; } = "";
    }

    private sealed record Page
    {
        public List<Row> Rows { get; init; } = [];
    }
}
