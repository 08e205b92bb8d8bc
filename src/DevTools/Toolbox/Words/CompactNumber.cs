namespace Zarn.DevTools.Toolbox.Words;

/// <summary>
/// Shortens numbers in another way than the game: small ones keep their decimals, and decimals are rounded instead of cut off.
/// </summary>
public static class CompactNumber
{
    private const double Thousand = 1000;

    private static readonly Func<TextData, TextData>[] _suffixes =
    [
        static number => number, static number => Texts.Generic_NumberFormat_Thousand(number), static number => Texts.Generic_NumberFormat_Million(number),
        static number => Texts.Generic_NumberFormat_Billion(number),
    ];

    /// <summary>Such as "999.50", "1.3K" or "2.5M". There is no suffix above billions.</summary>
    public static TextData Format(double number, int decimalDigits)
    {
        int magnitude = 0;
        // A number that would be rounded up to 1000 gets the next suffix.
        for (; Math.Round(number, decimalDigits, MidpointRounding.AwayFromZero) >= Thousand && magnitude < _suffixes.Length - 1; magnitude++)
            number /= Thousand;
        return _suffixes[magnitude](NumberLocalizationHelper.FormatNumber(number, decimalDigits));
    }
}
