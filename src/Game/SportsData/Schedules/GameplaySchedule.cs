namespace Zarn.SportsData.Schedules;

/// <summary>A real game: its entry in the schedule, and its status.</summary>
public sealed class GameplaySchedule(Schedule schedule, ScheduleStatus status)
{
    private const string FinalStatus = "Final";
    private const string FinalAfterOvertimeStatus = "F/OT";

    public Schedule Schedule { get; } = schedule;
    public ScheduleStatus Status { get; set; } = status;

    public DateTime Date => Schedule.Date;

    /// <summary>Kick-off.</summary>
    public DateTime GameTimeUTC => Schedule.DateTimeUTC;
    public GameId GameKey => Schedule.GameKey;
    public TeamId HomeTeam => Schedule.HomeTeam;
    public TeamId AwayTeam => Schedule.AwayTeam;
    public int Week => Schedule.Week;

    /// <summary>The season's year.</summary>
    public int Season => Schedule.Season;
    public Season SeasonType => Schedule.SeasonType;

    public bool IsScheduleUpcoming() => TimeUtils.ServerTime() < GameTimeUTC;

    /// <summary>Whether the schedule says that the game is over, which may be late.</summary>
    public bool IsStatusFinal() => Schedule.Status is FinalStatus or FinalAfterOvertimeStatus;

    /// <summary>The opponent of a team; None for a team that doesn't play in this game.</summary>
    public TeamId GetOpposingTeam(TeamId id)
    {
        if (id == HomeTeam)
            return AwayTeam;
        return id == AwayTeam ? HomeTeam : TeamId.None;
    }

    public bool IsTeamPlaying(TeamId team) => team == HomeTeam || team == AwayTeam;
}
