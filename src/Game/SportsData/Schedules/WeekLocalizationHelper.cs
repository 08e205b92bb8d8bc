/*
 * Turns a week number and its part of the season into a text for players. Preseason and regular
 * weeks carry their number, while playoff weeks 1 to 4 have texts of their own. A season value
 * other than PRE or POST, even an undefined 0, is named like a regular week.
 */
namespace Zarn.SportsData.Schedules;

/// <summary>The names of season weeks for players.</summary>
public static class WeekLocalizationHelper
{
    /// <summary>A week's name, such as "Week 7", "Preseason week 2" or "Crown match".</summary>
    public static TextData GetWeekLocalized(int week, Season season) => season switch
    {
        Season.PRE => Texts.EventView_Week_PreSeason(week),
        Season.POST => GetPostSeasonWeekLocalized(week),
        _ => Texts.EventView_Week(week),
    };

    private static TextData GetPostSeasonWeekLocalized(int week)
    {
        switch (week)
        {
            case 1: return Texts.EventView_Week_PostSeason_WildCard;
            case 2: return Texts.EventView_Week_PostSeason_Divisional;
            case 3: return Texts.EventView_Week_PostSeason_Conference;
            case 4: return Texts.EventView_Week_PostSeason_Crownmatch;
            // A playoff week outside 1 to 4, such as 5, is logged but still gets a numbered text
            // instead of an exception.
            default:
                Logger.WarningAll(LogCategory.Events, "The playoffs have no week {0}", week);
                return Texts.EventView_Week_PostSeason(week);
        }
    }
}
