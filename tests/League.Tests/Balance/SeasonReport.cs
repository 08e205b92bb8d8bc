/*
 * Builds a league of its own and prints to the console in stages. Whole seasons are first checked
 * against the event rules, which throw on a breach, so nothing is printed unless they hold. One
 * regular season then serves both the table of card worth and the places in the year, which share
 * the same CardWorth. Last, packs are opened in bulk to show what coins buy.
 */
using Zarn.League.Storage;
using Zarn.League.Store;
using Zarn.League.World;

namespace Zarn.League.Tests.Balance;

/// <summary>
/// <c>dotnet run --project tests/League.Tests -- season</c>: prints tables of what cards are worth, which help to balance them.
/// </summary>
internal static class SeasonReport
{
    private const int Seasons = 3, Players = 32, Packs = 1_000;

    public static async Task Print()
    {
        await using TestLeague league = await TestLeague.Start();
        int groups = 0;
        for (ulong seed = 1; seed <= Seasons; seed++)
        {
            // The huge number of weeks lets the season run to its end. The events are kept in an
            // array because they are gone through twice, and each pass over the iterator would
            // play the season again.
            PlayedEvent[] all = [.. PlayedSeason.Of(league.Server, int.MaxValue, seed, preseason: true)];
            EventRules.Check(league, all);
            groups += all.DistinctBy(played => played.Contest.GroupId).Count();
        }
        Console.WriteLine($"In none of {groups} groups of events the five dearest fit, or a target falls as difficulty rises.");

        PlayedEvent[] season = [.. PlayedSeason.Of(league.Server)];
        var worth = new CardWorth(league, season);
        // These two are kept in variables because the places in the year need them again below.
        Collections ofSeason = await Collections.Of(league, "A season of that", Players), everything = Collections.Full(league, "Every card, level 3", card => card.Level == 3);
        // The columns have to match PrintWorth, and the three difficulties the order of
        // CardWorth.Types.
        Console.WriteLine("| | Rookie | Pro | All-Star | Bronze, silver, gold | Coach well used | Free agents in the five | Not lent |");
        PrintWorth(await Collections.Of(league, "Welcome pack and gift", Players, sessions: 0));
        PrintWorth(await Collections.Of(league, "A week of an event a day", Players, sessions: 7));
        PrintWorth(ofSeason);
        PrintWorth(everything);
        PrintWorth(Collections.Full(league, "Every card, top level", card => card.Level == card.MaxLevel));

        Console.WriteLine("Place in the year with three events a week, chosen well or as they come, one a kick-off, likewise, and one about every game:");
        var years = new Years(league, season, worth);
        foreach ((Collections owners, bool coached) in new[] { (ofSeason, false), (ofSeason, true), (everything, true) })
            Console.WriteLine($"{owners.Name}{(coached ? ", coach well used" : "")}: {string.Join(", ", (await years.Ranks(owners, coached)).Select(rank => $"{rank:0}"))}");

        Player buyer = await league.SignIn();
        Catalog catalog = league.Server.Service<Catalog>();
        foreach (Offer pack in catalog.Content.Offers.Where(offer => offer.Has("Shop") && offer.Has("LeaguePack") && offer.Items[0].ItemId == catalog.Currency(CurrencyTag.Soft)))
            await Open(pack);

        void PrintWorth(Collections owners)
        {
            CardWorth.Gain[] gains = [.. CardWorth.Types.Select(type => worth.Of(owners, type))];
            // Counts athletes, not cards: two levels of the same star are one. The result is the
            // average over the owners.
            double kept = owners.Owners.Average(own => own.Where(item => item.Has("Star")).DistinctBy(item => item.Card!.ZarnId).Count());
            Console.WriteLine(
                $"| {owners.Name} | {string.Join(" | ", gains.Select(gain => $"{gain.More:+0.0 %;-0.0 %} ({gain.Open:P0})"))} | {string.Join("; ", gains.Select(gain => gain.Medals(coached: false)))} | {string.Join("; ", gains.Select(gain => gain.Medals(coached: true)))}"
                + $" | {string.Join(", ", gains.Select(gain => $"{gain.FreeAgents:0.0}"))} | {kept:0} |");
        }

        async Task Open(Offer pack)
        {
            // Emptying the items removes the price, so the buyer needs no coins. His holdings grow
            // with each pack, so the quantity before is subtracted: from 3 to 4 copies counts as
            // one card drawn.
            Dictionary<string, int> cards = await league.Server.Service<Database>().Write(db => Enumerable.Range(0, Packs)
                .SelectMany(_ => league.Server.Service<OfferDesk>().Carry(db, buyer.ProfileId, pack with { Items = [] }))
                .GroupBy(card => catalog.Item(card.ItemId)!.Type, (type, drawn) => (type, drawn.Sum(card => card.Quantity - card.QuantityBefore!.Value))).ToDictionary());
            // In thousands of coins, so a quantity of -6,000 gives 6. If 1,000 such packs hold 300
            // better cards, the line below shows 300 / 6 / 1,000 = 0.05.
            double price = -pack.Items[0].Quantity / 1000.0;
            Console.WriteLine(
                $"{Packs} times {pack.NameId}: {string.Join(", ", cards.Select(kind => $"{kind.Value} {kind.Key}"))}; for 1,000 coins"
                + $" {(cards[ItemType.Premium] + cards[ItemType.Legendary]) / price / Packs:0.00} better than common, {cards[ItemType.Legendary] / price / Packs:0.00} legendary");
        }
    }
}
