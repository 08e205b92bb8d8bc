/*
 * Drives a running game by presses, waits and jumps of the league's clock, then checks both what
 * can be read on the screen and which line-up the event manager holds. The helpers build on each
 * other: OpenEvent, PressRegister and PickFive make up PutTogether, and Register saves the result.
 * OpenRegistered then leads back to the event, where ChangeLineup or Withdraw can follow. Each
 * helper expects the page that the step before it left open, so their order matters. Trouble in
 * the league is arranged before the press that is to meet it, and Calm ends it.
 */
using Zarn.App;
using Zarn.Connectivity;
using Zarn.Engine.Input;
using Zarn.Events;
using Zarn.Events.Selection;
using Zarn.EventScreens;
using Zarn.EventScreens.Details;
using Zarn.EventScreens.Hub;
using Zarn.EventScreens.Panels;
using Zarn.EventScreens.Registration;
using Zarn.Game.Tests.Events;
using Zarn.Game.Tests.UI;
using Zarn.GameCenter;
using Zarn.GameCenter.Lineup;
using Zarn.Online;
using Zarn.Online.Errors;
using Zarn.Online.Http;
using Zarn.Shop.Cards;
using Zarn.Store.Cards;
using Zarn.UI.Cards;
using Zarn.UI.Lineups;
using Zarn.UI.Sounds;
using Zarn.UI.Tabs;

namespace Zarn.Game.Tests.Playthroughs;

/// <summary>The way from the events tab to an accepted line-up, and withdrawing it.</summary>
public sealed class RegistrationTests
{
    [Fact]
    public void A_new_player_registers_a_line_up_changes_it_and_withdraws_it()
    {
        using Playthrough play = Playthrough.Start();
        using LogFile log = new();
        // The log has to be attached before the first registration, as its lines are read back and
        // counted at the end.
        Logger.Instance.Add(log);
        play.ComeIn();
        play.Reaches<EventsMenu>();
        ZarnEvent contest = Register(play);
        Assert.Equal(5, Now(contest)?.Lineup?.ActiveSlots.Count);
        Assert.True(play.IsOpen<EventsMenu>());

        OpenRegistered(play);
        ChangeLineup(play);
        play.Press(Key.Escape);
        play.Sees("Leave without saving?");
        play.Press("Leave");
        // Withdrawing goes through the same path as registering, so this refusal meets the
        // withdrawal. It holds for one call: the first attempt fails and leaves the line-up in
        // place, the second succeeds.
        play.League.Refuse("lineups/register", times: 1, status: 409);
        Withdraw(play);
        play.Sees("That did not work");
        play.Press("OK");
        Assert.NotNull(Now(contest)?.Lineup);
        Withdraw(play);
        play.Sees("No line-ups right now");
        Assert.Null(Now(contest)?.Lineup);

        // Who asks where a line-up has gone is answered from this file.
        string[] told = File.ReadAllLines(Assert.Single(Directory.GetFiles(LogFile.Folder)));
        // Without regard to case, "registerLineup: " is also found inside "UnregisterLineup: ", so
        // the filter keeps both kinds. Three lines remain in order: the registration, the refused
        // withdrawal with its error code, and the withdrawal that worked. The change left without
        // saving adds none.
        Assert.Collection(told.Where(static line => line.Contains("registerLineup: ", StringComparison.OrdinalIgnoreCase)),
            static line => Assert.EndsWith(" RegisterLineup: done", line, StringComparison.Ordinal),
            static line => Assert.Contains(" UnregisterLineup: 0x", line, StringComparison.Ordinal),
            static line => Assert.EndsWith(" UnregisterLineup: done", line, StringComparison.Ordinal));
    }

    /// <summary>
    /// The rewriting is handed to Start, so it is in place before the player comes in and turns
    /// each active athlete into a questionable one. The same check then follows the cards from the
    /// registration to the list of his events, before and after kick-off, and into the game centre.
    /// </summary>
    [Fact]
    public void An_athlete_who_may_miss_the_game_is_marked_wherever_his_card_appears()
    {
        using Playthrough play = Playthrough.Start(static play => play.League.Rewrite("PlayersStatus", static all => all.Replace("\"Active\"", "\"Questionable\"", StringComparison.Ordinal)));
        play.ComeIn();
        ZarnEvent contest = OpenEvent(play);
        PressRegister(play);
        PickFive(play);
        AssertMarked(play.Reaches<EventRegistration>());
        play.Press("Save line-up");
        play.Press("My events");
        play.Run(TimeSpan.FromSeconds(1));
        AssertMarked(play.Reaches<MyEventsView>());

        play.InLeague(league => league.Jump(contest.GetNextGameSchedule()!.GameTimeUTC));
        // The jump moves the league's clock, but the live panel comes only when the screen has
        // caught up, so the test waits for the panel and not for a fixed time.
        play.Until(() => play.Stage.Root.Find<LiveEventPanel>() is not null, "the game doesn’t begin");
        play.Run(TimeSpan.FromSeconds(1));
        AssertMarked(play.Reaches<MyEventsView>());
        play.Press(play.Stage.Root.Find<LiveEventPanel>()!);
        play.Reaches<GameCenterPage>();
        play.Run(TimeSpan.FromSeconds(1));
        AssertMarked(play.Stage.Root.Find<LineupPanel>()!);

        // Cards without a face are empty places and carry no mark. The check for at least one card
        // is needed because Assert.All also passes on an empty list.
        static void AssertMarked(Element screen)
        {
            Card[] cards = [.. screen.FindAll<Card>().Where(static card => card.Face is not null)];
            Assert.NotEmpty(cards);
            Assert.All(cards, static card => Assert.Equal(Texts.Player_Status_Questionable, card.Tip));
        }
    }

    [Fact]
    public void The_first_cards_of_a_new_player_fit_into_the_next_event()
    {
        using Playthrough play = Playthrough.Start();
        play.ComeIn();
        OpenEvent(play, 0);
        play.Press("Rookie");
        play.Run(TimeSpan.FromSeconds(1));
        // How many cards fit depends on the luck of the draw, as two copies count once.
        play.Sees("of your cards fit");
        // A sentence beginning with "None of your cards" could satisfy the search above as well,
        // so it is ruled out separately.
        Assert.False(play.CanRead("None of your cards"));
    }

    /// <summary>
    /// The player is away during kick-off, either with the game minimised or without a network, and
    /// must find the notice when he is back. The card pressed beforehand means that the
    /// registration ends with a choice he hasn't saved.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Kick_off_ends_the_registration_with_a_sentence_and_a_way_on(bool isOffline)
    {
        using Playthrough play = Playthrough.Start();
        play.ComeIn();
        OpenEvent(play, 0);
        PressRegister(play);
        play.Press(play.Reaches<EventRegistration>().FindAll<CardEntry>().First());
        Leave(true);
        // A minute is long enough only because place 0 was opened, the event that begins within a
        // minute.
        play.Run(TimeSpan.FromMinutes(1));
        Leave(false);
        play.Sees("Registration is closed");
        play.Press("To the events");
        play.Reaches<UpcomingEventView>();
        // The button must not just show the events but also close the pages that lay above them.
        Assert.False(Pages.AreOpen);

        // True begins the absence and false ends it, by the same means in both calls, so the two
        // calls belong together.
        void Leave(bool isAway)
        {
            if (isOffline)
                Playthrough.SetNetwork(isAway ? SimulatedNetwork.Lost : SimulatedNetwork.None);
            else
                play.Minimise(isAway);
        }
    }

    /// <summary>The player may be pressing something as the game begins, and mustn't miss what has become of his changes.</summary>
    [Fact]
    public void Kick_off_takes_the_question_along_whether_to_leave()
    {
        using Playthrough play = Playthrough.Start();
        play.ComeIn();
        ZarnEvent contest = Register(play);
        OpenRegistered(play);
        ChangeLineup(play);
        play.Press(Key.Escape);
        play.Sees("Leave without saving?");
        // The clock jumps while the question is still open, so the notice of kick-off has to take
        // its place.
        play.InLeague(league => league.Jump(contest.GetNextGameSchedule()!.GameTimeUTC));
        play.Sees("The line-up you had registered is playing.");
        // A press a quarter of a second after the notice appears may have been meant for the
        // question, so it must not close the notice. The same press a good second later must.
        play.Run(TimeSpan.FromSeconds(0.25));
        PressBeside();
        play.Run(TimeSpan.FromSeconds(1));
        Assert.True(play.CanRead("The line-up you had registered is playing."));
        PressBeside();
        play.Run(TimeSpan.FromSeconds(1));
        Assert.False(play.CanRead("The line-up you had registered is playing."));
        play.Reaches<EventsMenu>();

        // Goes straight to the input at a corner of the stage, because the press is meant to hit
        // no button. The step lets the game take notice of it.
        void PressBeside()
        {
            play.Stage.Input.PointerPressed(5, 5);
            play.Stage.Input.PointerReleased(5, 5);
            play.Step();
        }
    }

    /// <summary>
    /// Kick-off is to fall into the change from one page to another, either on the way into the
    /// registration or on the way back out of it.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Kick_off_between_two_pages_is_told_once(bool goesBack)
    {
        using Playthrough play = Playthrough.Start();
        play.ComeIn();
        ZarnEvent contest = OpenEvent(play);
        // Ten seconds before kick-off leave time to wait for the exact moment. Going in, the
        // button is pressed with 0.1 seconds left. Going back, it is pressed with 2.1 seconds
        // left, which gives about two seconds to reach the registration before Escape is pressed
        // at 0.1.
        play.InLeague(league => league.Jump(contest.GetNextGameSchedule()!.GameTimeUTC.AddSeconds(-10)));
        play.Until(() => TimeUtils.GetRemainingTime(contest.GetNextGameSchedule()!.GameTimeUTC) < TimeSpan.FromSeconds(goesBack ? 2.1 : 0.1), "the game doesn’t come near");
        PressRegister(play);
        if (goesBack)
        {
            play.Reaches<EventRegistration>();
            play.Until(() => TimeUtils.GetRemainingTime(contest.GetNextGameSchedule()!.GameTimeUTC) < TimeSpan.FromSeconds(0.1), "the game doesn’t begin");
            play.Press(Key.Escape);
        }
        play.Sees("Registration is closed");
        // One Escape has to be enough. If both pages had told of the kick-off, a second notice
        // could still be read a second later.
        play.Press(Key.Escape);
        play.Run(TimeSpan.FromSeconds(1));
        Assert.False(play.CanRead("Registration is closed"));
        play.Reaches<EventsMenu>();
    }

    /// <summary>
    /// The request reaches the league before kick-off and its answer the game only afterwards. What
    /// counts is when the league accepted it, for a change as well as for a withdrawal.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_line_up_accepted_before_kick_off_holds_although_the_answer_comes_afterwards(bool withdraws)
    {
        using Playthrough play = Playthrough.Start();
        play.ComeIn();
        ZarnEvent contest = Register(play);
        OpenRegistered(play);
        if (!withdraws)
            ChangeLineup(play);
        // The delay is set only after the first registration, which has to be answered at once.
        // Its ten seconds are longer than the six left before kick-off, so the game begins while
        // the answer is still out. Withdraw uses up a second before it confirms, which still
        // leaves about five.
        play.Delay("lineups/register", TimeSpan.FromSeconds(10));
        play.InLeague(league => league.Jump(contest.GetNextGameSchedule()!.GameTimeUTC.AddSeconds(-6)));
        if (withdraws)
            Withdraw(play);
        else
            play.Press("Save line-up");
        play.Run(TimeSpan.FromSeconds(8));
        Assert.True(contest.IsEventStarted());
        play.Reaches<EventsMenu>();
        // Slots counts the bench too: the five registered athletes and the one added by
        // ChangeLineup make six. After the withdrawal no event of the group has a line-up, so the
        // result is null.
        Assert.Equal(withdraws ? null : 6, Now(contest)?.Lineup?.Slots.Count());
    }

    /// <summary>The answer comes after kick-off to a page on which the player has gone on choosing.</summary>
    [Fact]
    public void Kick_off_ends_the_registration_also_while_a_line_up_is_on_its_way()
    {
        using Playthrough play = Playthrough.Start();
        play.ComeIn();
        ZarnEvent contest = PutTogether(play);
        // The league gets the line-up but its answer is held back, so the league has five athletes
        // of which the game has no word yet.
        play.League.CutOff("lineups");
        play.Press("Save line-up");
        play.Sees("You will hear how it ends");
        // Chooses a sixth athlete after the line-up was sent. He must not be counted below, where
        // the five that were sent are expected.
        play.Press(play.Reaches<EventRegistration>().FindAll<CardEntry>().First(static entry => !entry.Find<Card>()!.IsInUse));
        play.InLeague(league => league.Jump(contest.GetNextGameSchedule()!.GameTimeUTC.AddSeconds(1)));
        // Calm may follow only when the game has begun, or the answer would come before kick-off
        // and the case would be missed.
        play.Until(contest.IsEventStarted, "the game doesn’t begin");
        play.Calm();
        play.Sees("The line-up you had registered is playing.");
        Assert.Equal(5, Now(contest)?.Lineup?.Slots.Count());
        play.Press("To the game");
        play.Reaches<GameCenterPage>();
    }

    [Fact]
    public void Beside_the_page_of_an_athlete_the_list_frames_him_wherever_he_stands()
    {
        using Playthrough play = Playthrough.Start();
        play.ComeIn();
        play.Resize(320, 180);
        Pages.Open(new EventRegistration(play.NextEvent(), Playthrough.Ways.Events) { LineupSaved = static (_, _) => { } });
        EventRegistration page = play.Reaches<EventRegistration>();
        play.Run(TimeSpan.FromSeconds(1));
        // The entries are sorted by where they stand on the screen, as the order in which they are
        // found needn't be the same. The third from the top is pressed.
        play.Press(page.FindAll<CardEntry>().OrderBy(static entry => entry.CanvasArea.Top).ElementAt(2), frames: 30);
        play.Run(TimeSpan.FromSeconds(1));
        object? athlete = Assert.Single(Framed());
        // The last chip leads to a list without the athlete, so nothing may be framed there. The
        // first leads back to one that has him, and the frame must return to the same athlete.
        Chip[] positions = [.. page.FindAll<Chip>()];
        play.Press(positions[^1]);
        play.Run(TimeSpan.FromSeconds(1));
        Assert.Empty(Framed());
        play.Press(positions[0]);
        play.Run(TimeSpan.FromSeconds(1));
        Assert.Equal(athlete, Assert.Single(Framed()));

        // Compares the athletes behind the lit buttons and not the buttons themselves, so it
        // doesn't matter which row shows him.
        IEnumerable<object?> Framed() => page.FindAll<ButtonBase>().Where(static button => button.IsLit).Select(static button => button.Subject);
    }

    /// <summary>In an event of many games there are far more athletes than anybody looks through.</summary>
    [Fact]
    public void Who_can_still_be_chosen_stands_on_top_and_who_is_pressed_stays_under_the_pointer()
    {
        using Playthrough play = Playthrough.Start();
        play.ComeIn();
        play.Until(static () => Events.AvailableEvents.Value.Count > 0, "there are no events");
        // The exhibition with the most games has the longest list, and the search below needs a
        // quarterback beyond the thirtieth row.
        ZarnEvent slate = Events.AvailableEvents.Value.Where(static one => one.Type == ZarnEventType.Exhibition).MaxBy(static one => one.ScheduleList.Count)!;
        GameplayUniverse player = Playthrough.Universe;
        EventScreenServices services = EventScreenServices.Of(player.Basics, player.Sports, player.Store, player.Events, new EventSignposts());
        Pages.Open(new EventRegistration(slate, services) { LineupSaved = static (_, _) => { } });
        EventRegistration page = play.Reaches<EventRegistration>();
        play.Run(TimeSpan.FromSeconds(1));
        // Three athletes leave two of the five active slots empty, so the quarterback pressed next
        // brings the count to 1.
        for (int i = 0; i < 3; i++)
            PressFirst();

        // Then the other quarterbacks go to the end, above this one too.
        RowList list = page.Find<RowList>()!;
        // The search stops at the first match, and IsQuarterback has just moved the list there, so
        // the row has a view that can be pressed. Places up to 30 are skipped to leave many rows
        // above it that may move.
        int place = Enumerable.Range(0, list.Count).First(index => index > 30 && IsQuarterback(index));
        CardEntry pressed = (CardEntry)list.ViewOf(place)!;
        float before = pressed.CanvasArea.Top;
        play.Press(pressed);
        // Compares in one go that a slot was filled, that the card is marked as used and that the
        // row hasn't moved on the screen.
        Assert.Equal((1, true, before), (page.Lineup.EmptyActiveSlotsCount, pressed.Find<Card>()!.IsInUse, pressed.CanvasArea.Top));
        Assert.Same(pressed, list.ViewOf(list.IndexAtCentre));
        Assert.Equal(place, list.IndexAtCentre);
        // The second press of a double press doesn't take him out again.
        play.Press(pressed);
        Assert.Equal((1, true, before), (page.Lineup.EmptyActiveSlotsCount, pressed.Find<Card>()!.IsInUse, pressed.CanvasArea.Top));
        // After half a second a press counts as a new one and not as the second half of a double
        // press, so it takes him out and two slots are empty again.
        play.Run(TimeSpan.FromSeconds(0.5));
        play.Press(pressed);
        Assert.Equal((2, false, before), (page.Lineup.EmptyActiveSlotsCount, pressed.Find<Card>()!.IsInUse, pressed.CanvasArea.Top));

        // Back at the top, two more presses must fill the two remaining slots with athletes who
        // can still be paid for under the cap.
        list.SnapToTop();
        PressFirst();
        PressFirst();
        Assert.Equal((0, false), (page.Lineup.EmptyActiveSlotsCount, page.Lineup.IsSalaryCapExceeded));

        // Takes the topmost entry that isn't in use yet, judged by its position on the screen.
        void PressFirst()
        {
            play.Press(page.FindAll<CardEntry>().Where(static entry => !entry.Find<Card>()!.IsInUse).MinBy(static entry => entry.CanvasArea.Top)!);
            // The next slot may show another list, in which a press that follows at once isn't meant.
            play.Run(TimeSpan.FromSeconds(0.5));
        }

        // Not a mere question: it moves the list to the row, since the row's labels are read from
        // its view. The list stays there afterwards, on which the caller relies.
        bool IsQuarterback(int index)
        {
            list.JumpTo(index, immediately: true);
            return list.ViewOf(index)!.FindAll<Engine.Text.Label>().Any(static text => text.Text.StartsWith("QB", StringComparison.Ordinal));
        }
    }

    [Fact]
    public void Quick_presses_take_an_athlete_out_by_his_place_and_open_the_page_of_one_in_the_list()
    {
        using Playthrough play = Playthrough.Start();
        play.ComeIn();
        OpenEvent(play);
        PressRegister(play);
        EventRegistration page = play.Reaches<EventRegistration>();
        play.Run(TimeSpan.FromSeconds(1));
        CardEntry athlete = page.FindAll<CardEntry>().First();
        play.Press(athlete);
        play.Run(TimeSpan.FromSeconds(1));
        // After one pick exactly one place has a face. Its card is kept, so that its face turning
        // null later shows that the place has been emptied.
        Card chosen = Assert.Single(page.FindAll<CardPlace>(), static place => place.Card.Face is not null).Card;
        // Two presses 0.2 seconds apart on the athlete's place lead to the offer to take him out.
        for (int i = 0; i < 2; i++)
        {
            play.Press(chosen);
            play.Run(TimeSpan.FromSeconds(0.2));
        }
        play.Press("Take out");
        Assert.Null(chosen.Face);

        play.Run(TimeSpan.FromSeconds(1));
        // In the list the same rhythm ends differently: the first press chooses him again, and the
        // second opens his page instead of taking him out. The second of waiting before keeps
        // these presses apart from the one on "Take out".
        play.Press(athlete);
        play.Run(TimeSpan.FromSeconds(0.2));
        play.Press(athlete, frames: 30);
        play.Reaches<CardDetail>();
    }

    [Fact]
    public void A_refused_line_up_stays_on_the_screen_and_can_be_saved_again()
    {
        using Playthrough play = Playthrough.Start();
        play.ComeIn();
        ZarnEvent contest = OpenEvent(play);
        PressRegister(play);
        PickFive(play);
        // Without a number of times the refusal lasts until Calm. Status 409 is a definite no,
        // which the player is told at once, unlike a request that gets no answer.
        play.League.Refuse("lineups/register", status: 409);
        play.Press("Save line-up");
        play.Sees("Line-up not saved");
        play.Press("OK");
        play.Calm();
        // The ear is put in only after the failed attempt, so that it hears just the sounds of the
        // second one: the press and then the success.
        Ear ear = new();
        play.Stage.Sounds = ear;
        play.Press("Save line-up");
        play.Sees("Line-up saved");
        Assert.Equal([Sfx.Go, Sfx.LineupSaved], ear.Heard());
        Assert.Equal(5, Now(contest)?.Lineup?.ActiveSlots.Count);
    }

    /// <summary>The line-up is saved as soon as the league answers, without another press. Only then the player is told so.</summary>
    [Fact]
    public void A_line_up_without_an_answer_is_on_its_way_until_the_league_has_it()
    {
        using Playthrough play = Playthrough.Start();
        play.ComeIn();
        ZarnEvent contest = OpenEvent(play);
        PressRegister(play);
        PickFive(play);
        // Without a status the request counts as unanswered and not as refused. The game keeps the
        // line-up and goes on trying by itself, so no further press follows before "Line-up
        // saved".
        play.League.Refuse("lineups/register");
        play.Press("Save line-up");
        play.Sees("You will hear how it ends");
        Assert.False(play.CanRead("Save line-up"));
        Assert.Null(Now(contest));
        play.Calm();
        play.Sees("Line-up saved");
        Assert.Equal(5, Now(contest)?.Lineup?.ActiveSlots.Count);
        play.Run(TimeSpan.FromSeconds(1));
        Assert.False(play.CanRead("You will hear how it ends"));

        // Who has left the page hears of it too.
        play.League.Refuse("lineups/register");
        OpenRegistered(play);
        Withdraw(play);
        play.Sees("You will hear how it ends");
        play.Press(Key.Escape);
        play.Reaches<EventsMenu>();
        OpenRegistered(play);
        // While a withdrawal is on its way the event's page must not offer another one.
        Assert.False(play.CanRead("Unregister"));
        play.Calm();
        play.Sees("Line-up withdrawn");
        Assert.Null(Now(contest));
    }

    /// <summary>
    /// The player leaves the page or the game before the league has answered. The line-up is still registered if that is possible, and the
    /// result is told once.
    /// </summary>
    [Theory]
    [InlineData("he stays in the game", "Line-up saved")]
    [InlineData("nobody hears of it", "Line-up saved")]
    [InlineData("the league has it", "Line-up saved")]
    [InlineData("he signs out", "Line-up saved")]
    [InlineData("he comes back after kick-off", "The game had begun before the league heard of it")]
    [InlineData("he changes it on another device", "You have changed it again since, and that holds")]
    public void A_line_up_on_its_way_outlasts_the_player_who_leaves(string story, string told)
    {
        using Playthrough play = Playthrough.Start();
        play.ComeIn();
        ZarnEvent contest = PutTogether(play);
        // Both ways leave the game without an answer. After CutOff the league already has the
        // line-up, while after Refuse it has yet to receive it.
        if (story == "the league has it")
            play.League.CutOff("lineups");
        else
            play.League.Refuse("lineups/register");
        play.Press("Save line-up");
        play.Sees("You will hear how it ends");
        play.Press(Key.Escape);
        play.Reaches<EventDetails>();
        Assert.False(play.CanRead("Register as"));
        // Goes back page by page until the game asks whether to leave, so the test needn't know
        // how many pages lie open.
        for (; !play.CanRead("Leave ZARN?"); play.Run(TimeSpan.FromSeconds(0.5)))
            play.Press(Key.Escape);
        play.Sees("You will hear how it ended when you come back");
        play.Press("Stay");

        // Kick-off and signing out have to come before Calm, or the league could answer first and
        // the story would be another one.
        if (story == "he comes back after kick-off")
            play.InLeague(league => league.Jump(contest.GetNextGameSchedule()!.GameTimeUTC.AddSeconds(5)));
        if (story == "he signs out")
            GameManager.Instance!.RequestLogout();
        play.Calm();
        // The other device needs a league that answers, so it registers only after Calm. Its
        // line-up is newer than the one still on its way and has to win.
        List<Guid>? newer = story == "he changes it on another device" ? RegisterElsewhere(play, contest) : null;
        // There are three ways on: who signed out comes in again as a guest, who stayed simply
        // goes on playing, and for the others the game is started anew.
        if (story == "he signs out")
            play.Press("Play as guest");
        else if (story != "he stays in the game")
            play.StartAgain();
        play.Reaches<MainMenu>();
        play.Sees(told);
        // Expects five athletes if the line-up was saved and the number from the other device if
        // that one holds. After kick-off both sides are null, as there is neither a newer line-up
        // nor a registered one.
        Assert.Equal(told == "Line-up saved" ? 5 : newer?.Count, Now(contest)?.Lineup?.ActiveSlots.Count);
        if (newer is not null)
            Assert.Equal(newer, Now(contest)!.Lineup!.GetAllCardsFromLineup());
        // Another start shows that the result was told once and isn't kept for the next time. Five
        // seconds give it time to appear if it were.
        play.StartAgain();
        play.Reaches<MainMenu>();
        play.Run(TimeSpan.FromSeconds(5));
        Assert.False(play.CanRead(told));
    }

    /// <summary>The league has saved the line-up, which can be seen even if its answer is lost.</summary>
    [Theory]
    [InlineData("lost")]
    [InlineData("unreadable")]
    [InlineData("late")]
    public void A_line_up_that_the_league_has_is_saved_whatever_becomes_of_the_answer(string trouble)
    {
        using Playthrough play = Playthrough.Start();
        play.ComeIn();
        ZarnEvent contest = OpenEvent(play);
        PressRegister(play);
        PickFive(play);
        // The trouble spoils the answer and not the request, so the league has the line-up in all
        // three cases and the game must find that out.
        play.Spoil("lineups/register", trouble);
        play.Press("Save line-up");
        play.Sees("Line-up saved");
        Assert.Equal(5, Now(contest)?.Lineup?.ActiveSlots.Count);
        OpenRegistered(play);
        Withdraw(play);
        play.Sees("No line-ups right now");
        Assert.Empty(LeagueBooks.FindDifferences(play));
    }

    /// <summary>The teams in the next round of the playoffs are known only after the last game of the present one.</summary>
    [Fact]
    public void Between_two_rounds_new_events_come_with_the_end_of_the_last_game()
    {
        // A moment at which two games of the round are left. The wait below confirms it by
        // counting upcoming groups, since the difficulties of one contest are separate events with
        // the same group.
        DateTime twoGamesLeft = new(2026, 1, 12, 1, 0, 0, DateTimeKind.Utc);
        using Playthrough play = Playthrough.Start();
        play.ComeIn();
        play.InLeague(league => league.Jump(twoGamesLeft));
        play.Until(static () => Events.AvailableEvents.Value.DistinctBy(static one => one.GroupId).Count(static one => one.EventStatus == EventStatus.Upcoming) == 2, "the playoffs aren't there");
        // Register opens the second event in the list, which is the last game of the round. Once
        // it is live nothing is upcoming, and the page must say when new events come.
        ZarnEvent last = Register(play);
        RestUntil(() => Now(last)?.EventStatus == EventStatus.Live);
        play.Press("Upcoming");
        play.Sees("New ones come when the running game ends.");
        RestUntil(() => play.Stage.Root.Find<UpcomingEventView>()!.Find<EventPanel>() is not null);

        // Rests a minute at a time and looks again after each. The condition is tested before the
        // first rest and after each of up to ten; if it still doesn't hold then, the test fails
        // with a description of the screen.
        void RestUntil(Func<bool> holds)
        {
            const int longestGame = 10;
            for (int minute = 0; !holds(); minute++)
            {
                Assert.True(minute < longestGame, play.Describe());
                play.Rest(TimeSpan.FromMinutes(1));
            }
        }
    }

    /// <summary>
    /// After any presses, no athlete is in two slots or in one of another position, and the league accepts every line-up that can be saved.
    /// </summary>
    [Fact]
    public void No_order_of_presses_makes_a_line_up_that_the_league_refuses()
    {
        // The presses are shared out evenly among the contests, for example 2,500 each for four.
        // Only about one in forty line-ups that could be saved is sent, as each one means waiting
        // for the league.
        const int presses = 10_000, savedOnceIn = 40;
        using Playthrough play = Playthrough.Start();
        play.ComeIn();
        GameplayUniverse player = Playthrough.Universe;
        EventScreenServices services = EventScreenServices.Of(player.Basics, player.Sports, player.Store, player.Events, new EventSignposts()) with { Roster = new LimitedRosterManager() };
        // The first event is left out, as it may begin during the test.
        ZarnEvent[][] contests = [.. Events.AvailableEvents.Value.GroupBy(static one => one.GroupId).Skip(1).Select(static contest => contest.ToArray())];
        // The fixed seed repeats the same choices in each run, so that a failure can be looked
        // into.
        Random random = new(16);
        foreach (ZarnEvent contest in contests.Select(difficulties => difficulties[random.Next(difficulties.Length)]))
        {
            LineupSelector lineup = new(contest, null);
            IReadOnlyList<CardDetails> cards = CardPool.Gather(contest, services.Store, services.FreeAgents(contest));
            for (int i = 0; i < presses / contests.Length; i++)
            {
                PressAnything(lineup, cards, random);
                LineupSlot[] filled = [.. lineup.ActiveSlots.Concat(lineup.BenchSlots).Where(static slot => !slot.IsEmpty)];
                Assert.All(filled, slot => Assert.True(slot.Fits(slot.Card!.Position)));
                // A card may be used as often as there are copies not tied up in another line-up.
                // With two copies, one of them in another line-up, it may appear once.
                Assert.All(filled.CountBy(static slot => slot.Card!.Id), card => Assert.True(card.Value <= cards.Count(copy => copy.Card.Id == card.Key && !copy.IsInOtherLineup)));
                if (!lineup.CanSaveLineup || random.Next(savedOnceIn) > 0)
                    continue;
                OnlineAsyncResult<EventLineup> saved = play.Wait(lineup.Save(Events));
                // Names the error and each chosen card with position, type and salary, since the
                // presses that led there can't be seen from the result.
                Assert.True(saved.IsSuccess, $"{saved.Error}: {string.Join(", ", filled.Select(static slot => $"{slot.Card!.Name} {slot.Card.Position} {slot.Card.CardType} {slot.Salary}"))}");
            }
        }
    }

    /// <summary>Opens the page of the event with the player's line-up.</summary>
    internal static void OpenRegistered(Playthrough play)
    {
        play.Press("My events");
        play.Sees("Registered");
        play.Run(TimeSpan.FromSeconds(1));
        // Takes the first panel on the page, so this suits a player with a single registered
        // line-up.
        play.Press(play.Reaches<MyEventsView>().Find<EventPanel>()!.Find<LocalizedText>()!);
        play.Reaches<EventDetails>();
    }

    /// <summary>Adds an athlete to the bench, without saving the line-up.</summary>
    internal static void ChangeLineup(Playthrough play)
    {
        play.Press("Edit line-up");
        play.Reaches<EventRegistration>();
        play.Run(TimeSpan.FromSeconds(1));
        // The five active slots are filled already, so the athlete pressed here goes to the bench.
        play.Press(play.Reaches<EventRegistration>().FindAll<CardEntry>().First());
    }

    /// <summary>Registers another line-up for an exhibition, of which the running game doesn't know, and returns its cards.</summary>
    private static List<Guid> RegisterElsewhere(Playthrough play, ZarnEvent contest)
    {
        OnlineSDK online = OnlineSDK.Instance;
        // Looks for the exhibition in the same group, so that the new line-up takes the place of
        // the player's own for this contest.
        ZarnEvent exhibition = Events.AvailableEvents.Value.First(one => one.GroupId == contest.GroupId && one.Type == ZarnEventType.Exhibition);
        List<Guid> cards = Team.OfFreeAgents(online, exhibition, choice: 1);
        // Sends the request directly and not through the event manager, which is why the game
        // doesn't learn of it. Each card's place in the list, from 0 on, serves as the number of
        // its slot.
        ZarnHttpRequest request = ZarnHttpRequest.Post(
            $"{online.Urls.Service(1, "events")}/events/{exhibition.Id}/lineups/register",
            new { ActiveSlots = cards.Select(static (card, place) => new { Id = place, CardId = card }), BenchedSlots = Array.Empty<object>() });
        Assert.True(play.Wait(online.Send<EventLineup>(request, new OnlineCall(FeatureCode.Event, FeatureEventCode.RegisterLineUp, LogCategory.Lineups))).IsSuccess);
        return cards;
    }

    /// <summary>Withdraws the line-up on the event's page, and confirms the question.</summary>
    private static void Withdraw(Playthrough play)
    {
        play.Press("Unregister");
        play.Sees("Your line-up is deleted");
        play.Run(TimeSpan.FromSeconds(1));
        // The page beneath has a button with the same text. The last one found belongs to the
        // question, which was opened later and lies on top.
        play.Press(play.Stage.Root.FindAll<Button>().Last(static button => button.FindAll<Label>().Any(static text => text.Text == "Unregister")));
    }

    /// <summary>Registers any line-up, and returns to the events.</summary>
    internal static ZarnEvent Register(Playthrough play)
    {
        ZarnEvent contest = PutTogether(play);
        play.Press("Save line-up");
        play.Sees("Line-up saved");
        // Returns the event as it is now, with its line-up, and not the one that was opened before
        // saving.
        return Now(contest)!;
    }

    /// <summary>Puts a line-up for an exhibition together, without saving it.</summary>
    internal static ZarnEvent PutTogether(Playthrough play)
    {
        ZarnEvent contest = OpenEvent(play);
        PressRegister(play);
        PickFive(play);
        return contest;
    }

    /// <summary>
    /// Two times out of three it picks a random card, otherwise it presses a random slot. A
    /// question that comes of this is confirmed only half the time and otherwise left open, so that
    /// the next press also meets the selector in the middle of a question.
    /// </summary>
    private static void PressAnything(LineupSelector lineup, IReadOnlyList<CardDetails> cards, Random random)
    {
        if (random.Next(3) > 0)
        {
            lineup.Pick(cards[random.Next(cards.Count)]);
            return;
        }
        LineupSlot[] slots = [.. lineup.ActiveSlots, .. lineup.BenchSlots];
        switch (lineup.Press(slots[random.Next(slots.Length)]))
        {
            case SlotPress.AskToRemove when random.Next(2) > 0:
                lineup.RemovePlayer();
                break;
            case SlotPress.AskToSwap when random.Next(2) > 0:
                lineup.SwapSlots();
                break;
        }
    }

    /// <summary>Opens an event from the list that has no rules for rarities. By default not the first one, which begins within a minute.</summary>
    private static ZarnEvent OpenEvent(Playthrough play, int place = 1)
    {
        play.Until(static () => Events.AvailableEvents.Value.Count > 0, "there are no events");
        play.Run(TimeSpan.FromSeconds(1));
        // Places count from zero, so the default of 1 means the second panel, and the list must
        // hold at least that many.
        EventPanel panel = play.Stage.Root.FindAll<EventPanel>().ElementAt(place);
        play.Press(panel);
        play.Reaches<EventDetails>();
        play.Press("Exhibition");
        play.Run(TimeSpan.FromSeconds(1));
        return ((HubPanel)panel).Event;
    }

    /// <summary>
    /// Finds the button by its role and by the page around it, so the helper doesn't depend on its
    /// label.
    /// </summary>
    private static void PressRegister(Playthrough play) =>
        play.Press(play.Stage.Root.FindAll<Button>().First(static button => button.IsNextThing && button.FindAbove<EventDetails>() is not null));

    /// <summary>Selects the five cheapest cards, which fit the cap of any event.</summary>
    private static void PickFive(Playthrough play)
    {
        play.Reaches<EventRegistration>();
        play.Run(TimeSpan.FromSeconds(1));
        // The first press opens the choice of sorting, named after the present one, and the second
        // puts the cheapest first. The first unused entry is then the cheapest of its list.
        play.Press("Projected points");
        play.Press("Lowest salary");
        Queue<string> positions = new(["QB", "RB", "TE", "K", "WR"]);
        FilterChips chips = play.Stage.Root.Find<FilterChips>()!;
        // Remembers the chip before each pick, to tell whether the pick has moved the chips. In
        // the first round both values are equal, so "QB" is pressed. If the pick then leads to
        // another position, that one is kept and the queue stays as it is; if the chips stand
        // still or show none, the next position in the queue is pressed.
        int before = chips.Current;
        for (int i = 0; i < 5; i++)
        {
            // If the next slot needs a certain position, the list shows only that already.
            if (chips.Current is var position && (position == before || position == (int)CardPosition.None))
                play.Press(positions.Dequeue());
            // Must be read after the chip was pressed and before the card is, or the next round
            // would take this press for a move made by the page.
            before = chips.Current;
            play.Press(play.Stage.Root.FindAll<CardEntry>().First(static entry => !entry.Find<Card>()!.IsInUse));
            // The next slot may show another list, in which a press that follows at once isn't meant.
            play.Run(TimeSpan.FromSeconds(0.5));
        }
    }

    /// <summary>
    /// Asked for at each use and not stored, so that it follows the current instance when the game
    /// is started again within a test.
    /// </summary>
    private static IEventManager Events => OnlineSDK.Instance.Get<IEventManager>();

    /// <summary>
    /// Searches by group, as the line-up may be registered for another difficulty than the one
    /// given. The result is null when no event of the group has a line-up, so null also means that
    /// nothing is registered.
    /// </summary>
    private static ZarnEvent? Now(ZarnEvent contest) => Events.AvailableEvents.Value.FirstOrDefault(one => one.GroupId == contest.GroupId && one.Lineup is not null);
}
