namespace Zarn.SportsData.Athletes;

/// <summary>All that is known of an athlete around his next game. Unknown parts are null.</summary>
public sealed record PlayerInfo
{
    public Guid ZarnId { get; init; }

    public InjuryStatus Status { get; init; } = InjuryStatus.Active;

    public string Position { get; init; } = "";

    /// <summary>His expected points this week.</summary>
    public PlayerInfoProjection? Projection { get; init; }

    /// <summary>How the season goes for him. The league publishes nothing about that yet; it has its place here for when it does.</summary>
    public PlayerInfoSeason? Season { get; init; }

    public PlayerInfoMatch? NextMatch { get; init; }

    public List<PlayerNews> News { get; init; } = [];
}

/// <summary>An athlete's next game.</summary>
/// <param name="Opponent">The other team.</param>
/// <param name="PlaceToPlay">Whether his team plays at home or on the road.</param>
/// <param name="Rank">How the other team ranks against his position.</param>
public sealed record PlayerInfoMatch(TeamId Opponent, PlayerInfoMatch.Place PlaceToPlay, int? Rank)
{
    /// <summary>The score, if the game has begun. The feed about athletes doesn't have it yet; scores come with the plays.</summary>
    public int? HomeScore { get; init; }

    public int? AwayScore { get; init; }

    public enum Place
    {
        None = 0,
        Home = 1,
        Away = 2,
    }
}

/// <summary>An athlete's season until now.</summary>
/// <param name="Ranking">His place among those of his position.</param>
/// <param name="AvrPointsPerGamer">His points in an average game.</param>
public sealed record PlayerInfoSeason(int Ranking, float AvrPointsPerGamer);

/// <summary>An athlete's expected points, and the ranking of his position by these.</summary>
public sealed record PlayerInfoProjection(string Season, int Week, float ProjectedPoint, int ProjectedRanking, IReadOnlyList<PlayerInfoRank> ProjectedRankingList);

/// <summary>A row in the ranking of a position.</summary>
/// <param name="IsShared">Whether another athlete has the same place.</param>
public sealed record PlayerInfoRank(Guid ZarnId, float FantasyPointPPR, int FantasyPointRanking, bool IsShared);
