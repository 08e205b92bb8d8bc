using Zarn.EventScreens;
using Zarn.SportsData.Plays;
using Zarn.SportsData.Schedules;

namespace Zarn.GameCenter;

/// <summary>Numbers of a running game as players read them.</summary>
internal static class GameTexts
{
    /// <summary>"86.44": points always add up, so nothing is rounded away.</summary>
    public static TextData Points(float points) => EventTexts.ExactPoints(points);

    /// <summary>"+4.20".</summary>
    public static TextData Gain(float points) => points > 0 ? TextData.Markup("+[POINTS]").With("[POINTS]", Points(points)) : Points(points);

    /// <summary>"T. Banks", for which the feed writes "T.Banks".</summary>
    public static TextData Athlete(string? feedName)
    {
        int dot = feedName?.IndexOf('.', StringComparison.Ordinal) ?? -1;
        bool isShortened = dot > 0 && dot + 1 < feedName!.Length && char.IsLetter(feedName[dot + 1]);
        return TextData.Literal(isShortened ? feedName!.Insert(dot + 1, " ") : feedName);
    }

    /// <summary>"2nd", "OT" and "OT2".</summary>
    public static TextData Quarter(int quarter)
    {
        int overtime = quarter - GameTimeCompute.FirstOverTimeQuarter + 1;
        if (overtime < 1)
            return NumberLocalizationHelper.FormatQuarter(quarter);
        return Texts.Generic_GameInfos_OT(overtime == 1 ? TextData.Empty : TextData.Value(overtime));
    }

    /// <summary>"GB – NYJ", the home side first.</summary>
    public static TextData Pairing(GameplaySchedule game) => TextData.Literal($"{game.HomeTeam} – {game.AwayTeam}");

    /// <summary>"2nd quarter" and "Overtime 1".</summary>
    public static TextData QuarterTitle(int quarter)
    {
        bool isOvertime = quarter >= GameTimeCompute.FirstOverTimeQuarter;
        return NumberLocalizationHelper.GetLocalizedQuarter(isOvertime ? quarter - GameTimeCompute.FirstOverTimeQuarter + 1 : quarter, isOvertime);
    }
}
