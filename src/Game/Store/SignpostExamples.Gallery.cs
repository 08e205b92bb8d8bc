using System.Runtime.CompilerServices;
using Zarn.SportsData;
using Zarn.SportsData.Schedules;
using Zarn.Store.Cards;
using Zarn.Store.Currencies;
using Zarn.Store.Offers;

namespace Zarn.Store;

/// <summary>Pretends to open the pages that the buttons of a single screen lead to, and records them.</summary>
internal class Signposts : IWays
{
    private static readonly List<string> _reached = [];

    static Signposts() => Statics.OnReset(_reached.Clear);

    /// <summary>The pages that buttons have led to, the latest last.</summary>
    public static IReadOnlyList<string> Reached => _reached;

    public void GoToEvents() => Arrive("");

    public void GoToUpcomingEvents() => Arrive("");

    public void GoToMyEvents() => Arrive("");

    public void GoToWeek(WeekInfosBase week) => Arrive(week);

    public void GoToCollection() => Arrive("");

    public void GoToShop(ShopPage page) => Arrive(page);

    public void GoToShop(CurrencyType currency) => Arrive(currency);

    public void GoToPacks(TeamId team, CardPosition position) => Arrive((team, position));

    /// <summary>Records that a button has led to a page.</summary>
    public static void Arrive(object place, [CallerMemberName] string way = "") => _reached.Add($"{way} {place}".TrimEnd());
}
