using Zarn.EventScreens;
using Zarn.SportsData.Plays;
using Zarn.SportsData.Schedules;

namespace Zarn.GameCenter;

/// <summary>Texts for the numbers of a live game.</summary>
internal static class GameTexts
{
    /// <summary>Points such as "86.44", always with two digits, so that they add up.</summary>
    public static TextData Points(float points) => EventTexts.ExactPoints(points);

    /// <summary>Points with a sign, such as "+4.20".</summary>
    public static TextData Gain(float points) => points > 0 ? TextData.Markup("+[POINTS]").With("[POINTS]", Points(points)) : Points(points);

    /// <summary>An athlete's name such as "T. Banks". The feed writes "T.Banks".</summary>
    public static TextData Athlete(string? feedName)
    {
        int dot = feedName?.IndexOf('.', StringComparison.Ordinal) ?? -1;
        bool isShortened = dot > 0 && dot + 1 < feedName!.Length && char.IsLetter(feedName[dot + 1]);
        return TextData.Literal(isShortened ? feedName!.Insert(dot + 1, " ") : feedName);
    }

    /// <summary>A quarter in short, such as "2nd", "OT" or "OT2".</summary>
    public static TextData Quarter(int quarter)
    {
        int overtime = quarter - GameTimeCompute.FirstOverTimeQuarter + 1;
        if (overtime < 1)
            return NumberLocalizationHelper.FormatQuarter(quarter);
        return Texts.Generic_GameInfos_OT(overtime == 1 ? TextData.Empty : TextData.Value(overtime));
    }

    /// <summary>The teams of a game, such as "NYJ – GB", the guests first, as on the field.</summary>
    public static TextData Pairing(GameplaySchedule game) => TextData.Literal($"{game.AwayTeam} – {game.HomeTeam}");

    /// <summary>A quarter in full, such as "2nd quarter" or "Overtime 1".</summary>
    public static TextData QuarterTitle(int quarter)
    {
        bool isOvertime = quarter >= GameTimeCompute.FirstOverTimeQuarter;
        return NumberLocalizationHelper.GetLocalizedQuarter(isOvertime ? quarter - GameTimeCompute.FirstOverTimeQuarter + 1 : quarter, isOvertime);
    }
}
