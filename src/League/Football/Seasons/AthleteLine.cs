/*
 * Adds up the plays of a game into one set of statistics for each athlete. `Of` goes through the
 * plays once, without the corrected ones. From each play it takes the field goal distances
 * straight from the raw statistics, and the rest from the actions that `Scoring.Score` finds. Only
 * `Add` and the distance step change a line, and both do so while `Of` runs; callers then read the
 * finished lines.
 */
namespace Zarn.League.Football.Seasons;

/// <summary>An athlete's statistics in one game.</summary>
public sealed class AthleteLine
{
    public int PassingYards { get; private set; }
    public int RushingYards { get; private set; }
    public int ReceivingYards { get; private set; }
    public int PassingTouchdowns { get; private set; }

    /// <summary>Touchdowns that he scored himself: run, caught or returned.</summary>
    public int Touchdowns { get; private set; }
    public int FieldGoals { get; private set; }
    public int LongestFieldGoal { get; private set; }
    public double FantasyPoints { get; private set; }

    /// <summary>The statistics of all athletes who did anything, by id.</summary>
    public static IReadOnlyDictionary<Guid, AthleteLine> Of(PlayedGame game)
    {
        Dictionary<Guid, AthleteLine> lines = [];
        foreach (Play play in Play.WithoutCorrected(game.Plays))
        {
            foreach (PlayStat stat in play.PlayStats)
            {
                // Keeps the longest distance instead of a sum: kicks of 41, 57 and 38 yards leave
                // 57.
                if (stat is { Type: StatType.FieldGoalYards, AthleteId: { } kicker })
                    Line(kicker).LongestFieldGoal = Math.Max(Line(kicker).LongestFieldGoal, stat.Yards);
            }
            foreach (ScoredAction action in Scoring.Score(play))
                Line(action.AthleteId).Add(action);
        }
        return lines;

        // Makes the line at an athlete's first mention, so one who did nothing is missing from the
        // result.
        AthleteLine Line(Guid athlete) => lines.TryGetValue(athlete, out AthleteLine? line) ? line : lines[athlete] = new AthleteLine();
    }

    private void Add(ScoredAction action)
    {
        // Stands before the switch because actions without a case there still earn points.
        FantasyPoints += action.FantasyPoints;
        switch (action.Rule.Value)
        {
            case ScoreAction.PassingYards:
                PassingYards += action.Quantity;
                break;
            case ScoreAction.RushingYards:
                RushingYards += action.Quantity;
                break;
            case ScoreAction.ReceivingYards:
                ReceivingYards += action.Quantity;
                break;
            case ScoreAction.PassingTouchdown:
                PassingTouchdowns++;
                break;
            case ScoreAction.RushingTouchdown or ScoreAction.ReceivingTouchdown or ScoreAction.FieldGoalReturnTouchdown:
                Touchdowns++;
                break;
            case ScoreAction.FtueFieldGoalMade:
                FieldGoals++;
                break;
        }
    }
}
