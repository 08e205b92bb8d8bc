using Zarn.Events;
using Zarn.SportsData.Plays;
using Zarn.SportsData.Scores;

namespace Zarn.GameCenter.Lineup;

/// <summary>Finds what one play earned an athlete of the player.</summary>
internal static class PlayEarnings
{
    /// <summary>Absent when he isn't on the field for the player, or the score doesn't tell of the play (yet).</summary>
    public static float? Of(EventPlayData play, Guid athlete, EventLineup? lineup, DeckScore? score)
    {
        if (lineup?.ActiveSlots.Find(slot => slot.CardValue?.ZarnId == athlete) is not { } slot)
            return null;
        StatsScores[] lines = [.. score?.Of(slot.HashCode)?.StatsScores
            .Where(line => line.PlayId == play.Play.PlayId && line.GameId == play.GameId) ?? []];
        return lines.Length == 0 ? null : lines.Sum(static line => line.TotalScore);
    }
}
