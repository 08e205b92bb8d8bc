namespace Zarn.SportsData.LeagueInfo;

/// <summary>The score of a real game.</summary>
public sealed record MatchScore
{
    public string GlobalGameID { get; init; } = "";
    public string GameKey { get; init; } = "";

    /// <summary>The visiting team's code.</summary>
    public string AwayTeam { get; init; } = "";
    public string AwayTeamID { get; init; } = "";
    public int? AwayScore { get; init; }

    /// <summary>The home team's code.</summary>
    public string HomeTeam { get; init; } = "";
    public string HomeTeamID { get; init; } = "";
    public int? HomeScore { get; init; }
}
