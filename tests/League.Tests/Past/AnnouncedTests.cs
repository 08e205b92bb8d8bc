/*
 * Opens leagues saved in older forms and checks that events announced back then keep their salary
 * rules, prizes and coach setting, while later events follow the current ones. Each test first
 * looks at the old weeks, then jumps to 17 September 2025, lets the league catch up and looks at
 * week 3. The saved league's veteran player is used to read the events and enter them.
 */
using System.Text.Json.Nodes;
using Zarn.League.Events;
using Zarn.League.Store;
using Zarn.League.Tests.Events;
using Zarn.League.World;

namespace Zarn.League.Tests.Past;

/// <summary>Events that were announced under older rules keep them.</summary>
public sealed class AnnouncedTests
{
    [Fact]
    public async Task An_event_lends_whom_it_promised_and_costs_what_it_said_and_the_next_ones_go_by_the_new_rules()
    {
        (TestLeague league, _) = await PastFolder.Open("form-4");
        await using TestLeague __ = league;
        Player player = await league.SignIn(Veteran.Device);
        JsonNode old = await Next(week: 2);
        Athlete star = Star(old);
        // One card for each of four positions; with the star they make the five of a line-up.
        Guid[] four = [.. old.Athletes(Position.QB, Position.RB, Position.WR, Position.TE).Select(athlete => EventStore.Card(athlete, ItemType.FreeAgent))];
        Assert.Equal(0.8, (double)old["SalaryRules"]!["FreeAgent"]!);
        // The old event accepts an athlete who is no longer lent as a free agent today, because it
        // was announced with him.
        Assert.Equal(200, (await player.Register(old, [EventStore.Card(star, ItemType.FreeAgent), .. four])).Status);

        await league.Server.Jump(new DateTime(2025, 9, 17, 0, 0, 0, DateTimeKind.Utc));
        await league.Server.CatchUp();
        // From here on the same steps are repeated against an event announced after the update.
        await player.SignIn();
        JsonNode current = await Next(week: 3);
        Assert.Equal(1, (double)current["SalaryRules"]!["FreeAgent"]!);
        four = [.. current.Athletes(Position.QB, Position.RB, Position.WR, Position.TE).Select(athlete => EventStore.Card(athlete, ItemType.FreeAgent))];
        // The same kind of line-up, with an athlete who isn't lent, is now turned down with code
        // 2003.
        Assert.Equal(2003, (await player.Register(current, [EventStore.Card(Star(current), ItemType.FreeAgent), .. four])).Code);

        async Task<JsonNode> Next(int week) => (await player.Events(week)).First(contest => (string)contest["Type"]! == "Exhibition");

        // The cheapest athlete whom players can't field as a free agent today. A dear one would break the salary cap.
        static Athlete Star(JsonNode contest) => contest["Players"]!.AsArray().OrderBy(athlete => (int)athlete!["Salary"]!)
            .Select(athlete => EventStore.World.Athlete((Guid)athlete!["ZarnId"]!)).First(athlete => !EventStore.IsLent(athlete));
    }

    /// <summary>The league was updated on a Sunday, when this week's and the next week's events had already been announced.</summary>
    [Fact]
    public async Task An_event_pays_as_it_was_announced_though_nothing_less_than_today_and_nobody_is_coached_in_it()
    {
        (TestLeague league, _) = await PastFolder.Open("form-5");
        await using TestLeague __ = league;
        await league.Server.CatchUp();
        Prizes prizes = league.Server.Service<Prizes>();
        Player player = await league.SignIn(Veteran.Device);
        Assert.All([.. await player.Events(week: 1), .. await player.Events(week: 2)], contest =>
        {
            Contest old = league.Server.Service<ContestBook>().Find(contest.Id())!;
            // Old events pay the first and have no place for a coach. For week 3 below, both
            // values are the other way round.
            Assert.Equal((true, false), (old.PaysTheFirst, old.Field.Coach));
            // Prizes by rank are compared for ranked events only; the others are done after the
            // check above.
            if (old.Mode != Contest.Ranked)
                return;
            // Given the event, ForRank goes by what that event announced; given only its type, as
            // below, it yields today's list.
            Assert.Contains(prizes.ForRank(old, 1), item => item.Quantity == 5);
            // Lists of prizes show today's, so an old event mustn't pay less.
            Assert.All([1, 2, 3, 10, 50, 100, 250], rank => Assert.True(Worth(prizes.ForRank(old, rank)) >= Worth(prizes.ForRank(old.Type, rank)), $"{old.Type} {rank}"));
        });

        await league.Server.Jump(new DateTime(2025, 9, 17, 0, 0, 0, DateTimeKind.Utc));
        await league.Server.CatchUp();
        Assert.All(await player.Events(week: 3), contest =>
        {
            Contest current = league.Server.Service<ContestBook>().Find(contest.Id())!;
            Assert.Equal((false, true), (current.PaysTheFirst, current.Field.Coach));
        });

        // Adds up a prize in units of the soft currency so that different lists can be compared: 2
        // of the hard currency and 1 gold item are 2 × 25 + 6000 = 6050. An item missing from the
        // content makes Single throw.
        static double Worth(ItemAmount[] items) => items.Sum(item => item.Quantity * Value(EventStore.Content.Items.Single(one => one.ItemId == item.ItemId)));

        // The first match decides, and whatever matches none of the four counts as 600.
        static double Value(CatalogItem item) => item.Has(CurrencyTag.Soft) ? 1 : item.Has(CurrencyTag.Hard) ? 25 : item.Has("Gold") ? 6000 : item.Has("Silver") ? 1500 : 600;
    }
}
