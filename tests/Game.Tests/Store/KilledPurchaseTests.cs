using System.Diagnostics;
using Microsoft.Data.Sqlite;
using Zarn.Game.Tests.Online;
using Zarn.League;
using Zarn.Store;
using Zarn.Store.Catalog;
using Zarn.Store.Currencies;

namespace Zarn.Game.Tests.Store;

/// <summary>Purchases that are interrupted by the end of the program.</summary>
[Trait("Category", "Long")]
public sealed class KilledPurchaseTests
{
    /// <summary>The number of interrupted runs. More find more faults, but 100 take ten minutes.</summary>
    private static readonly int _kills = int.Parse(Environment.GetEnvironmentVariable("ZARN_KILLS") ?? "8", System.Globalization.CultureInfo.InvariantCulture);

    /// <summary>The process is killed at a random moment.</summary>
    [Fact]
    public void A_paid_purchase_arrives_once_whenever_the_process_is_killed()
    {
        string folder = Directory.CreateTempSubdirectory("zarn-killed-").FullName;
        string device = Path.Combine(folder, "client");
        Guid user = Guid.NewGuid();
        LeagueServer league = StartLeague(Path.Combine(folder, "league"));
        Guid profile;
        using (OnlinePlay play = new(league.Address, device))
        {
            play.ComeIn(user);
            profile = play.Online.ProfileId;
        }
        for (int i = 0; i < _kills; i++)
        {
            FillPurse(league, profile);
            using Process process = Process.Start(new ProcessStartInfo("dotnet", [typeof(Program).Assembly.Location, "Buy", device, $"{league.Address}", $"{user}"]) { RedirectStandardOutput = true })!;
            KillWhileBuying(process);
        }

        using (OnlinePlay play = new(league.Address, device))
        {
            Shopper player = new(play);
            player.ComeIn(user);
            // A product can be bought again only if no earlier purchase of it is unfinished.
            play.Until(() => CanBuy(Shopper.Diamonds));
            play.Until(() => CanBuy(Shopper.Box));
            player.HasWhatTheLeagueSays();
            (int diamonds, int boxes) = (Count(folder, Shopper.Diamonds), Count(folder, Shopper.Box));
            Assert.Equal((diamonds * 80, boxes * Shopper.CardsInBox), (player.Store.PlayerCurrencies.Value.HardQuantity, player.Store.CardCount));
            Assert.True(diamonds + boxes > _kills, $"Only {diamonds + boxes} purchases prove little.");
            Assert.All(player.Store.Tokens.Value.Keys, token => Assert.False(player.Catalog.GetItemForId(token)!.HasTag(EZarnItemTag.Claimable)));

            bool CanBuy(string product)
            {
                // An unfinished purchase of an earlier run may be paid only now.
                FillPurse(league, profile);
                return player.Buy(product).IsSuccess;
            }
        }
        Stop(league);
        TestFolder.Delete(folder);
    }

    private static LeagueServer StartLeague(string folder) =>
        Task.Run(() => LeagueServer.Start(new LeagueOptions { Data = folder, Pace = Pace.Real })).GetAwaiter().GetResult();

    /// <summary>Gives the player enough play money for all purchases before the process is killed.</summary>
    private static void FillPurse(LeagueServer league, Guid profile) => Task.Run(() => league.FillPurse(profile)).Wait();

    private static void Stop(LeagueServer league) => Task.Run(async () => await league.DisposeAsync()).Wait();

    /// <summary>Measures the time of one purchase, and kills the process at a random moment of the next.</summary>
    private static void KillWhileBuying(Process process)
    {
        Assert.Equal("paid", process.StandardOutput.ReadLine());
        long paid = Stopwatch.GetTimestamp();
        Assert.Equal("there", process.StandardOutput.ReadLine());
        TimeSpan usual = Stopwatch.GetElapsedTime(paid);
        if (Random.Shared.Next(5) > 0)
            process.StandardOutput.ReadLine();
        Thread.Sleep(usual * Random.Shared.NextDouble());
        process.Kill();
        process.WaitForExit();
    }

    /// <summary>The number of payments for a product in the league's data.</summary>
    private static int Count(string folder, string product)
    {
        using SqliteConnection database = new($"Data Source={Path.Combine(folder, "league", "league.db")}");
        database.Open();
        using SqliteCommand count = database.CreateCommand();
        count.CommandText = "select count(*) from purchases where product = $product";
        count.Parameters.AddWithValue("$product", product);
        return Convert.ToInt32(count.ExecuteScalar(), System.Globalization.CultureInfo.InvariantCulture);
    }
}
