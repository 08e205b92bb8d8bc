using Zarn.SportsData;
using Zarn.SportsData.Schedules;
using Zarn.Store.Cards;
using Zarn.Store.Currencies;
using Zarn.Store.Offers;

namespace Zarn.Store;

/// <summary>
/// Opens pages of the main menu from any screen. Screens get it as a service, because there isn't always a menu: in a lesson the same
/// buttons end the lesson.
/// </summary>
public interface IWays
{
    /// <summary>The events page as the player left it. It shows past events again only while rewards wait there.</summary>
    void GoToEvents();

    /// <summary>The events that are still open for registration.</summary>
    void GoToUpcomingEvents();

    /// <summary>The player's own events: running ones and those that haven't begun.</summary>
    void GoToMyEvents();

    /// <summary>The player's events of one week, with the rewards that wait there.</summary>
    void GoToWeek(WeekInfosBase week);

    /// <summary>The player's cards.</summary>
    void GoToCollection();

    void GoToShop(ShopPage page);

    /// <summary>The shop page that sells a currency. Collection slots count as a currency.</summary>
    void GoToShop(CurrencyType currency);

    /// <summary>The packs that may hold an athlete of this team and position.</summary>
    void GoToPacks(TeamId team, CardPosition position);
}
