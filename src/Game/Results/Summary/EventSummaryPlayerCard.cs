/*
 * Shows one athlete's result in a single row that can be filled again and again. The constructor
 * makes the AthleteRow once, and Show replaces its line and its tag and remembers the slot that a
 * press reports.
 */
using Material.Icons;
using Zarn.Engine.Input;
using Zarn.Events;
using Zarn.EventScreens;
using Zarn.EventScreens.Panels;
using Zarn.Store;
using Zarn.Store.Cards;
using Zarn.UI.Lineups;

namespace Zarn.Results.Summary;

/// <summary>The row of an athlete in the summary: his points, his expected points, and whether he was swapped.</summary>
internal sealed class EventSummaryPlayerCard : Element, IListed
{
    private readonly AthleteRow _row;
    private LineupPlayer? _slot;

    /// <param name="pressed">Called with the athlete whose row was pressed.</param>
    public EventSummaryPlayerCard(Action<LineupPlayer> pressed)
    {
        // Reads _slot at the time of the press, so it reports the athlete shown last. Show must
        // have run before the row can be pressed.
        _row = new AthleteRow(isInGame: true) { Arrow = MaterialIconKind.ChevronRight, Press = () => pressed(_slot!) };
        Place = Place.Top();
        Children = [_row];
    }

    /// <summary>
    /// The slot must hold a card; EventSummary filters out the others.
    /// </summary>
    public void Show(PlayerResult result, ZarnEvent zarnEvent, float? projected)
    {
        _slot = result.Slot;
        CardValue card = result.Slot.CardValue!;
        _row.Show(new AthleteLine
        {
            Face = zarnEvent.GetFace(card),
            Name = card.ShortNameText(),
            Detail = card.PositionText(),
            Points = EventTexts.Points(result.Points),
            Counts = result.Counts,
            Note = projected is { } expected ? Texts.Events_ProjectedShort(EventTexts.Points(expected)) : default,
            NoteColor = projected is null or 0 || !result.Counts ? Palette.TextDiamond3 : result.Points < projected ? Palette.Negative : Palette.Positive,
        });
        // Athletes who started and stayed on get no tag. The empty list also clears the tag of an
        // athlete shown earlier in this row.
        _row.Aside = result.State switch
        {
            PlayerState.Activated => [new Tag(Texts.Generic_PlayerState_Activated)],
            PlayerState.Benched => [new Tag(Texts.Generic_PlayerState_Benched)],
            PlayerState.OriginalBench => [new Tag(Texts.Generic_PlayerState_OriginalBench)],
            _ => [],
        };
    }
}
