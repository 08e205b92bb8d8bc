using System.Globalization;
using Zarn.SportsData.Schedules;

namespace Zarn.SportsData.Plays;

/// <summary>
/// Calculates with quarters by their names: "1" to "4", then "OT", "OT2" and so on, and "F" once the game is final. Plays number overtimes from
/// 5 on, so "5" and "OT" are the same.
/// </summary>
public static class GameTimeCompute
{
    public const int SecondsPerQuarter = 900;
    public const int FirstOverTimeQuarter = 5;
    public const string FinalQuarterName = "F";
    public const string OverTimeName = "OT";

    private const int OvertimeSeconds = 600, PostSeasonOvertimeSeconds = 900;

    /// <summary>The number of a quarter, from 1.</summary>
    public static int GetQuarterValue(string quarterName)
    {
        if (int.TryParse(quarterName, NumberStyles.None, CultureInfo.InvariantCulture, out int quarter))
            return quarter;
        ReadOnlySpan<char> overtimes = quarterName.StartsWith(OverTimeName, StringComparison.Ordinal) ? quarterName.AsSpan(OverTimeName.Length) : "";
        return int.TryParse(overtimes, NumberStyles.None, CultureInfo.InvariantCulture, out int overtime)
            ? FirstOverTimeQuarter + overtime - 1
            : FirstOverTimeQuarter;
    }

    public static string GetNextQuarterName(string quarterName) => GetQuarterName(GetQuarterValue(quarterName) + 1);

    /// <summary>How many quarters lie between two; negative when the second one is over. In a final game all are.</summary>
    public static int QuarterDifference(string startQuarter, string stopQuarter) =>
        startQuarter == FinalQuarterName ? -1 : GetQuarterValue(stopQuarter) - GetQuarterValue(startQuarter);

    /// <summary>Whether the last play comes before the given point of the game.</summary>
    public static bool IsStillActive(EventPlayData? lastPlayData, string stopQuarter, int stopRemainingSeconds)
    {
        if (lastPlayData is null or { Play.PlayType: KtzPlayType.EndGame })
            return false;
        int quartersLeft = GetQuarterValue(stopQuarter) - lastPlayData.Play.Quarter;
        return quartersLeft > 0 || (quartersLeft == 0 && stopRemainingSeconds < lastPlayData.Play.ClockSeconds);
    }

    /// <summary>The seconds left on the game clock after a play, without overtimes that may still come.</summary>
    internal static int GetSecondsLeft(PlayData last) => last.ClockSeconds + Math.Max(0, FirstOverTimeQuarter - 1 - last.Quarter) * SecondsPerQuarter;

    /// <summary>The length of a quarter. An overtime is shorter in preseason and regular season.</summary>
    internal static int GetSecondsInQuarter(int quarter, Season season)
    {
        if (quarter < FirstOverTimeQuarter)
            return SecondsPerQuarter;
        return season == Season.POST ? PostSeasonOvertimeSeconds : OvertimeSeconds;
    }

    internal static string GetQuarterName(int quarter) => quarter switch
    {
        < FirstOverTimeQuarter => quarter.ToString(CultureInfo.InvariantCulture),
        FirstOverTimeQuarter => OverTimeName,
        _ => string.Create(CultureInfo.InvariantCulture, $"{OverTimeName}{quarter - FirstOverTimeQuarter + 1}"),
    };
}
