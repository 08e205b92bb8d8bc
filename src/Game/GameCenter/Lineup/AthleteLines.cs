using Zarn.Events;
using Zarn.EventScreens;
using Zarn.Store;
using Zarn.Store.Cards;
using Zarn.UI.Cards;
using Zarn.UI.Lineups;

namespace Zarn.GameCenter.Lineup;

/// <summary>Makes the text of an athlete's row during a game.</summary>
internal static class AthleteLines
{
    /// <param name="sideline">The state of the line-up.</param>
    /// <param name="slot">His slot.</param>
    /// <param name="face">His card.</param>
    /// <param name="points">His points; null while unknown.</param>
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
