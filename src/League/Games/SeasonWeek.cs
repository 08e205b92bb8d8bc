using Zarn.League.Football;
using Zarn.League.Football.Seasons;
using CultureInfo = System.Globalization.CultureInfo;
using NumberStyles = System.Globalization.NumberStyles;

namespace Zarn.League.Games;

/// <summary>A week of a season: what events, line-ups and files are sorted by.</summary>
internal readonly record struct SeasonWeek(int Year, SeasonType Type, int Number)
{
    /// <summary>Such as "2024REG".</summary>
    public string Season => $"{Year}{Type}";

    /// <summary>The week of the year's last game.</summary>
    public static SeasonWeek LastOf(int year) => new(year, SeasonType.POST, Calendar.PlayoffWeeks);

    /// <summary>The part of a year that paths call "2024REG"; null when it is none.</summary>
    public static (int Year, SeasonType Type)? PartOf(string season)
    {
        const int yearDigits = 4;
        return season.Length > yearDigits && Whole(season[..yearDigits]) is { } year && Enum.GetNames<SeasonType>().Contains(season[yearDigits..])
            ? (year, Enum.Parse<SeasonType>(season[yearDigits..]))
            : null;
    }

    /// <summary>The week that paths call "2024REG" and "5"; null when it is none.</summary>
    public static SeasonWeek? Of(string season, string week) =>
        PartOf(season) is (int year, SeasonType type) && Whole(week) is { } number ? new(year, type, number) : null;

    public static SeasonWeek Of(ScheduleGame game) => new(game.Season, game.SeasonType, game.Week);

    /// <summary>What a kick-off of the week is called. The last game of all has a name of its own.</summary>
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
