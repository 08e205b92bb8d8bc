using System.Runtime.CompilerServices;
using Zarn.SportsData;
using Zarn.SportsData.Schedules;
using Zarn.Store.Cards;
using Zarn.Store.Currencies;
using Zarn.Store.Offers;

namespace Zarn.Store;

/// <summary>Stands for all that a screen on its own could lead to, and remembers where it did.</summary>
internal class Signposts : IWays
{
    private static readonly List<string> _reached = [];

    static Signposts() => Statics.OnReset(_reached.Clear);

    /// <summary>Where buttons have led, the latest last.</summary>
    public static IReadOnlyList<string> Reached => _reached;

    public void GoToEvents() => Arrive("");

    public void GoToUpcomingEvents() => Arrive("");

    public void GoToMyEvents() => Arrive("");

    public void GoToWeek(WeekInfosBase week) => Arrive(week);

    public void GoToCollection() => Arrive("");

    public void GoToShop(ShopPage page) => Arrive(page);

    public void GoToShop(CurrencyType currency) => Arrive(currency);

    public void GoToPacks(TeamId team, CardPosition position) => Arrive((team, position));

    /// <summary>Tells that a button has led somewhere.</summary>
    public static void Arrive(object place, [CallerMemberName] string way = "") => _reached.Add($"{way} {place}".TrimEnd());
}
