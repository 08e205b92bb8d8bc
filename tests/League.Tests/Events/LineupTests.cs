/*
 * Checks what registering a line-up does to a player's collection and which requests the league
 * refuses. The tests choose cards through Fan, give the player the ones that must be owned,
 * register them and then compare the numbers held with what they were before. Free agents are
 * fielded without being given. Each test has a league of its own, and the steps within a test
 * build on each other, because a new line-up replaces the one before it.
 */
using System.Text.Json.Nodes;
using Zarn.League.World;

namespace Zarn.League.Tests.Events;

public sealed class LineupTests
{
    [Fact]
    public async Task Cards_leave_the_collection_with_the_lineup_and_come_back_without_it()
    {
        await using TestLeague league = await Fan.Start();
        Player player = await league.SignIn();
        JsonNode contest = await player.Event("Rookie");
        Guid[] cards = contest.Choose(ItemType.Common, Fan.Five), bench = contest.Choose(ItemType.Common, Position.K);
        // A player with two copies of a card can field it twice.
        cards[3] = cards[2];
        // The doubled card stands twice in the list, so the player gets two copies of it, just
        // enough for both places.
        await league.Give(player, [.. cards, .. bench]);

        JsonNode first = (await player.Register(contest, cards, bench, key: "registerlineup:1")).Json;
        Assert.Equal((int)first["Salary"]!, cards.Sum(card => Salary(contest, card)));
        // Each slot needs its own HashCode across line-up and bench, also the two that hold the
        // same card.
        Assert.Distinct(first["ActiveSlots"]!.AsArray().Concat(first["BenchedSlots"]!.AsArray()).Select(slot => (int)slot!["HashCode"]!));
        // Both copies are in the line-up, so none is left in the collection.
        Assert.Equal(0, await player.Held(cards[2]));
        // A request repeated with the same key gets the first answer word for word, although the
        // player no longer holds the cards that it names.
        Assert.Equal(first.ToJsonString(), (await player.Register(contest, cards, bench, key: "registerlineup:1")).Text);

        Guid[] free = contest.Choose(ItemType.FreeAgent, Fan.Five);
        JsonNode second = (await player.Register(contest, free)).Json;
        Assert.Equal((string)first["Id"]!, (string)second["Id"]!);
        // The second line-up keeps the Id of the first and gives its cards back: two copies of the
        // doubled one and one from the bench. The free agents that replace them don't enter the
        // collection.
        Assert.Equal((2, 1), (await player.Held(cards[2]), await player.Held(bench[0])));
        Assert.Equal(0, await player.Held(free[0]));

        // A line-up without cards removes the one that is there. Doing it again is refused with
        // 2007, as there is nothing left to remove.
        Assert.Equal("{}", (await player.Register(contest, [])).Text);
        Assert.Equal(2007, (await player.Register(contest, [])).Code);
        var weeks = new { Weeks = new[] { new { SeasonWeek = 1, SeasonYear = 2025, SeasonType = 1 } } };
        Assert.Empty((await player.Backend("events", "events/lineups/weekly", weeks)).Json["PlayerLineups"]!.AsArray());
    }

    [Fact]
    public async Task Every_rule_has_its_code()
    {
        await using TestLeague league = await Fan.Start();
        Player player = await league.SignIn();
        JsonNode exhibition = await player.Event("Exhibition"), rookie = await player.Event("Rookie"), pro = await player.Event("Pro");
        Guid[] free = exhibition.Choose(ItemType.FreeAgent, Fan.Five), premium = pro.Choose(ItemType.Premium, Fan.Five);
        // The five highest salaries of the game, whatever the positions. The player gets these
        // cards below, so that the refusal is about their price and not about ownership.
        Guid[] stars = [.. rookie["Players"]!.AsArray().OrderByDescending(athlete => (int)athlete!["Salary"]!).Take(5)
            .Select(athlete => EventStore.Card(EventStore.World.Athlete((Guid)athlete!["ZarnId"]!), ItemType.Common))];
        // An athlete with cards whose id appears nowhere in the event's JSON, so he plays in
        // another game.
        Athlete stranger = EventStore.World.Athletes.First(athlete => athlete.HasCards && !exhibition.ToJsonString().Contains($"{athlete.ZarnId}", StringComparison.Ordinal));
        // Premium cards are given twice. That makes three places for one card the first number
        // that is too many.
        await league.Give(player, [.. premium, .. premium, .. stars]);

        // Each case holds a function, so its request is sent only when the loop reaches it. All
        // cases share one league and one player, which works because a refused request leaves
        // nothing behind.
        foreach ((string what, int code, Func<Task<Reply>> send) in new (string, int, Func<Task<Reply>>)[]
        {
            ("an unknown event", 2000, () => player.Register(JsonNode.Parse($"{{\"Id\":\"{Guid.NewGuid()}\"}}")!, free)),
            ("four cards", 2002, () => player.Register(exhibition, free[..4])),
            ("three on the bench", 2002, () => player.Register(exhibition, free, free[..3])),
            ("a card that nobody gave him", 2003, () => player.Register(rookie, [.. free[..4], EventStore.Card(stranger, ItemType.Common)])),
            ("a free agent in two places", 2003, () => player.Register(exhibition, [.. free[..3], free[2], free[4]])),
            ("three of two copies", 2003, () => player.Register(pro, [premium[0], premium[0], premium[0], premium[1], premium[2]])),
            ("an athlete of another game", 2004, () => player.Register(exhibition, [.. free[..4], EventStore.Card(stranger, ItemType.FreeAgent)])),
            ("stars alone", 2005, () => player.Register(rookie, stars)),
            ("two quarterbacks", 2006, () => player.Register(exhibition, exhibition.Choose(ItemType.FreeAgent, Position.QB, Position.QB, Position.WR, Position.WR, Position.TE))),
            ("owned cards among free agents", 2006, () => player.Register(exhibition, premium)),
            ("no premium card", 2006, () => player.Register(pro, free)),
            ("a free agent on the bench", 2006, () => player.Register(pro, premium, [free[0]])),
            ("a swap without a line-up", 2007, () => player.Event(exhibition, "lineups/swap", new { Swaps = Array.Empty<object>() })),
        })
        {
            Reply reply = await send();
            Assert.True(reply.Status == 409 && reply.Code == code, $"{what}: {reply.Text}");
        }

        // One minute is enough here to get past the kick-off, after which a line-up that was fine
        // before is refused with 2001.
        await league.Server.Jump(league.Server.Now.AddMinutes(1));
        Assert.Equal(2001, (await player.Register(exhibition, free)).Code);
        // Both copies are still there, so none of the refused requests kept a card.
        Assert.Equal(2, await player.Held(premium[0]));
    }

    [Fact]
    public async Task Cards_that_were_given_up_play_on_but_do_not_come_back()
    {
        await using TestLeague league = await Fan.Start();
        Player player = await league.SignIn();
        JsonNode contest = await player.Event("Rookie");
        Guid[] cards = contest.Choose(ItemType.Common, Fan.Five), free = contest.Choose(ItemType.FreeAgent, Fan.Five);
        await league.Give(player, cards);
        await player.Register(contest, cards);
        // The inventory is deleted while the cards are in the line-up. The event still has a score
        // for them, but replacing them with free agents must not bring them back.
        Assert.Equal(200, (await player.Call("playerInventory/deleteInventory", new { player.ProfileId })).Status);
        Assert.NotNull(await player.Score(contest));
        Assert.Equal(200, (await player.Register(contest, free)).Status);
        Assert.Equal(0, await player.Held(cards[0]));
    }

    /// <summary>
    /// Goes from the card to its athlete and from there to the salary that this event lists for
    /// him. It throws if the card is unknown or the athlete doesn't play in the event.
    /// </summary>
    private static int Salary(JsonNode contest, Guid card)
    {
        Guid athlete = EventStore.Content.Items.First(item => item.ItemId == card).Card!.ZarnId;
        return (int)contest["Players"]!.AsArray().First(one => (Guid)one!["ZarnId"]! == athlete)!["Salary"]!;
    }
}
