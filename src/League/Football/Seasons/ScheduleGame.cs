/*
 * Describes one game as an immutable record in which a few members are set and the others are
 * computed from them, so that repeated values can't disagree. ScheduleMaker creates the games, and
 * Season replaces one with a changed copy when its status moves on.
 */
using System.Globalization;

namespace Zarn.League.Football.Seasons;

/// <summary>One game of the schedule, with all members that clients read. Many of them repeat what others say.</summary>
public sealed record ScheduleGame
{
    public const string Scheduled = "Scheduled";
    public const string InProgress = "InProgress";
    public const string Final = "Final";
    public const string FinalAfterOvertime = "F/OT";

    public required string GameKey { get; init; }
    public required int Season { get; init; }
    public required SeasonType SeasonType { get; init; }
    public required int Week { get; init; }
    public required string AwayTeam { get; init; }
    public required string HomeTeam { get; init; }
    public required int AwayTeamID { get; init; }
    public required int HomeTeamID { get; init; }
    public required DateTime DateTimeUTC { get; init; }
    public required DateTime WeekStartDate { get; init; }
    public string Status { get; init; } = Scheduled;

    /// <summary>
    /// The key must consist of digits and fit an int. ScheduleMaker joins year, type, two digits of
    /// week and two of number, so game 5 of week 3 ends in 0305.
    /// </summary>
    public int GlobalGameID => int.Parse(GameKey, CultureInfo.InvariantCulture);
    public int ScoreID => GlobalGameID;
    public DateTime DateTime => DateTimeUTC;
    public DateTime Date => DateTimeUTC;
    public DateTime Day => DateTimeUTC.Date;
    public DateTime WeekEndDate => WeekStartDate.AddDays(6);
    public int GlobalAwayTeamID => AwayTeamID;
    public int GlobalHomeTeamID => HomeTeamID;
    public int StadiumID => HomeTeamID;
    public bool Canceled { get; init; }
    public bool Closed => IsClosed;
    /// <summary>
    /// Both endings count. Season relies on this to ignore a second result for the same game.
    /// </summary>
    public bool IsClosed => Status is Final or FinalAfterOvertime;
    public DateTime LastUpdated => DateTimeUTC;

    public static string Ended(bool overtime) => overtime ? FinalAfterOvertime : Final;

    /// <summary>
    /// DateTimeOffset takes an unspecified Kind for local time, so the kick-off must be marked as
    /// UTC.
    /// </summary>
    public GameInfo ToInfo() => new(GameKey, AwayTeam, HomeTeam, SeasonType)
    {
        Kickoff = new DateTimeOffset(DateTimeUTC).ToUnixTimeSeconds(),
    };
}
