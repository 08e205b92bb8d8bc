/*
 * Plays through a new player's first launch, from the consent question and guest sign-in to the
 * choice of a team and the main menu. Tests steer a Playthrough by the words on buttons, by keys
 * or by pages, wait for the next screen, and then compare the cards and money that the store
 * reports. Restarts, refused or lost answers, and stray keys come in between. The first pack has
 * to bring exactly 8 cards in the end, neither none nor a second set.
 */
using Zarn.Accounts.Login;
using Zarn.App;
using Zarn.Engine.Input;
using Zarn.Events;
using Zarn.EventScreens;
using Zarn.Ftue.Welcome;
using Zarn.Online;
using Zarn.Online.Sdk;
using Zarn.SportsData;
using Zarn.SportsData.Schedules;
using Zarn.Store;
using Zarn.Store.Cards;
using Zarn.Store.Packs;
using Zarn.Store.Rewards;

namespace Zarn.Game.Tests.Playthroughs;

/// <summary>The first minutes of a new player, with all kinds of interruptions.</summary>
public sealed class FirstLaunchTests
{
    /// <summary>
    /// Looked up on each use instead of kept in a field, because tests restart the game or change
    /// the player halfway.
    /// </summary>
    private static ISecondaryStoreManager Store => OnlineSDK.Instance.Get<ISecondaryStoreManager>();

    [Fact]
    public void A_stranger_plays_in_the_next_event_without_having_been_asked_anything()
    {
        using Playthrough play = Playthrough.Start();
        play.ComeIn();
        Assert.Equal(8, Store.CardCount);
        GameplaySchedule[] games = [.. OnlineSDK.Instance.Get<IEventManager>().AvailableEvents.Value.At(EventPanelLocation.Upcoming).Select(static one => one.GetNextGameSchedule()!)];
        // Several games can share the earliest kick-off, and then the teams of all of them count.
        // With games at 18:00, 18:00 and 21:00 these are the four teams of the first two.
        TeamId[] first = [.. games.Where(game => game.GameTimeUTC == games.Min(static one => one.GameTimeUTC)).SelectMany(static game => (TeamId[])[game.HomeTeam, game.AwayTeam])];
        // Assert.All also passes on an empty collection, so it proves something only because the 8
        // cards were counted before.
        Assert.All(Store.CardsInInventory.Value.Values, card => Assert.Contains(card.Team, first));

        // No popup opens before the player has registered a first line-up.
        play.Run(TimeSpan.FromSeconds(20));
        play.Reaches<MainMenu>();
        ZarnEvent contest = RegistrationTests.Register(play);
        play.Until(() => OnlineSDK.Instance.Get<IEventManager>().AvailableEvents.Value.Any(one => one.Id == contest.Id && one.Lineup is { ActiveSlots.Count: 5 }), "the line-up isn’t there");
    }

    [Fact]
    public void A_second_new_player_on_the_same_machine_chooses_a_team_too()
    {
        using Playthrough play = Playthrough.Start();
        play.ComeIn();
        Guid first = OnlineSDK.Instance.ProfileId;
        GameManager.Instance!.RequestLogout();
        play.Reaches<LoginScreenManager>();
        MobileUsersStorage device = OnlineSDK.Instance.Services.MobileUsers;
        // Without this, "Play as guest" would bring back the guest who is stored on the device,
        // and the profile would be the same.
        foreach (MobileUserInfo user in device.GetMobileUsers()!)
            device.DeleteUser(user.MobileUserId);

        play.PlayAsGuest();
        Assert.NotEqual(first, OnlineSDK.Instance.ProfileId);
        Assert.Equal(8, Store.CardCount);
    }

    /// <summary>The window is closed, or the computer is switched off.</summary>
    [Fact]
    public void An_interrupted_first_launch_goes_on_where_it_was_and_gives_one_pack()
    {
        using Playthrough play = Playthrough.Start();
        play.Press("Accept necessary only");
        play.Reaches<FtueWelcomeSceneManager>();
        // The consent is already given, so the next start goes on with the sign-in and doesn't ask
        // again.
        play.StartAgain();
        play.Press("Play as guest");
        play.Reaches<GameOfCards>();
        play.StartAgain();
        play.Press(play.Reaches<GameOfCards>());
        play.Press("Pick one for me");
        play.Reaches<TeamConfirmation>();
        // The team was picked but not confirmed, so it has to be picked again after the start.
        play.StartAgain();

        play.PickTeam();
        play.Reaches<CurrencyObtainedScreen>();
        play.StartAgain();
        play.Reaches<MainMenu>();
        // Waits for exactly 8. A second pack would make it 16, and the wait would fail just as it
        // does without any cards.
        play.Until(static () => Store.CardCount == 8, "the first pack is lost");
        play.Sees("1.5K");
    }

    [Fact]
    public void A_pack_that_the_league_refuses_waits_for_the_next_start()
    {
        using Playthrough play = Playthrough.Start();
        play.Press("Accept necessary only");
        play.Press("Play as guest");
        // Has to be set before the team is picked, as that is what orders the pack. A 409 makes
        // the game ask the player, while the 503 in the next test lets them go on to the menu.
        play.League.Refuse("applyOffer", status: 409);
        play.PickTeam();
        play.Press("Try again");
        play.Run(TimeSpan.FromSeconds(1));
        play.Press("Later");
        play.Reaches<MainMenu>();
        play.Calm();
        play.Rest(TimeSpan.FromMinutes(2));
        play.Reaches<MainMenu>();
        // Two quiet minutes bring no cards, so a pack that was put off isn't fetched during the
        // same run.
        Assert.Equal(0, Store.CardCount);

        play.StartAgain();
        play.ChooseTeam();
        play.Reaches<MainMenu>();
        Assert.Equal(8, Store.CardCount);
    }

    /// <summary>First the league is slow. The second time its answer is lost, although the player has got the cards.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_pack_without_an_answer_is_opened_wherever_the_player_is_by_then(bool isDone)
    {
        using Playthrough play = Playthrough.Start();
        play.Press("Accept necessary only");
        play.Press("Play as guest");
        play.Reaches<GameOfCards>();
        if (isDone)
            play.League.CutOff("applyOffer", times: 3);
        else
            play.League.Refuse("applyOffer", status: 503);
        play.PickTeam();
        // After a 503 the player reaches the menu first and the pack opens there. When only the
        // answers are lost, it still opens within the first launch.
        if (!isDone)
        {
            play.Reaches<MainMenu>();
            play.Sees("On its way");
            play.Calm();
            play.Until(static () => Store.CardCount > 0, "the pack never comes");
            play.LeaveRewards();
        }
        else
            play.LeaveFirstPack();
        play.Reaches<MainMenu>();
        Assert.Equal(8, Store.CardCount);
        play.Sees("1.5K");
        play.Until(() => play.Log.Entries.Any(static entry => entry.Message.Contains("af_tutorial_completion", StringComparison.Ordinal)), "nobody counts the player as welcomed");
        play.StartAgain();
        play.LeaveStarterPack();
        // A new start must not deliver the pack again, which would make 16 cards.
        Assert.Equal(8, Store.CardCount);
    }

    [Fact]
    public void A_team_is_chosen_by_keyboard()
    {
        using Playthrough play = Playthrough.Start();
        play.Press("Accept necessary only");
        play.Press("Play as guest");
        play.Reaches<GameOfCards>();
        play.Run(TimeSpan.FromSeconds(1));
        play.Press(Key.Enter);
        play.Run(TimeSpan.FromSeconds(1));
        // The arrow moves the selection, the Enter after it picks a team, and the last one
        // confirms it.
        play.Press(Key.Right);
        play.Press(Key.Enter);
        play.Reaches<TeamConfirmation>();
        play.Run(TimeSpan.FromSeconds(1));
        play.Press(Key.Enter);
        play.Reaches<CurrencyObtainedScreen>();
    }

    [Fact]
    public void Escape_does_not_leave_the_first_launch()
    {
        using Playthrough play = Playthrough.Start();
        play.Press("Accept necessary only");
        play.Press("Play as guest");
        play.Reaches<GameOfCards>();
        play.Press(Key.Escape);
        play.Run(TimeSpan.FromSeconds(1));
        play.Press(play.Reaches<GameOfCards>());
        play.Press("Pick one for me");
        TeamConfirmation confirmation = play.Reaches<TeamConfirmation>();
        play.Press(Key.Escape);
        play.Run(TimeSpan.FromSeconds(1));
        // Asks the element found before Escape, so a confirmation that was closed and opened again
        // wouldn't pass.
        Assert.True(confirmation.Exists);
        Button all = confirmation.FindAll<Button>().Last();
        play.Press(all);
        // The second press of a double press: below the button is "Pick one for me".
        play.Press(all);
        play.Until(() => !confirmation.Exists, "the other clubs don’t come back");
        // If the second press had reached "Pick one for me", a new confirmation would be here
        // instead of the choice.
        play.Sees("Choose your team");
    }
}
