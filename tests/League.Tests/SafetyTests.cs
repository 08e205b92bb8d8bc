/*
 * Sends a running league what no honest game would send, or far too much of it, and checks the
 * status, the log and the database afterwards. Requests go through Player where HTTP allows it,
 * and as raw bytes over a socket where a request has to be broken, unfinished or reset. Limits
 * count per player or per address, so several tests use a caller from elsewhere to show that
 * others are still served. What the league notices only after a moment is asked for repeatedly,
 * with an upper bound on the tries.
 */
using System.Net;
using System.Net.Sockets;
using System.Text;
using System.Text.Json.Nodes;
using Zarn.League.Hosting;
using Zarn.League.Storage;
using Zarn.League.Tests.Events;

namespace Zarn.League.Tests;

/// <summary>Careless or malicious requests are refused as the contract says and logged in one line, and change nothing.</summary>
public sealed class SafetyTests
{
    private const string Inventory = "playerInventory/requestInventoryAll";

    [Fact]
    public async Task Bad_requests_are_refused_logged_once_and_change_nothing()
    {
        // The high rate keeps the limit on requests out of the way, else a case could get 429
        // instead of its own status.
        await using TestLeague league = await TestLeague.Start(options => options with { Store = TestStore.Content, RequestsPerSecond = 10_000 });
        Player player = await league.SignIn(), other = await league.SignIn();
        await player.Take(TestStore.Gift);
        // The league does its own pending work before the snapshot, so that a later difference
        // comes from the requests.
        await league.Server.CatchUp();
        string before = State(league);

        // Each case holds a function and not a running request, so that nothing is sent before the
        // log is cleared for it. The status tells the kinds apart: 403 for what belongs to others,
        // 404 for what isn't there, 400 for what can't be read or exceeds a limit, 413 for a body
        // that is too large and 409 for a name that can't be one. The second profile id differs
        // from the first only in the case of its letters, which a reader that ignores case would
        // take for the same member.
        foreach ((string what, Func<Task<Reply>> send, int status) in new (string, Func<Task<Reply>>, int)[]
        {
            ("somebody else's inventory", () => player.Call(Inventory, new { other.ProfileId }), 403),
            ("somebody else's claims", () => player.Get($"gateway/v1/profiles/{other.ProfileId}/claims"), 403),
            ("a hidden second profile id", () => player.Call(Inventory, $$"""{"ProfileId":"{{player.ProfileId}}","profileid":"{{other.ProfileId}}"}"""), 403),
            ("another space", () => player.Get($"gateway/v1/spaces/{Guid.NewGuid()}/offers"), 403),
            ("an id that is none", () => player.Send(HttpMethod.Put, $"gateway/v1/profiles/{player.ProfileId}/claims/x'--", new { state = "accepted" }), 404),
            ("an unknown claim", () => player.Send(HttpMethod.Put, $"gateway/v1/profiles/{player.ProfileId}/claims/{Guid.NewGuid()}", new { state = "accepted" }), 404),
            ("an unknown operation", () => player.Call("playerInventory/printMoney", new { }), 404),
            ("broken JSON", () => player.Call("playerInventory/applyOffer", "{\"OfferId\":"), 400),
            ("JSON of another kind", () => player.Call("playerInventory/applyOffer", "[1,2]"), 400),
            ("a missing member", () => player.Call("playerInventory/applyOffer", new { OfferRevision = 1 }), 400),
            ("half a letter", () => player.Call(Inventory, """{"ProfileId":"\ud800"}"""), 400),
            ("a name that is no text", () => player.Call("playerNotification/poll", """{"\udfff":1}"""), 400),
            ("a wait that is no number", () => player.Call("playerNotification/poll", """{"Wait":"NaN"}"""), 400),
            ("a hole in a list", () => player.Call("persona/searchPersona", """{"Filter":{"Nicknames":[null]}}"""), 400),
            ("no body", () => player.Call("playerInventory/applyOffer", ""), 400),
            ("deep JSON", () => player.Call("persona/updatePersona", new string('[', 100_000)), 400),
            ("20 MB", () => player.Call("persona/updatePersona", new { Nickname = new string('x', 20 << 20) }), 413),
            ("a search for what is no name", () => player.Call("persona/searchPersona", """{"Filter":{"Nicknames":["<b>x</b>"]}}"""), 409),
            ("SQL in a name", () => player.Call("persona/updatePersona", new { Nickname = "x'); delete from profiles; --" }), 409),
            ("a huge page", () => player.Get($"gateway/v1/spaces/{Player.Space}/offers?limit=100000"), 400),
            ("a page before the first", () => player.Get($"gateway/v1/spaces/{Player.Space}/offers?offset=-1"), 400),
            ("a path out of the folder", () => player.Get("storage/%2e%2e%2f%2e%2e%2fleague.db/1.json"), 404),
            ("a list without end", () => player.Call("persona/searchPersona", new { Filter = new { Nicknames = Enumerable.Repeat("Zarn", 501) } }), 400),
            ("a long key", () => player.Take(TestStore.Gift, key: new string('k', 1000)), 400),
        })
        {
            league.Log.Clear();
            Reply reply = await send();
            // A plain comparison would show two numbers only; this names the case that failed.
            Assert.True(status == reply.Status, $"{what}: {reply.Status} {reply.Text}");
            Assert.NotEqual(0, reply.Code);
            Assert.True(league.Log.Count == 1, $"{what}: {string.Join('\n', league.Log)}");
            // Text from a request may end up in the log, and a line break in it would make one
            // entry look like two.
            Assert.DoesNotContain('\n', league.Log.Single());
        }
        // Compared once after all cases, so a failure here doesn't say which of them changed
        // something.
        Assert.Equal(before, State(league));
    }

    /// <summary>
    /// A missing, an empty, a shapeless and a well-shaped but unknown ticket are each tried on the
    /// three ways in: the operations, the backend and the gateway.
    /// </summary>
    [Theory]
    [InlineData(null)]
    [InlineData("")]
    [InlineData("x")]
    [InlineData("00000000000000000000000000000000.AAAA")]
    public async Task Nobody_plays_without_a_valid_ticket(string? ticket)
    {
        await using TestLeague league = await TestLeague.Start();
        Player stranger = league.Stranger();
        stranger.Ticket = ticket;
        Assert.Equal(401, (await stranger.Call(Inventory, new { })).Status);
        Assert.Equal(401, (await stranger.Backend("clock", "now")).Status);
        Assert.Equal(401, (await stranger.Get($"gateway/v1/spaces/{Player.Space}/items/all")).Status);
    }

    /// <summary>
    /// Browsers always say which site a request comes from and which host it is meant for, so the requests of strange pages can be
    /// refused.
    /// </summary>
    [Theory]
    [InlineData("POST", "sdk/v1/facade/createSession", "Origin: null", 403, 1)]
    [InlineData("GET", "health", "Sec-Fetch-Site: cross-site", 403, 1)]
    [InlineData("GET", "health", "Host: league.example:7717", 403, 1)]
    [InlineData("GET", "pages/faq", "Host: league.example:7717", 403, 1)]
    [InlineData("GET", "pages/nothing", "Sec-Fetch-Site: cross-site", 404, 1)]
    [InlineData("GET", "pages/faq", "Sec-Fetch-Site: none", 200, 0)]
    [InlineData("GET", "favicon.ico", "Sec-Fetch-Site: same-origin", 403, 0)]
    [InlineData("GET", "health", "Host: localhost:7717", 200, 0)]
    [InlineData("GET", "health", "Host: [::1]:7717", 200, 0)]
    public async Task Web_pages_are_turned_away_and_tell_the_log_once(string method, string path, string header, int status, int lines)
    {
        await using TestLeague league = await TestLeague.Start();
        league.Log.Clear();
        using var http = new HttpClient();
        // Three equal requests, but the expected number of lines is for all of them together: 1
        // means that only the first was logged. The status must be the same each time.
        for (int time = 0; time < 3; time++)
        {
            using var request = new HttpRequestMessage(new HttpMethod(method), new Uri(league.Server.Address, path));
            // The name ends at the first colon and the value begins after the first space, so
            // "Host: [::1]:7717" gives "[::1]:7717" with its colons. Without validation, because
            // the client must send the value as it stands.
            Assert.True(request.Headers.TryAddWithoutValidation(header[..header.IndexOf(':', StringComparison.Ordinal)], header[(header.IndexOf(' ', StringComparison.Ordinal) + 1)..]));
            using HttpResponseMessage answer = await http.SendAsync(request);
            Assert.Equal(status, (int)answer.StatusCode);
        }
        Assert.Equal(lines, league.Log.Count);
    }

    [Fact]
    public async Task Reports_are_kept_only_as_far_as_a_game_has_them_and_never_keep_anybody_out()
    {
        // A high daily limit, so that the numbers below come from the other limits.
        await using TestLeague league = await TestLeague.Start(options => options with { ReportsPerDay = 100_000 });
        Player player = await league.SignIn();
        // Who has not signed in before gets his session, but none of his reports is kept.
        Assert.Equal(0, await Sent(league.Stranger(), 1, 1));
        Assert.Equal(3, await Sent(player, 3, 1));
        // All 2,000 short reports fit into the request, since 900,000 / 101 allows 8,910, and 500
        // of them are kept.
        Assert.Equal(500, await Sent(player, 2_000, 1));
        // With long texts the size decides: 900,000 / 10,100 lets 89 reports out, and 6 are kept.
        // The same again adds 3 at most.
        Assert.Equal(6, await Sent(player, 500, 10_000));
        Assert.InRange(await Sent(player, 500, 10_000), 0, 3);

        async Task<int> Sent(Player from, int count, int length)
        {
            int before = Count();
            object[] reports = [.. Enumerable.Range(0, count).Select(_ => new { Name = "OnReport", At = DateTime.UnixEpoch, Attributes = new { text = new string('x', length) } })];
            // About 100 characters are reckoned for each report besides its text, which keeps the
            // whole request near 900,000. A larger one could be refused for its size, and then the
            // test would measure the wrong limit.
            Reply reply = await from.Call("facade/createSession",
                new { Credentials = new { MobileUserId = from.Device }, PreviousEventSessions = System.Text.Json.JsonSerializer.Serialize(reports.Take(900_000 / (length + 100))) });
            // Dropped reports must not cost the player his session, so the answer is 200 even
            // where nothing is kept.
            Assert.Equal(200, reply.Status);
            return Count() - before;
        }

        // Counts the reports of all players, so the difference in Sent is right only while the
        // calls run one after another.
        int Count() => league.Server.Service<Database>().Read(db => (int)db.Count($"select count(*) from signals"));
    }

    [Fact]
    public async Task Thirty_players_behind_one_address_come_in_at_once()
    {
        // The usual limits apply here, as this is about whether they leave room for a full house.
        // Besides signing in, each player sends 5 + 1 + 20 requests, 780 for all thirty.
        await using TestLeague league = await TestLeague.Start();
        await Task.WhenAll(Enumerable.Range(0, 30).Select(async number =>
        {
            for (int time = 0; time < 5; time++)
                Assert.Equal(200, (await league.Stranger().Get("health")).Status);
            Player player = await league.SignIn();
            // All thirty use the key "name", which works because keys belong to their player.
            Assert.Equal(200, (await player.Call("persona/updatePersona", new { Nickname = $"Player{number}" }, key: "name")).Status);
            for (int time = 0; time < 10; time++)
            {
                Assert.Equal(200, (await league.Stranger().Get($"cdn/{Player.Space}/EventV2/2025REG_Week1.json")).Status);
                Assert.Equal(200, (await player.Backend("clock", "now")).Status);
            }
        }));
    }

    [Fact]
    public async Task A_client_with_too_many_requests_is_refused_and_holds_up_nobody_else()
    {
        await using TestLeague league = await TestLeague.Start(options => options with { RequestsPerSecond = 10 });
        Player greedy = await league.SignIn(), patient = await league.SignIn();
        Reply[] replies = await Task.WhenAll(Enumerable.Range(0, 300).Select(_ => greedy.Backend("clock", "now")));
        // Only that some are refused is certain. How many depends on how fast the requests come
        // in, as the allowance grows back meanwhile.
        Assert.Contains(replies, reply => reply.Status == 429);
        Assert.Equal(200, (await patient.Backend("clock", "now")).Status);
        // Each request comes from a new stranger without a ticket, so a limit that counted only
        // players would never be reached.
        replies = await Task.WhenAll(Enumerable.Range(0, 300).Select(_ => league.Stranger().Get("pages/faq")));
        Assert.Contains(replies, reply => reply.Status == 429);
        // Each path is another one and none exists, yet 429 must come before 404: neither changing
        // paths nor missing pages get round the limit.
        replies = await Task.WhenAll(Enumerable.Range(0, 300).Select(number => league.Stranger().Get($"nowhere{number}/file")));
        Assert.Contains(replies, reply => reply.Status == 429);
        Assert.Equal(200, (await patient.Get("health")).Status);
    }

    [Fact]
    public async Task Who_has_too_many_connections_gets_no_more_until_others_are_over()
    {
        await using TestLeague league = await TestLeague.Start(options => options with { ConnectionsPerAddress = 2 });
        // Both connections stay open after their answer, as HTTP/1.1 does by default, and so use
        // up the two that the address may have.
        Stream[] idle = [await Connect(), await Connect()];
        // The third is hung up on without any answer, while an address elsewhere is served.
        Assert.Null(await Ask());
        Assert.Equal(200, (await league.StrangerElsewhere(3).Get("health")).Status);
        await idle[0].DisposeAsync();
        Reply? answer;
        // The league may take a moment to notice the end.
        for (int tries = 0; (answer = await Ask()) is null && tries < 100; tries++)
            await Task.Delay(50);
        // Still null if the league never let the caller in again during the 100 tries, about five
        // seconds.
        Assert.Equal(200, answer?.Status);

        // Null when the league hangs up. The client may notice that before it has begun, and then tells it in its own way.
        async Task<Reply?> Ask()
        {
            try
            {
                return await league.StrangerElsewhere().Get("health");
            }
            catch (Exception end) when (end is HttpRequestException or SocketException)
            {
                return null;
            }
        }

        async Task<Stream> Connect()
        {
            Stream connection = await league.SendAndLeave("GET /health HTTP/1.1\r\nHost: localhost\r\n\r\n"u8.ToArray());
            // The first byte of the answer proves that the league has accepted this connection and
            // counts it. Without waiting for it, Ask could come first and be served.
            await connection.ReadExactlyAsync(new byte[1]);
            return connection;
        }
    }

    /// <summary>A line at home has all IPv6 addresses that begin with the same 56 bits.</summary>
    [Theory]
    [InlineData("192.0.2.7", "192.0.2.7")]
    [InlineData("::ffff:192.0.2.7", "192.0.2.7")]
    [InlineData("2001:db8:1:234:5:6:7:8", "2001:db8:1:200::")]
    public void Limits_count_all_addresses_of_a_caller_as_one(string address, string counted) =>
        Assert.Equal(counted, CallerAddress.Of(IPAddress.Parse(address)));

    /// <summary>Who shares his address waits with him.</summary>
    [Fact]
    public async Task Who_has_done_far_too_much_is_let_in_again_within_seconds()
    {
        var allowance = new Allowance(atOnce: 10, comesBack: TimeSpan.FromSeconds(1));
        // Charged a thousand times what may be done at once. If all of that had to be worked off,
        // the wait would be much longer than seconds, so the debt must have a bound.
        allowance.Charge("home", 10_000);
        Assert.False(allowance.Take("home"));
        // Else it would say at once that this takes too long.
        await Assert.ThrowsAnyAsync<OperationCanceledException>(async () => await allowance.Wait("home", 0, new CancellationToken(canceled: true)));
    }

    [Fact]
    public async Task Malformed_requests_harm_nobody()
    {
        await using TestLeague league = await TestLeague.Start();
        // HttpClient would refuse to send this, hence the bare socket. It is closed before the
        // next request asks whether the league still answers.
        using (var socket = new TcpClient(league.Server.Address.Host, league.Server.Address.Port))
            await socket.GetStream().WriteAsync(Encoding.UTF8.GetBytes("\0\0GET\r\n\r\nHost: \u0001\r\n\r\n"));
        Assert.Equal(200, (await league.Stranger().Get("health")).Status);
    }

    /// <summary>Anybody can send thousands of them in a second, and the log is on the league's disk.</summary>
    [Fact]
    public async Task Requests_that_are_reset_leave_no_line_in_the_log()
    {
        await using TestLeague league = await TestLeague.Start();
        league.Log.Clear();
        for (int count = 0; count < 200; count++)
        {
            using var client = new TcpClient(league.Server.Address.Host, league.Server.Address.Port);
            // 1000 bytes are promised and one comes, so the league is still waiting for the body
            // when the reset arrives.
            await client.GetStream().WriteAsync("POST /sdk/v1/facade/createSession HTTP/1.1\r\nHost: localhost\r\nContent-Length: 1000\r\n\r\n{"u8.ToArray());
            // Gives the league a chance to begin reading, else the reset might come before it has
            // seen any request.
            await Task.Delay(1);
            // Disposing alone would say goodbye, which is no reset.
            client.Client.Close(0);
        }
        // Stops the league first, so that lines of requests still being ended would be in the log
        // by now.
        await league.Server.DisposeAsync();
        Assert.Empty(league.Log);
    }

    /// <summary>Only the beginnings come, but they promise as much as one address may have under way.</summary>
    [Fact]
    public async Task Who_leaves_too_much_unfinished_gets_nothing_more_until_that_is_over()
    {
        await using TestLeague league = await TestLeague.Start();
        Player harmful = league.StrangerElsewhere();
        // Each beginning promises 1 << 20 bytes, 1 MiB, and 64 of them promise 64 MiB although
        // hardly anything is sent.
        byte[] beginning = Encoding.ASCII.GetBytes($"POST /sdk/v1/facade/createSession HTTP/1.1\r\nHost: localhost\r\nContent-Length: {1 << 20}\r\n\r\n");
        Stream[] unfinished = await Task.WhenAll(Enumerable.Range(0, 64).Select(_ => league.SendAndLeave(beginning)));
        await Gets(429);
        Assert.Equal(200, (await league.Stranger().Get("health")).Status);
        foreach (Stream connection in unfinished)
            await connection.DisposeAsync();
        await Gets(200);

        // Asks up to 200 times, 20 ms apart, since the league counts the beginnings when it reads
        // them and forgets them when it notices the end, both a little later than the client acts.
        async Task Gets(int status)
        {
            int last = 0;
            for (int tries = 0; tries < 200 && last != status; tries++)
            {
                await Task.Delay(20);
                last = (await harmful.Get("health")).Status;
            }
            Assert.Equal(status, last);
        }
    }

    /// <summary>Else an honest player would be refused in the end, only because his line breaks often.</summary>
    [Fact]
    public async Task However_requests_end_nothing_of_them_stays_under_way()
    {
        await using TestLeague league = await TestLeague.Start();
        // Comes from the address that Left asks about below; from another one the test would find
        // nothing under way and prove nothing.
        Player player = league.StrangerElsewhere();
        await player.SignIn();
        string token = await Ear.TokenOf(player);
        await league.Restart();
        using var caughtUp = new ManualResetEventSlim();
        // Holds the database's writer, so the restarted league can't catch up and the requests
        // below are still waiting when their connections end. It runs as a task because Write
        // blocks until the event is set.
        Task missed = Task.Run(() => league.Server.Service<Database>().Write(_ => caughtUp.Wait()));
        // Follows the path in the request line and ends after one line break, so that each request
        // can add headers of its own before the blank line.
        string sender = $" HTTP/1.1\r\nHost: localhost\r\nAuthorization: vel_v1 t={player.Ticket}\r\n";
        // Ten each of five kinds: two that read, a complete write, one whose body stops after 1 of
        // 1000 bytes, and one that stops within a chunk.
        Stream[] hungUp = await Task.WhenAll(Enumerable.Repeat<string[]>(
        [
            $"GET /gateway/v2/spaces/{Player.Space}/entities?limit=100{sender}\r\n",
            $"GET /cdn/{Player.Space}/EventV2/2025REG_Week1.json{sender}\r\n",
            $"POST /sdk/v1/persona/updatePersona{sender}Content-Length: 2\r\n\r\n{{}}",
            $"POST /sdk/v1/persona/updatePersona{sender}Content-Length: 1000\r\n\r\n{{",
            $"POST /sdk/v1/persona/updatePersona{sender}Transfer-Encoding: chunked\r\n\r\n1\r\n{{",
        ], 10).SelectMany(requests => requests).Select(request => league.SendAndLeave(Encoding.ASCII.GetBytes(request))));
        // Time for the league to read the requests, as hanging up at once might end them before
        // they count.
        await Task.Delay(100);
        foreach (Stream connection in hungUp)
            await connection.DisposeAsync();
        // Only now, with all callers gone, does the league get on with their requests.
        caughtUp.Set();
        await missed;

        JsonNode contest = await player.Event("Exhibition");
        // Connections for events end in another way than requests, so one is opened, subscribed
        // and closed too.
        await using (Ear ear = await Ear.Open(league, player, token))
            await ear.Subscribe(Ear.Plays(contest), Ear.Claims(player));
        // Three more ends: an answer cut off, an exception inside the league, which gives 500, and
        // a refusal with 400.
        league.Server.Disturbances.CutOff("health", times: 1);
        await Assert.ThrowsAsync<HttpRequestException>(() => player.Get("health"));
        league.Server.Disturbances.Rewrite("health", _ => throw new InvalidOperationException(), times: 1);
        Assert.Equal(500, (await player.Get("health")).Status);
        Assert.Equal(400, (await player.Call("persona/updatePersona", "{")).Status);

        long left = -1;
        // Requests may end a little after their connections, so the test waits for 0 and fails
        // only if it doesn't come.
        for (int tries = 0; tries < 200 && left != 0; tries++)
        {
            await Task.Delay(20);
            left = Left();
        }
        Assert.Equal(0, left);

        // How much less than usual it takes until that address gets nothing more.
        long Left()
        {
            using UnderWay.Load load = league.Server.Service<Dispatcher>().UnderWay.Begin("127.0.0.2");
            // One less than the limit must still be allowed. If it is too much already, something
            // was left behind, and the result is 1.
            load.Add(Dispatcher.MostUnderWay - 1);
            if (load.IsTooMuch)
                return 1;
            // Now the limit is reached exactly. If even that is not too much, more was taken off
            // than was ever added, and the result is -1. The probe's own load is given back when
            // it is disposed.
            load.Add(1);
            return load.IsTooMuch ? 0 : -1;
        }
    }

    /// <summary>Everything that a request could have changed.</summary>
    private static string State(TestLeague league) => league.Server.Service<Database>().Read(db => db.First(
        $"""
        select (select group_concat(profile || item || quantity) from inventory), (select group_concat(id) from profiles),
            (select count(*) from personas), (select count(*) from claims), (select count(*) from accounts)
        """,
        row => $"{row.Text(0)} {row.Text(1)} {row.Int(2)} {row.Int(3)} {row.Int(4)}")!);
}
