using Zarn.SportsData;
using Zarn.SportsData.Schedules;
using Zarn.Store.Cards;
using Zarn.Store.Currencies;
using Zarn.Store.Offers;

namespace Zarn.Store;

/// <summary>
/// Where buttons lead to in the main menu, from whatever page they are on. Screens are given it, because there isn't always a menu: in a
/// lesson the same buttons lead out of that.
/// </summary>
public interface IWays
{
    /// <summary>The events, as the player has left them. He comes back to those of the past only as long as rewards wait there.</summary>
    void GoToEvents();

    /// <summary>The events that one can still register for.</summary>
    void GoToUpcomingEvents();

    /// <summary>The player's own events: those that play and those that wait.</summary>
    void GoToMyEvents();

    /// <summary>What the player has played in a week, with the rewards that wait there.</summary>
    void GoToWeek(WeekInfosBase week);

    /// <summary>The player's cards.</summary>
    void GoToCollection();

    void GoToShop(ShopPage page);

    /// <summary>Where a currency is sold; room for more cards is one too.</summary>
    void GoToShop(CurrencyType currency);

    /// <summary>The packs that may hold an athlete of this team and position.</summary>
    void GoToPacks(TeamId team, CardPosition position);
}
