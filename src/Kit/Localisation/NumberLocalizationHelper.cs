namespace Zarn.Localisation;

/// <summary>Numbers, money and ranks in the player's language. They follow a change of the language.</summary>
public static class NumberLocalizationHelper
{
    /// <summary>Shown in place of an unknown number.</summary>
    public static TextData Unknown { get; } = TextData.Literal("--");

    private const int MostDecimals = 4;
    private const int Thousand = 1000, BytesInMegabyte = 1_000_000;

    // This minus sign is as wide as a plus. A hyphen would be half as wide.
    private const char Minus = '\u2212';

    // One writer for each number of decimals, made only once: writing a number then allocates nothing but its digits.
    private static readonly TextData.Writer[] _writers =
        [.. Enumerable.Range(0, MostDecimals + 1).Select(decimals => new TextData.Writer(
            (result, scaled, language) => Append(result, scaled, decimals, language)))];

    /// <summary>Writes whole numbers.</summary>
    internal static TextData.Writer Whole { get; } = _writers[0];

    private static readonly decimal[] _scales = [1, 10, 100, 1000, 10000];

    /// <summary>"14,500" or "131.94", rounded.</summary>
    public static TextData FormatNumber(double number, int decimalDigits = 0) =>
        Scaled(decimal.Round(Exact(number) * _scales[decimalDigits], MidpointRounding.AwayFromZero), decimalDigits);

    /// <summary>
    /// "12.4K" from a thousand on, a whole number below. Decimals are cut off, not rounded, so that it never shows more than there is. Zeros
    /// at the end are left out.
    /// </summary>
    public static TextData Format(double number, int decimalDigits = 1, bool maxFourLength = false)
    {
        decimal value = Exact(number);
        if (value < Thousand)
            return Scaled(decimal.Truncate(value), 0);
        int magnitude = 0;
        for (; value >= Thousand && magnitude < 3; magnitude++)
            value /= Thousand;

        const int longestWithDecimals = 4;
        int decimals = decimalDigits;
        if (maxFourLength && Digits(value) + 1 + decimals > longestWithDecimals)
            decimals = 0;
        decimal scaled = decimal.Truncate(value * _scales[decimals]);
        for (; decimals > 0 && scaled % 10 == 0; decimals--)
            scaled /= 10;
        TextData shortened = Scaled(scaled, decimals);
        return magnitude switch
        {
            1 => Texts.Generic_NumberFormat_Thousand(shortened),
            2 => Texts.Generic_NumberFormat_Million(shortened),
            _ => Texts.Generic_NumberFormat_Billion(shortened),
        };
    }

    /// <summary>"$50,000" or "$4.99".</summary>
    public static TextData FormatCurrency(double value, int decimalDigits = 0) => Texts.Number_Money(FormatNumber(value, decimalDigits));

    /// <summary>"25%".</summary>
    public static TextData FormatPercent(double percent, int decimalDigits = 0) => Texts.Number_Percent(FormatNumber(percent, decimalDigits));

    /// <summary>"2.50 MB", of a file or a download.</summary>
    public static TextData FormatMegabytes(long bytes) => Texts.Number_Megabytes(FormatNumber((double)bytes / BytesInMegabyte, 2));

    /// <summary>"312th", a place in a ranking. Below the first place stands the number alone.</summary>
    public static TextData FormatPosition(long position) => position < 1 ? FormatNumber(position) : WithEnding(FormatNumber(position), GetLocalizedPosition(position));

    /// <summary>"2nd", a quarter beside the clock.</summary>
    public static TextData FormatQuarter(int quarter) => WithEnding(TextData.Value(quarter), GetLocalizedQuarter(quarter));

    /// <summary>The ending alone, as in 1st.</summary>
    public static TextData GetLocalizedPosition(long number) => TextData.Written(number, static (result, number, language) =>
        Ordinal(number, language, Texts.Generic_NumberFormat_Position_First, Texts.Generic_NumberFormat_Position_Second,
            Texts.Generic_NumberFormat_Position_Third, Texts.Generic_NumberFormat_Position_Default).AppendTo(result, language));

    /// <summary>The ending of a quarter's number.</summary>
    public static TextData GetLocalizedQuarter(int quarter) => TextData.Written(quarter, static (result, number, language) =>
        Ordinal(number, language, Texts.Generic_NumberFormat_Quarter_First, Texts.Generic_NumberFormat_Quarter_Second,
            Texts.Generic_NumberFormat_Quarter_Third, Texts.Generic_NumberFormat_Quarter_Default).AppendTo(result, language));

    /// <summary>The ending of a down's number.</summary>
    public static TextData GetLocalizedTries(int down) => TextData.Written(down, static (result, number, language) =>
        Ordinal(number, language, Texts.Generic_NumberFormat_Tries_First, Texts.Generic_NumberFormat_Tries_Second,
            Texts.Generic_NumberFormat_Tries_Third, Texts.Generic_NumberFormat_Tries_Default).AppendTo(result, language));

    /// <summary>"2nd quarter" or "Overtime 1".</summary>
    public static TextData GetLocalizedQuarter(int quarterOrdinal, bool isOvertime) => isOvertime
        ? Texts.Generic_PlayerDrawer_HeaderOvertime(quarterOrdinal)
        : Texts.Generic_PlayerDrawer_HeaderQuarter(quarterOrdinal, GetLocalizedQuarter(quarterOrdinal));

    /// <summary>"of 8,412 managers".</summary>
    public static TextData FormatTotalParticipants(int participants) => participants == 1
        ? Texts.Generic_NumberFormat_TotalParticipants_Singular(participants)
        : Texts.Generic_NumberFormat_TotalParticipants(FormatNumber(participants));

    /// <summary>The number that a writer writes, as grammar needs it.</summary>
    internal static Quantity GetQuantity(long scaled, TextData.Writer writer)
    {
        int decimals = Math.Max(Array.IndexOf(_writers, writer), 0);
        return new Quantity(scaled / _scales[decimals], decimals > 0);
    }

    private static TextData WithEnding(TextData number, TextData ending) =>
        TextData.Markup("[NUMBER][ENDING]").With("[NUMBER]", number).With("[ENDING]", ending);

    private static TextData Ordinal(long number, LanguageID language, TextData first, TextData second, TextData third, TextData other) =>
        Grammar.OrdinalForm(number, language) switch { 0 => first, 1 => second, 2 => third, _ => other };

    private static TextData Scaled(decimal number, int decimals) => TextData.Written((long)number, _writers[decimals]);

    /// <summary>The number without the errors of single precision, which turns 0.29 into 0.28999999.</summary>
    private static decimal Exact(double number)
    {
        // The limit keeps the number, scaled by its decimals, within 64 bits.
        const double largest = 1e14;
        return double.IsNaN(number) ? 0 : decimal.Round((decimal)Math.Clamp(number, -largest, largest), MostDecimals);
    }

    private static int Digits(decimal value) => value >= 100 ? 3 : value >= 10 ? 2 : 1;

    private static void Append(StringBuilderLite result, long scaled, int decimals, LanguageID language)
    {
        if (scaled < 0)
            result.Append(Minus);
        long scale = (long)_scales[decimals];
        AppendGrouped(result, Math.Abs(scaled) / scale, language);
        if (decimals == 0)
            return;
        Texts.Generic_NumberSeparator_Decimal.AppendTo(result, language);
        AppendPadded(result, Math.Abs(scaled) % scale, decimals);
    }

    private static void AppendGrouped(StringBuilderLite result, long number, LanguageID language)
    {
        const int groupSize = 3;
        if (number < Thousand)
        {
            result.Append(number);
            return;
        }
        AppendGrouped(result, number / Thousand, language);
        Texts.Number_ThousandsSeparator.AppendTo(result, language);
        AppendPadded(result, number % Thousand, groupSize);
    }

    private static void AppendPadded(StringBuilderLite result, long number, int digits)
    {
        for (long place = (long)_scales[digits - 1]; place > 0; place /= 10)
            result.Append((char)('0' + (number / place % 10)));
    }
}
