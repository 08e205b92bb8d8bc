using Zarn.Events;
using Zarn.EventScreens;
using Zarn.Ftue.Tutorials;
using Zarn.SportsData;
using Zarn.SportsData.Schedules;
using Zarn.Store;
using Zarn.Store.Cards;
using Zarn.Store.Currencies;
using Zarn.Store.Offers;

namespace Zarn.Ftue;

/// <summary>
/// Where the buttons on a lesson's pages lead: to a tab of the menu, and so out of the lesson, which asks first.
/// </summary>
internal sealed class LessonWays(LessonPlace place) : IEventDestinations
{
    public void GoToEvents() => place.Leave(MainMenuSubMenus.Events);

    public void GoToUpcomingEvents() => place.Leave(MainMenuSubMenus.Events);

    public void GoToMyEvents() => place.Leave(MainMenuSubMenus.Events);

    public void GoToWeek(WeekInfosBase week) => place.Leave(MainMenuSubMenus.Events);

    public void GoToCollection() => place.Leave(MainMenuSubMenus.Collection);

    public void GoToShop(ShopPage page) => place.Leave(MainMenuSubMenus.Shop);

    public void GoToShop(CurrencyType currency) => place.Leave(MainMenuSubMenus.Shop);

    public void GoToPacks(TeamId team, CardPosition position) => place.Leave(MainMenuSubMenus.Shop);

    public void WatchGame(ZarnEvent zarnEvent) => place.Leave(MainMenuSubMenus.Events);

    public void GoToGame(ZarnEvent zarnEvent) => place.Leave(MainMenuSubMenus.Events);

    public void OpenSummary(ZarnEvent zarnEvent) => place.Leave(MainMenuSubMenus.Events);

    public void ClaimRewards(ZarnEvent zarnEvent) => place.Leave(MainMenuSubMenus.Events);

    public void ClaimOldRewards(Guid eventId) => place.Leave(MainMenuSubMenus.Events);

    public void OpenRanking(ZarnEvent zarnEvent) => place.Leave(MainMenuSubMenus.Events);

    /// <summary>A card opens when it is held down. In a lesson that is the one to press, and a slow press counts too.</summary>
    public void OpenCard(CardValue card, ZarnEvent zarnEvent) => LineupTutorial.Choose(card.Id);

    public void OpenCollection(ZarnEvent zarnEvent) => place.Leave(MainMenuSubMenus.Collection);

    public void OpenPack(StoreOffer pack) => place.Leave(MainMenuSubMenus.Shop);

    public void BuyAdrenaline(int remaining) => place.Leave(MainMenuSubMenus.Shop);
}
