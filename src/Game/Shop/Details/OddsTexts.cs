namespace Zarn.Shop.Details;

/// <summary>Writes odds as exactly as the league tells them.</summary>
internal static class OddsTexts
{
    /// <summary>"18%", or "0.4%" where the tenth counts.</summary>
    public static TextData Percent(double share)
    {
        double percent = Math.Round(100 * share, 1);
        return NumberLocalizationHelper.FormatPercent(percent, percent == Math.Floor(percent) ? 0 : 1);
    }
}
