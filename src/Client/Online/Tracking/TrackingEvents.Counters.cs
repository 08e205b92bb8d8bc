using System.Globalization;
using Zarn.Engine.Devices;

namespace Zarn.Online.Tracking;

// Counts how often the player has done certain things, and reports the first time to the attribution service.
public static partial class TrackingEvents
{
    private const string AdsEver = "nbAdsLtd";
    private const string RunsWithAds = "nbAdsSession";
    private const string Purchases = "nbStorePurchasesLtd";
    private const string Swaps = "NbSwapPlayerLtd";
    private const string CoachBoosters = "NbApplyCoachBoosterLtd";
    private const string Modifiers = "NbApplyModifierLtd";
    private const string Lineups = "NbLineupRegisteredLtd";
    private const string ManagerLevel = "LastManagerLevel";
    private const string ManagerXp = "LastManagerXP";

    private static readonly Dictionary<string, int> _counters = [];

    /// <summary>The names of the statistics from which the counters start.</summary>
    public static IReadOnlyList<string> CounterNames { get; } =
        [AdsEver, RunsWithAds, Purchases, Swaps, CoachBoosters, Modifiers, Lineups, ManagerLevel, ManagerXp];

    /// <summary>
    /// Sends an event to the attribution service. Returns false when the player hasn't consented; an event that is sent only once is
    /// then tried again the next time.
    /// </summary>
    public static Func<string, IReadOnlyDictionary<string, string>, bool>? SendAttribution { get; set; }

    /// <summary>Sets the counters to the league's numbers.</summary>
    public static void RefreshPlayerStats(IReadOnlyDictionary<string, string> statistics)
    {
        foreach (string name in CounterNames)
            _counters[name] = int.TryParse(statistics.GetValueOrDefault(name), CultureInfo.InvariantCulture, out int count) ? count : 0;
    }

    public static void SendTutorialCompleted() => SendOnce("af_tutorial_completion");

    private static int Counted(string name) => _counters.GetValueOrDefault(name);

    private static void Count(string name) => _counters[name] = Counted(name) + 1;

    private static void CountLineup()
    {
        if (Counted(Lineups) == 0)
            SendOnce("af_first_lineup");
        Count(Lineups);
    }

    private static void CountLiveAction(ELiveActionType action)
    {
        if (Counted(Swaps) + Counted(Modifiers) + Counted(CoachBoosters) == 0)
            SendOnce("af_first_liveaction", ("af_liveaction", $"{action}"));
        Count(action switch
        {
            ELiveActionType.PlayerSwap => Swaps,
            ELiveActionType.Modifier => Modifiers,
            _ => CoachBoosters,
        });
    }

    private static void CountPurchase(double price, string currency)
    {
        int before = Counted(Purchases);
        if (before == 0)
            SendOnce("af_first_purchase");
        else if (before == 1)
            SendOnce("af_second_purchase");
        Count(Purchases);
        SendToAttribution("af_purchase", ("af_price", price.ToString("F2", CultureInfo.InvariantCulture)), ("af_purchase_currency", currency));
    }

    /// <summary>Sends an event once on this device. It counts as sent only when the attribution service has accepted it.</summary>
    private static void SendOnce(string name, params ReadOnlySpan<(string Name, string Value)> values)
    {
        if (!Preferences.Has(name) && SendToAttribution(name, values))
            Preferences.Set(name, 1);
    }

    private static bool SendToAttribution(string name, params ReadOnlySpan<(string Name, string Value)> values)
    {
        Dictionary<string, string> map = [];
        foreach ((string key, string value) in values)
            map[key] = value;
        return SendAttribution?.Invoke(name, map) == true;
    }

    private static void ResetCounters()
    {
        _counters.Clear();
        SendAttribution = null;
    }
}
