using Zarn.Events;
using Zarn.EventScreens.Hub;
using Zarn.Online;
using Zarn.Results.Claims;
using Zarn.Store;
using Zarn.UI;

namespace Zarn.Game.Tests.Playthroughs;

/// <summary>What the bell tells, and where it leads.</summary>
public sealed class NotificationTests
{
    [Fact]
    public void After_a_won_event_the_bell_leads_to_the_new_level_and_to_the_rewards_of_the_week()
    {
        using Playthrough play = Playthrough.Start();
        play.ComeIn();
        play.Reaches<EventsMenu>();
        play.Win(play.NextEvent());
        play.Until(static () => Header.News >= 2, "the bell is silent");

        PlayerCurrencies before = Store.PlayerCurrencies.Value;
        Ring(play);
        play.Sees("You reached level");
        play.Press("Claim");
        play.Reaches<ManagerLevelUpClaimNotification>();
        play.Press("Claim");
        play.Run(TimeSpan.FromSeconds(1));
        play.LeaveRewards();
        PlayerCurrencies after = Store.PlayerCurrencies.Value;
        Assert.NotEqual(before, after);
        play.Wait(Store.RequestInventoryAsync());
        Assert.Equal(after, Store.PlayerCurrencies.Value);

        Ring(play);
        play.Sees("1 event has rewards for you");
        Assert.False(play.CanRead("You reached level"));
        play.Press("1 event has rewards for you");
        play.Sees("1 to claim");
    }

    private static BalanceHeader Header => MainMenu.Instance!.Find<BalanceHeader>()!;

    private static ISecondaryStoreManager Store => OnlineSDK.Instance.Get<ISecondaryStoreManager>();

    private static void Ring(Playthrough play)
    {
        play.Reaches<MainMenu>();
        play.Press(Header.FindAll<IconButton>().Single());
        play.Sees("Notifications");
    }
}
