/*
 * Checks what an event works out from its games, its salary rules and its line-up rules, and how
 * its type and category are read from JSON. The helpers at the end build the data: Game adds a
 * schedule to the season and keeps its key, and Event hands the same season to the event, which
 * finds the schedules there. Times are hours from a fixed server time, which the constructor sets
 * after resetting the static state.
 */
using Zarn.Core.Json;
using Zarn.Events;
using Zarn.SportsData;
using Zarn.SportsData.Schedules;
using Zarn.Store.Cards;

namespace Zarn.Game.Tests.Events;

public sealed class ZarnEventTests : IDisposable
{
    private static readonly DateTime _now = new(2025, 9, 7, 18, 0, 0, DateTimeKind.Utc);

    /// <summary>
    /// Shared by Game and Event within one test case; xUnit makes a new instance of the class for
    /// each case, so no schedules carry over.
    /// </summary>
    private readonly GameplayScheduleManager _season = new();

    public ZarnEventTests()
    {
        Statics.Reset();
        TimeUtils.ServerTime = () => _now;
    }

    public void Dispose() => Statics.Reset();

    /// <summary>
    /// One live game makes the event live even if others are still to come, and an upcoming one
    /// outweighs those that ended. Without games, or with unknown ones alone, the event is invalid,
    /// but an ended game beside an unknown one makes it past.
    /// </summary>
    [Theory]
    [InlineData(EventStatus.Invalid)]
    [InlineData(EventStatus.Invalid, ScheduleStatus.Unknown)]
    [InlineData(EventStatus.Upcoming, ScheduleStatus.Ended, ScheduleStatus.Upcoming)]
    [InlineData(EventStatus.Live, ScheduleStatus.Ended, ScheduleStatus.Upcoming, ScheduleStatus.Live)]
    [InlineData(EventStatus.Past, ScheduleStatus.Ended, ScheduleStatus.Unknown)]
    public void The_status_of_an_event_follows_from_its_games(EventStatus expected, params ScheduleStatus[] games)
    {
        ZarnEvent zarnEvent = Event([.. games.Select((status, i) => Game($"{i}", status, hours: i))]);
        zarnEvent.RefreshEventStatus();
        Assert.Equal(expected, zarnEvent.EventStatus);
        Assert.Equal(expected == EventStatus.Live ? ScheduleStatus.Live : null, zarnEvent.LiveSchedule?.Status);
    }

    [Fact]
    public void The_next_game_is_the_last_upcoming_one_or_else_the_first_one()
    {
        Assert.Equal("c", $"{Event(Game("a", ScheduleStatus.Ended, -4), Game("b", ScheduleStatus.Upcoming, 1), Game("c", ScheduleStatus.Upcoming, 4)).GetNextGameSchedule()!.GameKey}");
        // Without an upcoming game the first one is taken, even though the second is live.
        Assert.Equal("d", $"{Event(Game("d", ScheduleStatus.Ended, -4), Game("e", ScheduleStatus.Live, -1)).GetNextGameSchedule()!.GameKey}");
        Assert.Null(Event().GetNextGameSchedule());
    }

    /// <summary>
    /// The game counts from about two minutes before its kick-off, between 2.1 and 1.9. From then
    /// on the status decides and not the clock: 200 minutes after the start a game is still on
    /// unless it has ended.
    /// </summary>
    [Theory]
    [InlineData(2.1, ScheduleStatus.Upcoming, false)]
    [InlineData(1.9, ScheduleStatus.Upcoming, true)]
    [InlineData(-0.01, ScheduleStatus.Upcoming, true)]
    [InlineData(-200, ScheduleStatus.Live, true)]
    [InlineData(-200, ScheduleStatus.Unknown, true)]
    [InlineData(-200, ScheduleStatus.Ended, false)]
    public void A_game_of_the_player_is_on_from_shortly_before_its_kick_off_to_its_end(double minutes, ScheduleStatus status, bool isOn)
    {
        ZarnEvent zarnEvent = Event(Game("a", status, minutes / 60));
        IEventManager events = new Contests(zarnEvent);
        // Without a line-up the game is not the player's own, whatever its time and status.
        Assert.False(events.IsOwnGameOn());
        zarnEvent.Lineup = new EventLineup();
        Assert.Equal(isOn, events.IsOwnGameOn());
    }

    [Fact]
    public void A_newcomers_cards_are_for_the_next_game_that_leaves_a_minute_for_a_line_up()
    {
        // The hours come to 3 hours, 72 seconds and 36 seconds. The last is sooner but leaves less
        // than a minute, and the list is out of order so that the first entry is not the answer by
        // chance.
        ZarnEvent[] events = [Event(Game("later", ScheduleStatus.Upcoming, 3)), Event(Game("next", ScheduleStatus.Upcoming, 0.02)), Event(Game("now", ScheduleStatus.Upcoming, 0.01))];
        foreach (ZarnEvent one in events)
            one.RefreshEventStatus();
        Assert.Equal("next", $"{Kickoffs.FindGameOfGift(events)!.GameKey}");
    }

    /// <summary>
    /// Halves go to the even number: 15 × 1.5 = 22.5 becomes 22, and 25 × 1.5 = 37.5 becomes 38. A
    /// null means that the card has no salary in this event.
    /// </summary>
    [Theory]
    [InlineData(CardRarity.Common, 15, 15)]
    [InlineData(CardRarity.Premium, 15, 22)]
    [InlineData(CardRarity.Premium, 25, 38)]
    [InlineData(CardRarity.FreeAgent, 15, 12)]
    [InlineData(CardRarity.Unique, 15, null)]
    public void A_card_costs_what_its_rarity_makes_of_the_athletes_salary(CardRarity rarity, int salary, int? expected)
    {
        CardValue card = new() { ZarnId = Guid.NewGuid(), CardType = rarity };
        // The other athlete comes first with a salary of 1, so a lookup that ignored ZarnId would
        // give a wrong price.
        ZarnEvent zarnEvent = new() { Players = [new Player(Guid.NewGuid(), 1), new Player(card.ZarnId, salary)], SalaryRules = new SalaryRules { Premium = 1.5 } };
        Assert.Equal(expected, zarnEvent.GetSalaryForPlayer(card));
        Assert.Null(new ZarnEvent().GetSalaryForPlayer(card));
    }

    [Fact]
    public void A_type_that_this_version_does_not_know_keeps_its_name()
    {
        ZarnEvent later = JsonHelper.ParseJson<ZarnEvent>("""{"Type":"Legend","EventCategory":"special"}""")!;
        // The text is kept as it came, even in lower case, beside the value read from it; an
        // unknown type becomes Invalid.
        Assert.Equal(("Legend", ZarnEventType.Invalid, "special", ZarnEventCategory.Special), (later.TypeStr, later.Type, later.EventCategoryStr, later.EventCategory));
        Assert.Equal(("Pro", "Regular"), (new ZarnEvent { Type = ZarnEventType.Pro }.TypeStr, new ZarnEvent().EventCategoryStr));
    }

    [Fact]
    public void Rules_say_what_a_collection_lacks()
    {
        ZarnEvent zarnEvent = Event(Game("a", ScheduleStatus.Upcoming, 1)) with { Constraint = new Constraint { ActiveSlots = 5 } };
        // The event's only game is GB against CHI, so the passer of SEA does not count. That
        // leaves one QB and, by quantity, two RB.
        CardValue[] cards = [Card(CardPosition.QB, TeamId.GB), Card(CardPosition.QB, TeamId.SEA), Card(CardPosition.RB, TeamId.CHI) with { Quantity = 2 }];
        CardTypeRule passers = new() { Position = CardPosition.QB, Min = 2 }, runners = new() { Position = CardPosition.RB, Min = 2 }, kickers = new() { Position = CardPosition.K, Min = 1, Max = 1 };

        ZarnEvent strict = zarnEvent with { Rules = new EventRules { Positions = [passers, runners, kickers], Rarities = [new CardRarityRule { Rarity = CardRarity.Premium, Min = 1 }] } };
        // The runners are complete with 2 of 2, while the passers have 1 of 2 and no card is
        // Premium. The rarity comes before the position.
        Assert.Equal([new RequiredRule(RuleTag.Premium, 1, 0), new RequiredRule(RuleTag.QB, 2, 1)], strict.EvaluateRules(cards));
        ZarnEvent lending = zarnEvent with { Rules = new EventRules { Positions = [passers], Rarities = [new CardRarityRule { Rarity = CardRarity.FreeAgent, Max = 1 }] } };
        // At most one free agent in five slots means four cards of the player's own, and the
        // collection has three that count: one QB and two RB.
        Assert.Equal([new RequiredRule(RuleTag.FreeAgent, 4, 3)], lending.EvaluateRules(cards));
        Assert.Empty((strict with { IsOpenToAll = true }).EvaluateRules(cards));
    }

    private static CardValue Card(CardPosition position, TeamId team) => new() { Position = position, Team = team, CardType = CardRarity.Common, Quantity = 1 };

    private ZarnEvent Event(params ZarnGame[] games) => new() { Games = [.. games], SeasonGames = _season };

    /// <summary>
    /// The status is passed in and not derived from the time, so a test can combine them freely.
    /// </summary>
    private ZarnGame Game(string key, ScheduleStatus status, double hours) =>
        new(_season.Add(new Schedule { GameKey = new GameId(key), DateTimeUTC = _now.AddHours(hours), HomeTeam = TeamId.GB, AwayTeam = TeamId.CHI }, status).GameKey);
}
