using System.Diagnostics;
using System.Net.NetworkInformation;
using System.Net.Sockets;
using System.Text.Json.Nodes;
using Zarn.League.Tests.Events;
using Zarn.League.World;

namespace Zarn.League.Tests;

public sealed class KillTests
{
    private const int Players = 6;
    private const int Kills = 100, MostKills = 400;
    private const int LeastOfEach = 40;

    /// <summary>
    /// Players buy and claim while the league's process is killed again and again. As in the game, a request that got no answer is
    /// repeated. In the end each player holds exactly what the answers say.
    /// </summary>
    [Fact]
    [Trait("Category", "Long")]
    public async Task Nothing_is_lost_or_doubled_when_the_process_is_killed_at_any_moment()
    {
        string data = Directory.CreateTempSubdirectory("zarn-league-").FullName;
        var address = new Uri($"http://127.0.0.1:{FreePort()}");
        using var http = new HttpClient { Timeout = TimeSpan.FromSeconds(10) };
        using var end = new CancellationTokenSource();
        Process process = await StartLeague(data, address);

        Customer[] customers = [.. Enumerable.Range(0, Players).Select(_ => new Customer(new Player(http, () => address, Guid.NewGuid())))];
        foreach (Customer customer in customers)
            await customer.Recruit();
        Task[] shopping = [.. customers.Select(customer => Task.Run(() => customer.Shop(end.Token)))];
        // A slow machine needs more kills, because less happens between them.
        for (int i = 0; i < Kills || (!Enough() && i < MostKills); i++)
        {
            await Task.Delay(Random.Shared.Next(50, 900));
            process.Kill();
            await process.WaitForExitAsync();
            process.Dispose();
            process = await StartLeague(data, address);
        }
        await end.CancelAsync();
        await Task.WhenAll(shopping);

        foreach (Customer customer in customers)
        {
            Assert.Equal(customer.Coins, await customer.Player.Held(TestStore.Coins));
            Assert.Equal(customer.Cards, await customer.Player.Held(TestStore.Card));
            foreach (Guid athlete in customer.Team)
                Assert.Equal(customer.Registered ? 0 : 1, await customer.Player.Held(athlete));
        }
        Assert.True(Enough(),
            $"Too little happened to prove anything: {string.Join(", ", customers.Select(customer => (customer.Purchases, customer.Claims, customer.Registrations)))}");
        process.Kill();
        await process.WaitForExitAsync();
        process.Dispose();
        Directory.Delete(data, recursive: true);

        bool Enough() => Math.Min(customers.Sum(customer => customer.Purchases),
            Math.Min(customers.Sum(customer => customer.Claims), customers.Sum(customer => customer.Registrations))) >= LeastOfEach;
    }

    private static async Task<Process> StartLeague(string data, Uri address)
    {
        var process = Process.Start(new ProcessStartInfo("dotnet", [typeof(KillTests).Assembly.Location, data, $"{address}"])
        {
            RedirectStandardInput = true,
            RedirectStandardOutput = true,
        })!;
        await process.StandardOutput.ReadLineAsync();
        return process;
    }

    /// <summary>
    /// A random port below those that the system hands out by itself, so that no other program gets it while the league's process is
    /// dead.
    /// </summary>
    private static int FreePort()
    {
        HashSet<int> taken = [.. IPGlobalProperties.GetIPGlobalProperties().GetActiveTcpListeners().Select(listener => listener.Port)];
        return Enumerable.Range(0, 100).Select(_ => Random.Shared.Next(20_000, 30_000)).First(port => !taken.Contains(port));
    }

    /// <summary>A player who keeps count of everything that the league's answers promise.</summary>
    private sealed class Customer(Player player)
    {
        private JsonNode _contest = new JsonObject();

        public Player Player => player;
        public int Coins { get; private set; }
        public int Cards { get; private set; }
        public int Purchases { get; private set; }
        public int Claims { get; private set; }
        public int Registrations { get; private set; }

        /// <summary>The player's athletes, one card of each.</summary>
        public Guid[] Team { get; private set; } = [];

        /// <summary>Whether the team is in a line-up.</summary>
        public bool Registered { get; private set; }

        /// <summary>Signs in and gets the team. On a busy machine the first answers can take longer than a request may.</summary>
        public async Task Recruit()
        {
            _contest = await Insist(async _ =>
            {
                await player.SignIn();
                return await player.Event("Rookie");
            });
            Team = _contest.Choose(ItemType.Common, Fan.Five);
            foreach (Guid athlete in Team)
                Assert.Equal(200, (await Insist(key => player.Take(Program.Recruits(athlete), key: key))).Status);
        }

        public async Task Shop(CancellationToken end)
        {
            while (!end.IsCancellationRequested)
            {
                if ((await Insist(key => player.Take(TestStore.Buy, key: key))).Status == 200)
                {
                    (Coins, Cards, Purchases) = (Coins - 300, Cards + 1, Purchases + 1);
                }
                else
                {
                    Assert.Equal(200, (await Insist(key => player.Take(TestStore.Gift, key: key))).Status);
                    Coins += 1000;
                }

                Assert.Equal(200, (await Insist(key => player.Register(_contest, Registered ? [] : Team, key: key))).Status);
                (Registered, Registrations) = (!Registered, Registrations + 1);

                string claims = $"gateway/v1/profiles/{player.ProfileId}/claims";
                foreach (JsonNode? claim in (await Insist(_ => player.Get($"{claims}?state=pending&limit=3"))).Json[nameof(Claims)]!.AsArray())
                {
                    Reply accepted = await Insist(key => player.Send(HttpMethod.Put, $"{claims}/{claim!["ClaimId"]}", new { state = "accepted" }, key));
                    Coins += Program.Reward;
                    Claims++;
                    Assert.Equal(Coins, (int)accepted.Json["Transaction"]!["Items"]![0]!["Quantity"]!);
                }
            }
        }

        /// <summary>Repeats a request with the same key until there is an answer.</summary>
        private static async Task<T> Insist<T>(Func<string, Task<T>> send)
        {
            string key = $"test:{Guid.NewGuid()}";
            while (true)
            {
                try
                {
                    return await send(key);
                }
                catch (Exception lost) when (lost is HttpRequestException or SocketException or IOException or OperationCanceledException)
                {
                    await Task.Delay(10);
                }
            }
        }
    }
}
