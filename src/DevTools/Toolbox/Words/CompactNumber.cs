namespace Zarn.DevTools.Toolbox.Words;

/// <summary>A second way to shorten numbers: small ones keep their decimals, and decimals are rounded rather than cut.</summary>
public static class CompactNumber
{
    private const double Thousand = 1000;

    private static readonly Func<TextData, TextData>[] _suffixes =
    [
        static number => number, static number => Texts.Generic_NumberFormat_Thousand(number), static number => Texts.Generic_NumberFormat_Million(number),
        static number => Texts.Generic_NumberFormat_Billion(number),
    ];

    /// <summary>"999.50", "1.3K", "2.5M"; from a thousand billions on there are just more of them.</summary>
    public static TextData Format(double number, int decimalDigits)
    {
        int magnitude = 0;
        // What is rounded up to a thousand is one of the next.
        for (; Math.Round(number, decimalDigits, MidpointRounding.AwayFromZero) >= Thousand && magnitude < _suffixes.Length - 1; magnitude++)
            number /= Thousand;
        return _suffixes[magnitude](NumberLocalizationHelper.FormatNumber(number, decimalDigits));
    }
}
