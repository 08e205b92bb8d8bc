namespace Zarn.League.Football;

/// <summary>What one athlete earned by one thing he did in a play.</summary>
public readonly record struct ScoredAction(Guid AthleteId, ScoringRule Rule, int Quantity)
{
    public double FantasyPoints => Quantity * Rule.Factor;
}
