using Zarn.Engine.Input;
using Zarn.Events;
using Zarn.EventScreens.Hub;
using Zarn.EventScreens.Panels;
using Zarn.Ftue.Camp;
using Zarn.GameCenter;
using Zarn.GameCenter.Result;
using Zarn.Online;
using Zarn.Results.Claims;
using Zarn.Shop.Cards;
using Zarn.Shop.Collection;
using Zarn.Store;
using Zarn.UI.Cards;
using Zarn.UI.Football;

namespace Zarn.Game.Tests.Playthroughs;

/// <summary>In a wide window the game is the same, with two screens side by side.</summary>
public sealed class WindowShapeTests
{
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
        play.Press(result.FindAll<Button>().Single(static button => button.IsNextThing));
        play.Reaches<EventClaimNotification>();
        play.Run(TimeSpan.FromSeconds(1));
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

    /// <summary>In a wide window the menu can be used while the game goes on beside it.</summary>
    private static void LookAround(Playthrough play)
    {
        if (!play.Stage.IsWide)
            return;
        play.Press("Collection");
        play.Reaches<PlayerStore>();
        play.Run(TimeSpan.FromSeconds(1));
        play.Press(play.Reaches<PlayerStore>().Find<CardButton>()!);
        play.Reaches<CardDetail>();
        Assert.False(play.IsOpen<GameCenterPage>());
        play.Run(TimeSpan.FromSeconds(1));
        play.Press(Key.Escape);
        play.Reaches<GameCenterPage>();
        play.Press("Events");
        play.Press("Upcoming");
        play.Run(TimeSpan.FromSeconds(1));
        play.Press(play.Reaches<UpcomingEventView>().Find<FtueEventPanel>()!);
        play.Until(static () => MainMenu.Instance is null, "the lesson doesn’t begin");
        play.Run(TimeSpan.FromSeconds(2));
        play.Press(Key.Escape);
        play.Press("Leave");
        play.Reaches<UpcomingEventView>();
        play.Reaches<GameCenterPage>();
        play.Press("My events");
    }

    private static ISecondaryStoreManager Store => OnlineSDK.Instance.Get<ISecondaryStoreManager>();
}
