namespace Zarn.SportsData.Scores;

/// <summary>The score of a line-up as the live channel brings it after a play.</summary>
public sealed class EventDeckScoreData : DeckScore
{
    public EventDeckScoreData()
    {
    }

    public EventDeckScoreData(DeckScoreHistory history)
        : base(history)
    {
    }

    public override string ToString() => $"""
        TotalScore: {TotalScore}
        FantasyPoints: {FantasyPoints}
        PlayerAbilityPoints: {PlayerAbilityPoints}
        ModifierPoints: {ModifierPoints}
        BoosterPoints: {BoosterPoints}
        CardScores: {CardScores.Count}
        ModifierScores: {ModifierScores.Count}
        CoachBoosterScores: {CoachBoosterScores.Count}
        BenchScore: {BenchScore.TotalScore}
        """;
}
