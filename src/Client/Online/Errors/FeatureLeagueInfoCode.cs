namespace Zarn.Online.Errors;

/// <summary>What failed with standings and scores.</summary>
public enum FeatureLeagueInfoCode
{
    Generic = 0,
    GetStandings = 1,
    GetFinalScores = 2,
    GetWeekScores = 3,
    Parsing = 4,
}
