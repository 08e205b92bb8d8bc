using Zarn.League.Accounts;
using Zarn.League.Claims;
using Zarn.League.Storage;
using Zarn.League.World;

namespace Zarn.League.Tests;

/// <summary>A league in a process of its own, which showers its players with small rewards until it is killed.</summary>
internal static class Program
{
    /// <summary>The coins of each reward.</summary>
    public const int Reward = 7;

    private static async Task Main(string[] arguments)
    {
        await using LeagueServer league = await LeagueServer.Start(new LeagueOptions { Data = arguments[0], Listen = arguments[1], Store = TestStore.Content });
        // What is done but not yet answered is what a killed process can double or lose.
        league.Disturbances.Delay("/", TimeSpan.FromMilliseconds(10));
        Console.WriteLine(league.Address);
        // Who started this holds its input open; when he is gone, it ends too.
        Task orphaned = Task.Run(Console.In.ReadToEnd);
        while (!orphaned.IsCompleted)
        {
            await league.Service<Database>().Write(db =>
            {
                foreach (Guid profile in league.Service<Sessions>().SignedIn(db))
                    league.Service<ClaimBook>().Make(db, profile, $"{Guid.NewGuid()}", "Test", new { }, [new ItemAmount(TestStore.Coins, Reward)]);
            });
            await Task.Delay(20);
        }
    }
}
