using System.Text.Json.Nodes;
using Zarn.League.Tests.Events;
using Zarn.League.World;

namespace Zarn.League.Tests.Past;

/// <summary>Events that were announced by other rules than today's.</summary>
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
        Guid[] four = [.. old.Athletes(Position.QB, Position.RB, Position.WR, Position.TE).Select(athlete => EventStore.Card(athlete, ItemType.FreeAgent))];
        Assert.Equal(0.8, (double)old["SalaryRules"]!["FreeAgent"]!);
        Assert.Equal(200, (await player.Register(old, [EventStore.Card(star, ItemType.FreeAgent), .. four])).Status);

        await league.Server.Jump(new DateTime(2025, 9, 17, 0, 0, 0, DateTimeKind.Utc));
        await league.Server.CatchUp();
        await player.SignIn();
        JsonNode current = await Next(week: 3);
        Assert.Equal(1, (double)current["SalaryRules"]!["FreeAgent"]!);
        four = [.. current.Athletes(Position.QB, Position.RB, Position.WR, Position.TE).Select(athlete => EventStore.Card(athlete, ItemType.FreeAgent))];
        Assert.Equal(2003, (await player.Register(current, [EventStore.Card(Star(current), ItemType.FreeAgent), .. four])).Code);

        async Task<JsonNode> Next(int week) => (await player.Events(week)).First(contest => (string)contest["Type"]! == "Exhibition");

        // Whoever is dear breaks the cap, which is told later than a card that nobody has.
        static Athlete Star(JsonNode contest) => contest["Players"]!.AsArray().OrderBy(athlete => (int)athlete!["Salary"]!)
            .Select(athlete => EventStore.World.Athlete((Guid)athlete!["ZarnId"]!)).First(athlete => !EventStore.IsLent(athlete));
    }
}
