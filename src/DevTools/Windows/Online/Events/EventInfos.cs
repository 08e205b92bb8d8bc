/*
 * Draws the definition of one event as plain text under a collapsible header: type, mode, rarity,
 * dates, constraints, rules and score targets. Show is the entry point and stops at once while its
 * header is closed, so the nested headers are reached just when it is open. The private helpers
 * each draw one repeated shape: a period, a list of min/max rules or a score target. No state is
 * kept; what is shown comes from the event passed in.
 */
using Zarn.DevTools.Host;
using Zarn.Events;
using Zarn.Store;

namespace Zarn.DevTools.Windows.Online.Events;

/// <summary>The definition of an event.</summary>
internal static class EventInfos
{
    public static void Show(ZarnEvent zarnEvent)
    {
        if (!Gui.Header("Events Infos"))
            return;
        Gui.Text($"Type: {zarnEvent.TypeStr}");
        Gui.Text($"Mode: {zarnEvent.Mode}");
        Gui.Text($"Rarity: {zarnEvent.Rarity}");
        Gui.Text("Dates:");
        using (Gui.Indent())
        {
            // Dates may be null. The null then reaches ShowPeriod, which still prints both of its
            // lines.
            ShowPeriod("Availability", zarnEvent.Dates?.Availability);
            ShowPeriod("Visibility", zarnEvent.Dates?.Visibility);
        }
        Gui.Text("Constraints:");
        using (Gui.Indent())
        {
            Gui.Text($"Salary cap: {zarnEvent.Constraint.SalaryCap}");
            Gui.Text($"Modifiers cap: {zarnEvent.Constraint.ModifiersCap}");
            Gui.Text($"Number active slots: {zarnEvent.Constraint.ActiveSlots}");
            Gui.Text($"Number benched slots: {zarnEvent.Constraint.BenchedSlots}");
        }
        if (Gui.Header("Rules"))
        {
            ShowRules("Positions:", zarnEvent.Rules.Positions, static rule => $"{rule.Position}");
            ShowRules("Rarities:", zarnEvent.Rules.Rarities, static rule => $"{rule.Rarity}");
        }
        if (Gui.Header("Score Targets"))
            using (Gui.Indent())
                foreach (EventScoreTarget target in zarnEvent.TargetThresholds)
                    ShowTarget(target);
    }

    private static void ShowPeriod(string name, Period? period)
    {
        // The O format gives the ISO 8601 round-trip form. A null period formats as empty text, so
        // the line ends after the colon.
        Gui.Text($"{name} Start: {period?.Start:O}");
        Gui.Text($"{name} End: {period?.End:O}");
    }

    /// <summary>
    /// The callback supplies the text that differs between rule types, and the MinMaxRule
    /// constraint gives access to Max and Min.
    /// </summary>
    private static void ShowRules<T>(string title, List<T> rules, Func<T, string> name) where T : MinMaxRule
    {
        Gui.Text(title);
        using (Gui.Indent())
            foreach (T rule in rules)
                Gui.Text($"{name(rule)}: [max : {rule.Max} | min : {rule.Min}]");
    }

    private static void ShowTarget(EventScoreTarget target)
    {
        Gui.Text($"Rank : {target.RankStr}");
        Gui.Text($"Threshold : {target.Threshold}");
        Gui.Text("Rewards :");
        using (Gui.Indent())
            foreach (SecondaryStoreItem reward in target.Rewards)
                Gui.Text($"{reward.ItemId} | {reward.Quantity}");
        Gui.Separator();
    }
}
