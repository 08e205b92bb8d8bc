using Zarn.Events;
using Zarn.SportsData.Schedules;
using Zarn.SportsData.Scores;
using Zarn.SportsData;
using Zarn.Store.Cards;
using Zarn.Store;
using Zarn.UI.Cards;
using Zarn.UI.Lineups;

namespace Zarn.EventScreens.Panels;

/// <summary>Makes the card faces of a line-up in an event.</summary>
internal static class LineupFaces
{
    /// <summary>The face of a card, in the jersey that its athlete wears in the event.</summary>
    public static CardFace GetFace(this ZarnEvent zarnEvent, CardValue card) =>
        card.GetFace(zarnEvent.ScheduleList.Any(game => game.AwayTeam == card.Team), zarnEvent.GetSalaryForPlayer(card)) with { Locked = false };

    /// <summary>The active slots with a known card, in their order.</summary>
    public static IReadOnlyList<LineupPlayer> GetField(this ZarnEvent zarnEvent) =>
        [.. (zarnEvent.Lineup?.ActiveSlots ?? []).Where(static slot => slot.CardValue is not null).OrderBy(static slot => slot.Id)];

    /// <summary>The mark of a card whose athlete may not be able to play; null for others, and once the event is over.</summary>
    public static CardMark? GetMark(this ZarnEvent zarnEvent, IContentManager content, CardValue card) =>
        zarnEvent.EventStatus == EventStatus.Past ? null : content.GetTrouble(card.ZarnId)?.Mark;

    /// <summary>The cards on the field in their order, with their marks.</summary>
    public static IReadOnlyList<LineupCard> GetFaces(this ZarnEvent zarnEvent, IContentManager content, Func<LineupPlayer, TextData> points)
    {
        bool hasSeveralGames = zarnEvent.IsMultiGameEvent();
        return [.. zarnEvent.GetField().Select(slot => new LineupCard
        {
            Face = zarnEvent.GetFace(slot.CardValue!),
            Points = points(slot),
            Mark = zarnEvent.GetMark(content, slot.CardValue!),
            IsEarned = zarnEvent.EventStatus != EventStatus.Upcoming,
            IsLive = hasSeveralGames && zarnEvent.HasPlayerInGameWithStatus(slot.CardValue!, ScheduleStatus.Live),
            IsAvailable = !(hasSeveralGames && zarnEvent.EventStatus == EventStatus.Live && zarnEvent.HasPlayerInGameWithStatus(slot.CardValue!, ScheduleStatus.Ended)),
        })];
    }

    /// <summary>The points of a card on the field: 0 for one that has just come in, and "--" without a score.</summary>
    public static TextData GetPointsText(this DeckScore? score, LineupPlayer slot) =>
        EventTexts.Points(score is null ? null : score.Of(slot.HashCode)?.TotalScore ?? 0);
}
