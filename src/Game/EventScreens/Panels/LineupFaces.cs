using Zarn.Events;
using Zarn.SportsData.Schedules;
using Zarn.SportsData.Scores;
using Zarn.SportsData;
using Zarn.Store.Cards;
using Zarn.Store;
using Zarn.UI.Lineups;

namespace Zarn.EventScreens.Panels;

/// <summary>Shows the cards of a line-up as they play in an event.</summary>
internal static class LineupFaces
{
    /// <summary>The card in the kit that its athlete wears there.</summary>
    public static UI.Cards.CardFace GetFace(this ZarnEvent zarnEvent, CardValue card) =>
        card.GetFace(zarnEvent.ScheduleList.Any(game => game.AwayTeam == card.Team), zarnEvent.GetSalaryForPlayer(card)) with { Locked = false };

    /// <summary>The slots that have a card, in the order of their places.</summary>
    public static IReadOnlyList<LineupPlayer> GetField(this ZarnEvent zarnEvent) =>
        [.. (zarnEvent.Lineup?.ActiveSlots ?? []).Where(static slot => slot.CardValue is not null).OrderBy(static slot => slot.Id)];

    /// <summary>Those on the field, in the order of their places, with what may keep them from playing until the event is over.</summary>
    public static IReadOnlyList<LineupCard> GetFaces(this ZarnEvent zarnEvent, IContentManager content, Func<LineupPlayer, TextData> points)
    {
        bool hasSeveralGames = zarnEvent.IsMultiGameEvent();
        return [.. zarnEvent.GetField().Select(slot => new LineupCard
        {
            Face = zarnEvent.GetFace(slot.CardValue!),
            Points = points(slot),
            Mark = zarnEvent.EventStatus == EventStatus.Past ? null : content.GetTrouble(slot.CardValue!.ZarnId)?.Mark,
            IsEarned = zarnEvent.EventStatus != EventStatus.Upcoming,
            IsLive = hasSeveralGames && zarnEvent.HasPlayerInGameWithStatus(slot.CardValue!, ScheduleStatus.Live),
            IsAvailable = !(hasSeveralGames && zarnEvent.EventStatus == EventStatus.Live && zarnEvent.HasPlayerInGameWithStatus(slot.CardValue!, ScheduleStatus.Ended)),
        })];
    }

    /// <summary>What a card has earned; "--" without a score.</summary>
    public static TextData GetPointsText(this DeckScore? score, LineupPlayer slot) =>
        EventTexts.Points(score?.Of(slot.HashCode)?.TotalScore);
}
