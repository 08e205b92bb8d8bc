using Zarn.Engine;
using Zarn.Engine.Layout;
using Zarn.Events;
using Zarn.EventScreens;
using Zarn.EventScreens.Panels;
using Zarn.Localisation;
using Zarn.SportsData.Scores;
using Zarn.Store;
using Zarn.UI.Lineups;

namespace Zarn.GameCenter.Lineup;

/// <summary>The player's athletes in the event that is watched, each with his points.</summary>
internal sealed class LineupPanel : Element
{
    private readonly WatchedEvent _watched;
    private readonly Column _rows = new();

    /// <summary>Takes all the room below the player's score.</summary>
    public LineupPanel(WatchedEvent watched)
    {
        _watched = watched;
        Children = [new ScrollView { Place = Place.Fill(), Content = _rows }];
        Follow(watched.Services.Events.Events.AvailableEvents, _ => Show(watched.Score.Value));
        Follow(watched.Score, Show);
    }

    private void Show(DeckScore? score)
    {
        LineupPlayer[] slots = [.. (_watched.Now.Lineup?.ActiveSlots ?? []).Where(static slot => slot.CardValue is not null).OrderBy(static slot => slot.Id)];
        while (_rows.Children.Count > slots.Length)
            _rows.Children[^1].Destroy();
        while (_rows.Children.Count < slots.Length)
            _rows.Children.Add(new AthleteRow(isInGame: true));
        for (int i = 0; i < slots.Length; i++)
            ((AthleteRow)_rows.Children[i]).Show(LineOf(slots[i], score));
    }

    private AthleteLine LineOf(LineupPlayer slot, DeckScore? score)
    {
        CardValue card = slot.CardValue!;
        float? projected = _watched.Services.Events.Content.GetProjectedPointsForPlayer(card.ZarnId);
        return new AthleteLine
        {
            Face = _watched.Event.GetFace(card),
            Name = card.ShortNameText(),
            Detail = TextData.Markup("[POSITION] · #[NUMBER]").With("[POSITION]", CardLocalizationHelper.GetShortPosition(card.Position)).With("[NUMBER]", TextData.Literal(card.Number)),
            Points = score?.CardScores.Find(one => one.HashCode == slot.HashCode) is { } earned ? GameTexts.Points(earned.TotalScore) : score is null ? EventTexts.Unknown : GameTexts.Points(0),
            Note = projected is { } points ? Texts.Events_ProjectedShort(NumberLocalizationHelper.FormatNumber(points, 1)) : default,
        };
    }
}
