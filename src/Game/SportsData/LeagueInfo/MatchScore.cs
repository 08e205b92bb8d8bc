namespace Zarn.SportsData.LeagueInfo;

/// <summary>The score of a real game. Letter case makes no difference between two.</summary>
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

    private (string, string, string, int?, string, string, int?, string) Compared =>
        (GlobalGameID.ToUpperInvariant(), AwayTeam.ToUpperInvariant(), AwayTeamID.ToUpperInvariant(), AwayScore,
            HomeTeam.ToUpperInvariant(), HomeTeamID.ToUpperInvariant(), HomeScore, GameKey.ToUpperInvariant());

    public bool Equals(MatchScore? other) => other is not null && Compared == other.Compared;

    public override int GetHashCode() => Compared.GetHashCode();
}
