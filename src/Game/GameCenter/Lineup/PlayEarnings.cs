using Zarn.Events;
using Zarn.EventScreens.Summary;
using Zarn.GameCenter.Points;
using Zarn.SportsData.Plays;
using Zarn.SportsData.Scores;

namespace Zarn.GameCenter.Lineup;

/// <summary>Finds what one play earned an athlete of the player.</summary>
internal static class PlayEarnings
{
    /// <summary>Absent when he isn't on the field for the player, or the score doesn't tell of the play (yet).</summary>
    public static float? Of(EventPlayData play, Guid athlete, EventLineup? lineup, DeckScore? score)
    {
        if (score is null || lineup?.ActiveSlots.Find(slot => slot.CardValue?.ZarnId == athlete) is not { } slot || score.Of(slot.HashCode) is not { } card)
            return null;
        // The same as below him in the line-up, to the last digit.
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
