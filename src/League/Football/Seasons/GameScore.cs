/*
 * Pairs the two teams of a scheduled game with their scores, in the form that clients read; `Of`
 * copies the names and ids from the schedule.
 */
namespace Zarn.League.Football.Seasons;

/// <summary>The score of a game, with the members that clients read.</summary>
public sealed record GameScore
{
    public required string GameKey { get; init; }
    public required int GlobalGameID { get; init; }
    public required string AwayTeam { get; init; }
    public required int AwayTeamID { get; init; }
    public required string HomeTeam { get; init; }
    public required int HomeTeamID { get; init; }
    /// <summary>
    /// Null, unlike 0, means that no score was given; `Of` passes on whatever its caller hands it.
    /// </summary>
    public int? AwayScore { get; init; }
    public int? HomeScore { get; init; }

    public static GameScore Of(ScheduleGame game, int? away, int? home) => new()
    {
        GameKey = game.GameKey,
        GlobalGameID = game.GlobalGameID,
        AwayTeam = game.AwayTeam,
        AwayTeamID = game.AwayTeamID,
        HomeTeam = game.HomeTeam,
        HomeTeamID = game.HomeTeamID,
        AwayScore = away,
        HomeScore = home,
    };
}
