namespace Zarn.SportsData.Plays;

/// <summary>One play of a real game, with calculations that screens need.</summary>
public sealed class EventPlayData
{
    /// <summary>Yards from goal line to goal line.</summary>
    public const int TerrainSize = 100;

    /// <summary>The red zone: within this many yards of the end zone.</summary>
    public const int RedZonePosition = 30;

    private const string FirstDescription = "Awaiting first play...";
    private const int NotARealPlay = -1;

    // The receiver's line is included, because a touchdown pass has one for him too.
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

    /// <summary>The play to show for a game before its first real one.</summary>
    public static EventPlayData CreateBasePlayByPlay(GameId gameId, TeamId home, TeamId away) => new()
    {
        GameId = gameId,
        Play = new PlayData { Team = home, Opponent = away, Sequence = NotARealPlay, Description = FirstDescription },
    };

    /// <summary>The game clock, as "07:31".</summary>
    public string GetRemainingTime() => $"{Play.TimeRemainingMinutes:00}:{Play.TimeRemainingSeconds:00}";

    public string GetYardLineTerritory() => Play.YardLineTerritory.ToString();

    public string GetYardLine() => $"{Play.YardLine}";

    /// <summary>The team's half and the yard line, such as "ARI35".</summary>
    public string GetMatchPosition() => GetYardLineTerritory() + GetYardLine();

    /// <summary>Yards from the ball to the goal line that the side in possession attacks.</summary>
    public int GetYardsToEndZone() => Play.YardLineTerritory == Play.Team ? TerrainSize - Play.YardLine : Play.YardLine;

    /// <summary>Where the ball is on the field, from 0 to 100. The home team attacks towards 0.</summary>
    public int GetAttackPosition(TeamId homeTeam) => homeTeam == Play.Team ? GetYardsToEndZone() : TerrainSize - GetYardsToEndZone();

    /// <summary>The line for a first down, on the same scale.</summary>
    public int GetGoalPosition(TeamId homeTeam) =>
        GetAttackPosition(homeTeam) + (homeTeam == Play.Team ? -Play.Distance : Play.Distance);

    /// <summary>When it was played, as the time since 1970.</summary>
    public TimeSpan GetLastPlayTime() => TimeSpan.FromSeconds(Play.PlayTime);

    public PlayType GetLastPlayType() => Play.Type;

    public int GetNextDown() => Play.Down;

    public int GetNextDistance() => Play.Distance;

    public bool IsHalfTime() => Play.Type == PlayType.Period && Play.Quarter == 2;

    /// <summary>Whether the team has the ball close to the end zone.</summary>
    public bool IsRedZonePlay(TeamId playerTeam) =>
        playerTeam == Play.Team && GetYardsToEndZone() <= RedZonePosition && !Play.IsScoringPlay && Play.Type != PlayType.Period;

    /// <summary>
    /// Whether an athlete of <paramref name="playerTeam"/> has scored a touchdown, with or without his team having had the ball before.
    /// </summary>
    public bool IsTouchdown(TeamId playerTeam) => Play.IsScoringPlay && Play.FirstLine(_touchdowns)?.Team == playerTeam;

    public override string ToString() => $"{DateTime.UnixEpoch + GetLastPlayTime()} - [{Play.PlayId}] {Play.Description}";
}
