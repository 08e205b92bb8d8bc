namespace Zarn.SportsData.Scores;

/// <summary>The score of a line-up that the live channel sends after a play.</summary>
public sealed class EventDeckScoreData : DeckScore
{
    public EventDeckScoreData()
    {
    }

    public EventDeckScoreData(DeckScoreHistory history)
        : base(history)
    {
    }

    public bool IsForSameEvent(EventDeckScoreData other) => EventId == other.EventId;

    /// <summary>A copy, which stays as it is when this one gets more points.</summary>
    public EventDeckScoreData Copy()
    {
        EventDeckScoreData copy = (EventDeckScoreData)MemberwiseClone();
        copy.CardScores = [.. CardScores.Select(static card => card.Copy())];
        copy.BenchScore = new BenchScore { TotalScore = BenchScore.TotalScore, CardScores = [.. BenchScore.CardScores.Select(static card => card.Copy())] };
        return copy;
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
