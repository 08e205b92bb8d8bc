using System.Diagnostics;
using System.Text.Json.Nodes;

namespace Zarn.League.Tests;

public class KillTests
{
    private const int Players = 6;
    private const int Kills = 100;

    /// <summary>
    /// Players buy and claim while the league's process is killed again and again. Each repeats what got no answer, as
    /// the game does, and in the end holds exactly what the answers say.
    /// </summary>
    [Fact]
    [Trait("Category", "Long")]
    public async Task Nothing_is_lost_or_doubled_when_the_process_is_killed_at_any_moment()
    {
        string data = Directory.CreateTempSubdirectory("zarn-league-").FullName;
        using var http = new HttpClient();
        var address = new TaskCompletionSource<Uri>();
        using var end = new CancellationTokenSource();
        Process process = await StartLeague(data, address);

        Customer[] customers = [.. Enumerable.Range(0, Players).Select(_ =>
            new Customer(new Player(http, () => address.Task.IsCompleted ? address.Task.Result : new Uri("http://127.0.0.1:1"), Guid.NewGuid())))];
        foreach (Customer customer in customers)
            await customer.Player.SignIn();
        Task[] shopping = [.. customers.Select(customer => Task.Run(() => customer.Shop(end.Token)))];
        for (int i = 0; i < Kills; i++)
        {
            await Task.Delay(Random.Shared.Next(50, 600));
            process.Kill();
            await process.WaitForExitAsync();
            process.Dispose();
            address = new TaskCompletionSource<Uri>();
            process = await StartLeague(data, address);
        }
        await end.CancelAsync();
        await Task.WhenAll(shopping);

        foreach (Customer customer in customers)
        {
            Assert.Equal(customer.Coins, await customer.Player.Held(TestStore.Coins));
            Assert.Equal(customer.Cards, await customer.Player.Held(TestStore.Card));
        }
        Assert.True(customers.Sum(customer => customer.Purchases) > Kills && customers.Sum(customer => customer.Claims) > Kills,
            $"Too little happened to prove anything: {string.Join(", ", customers.Select(customer => (customer.Purchases, customer.Claims)))}");
        process.Kill();
        await process.WaitForExitAsync();
        process.Dispose();
        Directory.Delete(data, recursive: true);
    }

    private static async Task<Process> StartLeague(string data, TaskCompletionSource<Uri> address)
    {
        var process = Process.Start(new ProcessStartInfo("dotnet", [typeof(KillTests).Assembly.Location, data]) { RedirectStandardOutput = true })!;
        address.SetResult(new Uri((await process.StandardOutput.ReadLineAsync())!));
        return process;
    }

    /// <summary>A player who keeps his own books.</summary>
    private sealed class Customer(Player player)
    {
        public Player Player => player;
        public int Coins { get; private set; }
        public int Cards { get; private set; }
        public int Purchases { get; private set; }
        public int Claims { get; private set; }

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

        /// <summary>Sends a request with the same key until somebody answers.</summary>
        private static async Task<Reply> Insist(Func<string, Task<Reply>> send)
        {
            string key = $"test:{Guid.NewGuid()}";
            while (true)
            {
                try
                {
                    return await send(key);
                }
                catch (HttpRequestException)
                {
                    await Task.Delay(10);
                }
            }
        }
    }
}
