using Zarn.League.Football;
using Zarn.League.Football.Seasons;
using CultureInfo = System.Globalization.CultureInfo;
using NumberStyles = System.Globalization.NumberStyles;

namespace Zarn.League.Games;

/// <summary>A week of a season. Events, line-ups and files are grouped by it.</summary>
internal readonly record struct SeasonWeek(int Year, SeasonType Type, int Number)
{
    /// <summary>The part of the season that it belongs to, such as "2024REG".</summary>
    public string Season => $"{Year}{Type}";

    /// <summary>The week in which the year's last game is played.</summary>
    public static SeasonWeek LastOf(int year) => new(year, SeasonType.POST, Calendar.PlayoffWeeks);

    /// <summary>Reads a part of a season, such as "2024REG", from a path; null when it is none.</summary>
    public static (int Year, SeasonType Type)? PartOf(string season)
    {
        const int yearDigits = 4;
        return season.Length > yearDigits && Whole(season[..yearDigits]) is { } year && Enum.GetNames<SeasonType>().Contains(season[yearDigits..])
            ? (year, Enum.Parse<SeasonType>(season[yearDigits..]))
            : null;
    }

    /// <summary>Reads a week from the parts of a path, such as "2024REG" and "5"; null when it is none.</summary>
    public static SeasonWeek? Of(string season, string week) =>
        PartOf(season) is (int year, SeasonType type) && Whole(week) is { } number ? new(year, type, number) : null;

    public static SeasonWeek Of(ScheduleGame game) => new(game.Season, game.SeasonType, game.Week);

    /// <summary>The name of a kick-off, such as "Thursday Night". The year's last game has a name of its own.</summary>
    public string NameOf(DateTime kickoff)
    {
        const int late = 15, night = 18;
        if (this == LastOf(Year))
            return "Crown Match";
        DateTime local = Calendar.Local(kickoff);
        string part = local.Hour < late ? "Early" : local.Hour < night ? "Late" : "Night";
        return $"{local.DayOfWeek} {part}";
    }

    public override string ToString() => $"{Season} week {Number}";

    private static int? Whole(string text) => int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out int number) ? number : null;
}
