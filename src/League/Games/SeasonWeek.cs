using Zarn.League.Football;
using Zarn.League.Football.Seasons;

namespace Zarn.League.Games;

/// <summary>A week of a season: what events, line-ups and files are sorted by.</summary>
internal readonly record struct SeasonWeek(int Year, SeasonType Type, int Number)
{
    /// <summary>Such as "2024REG".</summary>
    public string Season => $"{Year}{Type}";

    /// <summary>The week of the year's last game.</summary>
    public static SeasonWeek LastOf(int year) => new(year, SeasonType.POST, Calendar.PlayoffWeeks);

    public static SeasonWeek Of(ScheduleGame game) => new(game.Season, game.SeasonType, game.Week);

    public override string ToString() => $"{Season} week {Number}";
}
