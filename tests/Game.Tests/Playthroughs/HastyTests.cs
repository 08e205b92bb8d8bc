/*
 * Holds down the pace of an impatient player: Enter is pressed at a fixed pause, first over a
 * finished line-up and then over a pack in the shop. Afterwards exactly one event may have a
 * line-up and one pack may be paid for, and LeagueBooks checks that the league has the same money
 * and cards.
 */
using Zarn.Engine.Input;
using Zarn.Events;
using Zarn.EventScreens.Hub;
using Zarn.Online;
using Zarn.Store;
using Zarn.Store.Offers;

namespace Zarn.Game.Tests.Playthroughs;

/// <summary>A player who presses Enter again and again, without reading.</summary>
public sealed class HastyTests
{
    [Theory]
    [InlineData(0.08)]
    [InlineData(0.12)]
    [InlineData(0.15)]
    [InlineData(0.2)]
    public void In_a_hurry_a_line_up_is_saved_and_a_pack_bought_and_opened_once(double pause)
    {
        using Playthrough play = Playthrough.Start();
        play.ComeIn();
        RegistrationTests.PutTogether(play);
        // Tab moves on until the button for the next step is selected, 30 times at most, so that a
        // missing button can't hang the test.
        for (int i = 0; i < 30 && play.Stage.Input.Selected is not Button { IsNextThing: true }; i++)
            play.Press(Key.Tab);
        Hurry(seconds: 5);
        ZarnEvent registered = Assert.Single(OnlineSDK.Instance.Get<IEventManager>().AvailableEvents.Value, static one => one.Lineup is not null);
        Assert.Equal(5, registered.Lineup!.ActiveSlots.Count);
        Assert.Equal(1500, Store.PlayerCurrencies.Value.SoftQuantity);

        int cards = Store.CardCount;
        Playthrough.Ways.GoToShop(ShopPage.Cards);
        play.Press("Classic");
        play.Run(TimeSpan.FromSeconds(1));
        Hurry(seconds: 15);
        // One pack costs 600 of the 1500 and brings 4 cards. A second purchase would leave 300 and
        // bring 8.
        Assert.Equal((900, cards + 4), (Store.PlayerCurrencies.Value.SoftQuantity, Store.CardCount));
        LeagueBooks.AssertSameInventory(play);
        while (!play.IsOpen<EventsMenu>())
        {
            play.Press(Key.Escape);
            play.Run(TimeSpan.FromSeconds(0.5));
        }

        void Hurry(double seconds)
        {
            for (double passed = 0; passed < seconds; passed += pause)
            {
                play.Press(Key.Enter);
                play.Run(TimeSpan.FromSeconds(pause));
            }
        }
    }

    private static ISecondaryStoreManager Store => OnlineSDK.Instance.Get<ISecondaryStoreManager>();
}
