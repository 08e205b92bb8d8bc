using System.Diagnostics;
using System.Net.WebSockets;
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
    private const int Connections = 50;
    private const long MostBytes = 10 << 20;

    private static readonly TimeSpan _attack = TimeSpan.FromSeconds(5), _patience = TimeSpan.FromSeconds(1);

    /// <summary>900 reports of 1,000 characters each, which a careless league would store.</summary>
    private static readonly string _reports = new JsonArray([.. Enumerable.Range(0, 900)
        .Select(number => new JsonObject { ["Name"] = $"Report {number}", ["At"] = DateTime.UnixEpoch, ["Attributes"] = new JsonObject { ["text"] = new string('x', 1000) } })]).ToJsonString();

    private static readonly Dictionary<string, Func<TestLeague, Player, Task<Func<int, Task>>>> _attacks = new()
    {
        ["reports"] = (_, player) => Task.FromResult<Func<int, Task>>(number =>
            player.Call("event/sendSignals", $$"""{"Signals":{{_reports}}}""", key: $"{number}")),
        ["sign-ins"] = (league, player) => Task.FromResult<Func<int, Task>>(number =>
            SignIn(league.Stranger(), number % 2 == 0 ? player.Device : Guid.NewGuid(), number)),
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
            JsonNode contest = await player.Event("Exhibition");
            Guid[] cards = contest.Choose(ItemType.FreeAgent, Fan.Five);
            return number => player.Register(contest, cards, key: $"{number}");
        },
        ["chat"] = async (league, player) =>
        {
            Guid clan = await player.Found("The Ten");
            return await Talk(() => Ear.OpenChat(league, player, clan), number =>
                new { Type = 1, Key = Guid.NewGuid(), Payload = new { Message = new string('x', 500) } });
        },
        ["live channel"] = async (league, player) =>
        {
            string token = await Ear.TokenOf(player), old = Ear.Plays(await player.Event("Exhibition"));
            return await Talk(() => Ear.Open(league, player, token), number =>
                new { op = "subscribe", subjects = Enumerable.Range(0, 500).Select(_ => $"{old[..^36]}{Guid.NewGuid()}") });
        },
    };

    public static TheoryData<string> Attacks => [.. _attacks.Keys];

    [Theory]
    [MemberData(nameof(Attacks))]
    public async Task A_malicious_client_takes_neither_time_nor_room_from_others(string attack)
    {
        await using TestLeague league = await TestLeague.Start(options => options with { Store = EventStore.Content }, realTime: true);
        Player harmful = await league.SignIn(), other = await league.SignIn();
        await other.Call("persona/updatePersona", new { Nickname = "Harmless" });
        Func<int, Task> harm = await _attacks[attack](league, harmful);
        long size = Size(league);
        List<long> memory = [];
        int done = 0;

        using var over = new CancellationTokenSource(_attack);
        Task attacking = Task.WhenAll(Enumerable.Range(0, Connections).Select(_ => Task.Run(async () =>
        {
            while (!over.IsCancellationRequested)
                await harm(Interlocked.Increment(ref done));
        })));
        List<TimeSpan> waits = [];
        while (!over.IsCancellationRequested)
        {
            long asked = Stopwatch.GetTimestamp();
            Assert.Equal(200, (await other.Call("persona/updatePersona", new { Object = new { ManagerLevel = waits.Count } }, key: $"{asked}")).Status);
            waits.Add(Stopwatch.GetElapsedTime(asked));
            if (waits.Count % 20 == 0)
                memory.Add(GC.GetTotalMemory(forceFullCollection: true) >> 20);
            await Task.Delay(50);
        }
        await attacking;
        waits.Sort();
        output.WriteLine($"{attack}: {done} tries; writes of others took {waits[waits.Count / 2].TotalMilliseconds:0} ms, {waits[^1].TotalMilliseconds:0} ms at most; "
            + $"{(Size(league) - size) >> 10} KB more on disk; MB in memory: {string.Join(' ', memory)}; {league.Log.Count} lines in the log");
        Assert.InRange(waits[^1], TimeSpan.Zero, _patience);
        Assert.InRange(Size(league) - size, 0, MostBytes);
    }

    private static long Size(TestLeague league) => Directory.GetFiles(league.Options.Data).Sum(file => new FileInfo(file).Length);

    private static Task<Reply> SignIn(Player stranger, Guid device, int number) => stranger.Call(
        "facade/createSession", new { Credentials = new { MobileUserId = device }, PreviousEventSessions = _reports }, key: $"{number}");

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
