/*
 * Draws a DeckScoreHistory as a tree of headers: the totals first, then the lists of cards,
 * modifiers and coach boosters. Show is the way in and gives each list to ShowEach together with
 * the method that draws one element. ShowCard calls ShowEach again for the card's own stats, so
 * the tree is one level deeper there. The class keeps no state, and closed headers skip what is
 * below them.
 */
using Zarn.DevTools.Host;
using Zarn.SportsData.Scores;

namespace Zarn.DevTools.Windows.Online.Events;

/// <summary>The points of a line-up, with each play that has earned some.</summary>
internal static class DeckScoreHistoryView
{
    public static void Show(DeckScoreHistory history)
    {
        if (!Gui.Header("Scores:"))
            return;
        using Scope indent = Gui.Indent();
        Gui.Text($"Total score: {history.TotalScore}");
        Gui.Text($"Fantasy points: {history.FantasyPoints}");
        Gui.Text($"Booster points: {history.BoosterPoints}");
        Gui.Text($"Modifier points: {history.ModifierPoints}");
        Gui.Text($"Player ability points: {history.PlayerAbilityPoints}");
        using Scope inner = Gui.Indent();
        // The three lists differ just in element type and drawing method, so ShowEach takes the
        // method as an argument. They stand one indent deeper than the totals above.
        ShowEach("Card scores:", history.CardScores, ShowCard);
        ShowEach("Modifier scores:", history.ModifierScores, ShowModifier);
        ShowEach("Coach booster scores:", history.CoachBoosterScores, ShowBooster);
    }

    /// <summary>
    /// A header with all elements of a list below it. Each gets its index, which also keeps its buttons apart from the others'.
    /// </summary>
    private static void ShowEach<T>(string title, List<T> all, Action<T, int> show)
    {
        // The header is drawn before its title becomes an id scope, so the scope covers the
        // elements and not the header itself.
        if (!Gui.Header(title))
            return;
        using Scope list = Gui.Id(title);
        using Scope indent = Gui.Indent();
        // With title and index as nested scopes, equal labels don't clash: the "Stats Scores"
        // header of card 0 is a different one from that of card 1. An empty list leaves the open
        // header without rows.
        for (int i = 0; i < all.Count; i++)
            using (Gui.Id(i))
                show(all[i], i);
    }

    /// <summary>
    /// The index isn't shown for a card; the parameter is there to fit the Action that ShowEach
    /// expects.
    /// </summary>
    private static void ShowCard(CardScore card, int place)
    {
        Gui.Text($"Total score: {card.TotalScore}");
        Gui.Text($"Player ability points: {card.PlayerAbilityPoints}");
        Gui.Text($"Booster points: {card.BoosterPoints}");
        Gui.Text($"Modifier points: {card.ModifierPoints}");
        Gui.Text($"Fantasy Point: {card.FantasyPoints}");
        // Runs inside the scopes of the card list and this card, so the stats at index 5 of card 2
        // have the path "Card scores:", 2, "Stats Scores", 5.
        ShowEach("Stats Scores", card.StatsScores, ShowStats);
        Gui.Separator();
    }

    private static void ShowStats(StatsScores stats, int place)
    {
        // The label is a bare index that recurs in other lists, and the scopes set by ShowEach
        // tell these headers apart.
        if (!Gui.Header($"{place}"))
            return;
        using Scope indent = Gui.Indent();
        Gui.Text($"PlayId: {stats.PlayId}");
        Gui.Text($"GameId: {stats.GameId}");
        Gui.Text($"Total Score: {stats.TotalScore}");
        Gui.Text($"Fantasy Points: {stats.FantasyPoints}");
        Gui.Text($"Player Ability Points: {stats.PlayerAbilityPoints}");
        Gui.Text($"Modifier Points: {stats.ModifierPoints}");
        Gui.Text($"Booster Points: {stats.BoosterPoints}");
        Gui.Text($"ActionStr: {stats.Action}");
        Gui.Text($"Action: {stats.ActionValue}");
        Gui.Text($"Action Quantity: {stats.ActionQuantity}");
        Gui.Text($"Quarter: {stats.Quarter}");
        Gui.Text($"Quarter Remaining Seconds: {stats.QuarterRemainingSeconds}");
    }

    /// <summary>
    /// Unlike a booster, a modifier gets a header of its own, so its end and start times show once
    /// that is opened.
    /// </summary>
    private static void ShowModifier(ModifierScores modifier, int place)
    {
        if (!Gui.Header($"{place}"))
            return;
        using Scope indent = Gui.Indent();
        ShowEnd(modifier);
    }

    /// <summary>
    /// Drawn without a header, so the separator at the end is what divides one booster from the
    /// next.
    /// </summary>
    private static void ShowBooster(CoachBoosterScores booster, int place)
    {
        Gui.Text($"Game Id: {booster.GameId}");
        ShowEnd(booster);
        Gui.Separator();
    }

    /// <summary>
    /// Takes the type that modifiers and boosters have in common, so their shared times are printed
    /// in one place.
    /// </summary>
    private static void ShowEnd(TimedEffect effect)
    {
        Gui.Text($"Stop Quarter: {effect.StopQuarter}");
        Gui.Text($"Stop Remaining Seconds: {effect.StopRemainingSeconds}");
        // The O format writes the date in ISO 8601 form, whatever the culture.
        Gui.Text($"Start Time: {effect.StartDate:O}");
    }
}
