using System.Diagnostics;
using System.Net.Sockets;
using System.Net.WebSockets;
using System.Text;
using System.Text.Json.Nodes;
using Xunit.Abstractions;
using Zarn.League.Tests.Clans;
using Zarn.League.Tests.Events;
using Zarn.League.World;

namespace Zarn.League.Tests;

/// <summary>One client that does as much harm as it can, and a player beside it who notices nothing.</summary>
[Trait("Category", "Measures")]
public sealed class HarmTests(ITestOutputHelper output)
{
    private const int Connections = 50, Crowd = 500;

    /// <summary>In MB, together with the clients. Of the file's growth 5 MB may come at once, and as much again is SQLite's own.</summary>
    private const long MostMemory = 800, MostGrowth = 15;

    private static readonly TimeSpan _attack = TimeSpan.FromSeconds(5), _patience = TimeSpan.FromSeconds(0.5);

    /// <summary>900 reports of 1,000 characters each, which a careless league would store.</summary>
    private static readonly string _reports = new JsonArray([.. Enumerable.Range(0, 900)
        .Select(number => new JsonObject { ["Name"] = $"Report {number}", ["At"] = DateTime.UnixEpoch, ["Attributes"] = new JsonObject { ["text"] = new string('x', 1000) } })]).ToJsonString();

    private static readonly Dictionary<string, Func<TestLeague, Player, Task<Func<int, Task>>>> _attacks = new()
    {
        ["reports"] = (_, player) => Task.FromResult<Func<int, Task>>(number =>
            player.Call("event/sendSignals", $$"""{"Signals":{{_reports}}}""", key: $"{number}")),
        ["sign-ins"] = (league, player) => Task.FromResult<Func<int, Task>>(number =>
            SignIn(league.StrangerElsewhere(), number % 2 == 0 ? player.Device : Guid.NewGuid(), number)),
        ["complaints"] = async (league, player) =>
        {
            Guid other = (await league.SignIn()).ProfileId;
            return number => player.Call("playerReports/createPlayerReport",
                new { Report = new { CategoryId = other, Reason = new string('!', 4000) }, ProfileId = other }, key: $"{number}");
        },
        ["faces"] = async (league, player) =>
        {
            await player.Found("The Ten");
            await player.Call("persona/updatePersona", new { Nickname = "Harmful" });
            return number => player.Call("persona/updatePersona", new { Object = new { Avatar = $"face {number}" } }, key: $"{number}");
        },
        ["line-ups"] = async (_, player) =>
        {
            JsonNode contest = await player.Event("Exhibition", week: 2);
            Guid[] cards = contest.Choose(ItemType.FreeAgent, Fan.Five);
            return number => player.Register(contest, cards, key: $"{number}");
        },
        ["long lists"] = async (_, player) =>
        {
            JsonNode contest = await player.Event("Exhibition", week: 2);
            return number => player.Send(Next(number), contest);
        },
        // Who has used up his limits becomes somebody else.
        ["long lists of newcomers"] = async (league, player) =>
        {
            JsonNode contest = await player.Event("Exhibition", week: 2);
            return async number =>
            {
                if (await Newcomer(league) is { } newcomer)
                    await newcomer.Send(Next(number), contest);
            };
        },
        // What no shop has sold is told to each in a notice, which is kept.
        ["purchases of a crowd"] = async (league, player) =>
        {
            JsonNode contest = await player.Event("Exhibition", week: 2);
            Player[] crowd = [.. (await Task.WhenAll(Enumerable.Range(0, Crowd).Select(_ => Newcomer(league)))).OfType<Player>()];
            return number => crowd[number % crowd.Length].Send("purchases", contest);
        },
        ["chat"] = async (league, player) =>
        {
            Guid clan = await player.Found("The Ten");
            return await Talk(() => Ear.OpenChat(league, player, clan), number =>
                new { Type = 1, Key = Guid.NewGuid(), Payload = new { Message = new string('x', 500) } });
        },
        ["live channel"] = async (league, player) =>
        {
            string token = await Ear.TokenOf(player), old = Ear.Plays(await player.Event("Exhibition", week: 2));
            return await Talk(() => Ear.Open(league, player, token), number =>
                new { op = "subscribe", subjects = Enumerable.Range(0, 500).Select(_ => $"{old[..^36]}{Guid.NewGuid()}") });
        },
        ["history on the live channel"] = async (league, player) =>
        {
            string token = await Ear.TokenOf(player), old = Ear.Deck((await player.Backend("events", "events/lineups")).Json["PlayerLineups"]![0]!);
            return await Talk(() => Ear.Open(league, player, token), _ => new { op = "subscribe", subjects = new[] { old }, after = new Dictionary<string, int> { [old] = 0 } });
        },
        // The server answers these by itself, before anybody has signed in.
        ["pings"] = (league, _) => Task.FromResult(Abandon(league, most: 900,
            $"GET /live HTTP/1.1\r\nHost: localhost\r\nUpgrade: websocket\r\nConnection: Upgrade\r\nSec-WebSocket-Version: 13\r\nSec-WebSocket-Key: {new string('A', 22)}==\r\n\r\n"
            + string.Concat(Enumerable.Repeat("\u0089\u0080\0\0\0\0", 1_000_000)))),
        ["long answers that nobody reads"] = async (league, _) =>
        {
            Player[] guests = [.. (await Task.WhenAll(Enumerable.Range(0, 10).Select(_ => Newcomer(league)))).OfType<Player>()];
            return Abandon(league, most: 500, [.. guests.Select(guest =>
                $"GET /gateway/v2/spaces/{Player.Space}/entities?limit=100 HTTP/1.1\r\nHost: localhost\r\nAuthorization: vel_v1 t={guest.Ticket}\r\n\r\n")]);
        },
        ["requests without an end"] = (league, _) => Task.FromResult(Abandon(league, most: 900,
            $"POST /sdk/v1/facade/createSession HTTP/1.1\r\nHost: localhost\r\nContent-Length: {1 << 20}\r\n\r\n{new string(' ', (1 << 20) - 1)}")),
    };

    private static readonly string[] _lists = [.. LongLists.Names];

    public static TheoryData<string> Attacks => [.. _attacks.Keys];

    [Theory]
    [MemberData(nameof(Attacks))]
    public async Task A_malicious_client_takes_neither_time_nor_room_from_others(string attack)
    {
        await using TestLeague league = await TestLeague.Start(options => options with { Store = EventStore.Content }, realTime: true);
        Player harmful = league.StrangerElsewhere(), other = await league.SignIn();
        await harmful.SignIn();
        await PlayWeek(league, harmful);
        await other.Call("persona/updatePersona", new { Nickname = "Harmless" });
        Func<int, Task> harm = await _attacks[attack](league, harmful);
        // Other tests leave buffers behind, which are used again.
        long size = Size(league), taken = MemoryInUse();
        List<long> memory = [];
        int done = 0;

        using var over = new CancellationTokenSource(_attack);
        Task attacking = Task.WhenAll(Enumerable.Range(0, Connections).Select(_ => Task.Run(async () =>
        {
            while (!over.IsCancellationRequested)
            {
                await harm(Interlocked.Increment(ref done));
                // Who never has to wait keeps his thread, which the league in this process needs, too.
                await Task.Yield();
            }
        })));
        List<TimeSpan> waits = [];
        while (!over.IsCancellationRequested)
        {
            long asked = Stopwatch.GetTimestamp();
            Assert.Equal(200, (await other.Call("persona/updatePersona", new { Object = new { ManagerLevel = waits.Count } }, key: $"{asked}")).Status);
            waits.Add(Stopwatch.GetElapsedTime(asked));
            if (waits.Count % 20 == 1)
                memory.Add(MemoryInUse() - taken);
            await Task.Delay(50);
        }
        memory.Add(MemoryInUse() - taken);
        await attacking;
        waits.Sort();
        output.WriteLine($"{attack}: {done} tries; writes of others took {waits[waits.Count / 2].TotalMilliseconds:0} ms, {waits[^1].TotalMilliseconds:0} ms at most; "
            + $"{(Size(league) - size) >> 10} KB more on disk; MB in memory: {string.Join(' ', memory)}; {league.Log.Count} lines in the log");
        Assert.InRange(waits[^1], TimeSpan.Zero, _patience);
        Assert.InRange(memory.Max(), long.MinValue, MostMemory);
        Assert.InRange((Size(league) - size) >> 20, 0, MostGrowth);
    }

    /// <summary>What a league has to tell, and so what an answer costs, comes with the games that have been played.</summary>
    private static async Task PlayWeek(TestLeague league, Player player)
    {
        JsonNode longest = (await player.Events()).Where(one => (string)one["Type"]! == "Exhibition").MaxBy(one => one["Games"]!.AsArray().Count)!;
        Assert.Equal(200, (await player.Register(longest, longest.Choose(ItemType.FreeAgent, Fan.Five))).Status);
        await league.Server.Jump(league.Server.Now.AddDays(8));
        await league.Server.CatchUp();
    }

    private static string Next(int number) => _lists[number % _lists.Length];

    private static long MemoryInUse() => GC.GetTotalMemory(forceFullCollection: true) >> 20;

    private static long Size(TestLeague league) => Directory.GetFiles(league.Options.Data).Sum(file => new FileInfo(file).Length);

    /// <summary>A new guest, or null when the league doesn't let in any more from there.</summary>
    private static async Task<Player?> Newcomer(TestLeague league)
    {
        Player newcomer = league.StrangerElsewhere();
        try
        {
            await newcomer.SignIn();
            return newcomer;
        }
        catch (InvalidOperationException)
        {
            return null;
        }
    }

    private static Task<Reply> SignIn(Player stranger, Guid device, int number) => stranger.Call(
        "facade/createSession", new { Credentials = new { MobileUserId = device }, PreviousEventSessions = _reports }, key: $"{number}");

    /// <summary>An attack that opens so many connections, sends one request on each, and neither reads nor ends anything.</summary>
    private static Func<int, Task> Abandon(TestLeague league, int most, params string[] requests)
    {
        byte[][] sent = [.. requests.Select(Encoding.Latin1.GetBytes)];
        return async number =>
        {
            if (number > most)
            {
                await Task.Delay(100);
                return;
            }
            try
            {
                await league.SendAndLeave(sent[number % sent.Length]).WaitAsync(TimeSpan.FromSeconds(1));
            }
            catch (Exception end) when (end is IOException or SocketException or TimeoutException)
            {
                // The league has hung up, or doesn't read any more.
            }
        };
    }

    /// <summary>An attack that keeps sending on all its connections, and never reads an answer.</summary>
    private static async Task<Func<int, Task>> Talk(Func<Task<Ear>> open, Func<int, object> words)
    {
        Ear[] ears = await Task.WhenAll(Enumerable.Range(0, Connections).Select(_ => open()));
        SemaphoreSlim[] turns = [.. ears.Select(_ => new SemaphoreSlim(1))];
        return async number =>
        {
            int which = number % Connections;
            await turns[which].WaitAsync();
            try
            {
                await ears[which].Say(words(number)).WaitAsync(TimeSpan.FromSeconds(1));
            }
            catch (Exception end) when (end is WebSocketException or TimeoutException or InvalidOperationException)
            {
                await ears[which].DisposeAsync();
                try
                {
                    ears[which] = await open();
                }
                catch (WebSocketException)
                {
                    // The league doesn't accept new connections of this client any more.
                    await Task.Delay(10);
                }
            }
            finally
            {
                turns[which].Release();
            }
        };
    }
}
