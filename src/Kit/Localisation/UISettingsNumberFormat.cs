namespace Zarn.Localisation;

/// <summary>Short texts with a number that several screens use.</summary>
public static class UISettingsNumberFormat
{
    /// <summary>"$2,800 left" or "$300 over".</summary>
    public static TextData FormatSalaryCapMessage(int amount, bool isOver) => Texts.Generic_SalaryCap_Requirement(
        currency: Texts.Generic_Currency,
        amount: NumberLocalizationHelper.FormatNumber(Math.Abs((long)amount)),
        state: isOver ? Texts.Generic_SalaryCap_Over : Texts.Generic_SalaryCap_Left);

    /// <summary>"2 athletes".</summary>
    public static TextData FormatBenchPlayers(int players) =>
        Texts.Generic_NBBenchPlayer(players, TextData.Written(players, static (result, count, language) =>
            (new Quantity(count, HasDecimals: false).IsSingular(language) ? Texts.Generic_Player : Texts.Generic_Players).AppendTo(result, language)));
}
