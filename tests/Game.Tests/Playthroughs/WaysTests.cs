/*
 * Opens two pages on top of each other and calls a menu way from the upper one. Both pages must
 * close, and the menu must stand on the expected tab and, where one is given, the expected list.
 * The calls share one playthrough, so each starts from the place where the one before it ended.
 */
using Zarn.App.Menu;
using Zarn.EventScreens.Hub;
using Zarn.SportsData;
using Zarn.Store.Cards;
using Zarn.Store.Currencies;
using Zarn.Store.Offers;
using Zarn.UI.Buttons;
using Zarn.UI.Tabs;

namespace Zarn.Game.Tests.Playthroughs;

/// <summary>The pages that buttons open, from any page.</summary>
public sealed class WaysTests
{
    [Fact]
    public void Every_way_leads_out_of_all_pages_to_its_place_in_the_menu()
    {
        using Playthrough play = Playthrough.Start();
        play.ComeIn();
        MenuWays ways = Playthrough.Ways;

        Arrives(ways.GoToMyEvents, MainMenuSubMenus.Events, (int)EventViewMode.Live);
        Arrives(ways.GoToUpcomingEvents, MainMenuSubMenus.Events, (int)EventViewMode.Upcoming);
        Arrives(() => ways.GoToWeek(Playthrough.Universe.Sports.Season.GetWeekInfosCurrent(TimeUtils.ServerTime())!), MainMenuSubMenus.Events, (int)EventViewMode.Past);
        Arrives(ways.GoToCollection, MainMenuSubMenus.Collection);
        // There are no rewards in the past events, so the upcoming ones are shown.
        Arrives(ways.GoToEvents, MainMenuSubMenus.Events, (int)EventViewMode.Upcoming);
        // GoToEvents depends on what came before. Above it followed the past week and led to
        // Upcoming; here the live list was the last one open, and it must lead back to Live.
        // Moving these calls would change what is expected.
        Arrives(ways.GoToMyEvents, MainMenuSubMenus.Events, (int)EventViewMode.Live);
        Arrives(ways.GoToCollection, MainMenuSubMenus.Collection);
        Arrives(ways.GoToEvents, MainMenuSubMenus.Events, (int)EventViewMode.Live);
        Arrives(() => ways.GoToShop(ShopPage.Bundles), MainMenuSubMenus.Shop, (int)ShopPage.Bundles);
        // No page is named in this call or the next: the shop has to find it from the currency, or
        // from the team and position.
        Arrives(() => ways.GoToShop(CurrencyType.CollectionCardSlot), MainMenuSubMenus.Shop, (int)ShopPage.Adrenaline);
        Arrives(() => ways.GoToPacks(TeamId.GB, CardPosition.QB), MainMenuSubMenus.Shop, (int)ShopPage.Cards);

        void Arrives(Action go, MainMenuSubMenus tab, int? list = null)
        {
            Somewhere first = new(() => { }), last = new(go);
            Pages.Open(first);
            Pages.Open(last, after: first);
            play.Run(TimeSpan.FromSeconds(1));
            play.Press(last.Way);
            play.Run(TimeSpan.FromSeconds(1));
            Assert.False(Pages.AreOpen);
            // Without a list, both sides are null and the tabs aren't looked up, so only the
            // submenu is compared.
            Assert.Equal((tab, list), (MainMenu.Instance!.CurrentSubMenu, list is null ? null : play.Reaches<SegmentedTabs>().Current));
        }
    }

    /// <summary>
    /// A page with a single button that runs the given action, so that the way starts from a press
    /// on an open page as it would for a player.
    /// </summary>
    private sealed class Somewhere : Page
    {
        public Somewhere(Action go) => Children = [Way = new Button(TextData.Literal("Go on")) { Place = Place.At(40, 400, 400, 112), Press = go }];

        public Button Way { get; }
    }
}
