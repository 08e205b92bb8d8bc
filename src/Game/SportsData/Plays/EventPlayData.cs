namespace Zarn.SportsData.Plays;

/// <summary>One play of a real game, with the answers that screens ask of it.</summary>
public sealed class EventPlayData
{
    /// <summary>Yards from goal line to goal line.</summary>
    public const int TerrainSize = 100;

    /// <summary>Yards to the end zone from which on an attack is hot.</summary>
    public const int RedZonePosition = 30;

    private const string FirstDescription = "Awaiting first play...";
    private const int NotARealPlay = -1;

    // A pass for a touchdown has a line for its catcher too.
    private static readonly StatType[] _touchdowns =
    [
        StatType.RushingYardsTD, StatType.RushingYardsNoRushTD,
        StatType.ReceivingYardsTD, StatType.ReceivingYardsNoReceptionTD,
        StatType.InterceptionYardsTD, StatType.InterceptionYardsNoInterceptionTD,
        StatType.PuntReturnYardsTD, StatType.PuntReturnYardsNoReturnTD,
        StatType.KickoffReturnYardsTD, StatType.KickoffReturnYardsNoReturnTD, StatType.KickoffRecoveryTD,
        StatType.OwnRecoveringBallTD, StatType.OwnRecoveringBallLateralPassTD,
        StatType.OpponentRecoveringBallTD, StatType.OpponentRecoveringBallLateralPassTD,
        StatType.MiscellaneousYardsTD,
    ];

    public GameId GameId { get; set; } = new();
    public PlayData Play { get; set; } = new();

    /// <summary>What stands in for a game's plays until its first one.</summary>
    public static EventPlayData CreateBasePlayByPlay(GameId gameId, TeamId home, TeamId away) => new()
    {
        GameId = gameId,
        Play = new PlayData { Team = home, Opponent = away, Sequence = NotARealPlay, Description = FirstDescription },
    };

    /// <summary>The game clock, as "07:31".</summary>
    public string GetRemainingTime() => $"{Play.TimeRemainingMinutes:00}:{Play.TimeRemainingSeconds:00}";

    public string GetYardLineTerritory() => Play.YardLineTerritory.ToString();

    public string GetYardLine() => $"{Play.YardLine}";

    /// <summary>Half and yard line, as "ARI35".</summary>
    public string GetMatchPosition() => GetYardLineTerritory() + GetYardLine();

    /// <summary>Yards from the ball to the goal line that the side in possession attacks.</summary>
    public int GetYardsToEndZone() => Play.YardLineTerritory == Play.Team ? TerrainSize - Play.YardLine : Play.YardLine;

    /// <summary>Where the ball is on an axis from 0 to 100 on which the home team attacks towards 0.</summary>
    public int GetAttackPosition(TeamId homeTeam) => homeTeam == Play.Team ? GetYardsToEndZone() : TerrainSize - GetYardsToEndZone();

    /// <summary>The line to gain on the same axis.</summary>
    public int GetGoalPosition(TeamId homeTeam) =>
        GetAttackPosition(homeTeam) + (homeTeam == Play.Team ? -Play.Distance : Play.Distance);

    /// <summary>When it was played, counted from 1970.</summary>
    public TimeSpan GetLastPlayTime() => TimeSpan.FromSeconds(Play.PlayTime);

    public PlayType GetLastPlayType() => Play.Type;

    public int GetNextDown() => Play.Down;

    public int GetNextDistance() => Play.Distance;

    public bool IsHalfTime() => Play.Type == PlayType.Period && Play.Quarter == 2;

    /// <summary>Whether the team attacks close to the end zone, and may score next.</summary>
    public bool IsRedZonePlay(TeamId playerTeam) =>
        playerTeam == Play.Team && GetYardsToEndZone() <= RedZonePosition && !Play.IsScoringPlay && Play.Type != PlayType.Period;

    /// <summary>True when an athlete of <paramref name="playerTeam"/> scored a touchdown, also with a ball won from the other side.</summary>
    public bool IsTouchdown(TeamId playerTeam) => Play.IsScoringPlay && Play.FirstLine(_touchdowns)?.Team == playerTeam;

    public override string ToString() => $"{DateTime.UnixEpoch + GetLastPlayTime()} - [{Play.PlayId}] {Play.Description}";
}
