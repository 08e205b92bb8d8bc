namespace Zarn.Shop.Details;

/// <summary>Writes odds as percentages.</summary>
internal static class OddsTexts
{
    /// <summary>A percentage such as "18%", or "0.4%" if it has a tenth.</summary>
    public static TextData Percent(double share)
    {
        double percent = Math.Round(100 * share, 1);
        return NumberLocalizationHelper.FormatPercent(percent, percent == Math.Floor(percent) ? 0 : 1);
    }
}
