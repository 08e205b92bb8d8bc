/*
 * Checks what the event screens decide: which events, cards, places and texts they show, and how
 * they react to presses, time and new data. Each test builds an EventWeekend, whose events, purse,
 * claims and steps it changes, and hands its Services to a model or a page. Models are asked
 * directly, and pages are put on a ClientStage or shown by a UI.Player, which presses and lets
 * time pass. Changes to the weekend reach a page that is already open, so many tests change it
 * midway. The private helpers at the end open a registration and press its rows.
 */
using System.Numerics;
using Material.Icons;
using Zarn.Engine.Input;
using Zarn.Events;
using Zarn.Events.Claims;
using Zarn.Events.Configuration;
using Zarn.Events.Selection;
using Zarn.EventScreens;
using Zarn.EventScreens.Details;
using Zarn.EventScreens.Hub;
using Zarn.EventScreens.Panels;
using Zarn.EventScreens.Registration;
using Zarn.EventScreens.Summary;
using Zarn.Ftue.Scripted;
using Zarn.Shop.Panels;
using Zarn.SportsData;
using Zarn.SportsData.Schedules;
using Zarn.SportsData.Scores;
using Zarn.Store;
using Zarn.Store.Cards;
using Zarn.UI.Cards;
using Zarn.UI.Fields;
using Zarn.UI.Lineups;
using Zarn.UI.Sounds;
using Zarn.UI.Tabs;

namespace Zarn.Game.Tests.Events;

/// <summary>The decisions behind the event screens.</summary>
public sealed class EventScreenModelTests
{
    [Fact]
    public void A_play_tells_of_touchdowns_first_and_then_of_all_that_was_added()
    {
        Guid booster = Guid.NewGuid();
        StatsScores yards = new() { Quarter = 2, QuarterRemainingSeconds = 100, Action = "Receiving Yards", ActionValue = (ScoreAction)1, FantasyPoints = 1.2f, PlayerAbilityPoints = 0.3f, BoosterPoints = 0.5f };
        StatsScores nothing = new() { Quarter = 2, QuarterRemainingSeconds = 100, Action = "Targets" };
        StatsScores touchdown = new() { Quarter = 2, QuarterRemainingSeconds = 100, Action = "Receiving Touchdowns", ActionValue = (ScoreAction)2, FantasyPoints = 6, ModifierPoints = 3, BoosterPoints = 1 };
        CardScore card = new() { HashCode = 4, StatsScores = [new() { Quarter = 1 }, yards, nothing, touchdown, new() { Quarter = 2, QuarterRemainingSeconds = 60 }] };
        ModifierScores modifier = new() { Action = (ScoreAction)2, CardHashCode = 4, ModifierHashCode = 7 };

        // Scores with the same quarter and time left form one play. The three at 100 seconds are
        // the first, the one at 60 seconds is the second, and the one of quarter 1 is left out.
        IReadOnlyList<IReadOnlyList<StatsScores>> plays = PlayPointLines.GetPlays(card, quarter: 2);
        Assert.Equal([3, 1], plays.Select(static play => play.Count));
        IReadOnlyList<PointLine> lines = PlayPointLines.GetLines(plays[0], card, [modifier], [new ModifierActivation { ModifierHashCode = 7, ModifierId = booster }]);
        // The touchdown leads although it came last. The coach's booster is summed over the play,
        // 0.5 + 1 = 1.5, and so belongs to no single score. "Targets" brought no points and has no
        // line. The modifier's line gets its id from the activation with the same hash code 7.
        Assert.Equal(
            [
                new(PointSource.Fantasy, 6, touchdown),
                new(PointSource.Fantasy, 1.2f, yards),
                new(PointSource.CardBooster, 0.3f, yards),
                new(PointSource.CoachBooster, 1.5f),
                new(PointSource.Modifier, 3, touchdown, booster),
            ],
            lines);
    }

    /// <summary>All cards of an athlete have the same salary, so one without a booster is never the better choice.</summary>
    [Fact]
    public void The_strongest_card_of_an_athlete_is_listed_first_and_the_lent_one_last()
    {
        EventWeekend weekend = new();
        ZarnEvent game = weekend.Add("Sunday Early", 66, EventStatus.Upcoming, (TeamId.GB, TeamId.NYJ))[0];
        CardValue[] athletes = [.. EventWeekend.Cards.Take(2)];
        // Each athlete gets four copies with the boosters out of order, so that neither the given
        // order nor its reverse would pass.
        CardDetails[] pool = [.. athletes.SelectMany(static card => (double?[])[null, 0.08, 0.25, 0.15], static (card, booster) => new CardDetails(
            card with { Id = Guid.NewGuid(), Abilities = booster is { } value ? [new Ability { Value = value }] : [] }, Copy: 0, Salary: 5000))];
        CardSelection list = new(new LineupSelector(game, registered: null), weekend.Services.Content) { Order = OrderBy.SalaryAscending };

        list.Take(pool);

        foreach (CardValue athlete in athletes)
            Assert.Equal([0.25, 0.15, 0.08, null], list.Shown.Where(copy => copy.Card.ZarnId == athlete.ZarnId).Select(static copy => copy.Card.Ability?.Value));
    }

    [Fact]
    public void By_team_each_team_stands_once_with_those_who_play_elsewhere_at_its_end()
    {
        EventWeekend weekend = new();
        CardSelection list = new(new LineupSelector(weekend.Add("Sunday Early", 66, EventStatus.Upcoming, (TeamId.GB, TeamId.NYJ))[0], registered: null), weekend.Services.Content) { IsByTeam = true };
        list.Take([.. EventWeekend.Cards.Select(static (card, place) => new CardDetails(card, Copy: 0, Salary: 5000, IsInOtherLineup: place % 2 == 0))]);
        // There are as many first rows as teams only if the cards of each team stand together in
        // one run.
        Assert.Equal(EventWeekend.Cards.DistinctBy(static card => card.Team).Count(), Enumerable.Range(0, list.Shown.Count).Count(list.IsFirstOfTeam));
        // OrderBy is stable and puts false before true. A team equals its sorted self just when
        // those who play elsewhere are at its end, whatever the order is otherwise.
        Assert.All(list.Shown.GroupBy(static copy => copy.Card.Team), static team => Assert.Equal(team.OrderBy(static copy => copy.IsInOtherLineup), team));
    }

    /// <summary>
    /// Thousands are cut off and not rounded, so 999,999 is 999K and not 1000K. From a million on
    /// the number is written in full. A range of one place is an ordinal, and one without an end
    /// gets a plus.
    /// </summary>
    [Theory]
    [InlineData(1, 1, "1st")]
    [InlineData(4, 10, "4-10")]
    [InlineData(10_000, 999_999, "10K-999K")]
    [InlineData(250_000, 1_000_000, "250K-1,000,000")]
    [InlineData(1_000_000, null, "1,000,000+")]
    public void Places_from_ten_thousand_to_a_million_are_shortened(int first, int? last, string expected)
    {
        using ClientStage client = new();
        LocalizationDB.Init(LanguageID.English);
        Assert.Equal(expected, $"{PrizePool.GetPlacesText(new LeaderboardRewardRankingConfig { RankStart = first, RankEnd = last })}");
    }

    [Theory]
    [InlineData(0u, false)]
    [InlineData(2u, true)]
    public void Where_no_free_agent_may_play_there_is_no_way_to_them(uint most, bool isOpen)
    {
        using ClientStage client = new();
        EventWeekend weekend = new();
        ZarnEvent game = weekend.Add("Sunday Early", 66, EventStatus.Upcoming, (TeamId.GB, TeamId.NYJ))[0];
        // Max = 0 forbids the rarity altogether, and then the third tab can't be pressed. The
        // first two tabs don't depend on it.
        game = game with { Rules = game.Rules with { Rarities = [new CardRarityRule { Rarity = CardRarity.FreeAgent, Max = most }] } };
        CardSelectionUI list = new(game, new CardSelection(new LineupSelector(game, registered: null), weekend.Services.Content), static () => throw new NotSupportedException(), static (_, _) => { });
        client.Stage.Root.Children.Add(list);
        Assert.Equal([true, true, isOpen], list.Find<SegmentedTabs>()!.SubMenuButtons.Select(static tab => tab.Interactable));
    }

    [Fact]
    public void Newcomers_begin_as_rookies_whatever_their_cards_allow()
    {
        using ClientStage client = new();
        EventWeekend weekend = new();
        ZarnEvent game = weekend.Add("Sunday Early", 66, EventStatus.Upcoming, (TeamId.GB, TeamId.NYJ))[0];
        Assert.Equal(4, Open());
        // The event and the cards stay the same. The steps alone, a line-up registered but no
        // event completed, move the opening tab from 4 to 2.
        weekend.FirstSteps.Value = new FirstSteps(LineupsRegistered: 1);
        Assert.Equal(2, Open());

        // The details are built anew for each call and aren't put on a stage, so the tabs are
        // looked for among hidden elements too.
        int Open() => new EventDetails(game, weekend.Services) { LineupSaved = static (_, _) => { } }.Find<SegmentedTabs>(withHidden: true)!.Current;
    }

    /// <summary>After signing in, the lists are often there before the league has told what the player has done.</summary>
    [Fact]
    public void The_pack_for_a_first_step_appears_in_every_list_as_soon_as_the_step_is_known()
    {
        using ClientStage client = new();
        EventWeekend weekend = new();
        weekend.OfferFirstRewards();
        weekend.FirstSteps.Value = FirstSteps.NotKnown;
        weekend.Add("Sunday Early", 66, EventStatus.Upcoming, (TeamId.GB, TeamId.NYJ));
        EventScreenServices services = weekend.Services;
        Element lists = new()
        {
            Place = Engine.Place.Fill(),
            Children = [new UpcomingEventView(services, static _ => { }), new MyEventsView(services, static _ => { }, static () => { }), new PastWeek(services, services.Weeks(), 0, static _ => { }, static () => { })],
        };
        client.Stage.Root.Children.Add(lists);
        client.Run(0.1);
        // The banners are there from the start but inactive, hence the search with hidden ones.
        // The same six elements are checked again below, so they must react to the steps without
        // the lists being built anew.
        MilestoneBanner[] banners = [.. lists.FindAll<MilestoneBanner>(withHidden: true)];
        Assert.Equal(6, banners.Length);
        Assert.DoesNotContain(banners, static banner => banner.Active);

        // No time passes between this change and the check, so the banners must appear at once.
        weekend.FirstSteps.Value = new FirstSteps(LineupsRegistered: 1, EventsCompleted: 1);
        Assert.All(banners, static banner => Assert.True(banner.Active));
    }

    [Fact]
    public void The_tabs_with_the_pack_for_a_first_event_are_marked_until_it_is_taken()
    {
        using ClientStage client = new();
        EventWeekend weekend = new();
        weekend.OfferFirstRewards();
        weekend.Add("Sunday Early", 66, EventStatus.Upcoming, (TeamId.GB, TeamId.NYJ));
        EventsMenu menu = new(weekend.Services);
        client.Stage.Root.Children.Add(menu);
        Assert.Equal([false, false, false], Marked());
        weekend.FirstSteps.Value = new FirstSteps(LineupsRegistered: 1, EventsCompleted: 1);
        // The open tab has no mark, because its pack is already in sight. After the change to the
        // past events the mark moves from the third tab to the first.
        Assert.Equal([false, true, true], Marked());
        menu.ShowPage(EventViewMode.Past);
        Assert.Equal([true, true, false], Marked());
        // A pack that is on its way to the player counts as taken, though its offer is still in
        // the list.
        weekend.Purse.OnTheirWay.Value = weekend.Purse.Offers.Value.Keys.ToHashSet();
        Assert.Equal([false, false, false], Marked());

        IEnumerable<bool> Marked()
        {
            // Gives the tabs a second to add or drop their badges before these are counted.
            client.Run(1);
            return menu.FindAll<SegmentedTab>().Select(static tab => tab.Find<Badge>() is not null);
        }
    }

    [Fact]
    public void A_contest_is_listed_with_the_difficulty_that_has_the_line_up()
    {
        // Add returns one event for each difficulty of a contest, and together they are a group.
        // Without a line-up the first difficulty represents it in the list of upcoming events, and
        // with one it is the difficulty entered.
        EventWeekend weekend = new();
        ZarnEvent[] open = weekend.Add("Sunday Early", 66, EventStatus.Upcoming, (TeamId.GB, TeamId.NYJ));
        ZarnEvent[] entered = weekend.Add("Sunday Night", 74, EventStatus.Upcoming, (TeamId.KC, TeamId.SF));
        ZarnEvent[] missed = weekend.Add("Thursday Night", -1, EventStatus.Live, (TeamId.DEN, TeamId.LAR));
        EventWeekend.Register(entered[2], 0, 1, 2, 3, 4);
        IReadOnlyList<ZarnEvent> all = weekend.Contests.AvailableEvents.Value;

        Assert.Equal([open[0]], all.At(EventPanelLocation.Upcoming));
        Assert.Equal([entered[2]], all.At(EventPanelLocation.MyEventsRegistered));
        // The live contest has no line-up, so it belongs neither to the player's live events nor
        // to the past ones.
        Assert.Empty(all.At(EventPanelLocation.MyEventsLive, EventPanelLocation.Past));
        Assert.Equal(missed, all.GetGroup(missed[3]));

        // Another device can register for a second difficulty. Both play, and both win rewards.
        EventWeekend.Register(entered[0], 5, 6, 7, 8, 9);
        Assert.Equal([entered[0], entered[2]], all.At(EventPanelLocation.MyEventsRegistered));
    }

    /// <summary>
    /// When no game is running, the league's clock jumps to eight minutes before the next kick-off. A countdown across the jump would be
    /// wrong.
    /// </summary>
    [Fact]
    public void A_kick_off_to_which_league_time_will_jump_has_no_countdown()
    {
        EventWeekend weekend = new() { LongestWait = TimeSpan.FromMinutes(8) };
        Kickoffs kickoffs = weekend.Services.Kickoffs;
        // Adds an event that begins this many hours from now and returns its kick-off. Negative
        // hours mean that it has begun.
        DateTime Add(double hours, EventStatus status = EventStatus.Upcoming) => weekend.Add("Sunday", hours, status, (TeamId.GB, TeamId.NYJ))[0].GetKickoff();
        DateTime later = Add(66), next = Add(3);
        Add(-0.1, EventStatus.Live);
        // A second event at the same hour as next. The two count as one kick-off below, so later
        // has 1 before it and not 2, and the live game isn't counted either.
        Add(3);
        Assert.Equal((false, false), (kickoffs.CanCountDown(next), kickoffs.CanCountDown(later)));
        Assert.Equal((0, 1), (kickoffs.CountBefore(next), kickoffs.CountBefore(later)));
        // 0.1 hours are 6 minutes, which is within the longest wait of 8, so the clock won't jump
        // before this kick-off.
        Assert.True(kickoffs.CanCountDown(Add(0.1)));
        // Without a longest wait the clock doesn't jump, and even a kick-off in 66 hours can be
        // counted down.
        Assert.True((kickoffs with { LongestWait = null }).CanCountDown(later));
    }

    /// <summary>The next game may begin soon after the one that is on, and nothing changes about the events until then.</summary>
    [Fact]
    public void A_countdown_begins_as_soon_as_it_is_right()
    {
        using UI.Player player = new();
        EventWeekend weekend = new() { LongestWait = TimeSpan.FromMinutes(8) };
        weekend.Add("Sunday Early", -0.1, EventStatus.Live, (TeamId.GB, TeamId.NYJ));
        // Two seconds more than the longest wait. After the 3.5 seconds below, less than 8 minutes
        // are left and the countdown becomes right, though no event has changed.
        DateTime soon = TimeUtils.ServerTime() + TimeSpan.FromSeconds(8 * 60 + 2);
        player.Show(new KickoffTitle(weekend.Services.Kickoffs, soon, Texts.Limited_Offer_Reset_Time));
        player.Show(new NextKickoff(weekend.Services.Kickoffs)).Show(soon);
        Assert.Equal((true, true), (player.Sees(Texts.Limited_Offer_End), player.Sees(Texts.Events_AfterGame)));
        Assert.True(player.Sees(Texts.Events_FirstKickoffAfterGame));
        player.Wait(3.5);
        Assert.Equal((true, false), (player.Sees(Texts.Limited_Offer_Reset_Time), player.Sees(Texts.Events_AfterGame)));
        Assert.True(player.Sees(Texts.Events_FirstKickoffIn));
    }

    [Fact]
    public void Only_the_next_game_begins_after_the_longest_wait()
    {
        using UI.Player player = new();
        EventWeekend weekend = new() { LongestWait = TimeSpan.FromMinutes(8) };
        weekend.Add("Afternoon", -0.1, EventStatus.Live, (TeamId.KC, TeamId.SF));
        // The clock jumps to 8 minutes before this kick-off once the live game is over, so the
        // wait after the game can be told. For the later one nothing but the number of kick-offs
        // before it is certain.
        DateTime next = weekend.Add("Sunday Early", 3, EventStatus.Upcoming, (TeamId.GB, TeamId.NYJ))[0].GetKickoff();
        DateTime own = weekend.Add("Sunday Late", 6, EventStatus.Upcoming, (TeamId.GB, TeamId.NYJ))[0].GetKickoff();
        NextKickoff headline = player.Show(new NextKickoff(weekend.Services.Kickoffs));
        Assert.Equal(["After the game, kick-off in", "8 min"], Told(next));
        Assert.Equal(["After 1 kick-off"], Told(own));

        string[] Told(DateTime kickoff)
        {
            // The same headline is used for both kick-offs, so the labels of the first must be
            // gone when the second is told.
            headline.Show(kickoff);
            return [.. headline.FindAll<Engine.Text.Label>().Select(static label => label.Text)];
        }
    }

    [Fact]
    public void Of_several_copies_each_press_changes_the_pressed_one()
    {
        EventWeekend weekend = new();
        LineupSelector lineup = new(weekend.Add("Sunday Early", 66, EventStatus.Upcoming, (TeamId.GB, TeamId.NYJ))[^1], registered: null);
        CardSelection list = new(lineup, weekend.Services.Content);
        // The three copies differ in nothing but their number, so a mix-up between them would show
        // just in which row is in use.
        list.Take([.. Enumerable.Range(0, 3).Select(static copy => new CardDetails(EventWeekend.Cards[1], copy, Salary: 5000))]);
        bool[] expected = new bool[3];
        // The presses lead from no copy in use over all three, after the fifth press, back to
        // none. With 1, 1, 2 the second row is taken and given back before the third is taken.
        foreach (int place in (int[])[1, 1, 2, 1, 0, 1, 2, 0])
        {
            lineup.Pick(list.PutInPlaceOf(list.Shown[place]));
            // Sorting after each press must not move a copy that is in use to another row, or the
            // next press would hit the wrong one.
            list.Sort();
            expected[place] = !expected[place];
            Assert.Equal(expected, list.Shown.Select(lineup.IsInUse));
        }
    }

    /// <summary>Some can't be chosen any more after a press, and go to the end of the list. The rows in sight mustn't move up for that.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_second_press_on_the_same_spot_takes_the_athlete_back(bool withEnter)
    {
        using UI.Player player = new();
        // With at most one of each position, taking an athlete rules out the others of his
        // position. That is what would reorder the list.
        EventRegistration page = Open(player, new CardTypeRule { Position = CardPosition.WR, Max = 1 }, new CardTypeRule { Position = CardPosition.QB, Max = 1 });
        RowList list = page.Find<RowList>()!;
        for (int row = 0; row < list.RowsInView.Last; row++)
        {
            Element pressed = list.ViewOf(row)!;
            // The spot is kept as a point and not as an element, because the second press must go
            // to whatever row is there by then.
            Vector2 at = pressed.CanvasArea.Centre;
            string name = pressed.Find<Card>()!.Face!.LastName;
            PressRow(player, list, at, withEnter);
            Assert.EndsWith(name, Assert.Single(page.Lineup.GetActiveLineupCards()).Name, StringComparison.OrdinalIgnoreCase);
            // The pause keeps the next press from counting as the second half of a double press,
            // which would be ignored.
            player.Wait(1);
            PressRow(player, list, at, withEnter);
            Assert.Empty(page.Lineup.GetActiveLineupCards());
            player.Wait(1);
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_double_press_takes_one_athlete_although_the_next_place_shows_others(bool withEnter)
    {
        using UI.Player player = new();
        // One of each position is required, so the list offers receivers for the first place and
        // running backs as soon as that is filled. The same spot then holds another athlete.
        EventRegistration page = Open(player, new CardTypeRule { Position = CardPosition.WR, Min = 1 }, new CardTypeRule { Position = CardPosition.RB, Min = 1 });
        RowList list = page.Find<RowList>()!;
        Vector2 at = list.ViewOf(0)!.CanvasArea.Centre;
        PressRow(player, list, at, withEnter);
        PressRow(player, list, at, withEnter);
        Assert.Equal(CardPosition.WR, Assert.Single(page.Lineup.GetActiveLineupCards()).Position);
        // After a second the same press is meant for the new list, and takes the running back.
        player.Wait(1);
        PressRow(player, list, at, withEnter);
        Assert.Equal([CardPosition.WR, CardPosition.RB], page.Lineup.GetActiveLineupCards().Select(static card => card.Position));
    }

    [Fact]
    public void In_a_long_line_up_the_next_place_comes_into_sight()
    {
        using UI.Player player = new();
        // Sixteen places are more than fit side by side. Without rules and with a high cap every
        // press below takes an athlete.
        EventRegistration page = Open(player, static contest => contest with { Rules = new EventRules(), Constraint = new Constraint { ActiveSlots = 7, BenchedSlots = 9, SalaryCap = 100_000 } });
        LineupRow[] rows = [.. page.FindAll<LineupRow>()];
        for (int taken = 1; taken <= 9; taken++)
        {
            RowList list = page.Find<RowList>()!;
            // Brings the row into view without an animation, as ViewOf is asked for it right away.
            list.JumpTo(taken - 1, immediately: true);
            player.Press(list.ViewOf(taken - 1)!);
            // The first seven athletes fill the active row, and the rest go to the bench. After 7
            // the next place is the first of the bench, after 9 its third. Both rows are measured
            // against the edges of the active row.
            Area next = (taken < 7 ? rows[0].Places[taken] : rows[1].Places[taken - 7]).CanvasArea;
            Assert.True(next.Left >= rows[0].CanvasArea.Left && next.Right <= rows[0].CanvasArea.Right, $"The place after {taken} is out of sight.");
        }
        Assert.True(rows[1].CanvasArea.Right < page.FindAll<Notice>().First().CanvasArea.Left);
    }

    [Fact]
    public void The_salary_warning_pulsates_when_the_line_up_changes_and_then_rests()
    {
        using UI.Player player = new();
        EventRegistration page = Open(player, static contest =>
        {
            // Registered before the page opens, so the line-up is over the lowered cap from the
            // beginning and the warning is already there.
            EventWeekend.Register(contest, 0, 1, 2, 3, 5);
            return contest with { Constraint = contest.Constraint with { SalaryCap = 1000 } };
        });
        Tag warning = page.Find<RegistrationRequirements>()!.Find<Tag>()!;
        LineupRow places = page.Find<LineupRow>()!;
        player.Wait(2);
        Assert.Equal(1, warning.Scale.X);
        // Pressing a place doesn't change the line-up yet, so the warning stays at rest. It
        // pulsates only after the athlete has been taken out.
        player.Press(places.Places[0]);
        Assert.Equal(1, warning.Scale.X);
        player.Press(places.Places[0]);
        player.Press(Texts.Registration_TakeOut);
        // Every half second it has its own size for a moment.
        player.Wait(0.2);
        Assert.True(warning.Scale.X > 1);
    }

    [Fact]
    public void An_athlete_is_taken_out_by_keyboard_and_the_next_arrow_leads_to_the_emptied_place()
    {
        using UI.Player player = new();
        EventRegistration page = Open(player, static contest => contest with { Rules = new EventRules(), Constraint = new Constraint { ActiveSlots = 2, BenchedSlots = 1, SalaryCap = 100_000 } });
        // Three presses fill both active places and then the one on the bench, which is emptied
        // again below.
        for (int row = 0; row < 3; row++)
            player.Press(page.Find<RowList>()!.ViewOf(row)!);
        CardPlace bench = page.FindAll<LineupRow>().Last().Places[0];
        while (!IsOn(bench))
            player.Tab();

        // Enter opens the menu, and in the menu it takes him out.
        for (int i = 0; i < 2; i++)
        {
            player.Enter();
            player.Wait(0.5);
        }
        Assert.True(page.Lineup.BenchSlots[0].IsEmpty);
        // The line-up can be saved, but the arrows don't jump to the main button.
        player.Press(Key.Down);
        Assert.True(IsOn(bench));

        // The selected element may be a part inside the place, so it is enough that the place
        // holds it.
        bool IsOn(Element element) => element.Holds(player.Stage.Input.Selected?.Owner);
    }

    [Fact]
    public void Ending_a_search_restores_the_list()
    {
        using UI.Player player = new();
        EventWeekend weekend = new();
        ZarnEvent contest = weekend.Add("Sunday Early", 66, EventStatus.Upcoming, (TeamId.GB, TeamId.NYJ))[2];
        EventRegistration page = player.Show(new EventRegistration(contest, weekend.Services) { LineupSaved = static (_, _) => { } });
        SegmentedTabs views = page.Find<SegmentedTabs>()!;
        // Another view and a filter are chosen first. A search that went back to the starting
        // state, and not to the player's own, would then be noticed.
        views.Choose(1);
        page.Find<FilterChips>()!.Choose((int)CardPosition.WR);
        player.Wait(0.1f);
        int before = page.FindAll<CardEntry>().Count();

        // The second round makes sure that the first search left nothing behind that spoils the
        // next one.
        for (int i = 0; i < 2; i++)
        {
            page.FindAll<IconButton>().First(static button => button.Icon == MaterialIconKind.Magnify).Click();
            // The tabs are out of the tree while the search is open and come back with it closed.
            Assert.False(views.ActiveInTree);
            page.Find<TextField>()!.Text = "delgado";
            player.Wait(0.1f);
            Assert.Equal("DELGADO", Assert.Single(page.FindAll<CardEntry>()).Find<Card>()!.Face!.LastName.ToUpperInvariant());
            page.FindAll<IconButton>().Last(static button => button.Icon == MaterialIconKind.Close).Click();
            player.Wait(0.1f);
            Assert.True(views.ActiveInTree);
            Assert.Equal((1, before), (views.Current, page.FindAll<CardEntry>().Count()));
        }
    }

    [Fact]
    public void Positions_without_a_card_cannot_be_chosen()
    {
        using UI.Player player = new();
        EventWeekend weekend = new();
        ZarnEvent contest = weekend.Add("Sunday Early", 66, EventStatus.Upcoming, (TeamId.GB, TeamId.NYJ))[2];
        EventRegistration page = player.Show(new EventRegistration(contest, weekend.Services) { LineupSaved = static (_, _) => { } });
        // None is the chip for all positions and can always be pressed. Among the free agents
        // there are only receivers, so the other positions are closed there.
        Assert.Equal([CardPosition.None, CardPosition.QB, CardPosition.RB, CardPosition.WR, CardPosition.TE, CardPosition.K], Open());
        player.Press(Texts.Registration_FreeAgents);
        Assert.Equal([CardPosition.None, CardPosition.WR], Open());

        // The number of a chip in its menu is that of the position, which allows the cast.
        CardPosition[] Open() => [.. page.Find<FilterChips>()!.SubMenuButtons.Where(static chip => chip.Interactable).Select(static chip => (CardPosition)chip.MenuIndex)];
    }

    [Fact]
    public void The_cards_of_all_rarities_are_counted_also_while_only_one_is_shown()
    {
        using UI.Player player = new();
        EventRegistration page = Open(player);
        page.FindAll<IconButton>().First(static button => button.Icon == MaterialIconKind.TuneVariant).Click();
        // The first group of chips filters by position and the last by rarity, and both filters
        // apply together.
        page.FindAll<FilterChips>().Last().Choose((int)CardRarity.Legendary);
        player.Wait(0.1);
        Assert.Equal(3, page.Find<RowList>()!.Count);
        // Three legendary cards are listed, but the count is still that of all ten.
        Assert.True(player.Sees(Texts.Registration_CardCount(10)));

        page.Find<FilterChips>()!.Choose((int)CardPosition.QB);
        player.Wait(0.1);
        // The number on the chosen rarity does follow the position filter: it must equal the rows
        // that are left for quarterbacks.
        Assert.Equal(page.Find<RowList>()!.Count, page.FindAll<FilterChips>().Last().SubMenuButtons.Cast<Chip>().Single(static chip => chip.IsActive).Count);
    }

    [Fact]
    public void Closing_a_card_returns_to_the_same_place_in_the_list()
    {
        using UI.Player player = new();
        EventWeekend weekend = new();
        ZarnEvent contest = weekend.Add("Sunday Early", 66, EventStatus.Upcoming, (TeamId.GB, TeamId.NYJ))[2];
        EventRegistration page = player.Show(new EventRegistration(contest, weekend.Services) { LineupSaved = static (_, _) => { } });
        player.Wait(0.1);
        RowList list = page.Find<RowList>()!;
        list.Offset = new(0, 400);
        // Has the effect of opening a card over the page and closing it. The offset must survive
        // the time in which the page is inactive.
        page.Active = false;
        page.Active = true;
        player.Wait(0.1);
        Assert.Equal(400, list.Offset.Y);
    }

    [Fact]
    public void Breaking_a_rule_is_heard_once_and_a_rule_that_was_already_broken_is_not()
    {
        using UI.Player player = new();
        UI.Ear ear = new();
        player.Stage.Sounds = ear;
        EventWeekend weekend = new();
        ZarnEvent contest = weekend.Add("Sunday Early", 66, EventStatus.Upcoming, (TeamId.GB, TeamId.NYJ))[0];
        EventRegistration page = Open();
        RowList list = page.Find<RowList>()!;
        // Takes the athletes of the first five rows one after the other and keeps what was heard
        // after each press. Heard must give only the sounds since the last call, or the fifth
        // entry would repeat the fourth.
        string[][] warnings = [.. Enumerable.Range(0, 5).Select(place =>
        {
            // Who is in the line-up stands above, and who breaks a rule below all others.
            list.JumpTo(place, immediately: true);
            player.Press(list.ViewOf(place)!);
            return Warnings();
        })];
        // The fourth athlete breaks the rule. The fifth leaves it broken, which is no news and
        // stays silent.
        Assert.Equal([[], [], [], [Sfx.RuleBroken], []], warnings);

        page.Destroy();
        // The same contest now opens with a saved line-up that breaks the rule from the start, so
        // no press of the player has caused it.
        EventWeekend.Register(contest, 0, 1, 2, 3, 5);
        Open();
        Assert.Empty(Warnings());

        EventRegistration Open() => player.Show(new EventRegistration(contest, weekend.Services) { LineupSaved = static (_, _) => { } });

        // Other sounds, such as those of the presses themselves, don't matter here and are
        // filtered out.
        string[] Warnings() => [.. ear.Heard().Where(static sound => sound is Sfx.RuleBroken or Sfx.LineupWarning)];
    }

    [Fact]
    public void A_full_line_up_that_cannot_be_saved_shows_the_reason_instead_of_a_hint_about_the_bench()
    {
        using UI.Player player = new();
        EventWeekend weekend = new();
        ZarnEvent contest = weekend.Add("Sunday Early", 66, EventStatus.Upcoming, (TeamId.GB, TeamId.NYJ))[^1];
        // All five active places get filled, but a premium card is missing. As free agents mayn't
        // go to the bench either, a hint about the bench could push the real reason aside.
        contest = contest with { Rules = new EventRules { AllowBenchingFreeAgent = false, Rarities = [new CardRarityRule { Rarity = CardRarity.Premium, Min = 1 }] } };
        EventWeekend.Register(contest, 0, 2, 3, 5, 7);
        EventRegistration page = player.Show(new EventRegistration(contest, weekend.Services) { LineupSaved = static (_, _) => { } });
        Assert.Contains(page.FindAll<Notice>(), static notice => notice.Text == Texts.Registration_AtLeastRarity(1, Texts.Rarity_Premium));
    }

    [Fact]
    public void Past_events_are_those_of_the_last_week_played_or_of_the_week_chosen()
    {
        using UI.Player player = new();
        EventWeekend weekend = new();
        ZarnEvent before = Play("Monday Night", hoursAgo: 60);
        // No week has been chosen yet, so the view shows the last week with a game played, and
        // moves on by itself when a newer one gets a result.
        PastEventView past = player.Show(new PastEventView(weekend.Services, static () => { }));
        AssertShows("Week 6", before);

        ZarnEvent latest = Play("Thursday Night", hoursAgo: 10);
        AssertShows("Week 7", latest);
        // From here on the choice holds, and the new game of week 7 doesn't pull the view away
        // from week 6.
        past.SetWeekToView(weekend.Services.Weeks()[1]);
        ZarnEvent another = Play("Friday Night", hoursAgo: 5);
        AssertShows("Week 6", before);
        past.SetWeekToView(weekend.Services.Weeks()[0]);
        // The latest game comes first, so Friday's stands above Thursday's.
        AssertShows("Week 7", another, latest);

        ZarnEvent Play(string name, double hoursAgo)
        {
            ZarnEvent played = weekend.Add(name, -hoursAgo, EventStatus.Past, (TeamId.GB, TeamId.NYJ))[0];
            EventWeekend.Register(played, 0, 1, 2, 3, 5);
            // Hands the list over once more, now that the event has its line-up. Registering
            // happens after Add and touches just the event.
            weekend.Contests.Show([.. weekend.Contests.AvailableEvents.Value]);
            return played;
        }

        void AssertShows(string week, params ZarnEvent[] events)
        {
            player.Wait(0.1);
            Assert.True(player.Sees(TextData.Literal(week)));
            Assert.Equal(events, past.FindAll<HubPanel>().Select(static panel => panel.Event));
        }
    }

    [Fact]
    public void The_week_stays_whose_last_reward_was_taken_until_the_list_is_opened_anew_or_there_is_a_new_result()
    {
        using UI.Player player = new();
        EventWeekend weekend = new();
        IReadOnlyList<WeekInfos> weeks = weekend.Services.Weeks();
        // Weeks are listed from the latest, so the first reward belongs to the newer week and the
        // second to the one before.
        PlayerClaim latest = Win(weeks[0]), before = Win(weeks[1]);
        EventsMenu events = player.Show(new EventsMenu(weekend.Services, EventViewMode.Past));
        AssertShows(weeks[0]);
        weekend.Claims.AcceptClaim(latest.ClaimId);
        AssertShows(weeks[0]);
        // Leaving the tab and coming back is what opens the list anew. Now the view may go to the
        // older week, where a reward is still waiting.
        events.ShowPage(EventViewMode.Upcoming);
        player.Wait(1);
        events.ShowPage(EventViewMode.Past);
        AssertShows(weeks[1]);
        weekend.Claims.AcceptClaim(before.ClaimId);
        // No reward is left anywhere, yet the view stays with the week of the one just taken.
        AssertShows(weeks[1]);
        // A new result isn't hidden behind it. The second event only publishes the line-up of the first.
        EventWeekend.Register(weekend.Add("Sunday Early", -4, EventStatus.Past, (TeamId.GB, TeamId.NYJ))[1], 10, 11, 12, 13, 14);
        weekend.Add("Sunday Night", 4, EventStatus.Upcoming, (TeamId.KC, TeamId.SF));
        AssertShows(weeks[0]);

        PlayerClaim Win(WeekInfos week)
        {
            PlayerClaim won = new()
            {
                ClaimId = Guid.NewGuid(),
                CreatedAt = week.StartDate.AddHours(1),
                Event = new ClaimEventMetadata { EventId = Guid.NewGuid(), Week = week.Week, SeasonType = week.Season },
            };
            weekend.Claims.Give(won);
            return won;
        }

        void AssertShows(WeekInfos week)
        {
            player.Wait(1);
            Assert.Same(week, events.SelectedWeek);
        }
    }

    [Fact]
    public void Every_copy_that_fits_is_counted_also_when_the_line_up_already_has_it()
    {
        EventWeekend weekend = new();
        ZarnEvent contest = weekend.Add("Sunday Early", 66, EventStatus.Upcoming, (TeamId.GB, TeamId.NYJ))[0];
        IReadOnlyList<CardValue> cards = EventWeekend.Cards;
        // Three copies of card 0 are owned. The line-up for this contest then takes one of them
        // and card 2, and the purse is given again with what remains: two copies of card 0, card 1
        // and card 10.
        weekend.Purse.Give(cards[0] with { Quantity = 3 }, cards[1], cards[2], cards[10]);
        weekend.Purse.UpdateLockedCards([new LineupCards(contest.Id, [cards[0].Id, cards[2].Id]), new LineupCards(Guid.NewGuid(), [cards[5].Id])]);
        weekend.Purse.Give(cards[0] with { Quantity = 2 }, cards[1], cards[10]);

        IReadOnlyList<CardValue> fitting = CardPool.GetFittingCards(contest, weekend.Purse);
        // Two free copies of card 0 and the one lined up make three, and card 2 counts though it
        // is in no free stock. Card 5 is held by another event, and card 10 doesn't fit this one,
        // which leaves five.
        Assert.Equal([cards[0], cards[0], cards[0], cards[1], cards[2]], fitting);
        using UI.Player player = new();
        player.Show(new FittingCards(fitting, canJoin: true));
        Assert.True(player.Sees(Texts.EventDetail_CardsFit(5)));
        // In a contest for free agents none of the player's own cards fits.
        Assert.Empty(CardPool.GetFittingCards(contest with { Mode = Mode.FreeAgent }, weekend.Purse));
        CardRarity forbidden = cards[0].CardType;
        // A limit of 0 takes out every card of that rarity and leaves the order of the others.
        ZarnEvent strict = contest with { Rules = new EventRules { Rarities = [new CardRarityRule { Rarity = forbidden, Max = 0 }] } };
        Assert.Equal(fitting.Where(card => card.CardType != forbidden), CardPool.GetFittingCards(strict, weekend.Purse));
    }

    [Fact]
    public void Cards_that_another_event_gives_back_can_be_lined_up_at_once_and_those_that_are_gone_leave_the_line_up()
    {
        using UI.Player player = new();
        EventWeekend weekend = new();
        ZarnEvent contest = weekend.Add("Sunday Early", 66, EventStatus.Upcoming, (TeamId.GB, TeamId.NYJ))[0];
        CardValue card = EventWeekend.Cards[0];
        Guid other = Guid.NewGuid();
        weekend.Purse.Give(card);
        // The only copy is held by another event and no free one remains, so the card is listed
        // but pressing it has no effect.
        weekend.Purse.UpdateLockedCards([new LineupCards(other, [card.Id])]);
        weekend.Purse.Give(Array.Empty<CardValue>());
        EventRegistration page = player.Show(new EventRegistration(contest, weekend.Services) { LineupSaved = static (_, _) => { } });
        player.Press(Texts.Registration_MyCards);
        player.Press(page.Find<CardEntry>()!);
        Assert.False(page.Find<CardEntry>()!.Find<Card>()!.IsInUse);

        // The lock goes first and then the card comes back to the purse, all while the page is
        // open. The next press must already succeed, without the page being opened again.
        weekend.Purse.UnlockCardsFromLineup(other);
        weekend.Purse.Give(card);
        player.Press(page.Find<CardEntry>()!);
        Assert.True(page.Find<CardEntry>()!.Find<Card>()!.IsInUse);

        // Now the card is in no line-up that is locked and no longer in the purse. The page must
        // drop it at once and tell the player which one is gone.
        weekend.Purse.Give(Array.Empty<CardValue>());
        Assert.Empty(page.Lineup.GetActiveLineupCards());
        player.Wait(0.5);
        Assert.True(player.Sees(Texts.Registration_CardGone(card.ShortNameText())));
    }

    [Fact]
    public void The_visible_events_stay_in_place_when_another_one_begins()
    {
        using UI.Player player = new();
        EventWeekend weekend = new();
        for (int day = 1; day <= 12; day++)
            weekend.Add($"Game {day}", 24 * day, EventStatus.Upcoming, (TeamId.GB, TeamId.NYJ));
        player.Show(new EventsMenu(weekend.Services));
        player.Wait(0.5);
        HubPanel[] panels = [.. player.Stage.Root.FindAll<HubPanel>()];
        // Scrolls the first panel out of sight, so that its removal takes away height above the
        // visible ones.
        panels[0].FindAbove<ScrollView>()!.Offset = new(0, 900);
        float before = panels[6].CanvasArea.Top;
        weekend.Contests.Show([.. weekend.Contests.AvailableEvents.Value.Where(one => one.GroupId != panels[0].Event.GroupId)]);
        player.Wait(0.1);
        Assert.False(panels[0].Exists);
        // The list must scroll back by as much as vanished above. Otherwise the seventh panel
        // would jump up under the player's finger.
        Assert.Equal(before, panels[6].CanvasArea.Top, tolerance: 1f);
    }

    /// <summary>The event that the player has watched stays in the list until he has seen its result.</summary>
    [Fact]
    public void Only_events_that_are_on_count_as_playing()
    {
        using UI.Player player = new();
        EventWeekend weekend = new();
        ZarnEvent ended = weekend.Add("Sunday Early", -4, EventStatus.Past, (TeamId.GB, TeamId.NYJ))[0], on = weekend.Add("Sunday Late", -1, EventStatus.Live, (TeamId.KC, TeamId.SF))[0];
        EventWeekend.Register(ended, 0, 1, 2, 3, 4);
        // Watching keeps the ended event in the live list, where it would otherwise no longer
        // belong.
        weekend.Watched.Value = ended.Id;
        EventsMenu events = player.Show(new EventsMenu(weekend.Services, EventViewMode.Live));
        AssertReads(Texts.Events_JustFinished);
        EventWeekend.Register(on, 10, 11, 12, 13, 14);
        weekend.Contests.Show([.. weekend.Contests.AvailableEvents.Value]);
        AssertReads(Texts.EventIncentive_MyEvents_Live_Title);
        Assert.Equal(2, events.FindAll<LiveEventPanel>().Count());

        // The count in the subtitle is 1 both times: first the event that has just ended, then
        // only the running one, although two panels are shown.
        void AssertReads(TextData title)
        {
            player.Wait(0.5);
            Assert.True(player.Sees(title));
            Assert.True(player.Sees(Texts.EventIncentive_MyEvents_Live_SubTitle(1)));
        }
    }

    [Fact]
    public void A_lesson_does_not_lead_away_from_the_only_running_game()
    {
        using UI.Player player = new();
        EventWeekend weekend = new();
        ZarnEvent on = weekend.Add("Sunday Early", -1, EventStatus.Live, (TeamId.GB, TeamId.NYJ))[0], next = weekend.Add("Sunday Late", 3, EventStatus.Upcoming, (TeamId.KC, TeamId.SF))[0];
        EventWeekend.Register(on, 0, 1, 2, 3, 4);
        // The lesson is a plain button with a text that is easy to find, and it may appear only
        // after the player has a line-up for a second event too.
        player.Show(new EventsMenu(weekend.Services with { FindLiveLesson = static () => new Button(Texts.Popup_Ok) }, EventViewMode.Live));
        player.Wait(0.5);
        Assert.False(player.Sees(Texts.Popup_Ok));
        EventWeekend.Register(next, 10, 11, 12, 13, 14);
        weekend.Contests.Show([.. weekend.Contests.AvailableEvents.Value]);
        player.Wait(0.5);
        Assert.True(player.Sees(Texts.Popup_Ok));
    }

    [Fact]
    public void A_press_at_kick_off_leads_to_the_game_although_the_list_is_older()
    {
        using UI.Player player = new();
        EventWeekend weekend = new();
        // 0.001 hours are 3.6 seconds, so the kick-off is over while the status still says
        // upcoming, as in a list fetched shortly before.
        ZarnEvent own = weekend.Add("Sunday Early", -0.001, EventStatus.Upcoming, (TeamId.GB, TeamId.NYJ))[0];
        EventWeekend.Register(own, 0, 1, 2, 3, 4);
        player.Show(new EventsMenu(weekend.Services, EventViewMode.Live));
        player.Wait(0.5);
        // The panel is still the one for an upcoming event. Its press must go by the time and lead
        // to the running game, not to the line-up.
        player.Stage.Root.Find<UpcomingEventPanel>()!.Press!();
        Assert.Equal([$"{nameof(IEventDestinations.WatchGame)} {own.Id}"], Signposts.Reached);
    }

    [Fact]
    public void The_list_fetches_the_events_unless_they_are_fresh()
    {
        using UI.Player player = new();
        EventWeekend weekend = new();
        weekend.Add("Sunday Early", 66, EventStatus.Upcoming, (TeamId.GB, TeamId.NYJ));
        weekend.Contests.AreCurrentWeeksNew = true;
        // Destroyed right away, so that only the second menu can ask once the events are no longer
        // fresh.
        player.Show(new EventsMenu(weekend.Services)).Destroy();
        Assert.Equal(0, weekend.Contests.Questions);
        weekend.Contests.AreCurrentWeeksNew = false;
        player.Show(new EventsMenu(weekend.Services));
        Assert.Equal(1, weekend.Contests.Questions);
    }

    [Fact]
    public async Task The_event_of_the_tutorial_answers_without_a_league()
    {
        EventWeekend weekend = new();
        ZarnEvent script = weekend.Add("Tutorial", -1, EventStatus.Live, (TeamId.GB, TeamId.NYJ))[0];
        // The two services given as null aren't needed to register, swap or withdraw a line-up
        // here.
        FtueEventManager events = new([script], static id => EventWeekend.Cards.FirstOrDefault(card => card.Id == id), null!, null!, weekend.Purse);
        int told = 0;
        events.AvailableEvents.Changed += () => told++;
        Guid[] cards = [.. EventWeekend.Cards.Take(7).Select(static card => card.Id)];

        await events.RegisterLineup(script, cards[..5], cards[5..]);
        // Exchanges the card in active place 1 with the one in bench place 0. The incoming card
        // takes over the place and its number, so the ids below still run from 0 to 4.
        EventLineup lineup = (await events.SwapLineup(script, [new Swap(cards[1], cards[5], 1, 0)])).Result!;

        Assert.Equal([cards[0], cards[5], cards[2], cards[3], cards[4]], lineup.ActiveSlots.Select(static slot => slot.CardId));
        Assert.Equal([0, 1, 2, 3, 4], lineup.ActiveSlots.Select(static slot => slot.Id));
        // The card that was swapped out is locked on the bench.
        Assert.True(lineup.BenchedSlots[0] is { Locked: true } benched && benched.CardId == cards[1]);
        Assert.Same(lineup, script.Lineup);
        await events.UnregisterLineup(script);
        Assert.Null(script.Lineup);
        // Registering, swapping and withdrawing each tell the listeners once.
        Assert.Equal(3, told);
    }

    /// <summary>
    /// Replaces all rules of the contest by these positions, so no rule on rarities gets in the way
    /// of a press.
    /// </summary>
    private static EventRegistration Open(UI.Player player, params CardTypeRule[] positions) => Open(player, contest => contest with { Rules = new EventRules { Positions = [.. positions] } });

    /// <summary>Opens the registration for an event of one game, with changes to the event.</summary>
    private static EventRegistration Open(UI.Player player, Func<ZarnEvent, ZarnEvent> change)
    {
        EventWeekend weekend = new();
        // The change comes before the page is built, as the page is given the changed copy and not
        // the event in the weekend's list.
        ZarnEvent contest = change(weekend.Add("Sunday Early", 66, EventStatus.Upcoming, (TeamId.GB, TeamId.NYJ))[0]);
        EventRegistration page = player.Show(new EventRegistration(contest, weekend.Services) { LineupSaved = static (_, _) => { } });
        player.Wait(0.5);
        return page;
    }

    /// <summary>Presses the row that is at this place, and gives no time to read what comes of it.</summary>
    private static void PressRow(UI.Player player, RowList list, Vector2 at, bool withEnter)
    {
        // Both ways let just 0.1 seconds pass after the press, so a test can use either for a
        // double press.
        if (!withEnter)
        {
            player.Press(at, then: 0.1);
            return;
        }
        // Tabs through the page until the selection is somewhere inside the list, and from there
        // the arrows lead from row to row.
        while (player.Stage.Input.Selected is not { } selected || !list.Holds(selected.Owner))
            player.Tab();
        // Goes on until the selected row spans the height of the point. With a row from 100 to 150
        // and a point at 170 the next key is Down. The area is read anew each time, because the
        // list may scroll along with the selection.
        for (int i = 0; player.Stage.Input.Selected!.Owner.CanvasArea is var row && (at.Y < row.Top || at.Y > row.Bottom); i++)
        {
            Assert.True(i < 10, "The keyboard doesn't get there.");
            player.Press(at.Y < row.Top ? Key.Up : Key.Down);
        }
        player.Enter();
        player.Wait(0.1);
    }
}
