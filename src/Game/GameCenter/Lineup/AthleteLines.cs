using Zarn.Events;
using Zarn.EventScreens;
using Zarn.Store;
using Zarn.Store.Cards;
using Zarn.UI.Cards;
using Zarn.UI.Lineups;

namespace Zarn.GameCenter.Lineup;

/// <summary>Says what a list tells of an athlete during a game.</summary>
internal static class AthleteLines
{
    /// <param name="sideline">What is known of him.</param>
    /// <param name="slot">His place in the line-up.</param>
    /// <param name="face">His card.</param>
    /// <param name="points">What he has earned; absent while nobody knows.</param>
    public static AthleteLine Of(Sideline sideline, LineupPlayer slot, CardFace face, float? points)
    {
        CardValue card = slot.CardValue!;
        return new AthleteLine
        {
            Face = face,
            Name = card.ShortNameText(),
            Detail = card.PositionText(),
            Mark = sideline.GetTrouble(card)?.Mark,
            Points = EventTexts.ExactPoints(points),
            Note = sideline.GetProjection(card) is { } projected ? Texts.Events_ProjectedShort(EventTexts.Points(projected)) : default,
        };
    }
}
