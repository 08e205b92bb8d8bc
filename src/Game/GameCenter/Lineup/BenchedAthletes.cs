/*
 * Splits the benched slots that hold a card by their Locked flag: the unlocked go into the upper
 * list, the locked below the title. Show runs through Follow and works both lists out again from
 * the Sideline. Fill then matches the number of rows to the slots and writes a fresh line into
 * each row. Rows know only their place, so _played has to stay in step with the lower list.
 */
using Material.Icons;
using Zarn.Events;
using Zarn.EventScreens.Panels;
using Zarn.EventScreens.Summary;
using Zarn.SportsData.Scores;
using Zarn.UI.Lineups;

namespace Zarn.GameCenter.Lineup;

/// <summary>The athletes on the bench: those who can come in, and those who have gone out.</summary>
internal sealed class BenchedAthletes : Element
{
    private const float TitleHeight = 84;

    private readonly Sideline _sideline;
    private readonly Action<LineupPlayer> _openPoints;
    private readonly Column _waiting = new(), _swappedOut = new();
    private readonly SectionHeader _title = new(Texts.Game_SwappedOut, new LocalizedText(Texts.Game_SwappedOut_Counts, TextStyle.Small, Palette.TextDiamond3), TextStyle.Label) { Height = TitleHeight };
    /// <summary>
    /// The slots of the lower list in the order shown; a press looks its athlete up here by place.
    /// </summary>
    private LineupPlayer[] _played = [];

    public BenchedAthletes(Sideline sideline, Action<LineupPlayer> openPoints)
    {
        (_sideline, _openPoints) = (sideline, openPoints);
        ScrollView view = new() { Place = Place.Fill(), Content = new Column { Children = [_waiting, _title, _swappedOut] } };
        Children = [view, new CutRows(view)];
        Follow(sideline, _ => Show());
    }

    private void Show()
    {
        DeckScore? score = _sideline.Score;
        IReadOnlyDictionary<int, float>? points = score is null ? null : ShownPoints.OfCards(score);
        // Sorting by Id keeps the order the same from one refresh to the next.
        LineupPlayer[] bench = [.. _sideline.Lineup.BenchedSlots.Where(static slot => slot.CardValue is not null).OrderBy(static slot => slot.Id)];
        _played = [.. bench.Where(static slot => slot.Locked)];
        // Without a score the points stay null, which means unknown; once there is a score, a card
        // missing from it gets 0.
        Fill(_waiting, [.. bench.Where(static slot => !slot.Locked)], MakeWaiting, slot => Describe(slot, points?.GetValueOrDefault(slot.HashCode)) with { Counts = false });
        Fill(_swappedOut, _played, MakePlayed, slot => Describe(slot, points?.GetValueOrDefault(slot.HashCode)) with { Note = Texts.Game_Counted });
        _title.Active = _played.Length > 0;
    }

    private AthleteLine Describe(LineupPlayer slot, float? points) => AthleteLines.Of(_sideline, slot, _sideline.Event.GetFace(slot.CardValue!), points);

    private static void Fill(Column rows, LineupPlayer[] slots, Func<int, AthleteRow> make, Func<LineupPlayer, AthleteLine> describe)
    {
        rows.Children.Resize(slots.Length, make);
        for (int i = 0; i < slots.Length; i++)
            ((AthleteRow)rows.Children[i]).Show(describe(slots[i]));
    }

    private static AthleteRow MakeWaiting(int _) => new(isInGame: true) { KeepsArrowPlace = true, Arrow = null };

    /// <summary>
    /// The array is read at the press, not when the row is made, so the row at place 0 opens
    /// whoever is first by then.
    /// </summary>
    private AthleteRow MakePlayed(int place) => new(isInGame: true) { Arrow = MaterialIconKind.ChevronRight, Press = () => _openPoints(_played[place]) };
}
