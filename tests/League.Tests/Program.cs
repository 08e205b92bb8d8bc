using Zarn.League.Accounts;
using Zarn.League.Claims;
using Zarn.League.Storage;
using Zarn.League.Tests.Balance;
using Zarn.League.Tests.Events;
using Zarn.League.Tests.Past;
using Zarn.League.World;

namespace Zarn.League.Tests;

/// <summary>
/// Runs what one starts by hand: <c>keep</c>, <c>season</c> or <c>year</c>. Otherwise it runs a league in a process of its own, which keeps giving
/// small rewards to its players until it is killed.
/// </summary>
internal static class Program
{
    /// <summary>The coins of each reward.</summary>
    public const int Reward = 7;

    /// <summary>The test's own shop, which also has cards that anybody can get for a line-up.</summary>
    private static StoreContent Store
    {
        get
        {
            CatalogItem[] cards = [.. EventStore.Content.Items.Where(item => item.Card is not null)];
            return TestStore.Content with
            {
                Items = [.. TestStore.Content.Items, .. cards],
                Offers = [.. TestStore.Content.Offers, .. cards.Where(card => card.Type == ItemType.Common).Select(card => new Offer
                {
                    OfferId = Recruits(card.ItemId),
                    NameId = $"recruit.{card.NameId}",
                    Type = "Bundle",
                    Tags = ["fetch_delayed"],
                    Items = [new(card.ItemId, 1)],
                })],
            };
        }
    }

    /// <summary>The offer that gives a copy of a common card.</summary>
    public static Guid Recruits(Guid card) => NamedId.Of($"recruit {card}");

    private static async Task Main(string[] arguments)
    {
        if (arguments is ["keep", string folder])
        {
            await PastFolder.Keep(folder);
            return;
        }
        if (arguments is ["season"])
        {
            await SeasonReport.Print();
            return;
        }
        if (arguments is ["year"])
        {
            await VisitsReport.Print();
            await YearReport.Print();
            return;
        }
        // At this pace line-ups can be changed for days, however slow the machine is.
        LeagueOptions options = new() { Data = arguments[0], Listen = arguments[1], Store = Store, Pace = Pace.Real };
        await using LeagueServer league = await LeagueServer.Start(options);
        // Answers are delayed: a request that is carried out but not yet answered is what a killed process could double or lose.
        league.Disturbances.Delay("/", TimeSpan.FromMilliseconds(10));
        Console.WriteLine(league.Address);
        // The test that started this process holds its input open. When the test ends, so does the process.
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
