using Zarn.Events;
using Zarn.EventScreens.Summary;
using Zarn.GameCenter.Points;
using Zarn.SportsData.Plays;
using Zarn.SportsData.Scores;

namespace Zarn.GameCenter.Lineup;

/// <summary>Finds the points of one play for an athlete of the player.</summary>
internal static class PlayEarnings
{
    /// <summary>The points; null when he isn't on the player's field, or the score doesn't hold the play (yet).</summary>
    public static float? Of(EventPlayData play, Guid athlete, EventLineup? lineup, DeckScore? score)
    {
        if (score is null || lineup?.ActiveSlots.Find(slot => slot.CardValue?.ZarnId == athlete) is not { } slot || score.Of(slot.HashCode) is not { } card)
            return null;
        // Rounded in the same way as below his row in the line-up, so that both show the same number.
        float total = ShownPoints.OfCards(score).GetValueOrDefault(card.HashCode);
        float[] earned =
        [
            .. AthletePoints.Divide(card, total)
                .Where(part => part.Play[0].PlayId == play.Play.PlayId && part.Play[0].GameId == play.GameId)
                .Select(static part => part.Points),
        ];
        return earned.Length == 0 ? null : earned.Sum();
    }
}
