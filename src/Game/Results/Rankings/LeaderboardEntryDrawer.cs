/*
 * Builds a column with the parts of the score on top and a grid of cards below. All the work
 * happens once, in the constructor: OrderByPoints picks and sorts the slots, then MakeCard turns
 * each into a card. Nothing here follows later changes of the score, so a new score needs a new
 * drawer.
 */
using Zarn.Events;
using Zarn.EventScreens;
using Zarn.EventScreens.Panels;
using Zarn.EventScreens.Summary;
using Zarn.SportsData;
using Zarn.SportsData.Scores;
using Zarn.UI.Lineups;

namespace Zarn.Results.Rankings;

/// <summary>The details of a manager's line-up: the sources of its points, and its cards, the best one first.</summary>
internal sealed class LeaderboardEntryDrawer : Column
{
    private const int CardsPerRow = 5;
    /// <summary>
    /// A full row takes 5 × 168 + 4 × 40 = 1000, besides the side margins.
    /// </summary>
    private const float CardWidth = 168, CardGap = 40, BelowCard = 48, BenchGap = 24, PartsGap = 80;

    public LeaderboardEntryDrawer(IContentManager content, ZarnEvent zarnEvent, EventLineup lineup, DeckScore score)
    {
        PointParts parts = new();
        parts.Show(score);
        Gap = PartsGap;
        Children =
        [
            parts,
            new Grid
            {
                Columns = CardsPerRow,
                Gap = CardGap,
                RowGap = BelowCard,
                Padding = new Insets(ListRow.SideMargin, 0),
                Children = [.. OrderByPoints(lineup, score).Select(card => MakeCard(content, zarnEvent, card.Slot, card.Points, isBenched: !lineup.ActiveSlots.Contains(card.Slot)))],
            },
        ];
    }

    /// <summary>Sorts the cards by points. Equal ones keep their order, and those that were never on the field are left out.</summary>
    private static IReadOnlyList<(LineupPlayer Slot, float Points)> OrderByPoints(EventLineup lineup, DeckScore score)
    {
        // Looked up by the slot's hash code. An active slot without an entry counts as 0 and is
        // still shown, while a benched one needs a score of its own to appear. For example, active
        // cards with 12 and 0 and a scored bench card with 20 come out as 20, 12, 0. Slots without
        // a card are dropped, which MakeCard relies on.
        IReadOnlyDictionary<int, float> points = ShownPoints.OfCards(score);
        return
        [
            .. lineup.ActiveSlots.Concat(lineup.BenchedSlots.Where(slot => score.Of(slot.HashCode) is not null))
                .Where(static slot => slot.CardValue is not null)
                .Select(slot => (Slot: slot, Points: points.GetValueOrDefault(slot.HashCode)))
                .OrderByDescending(static card => card.Points),
        ];
    }

    private static Column MakeCard(IContentManager content, ZarnEvent zarnEvent, LineupPlayer slot, float points, bool isBenched)
    {
        CardPlace place = new(CardWidth);
        place.Show(new LineupCard { Face = zarnEvent.GetFace(slot.CardValue!), Points = EventTexts.Points(points), Mark = zarnEvent.GetMark(content, slot.CardValue!), IsEarned = true });
        Column card = new() { Gap = BenchGap, Children = [place] };
        // Only benched cards that have a score get this far, so the caption tells them from the
        // cards that were active.
        if (isBenched)
            card.Children.Add(new LocalizedText(Texts.Generic_PlayerState_OriginalBench, TextStyle.Small, Palette.TextDiamond3) { Align = Align.Centre });
        return card;
    }
}
