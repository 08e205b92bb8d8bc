using System.Text.Json;

namespace Zarn.SportsData.Schedules;

/// <summary>One game of the season schedule, as the schedule file gives it.</summary>
public sealed class Schedule
{
    public int GlobalGameID { get; set; }
    public int ScoreID { get; set; }
    public GameId GameKey { get; set; } = new();

    /// <summary>The season's year.</summary>
    public int Season { get; set; }
    public Season SeasonType { get; set; }
    public string? Status { get; set; }
    public bool Canceled { get; set; }
    public DateTime Date { get; set; }
    public DateTime Day { get; set; }
    public DateTime DateTime { get; set; }

    /// <summary>Kick-off.</summary>
    public DateTime DateTimeUTC { get; set; }
    public TeamId AwayTeam { get; set; }
    public TeamId HomeTeam { get; set; }
    public int GlobalAwayTeamID { get; set; }
    public int GlobalHomeTeamID { get; set; }
    public int AwayTeamID { get; set; }
    public int HomeTeamID { get; set; }
    public int StadiumID { get; set; }

    // The feed sends these three in changing forms. They are only printed.
    public JsonElement? Closed { get; set; }
    public JsonElement? LastUpdated { get; set; }
    public JsonElement? IsClosed { get; set; }

    /// <summary>Number of the week within its part of the season.</summary>
    public int Week { get; set; }
    public DateTime WeekStartDate { get; set; }
    public DateTime WeekEndDate { get; set; }

    public override string ToString() => $"""
        Schedule Details:
        - GlobalGameID: {GlobalGameID}
        - ScoreID: {ScoreID}
        - GameKey: {GameKey}
        - Season: {Season}
        - SeasonType: {SeasonType}
        - Status: {Status}
        - Canceled: {Canceled}
        - Date: {Date}
        - Day: {Day}
        - DateTime: {DateTime}
        - DateTimeUTC: {DateTimeUTC}
        - AwayTeam: {AwayTeam}
        - HomeTeam: {HomeTeam}
        - GlobalAwayTeamID: {GlobalAwayTeamID}
        - GlobalHomeTeamID: {GlobalHomeTeamID}
        - AwayTeamID: {AwayTeamID}
        - HomeTeamID: {HomeTeamID}
        - StadiumID: {StadiumID}
        - Closed: {Closed}
        - LastUpdated: {LastUpdated}
        - IsClosed: {IsClosed}
        - Week: {Week}
        """;
}

/// <summary>The season schedule file.</summary>
public sealed class ScheduleRoot
{
    public List<Schedule>? Schedule { get; set; }
}

/// <summary>Whether a real game has begun or ended, as far as the client knows.</summary>
public enum ScheduleStatus
{
    Invalid = -1,
    Upcoming = 0,
    Live = 1,
    Ended = 2,

    /// <summary>Kick-off has passed and the league hasn't told us yet whether the game is over.</summary>
    Unknown = 3,
}
