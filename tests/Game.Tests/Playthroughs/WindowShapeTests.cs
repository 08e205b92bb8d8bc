/*
 * Plays through the real screens in a Playthrough and checks that wide and narrow windows lead to
 * the same pages. One test goes from the menu through a won event to its reward and leaves the
 * result again; LookAround uses the menu beside the running game on the way, in a wide window
 * only. The other test follows the athletes in the stadium, whose numbers must match first the
 * player's best cards and then the line-up that RegisterWorst has registered. Both resize the
 * window before they come in, so the first screens are already built for that shape.
 */
using Zarn.Accounts.Login;
using Zarn.App;
using Zarn.Engine.Input;
using Zarn.Events;
using Zarn.EventScreens.Hub;
using Zarn.EventScreens.Panels;
using Zarn.Ftue.Camp;
using Zarn.Game.Tests.Events;
using Zarn.Game.Tests.UI;
using Zarn.GameCenter;
using Zarn.GameCenter.Result;
using Zarn.Online;
using Zarn.Results.Claims;
using Zarn.Shop.Cards;
using Zarn.Shop.Collection;
using Zarn.Store;
using Zarn.Store.Cards;
using Zarn.UI.Cards;
using Zarn.UI.Football;
using Zarn.UI.Lineups;
using Zarn.UI.Stadium;

namespace Zarn.Game.Tests.Playthroughs;

/// <summary>In a wide window the game is the same, with two screens side by side.</summary>
public sealed class WindowShapeTests
{
    /// <summary>
    /// Resize gets a tenth of these sizes, which keeps the proportions: 1920 × 1080 becomes 192 ×
    /// 108, and 540 × 960 becomes 54 × 96, which is taller than wide.
    /// </summary>
    [Theory]
    [InlineData(1920, 1080)]
    [InlineData(1280, 960)]
    [InlineData(2560, 1080)]
    [InlineData(540, 960)]
    public void The_way_from_the_menu_to_a_reward_works_in_every_window_shape(int width, int height)
    {
        using Playthrough play = Playthrough.Start();
        play.Resize(width / 10, height / 10);
        play.ComeIn();
        play.Reaches<EventsMenu>();
        ZarnEvent won = play.NextEvent();
        // The callback runs before the event ends, so the game page is open while LookAround uses
        // the menu.
        play.Win(won, beforeEnd: () =>
        {
            play.Press("My events");
            play.Press(play.Reaches<MyEventsView>().Find<LiveEventPanel>()!);
            play.Reaches<GameCenterPage>();
            LookAround(play);
        });
        ResultPage result = play.Reaches<ResultPage>();
        play.Run(TimeSpan.FromSeconds(8));
        // An event that has ended stays among the player's events until the player has left its result.
        Assert.Equal(play.Stage.IsWide, play.Stage.Root.FindAll<LiveEventPanel>().Any());
        if (play.Stage.IsWide)
        {
            play.Sees("Just finished");
            LiveEventPanel ended = play.Stage.Root.Find<LiveEventPanel>()!;
            Assert.Null(ended.Find<LiveBall>());
            Assert.Contains(ended.FindAll<Label>(), static text => text.Text.EndsWith("official", StringComparison.Ordinal));
        }
        // Single fails unless exactly one button of the result leads on.
        play.Press(result.FindAll<Button>().Single(static button => button.IsNextThing));
        play.Reaches<EventClaimNotification>();
        play.Run(TimeSpan.FromSeconds(1));
        // Counted before the claim, because the wait below only notices cards that come on top of
        // this number.
        int cards = Store.CardCount;
        play.Press("Claim");
        play.Until(() => Store.CardCount > cards, "there are no cards");
        play.Run(TimeSpan.FromSeconds(1));
        play.LeaveRewards();
        play.Press("To the events");
        play.Until(() => !Pages.AreOpen, "the result stays");
        Assert.Empty(play.Stage.Root.FindAll<LiveEventPanel>());
        play.Reaches<EventsMenu>();
    }

    /// <summary>
    /// The numbers that stand in the stadium are compared as one string, so their order counts as
    /// well. Nobodys is expected before the player comes in and again after the logout.
    /// </summary>
    [Fact]
    public void Beside_the_menu_stand_the_players_own_athletes_until_he_signs_out()
    {
        using Playthrough play = Playthrough.Start();
        play.Resize(192, 108);
        Stand(BestAthletesTests.Nobodys);
        play.ComeIn();
        // Sorting by ZarnId settles ties: OrderByDescending in Best is stable, so of two cards
        // with equal type and level the one with the lower ZarnId comes first.
        Stand(Best(Store.CardsInInventory.Value.Values.OrderBy(static card => card.ZarnId)));
        // A page covers the athletes, and the line-up that was put together on it walks in.
        play.Press(play.Reaches<UpcomingEventView>().Find<EventPanel>()!);
        play.Run(TimeSpan.FromSeconds(1));
        List<CardValue> team = RegisterWorst(play);
        play.Press(Key.Escape);
        Stand(Best(team));
        GameManager.Instance!.RequestLogout();
        play.Reaches<LoginScreenManager>();
        Stand(BestAthletesTests.Nobodys);

        // Waits instead of asserting at once, since the athletes change some time after the cards
        // or the line-up do.
        void Stand(string numbers) => play.Until(() => BestAthletesTests.Standing(HomeStadium.Instance!) == numbers, $"{numbers} don’t come");

        // Equal ones stay in their order.
        static string Best(IEnumerable<CardValue> cards) =>
            string.Join(' ', cards.OrderByDescending(static card => (card.CardType, card.Level)).Take(3).Select(static card => card.Number));
    }

    /// <summary>In a wide window the menu can be used while the game goes on beside it.</summary>
    private static void LookAround(Playthrough play)
    {
        // A narrow window shows no menu beside the game, so there is nothing to do here and the
        // game page stays open.
        if (!play.Stage.IsWide)
            return;
        play.Press("Collection");
        play.Reaches<PlayerStore>();
        play.Run(TimeSpan.FromSeconds(1));
        play.Press(play.Reaches<PlayerStore>().Find<CardButton>()!);
        play.Reaches<CardDetail>();
        // The card's details take the place of the game page, and Escape brings it back.
        Assert.False(play.IsOpen<GameCenterPage>());
        play.Run(TimeSpan.FromSeconds(1));
        play.Press(Key.Escape);
        play.Reaches<GameCenterPage>();
        play.Press("Events");
        play.Press("Upcoming");
        play.Run(TimeSpan.FromSeconds(1));
        play.Press(play.Reaches<UpcomingEventView>().Find<FtueEventPanel>()!);
        // The lesson removes the main menu. After leaving it, both the upcoming events and the
        // game page must be back.
        play.Until(static () => MainMenu.Instance is null, "the lesson doesn’t begin");
        play.Run(TimeSpan.FromSeconds(2));
        play.Press(Key.Escape);
        play.Press("Leave");
        play.Reaches<UpcomingEventView>();
        play.Reaches<GameCenterPage>();
        // Returns to the tab with the live panels, because the caller looks for one there once the
        // event has ended.
        play.Press("My events");
    }

    /// <summary>Registers the player's three weakest cards, which it returns, and free agents beside them.</summary>
    private static List<CardValue> RegisterWorst(Playthrough play)
    {
        // Exactly the reverse of the order in which the test ranks the inventory, so the weakest
        // cards come first. The first one must have a salary in the contest chosen below.
        CardValue[] own = [.. Store.CardsInInventory.Value.Values.OrderBy(static card => (card.CardType, card.Level)).ThenByDescending(static card => card.ZarnId)];
        ZarnEvent contest = Team.NextEvent(OnlineSDK.Instance, ZarnEventType.Rookie, one => one.Games.Count == 1 && one.GetSalaryForPlayer(own[0]) is not null);
        List<CardValue> team = [];
        foreach (CardValue card in own.Concat(Team.OfFreeAgents(OnlineSDK.Instance, contest).Select(static id => OnlineSDK.Instance.Get<CardManager>().FreeAgentCards[id])))
        {
            // The player's cards come first in the sequence and stop at three; free agents fill
            // the remaining slots. With five slots and no broken rules, that makes three own cards
            // and two free agents.
            bool isFree = team.Count < contest.Constraint.ActiveSlots && (card.CardType == CardRarity.FreeAgent || team.Count < 3);
            // A card is skipped for good if its athlete is in the team already or if it would
            // break a rule. The last argument is the number of slots still empty after adding it:
            // with five slots and three cards in the team, 5 - 3 - 1 = 1.
            if (isFree && team.TrueForAll(other => other.ZarnId != card.ZarnId) && contest.Rules.GetBroken([.. team, card], contest.Constraint.ActiveSlots - team.Count - 1).Count == 0)
                team.Add(card);
        }
        OnlineAsyncResult<EventLineup> registered = play.Wait(OnlineSDK.Instance.Get<IEventManager>().RegisterLineup(contest, [.. team.Select(static card => card.Id)], []));
        Assert.True(registered.IsSuccess, $"{registered.Error}");
        return [.. team.Where(static card => card.CardType != CardRarity.FreeAgent)];
    }

    private static ISecondaryStoreManager Store => OnlineSDK.Instance.Get<ISecondaryStoreManager>();
}
