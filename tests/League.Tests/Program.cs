using Zarn.League.Accounts;
using Zarn.League.Claims;
using Zarn.League.Storage;
using Zarn.League.Tests.Balance;
using Zarn.League.Tests.Events;
using Zarn.League.Tests.Past;
using Zarn.League.World;

namespace Zarn.League.Tests;

/// <summary>A league in a process of its own, which showers its players with small rewards until it is killed.</summary>
internal static class Program
{
    /// <summary>The coins of each reward.</summary>
    public const int Reward = 7;

    /// <summary>The test's own shop, with athletes for line-ups that anybody may have.</summary>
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
            await YearReport.Print();
            return;
        }
        // At this pace line-ups can be changed for days, however long a slow machine takes.
        LeagueOptions options = new() { Data = arguments[0], Listen = arguments[1], Store = Store, Pace = Pace.Real };
        await using LeagueServer league = await LeagueServer.Start(options);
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
