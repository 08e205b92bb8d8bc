using System.Globalization;

namespace Zarn.DevTools.Toolbox.Words;

/// <summary>Formats amounts in the currencies of different countries.</summary>
public static class CurrencyWords
{
    private const char NoBreak = '\u00A0', NarrowNoBreak = '\u202F';

    /// <summary>The position of the currency symbol, as numbered by .NET.</summary>
    private const int Before = 0, BeforeWithSpace = 2, After = 3;

    /// <summary>
    /// The formats of countries. The game doesn't use those of the machine, so that it writes the same everywhere. The first row that
    /// fits is used.
    /// </summary>
    private static readonly (string Culture, string Currency, string Symbol, char Decimal, char Group, int Pattern)[] _cultures =
    [
        ("en-US", "USD", "$", '.', ',', Before),
        ("en-CA", "CAD", "$", '.', ',', Before),
        ("fr-CA", "CAD", "$", ',', NoBreak, After),
        ("de-DE", "EUR", "€", ',', '.', After),
        ("fr-FR", "EUR", "€", ',', NarrowNoBreak, After),
        ("es-ES", "EUR", "€", ',', '.', After),
        ("it-IT", "EUR", "€", ',', '.', After),
        ("pt-PT", "EUR", "€", ',', NoBreak, After),
        ("nl-NL", "EUR", "€", ',', '.', BeforeWithSpace),
        ("fi-FI", "EUR", "€", ',', NoBreak, After),
        ("el-GR", "EUR", "€", ',', '.', After),
        ("pt-BR", "BRL", "R$", ',', '.', BeforeWithSpace),
        ("es-MX", "MXN", "$", '.', ',', Before),
        ("en-GB", "GBP", "£", '.', ',', Before),
        ("pl-PL", "PLN", "zł", ',', NoBreak, After),
        ("ru-RU", "RUB", "₽", ',', NoBreak, After),
        ("tr-TR", "TRY", "₺", ',', '.', Before),
        ("ko-KR", "KRW", "₩", '.', ',', Before),
        ("ja-JP", "JPY", "¥", '.', ',', Before),
        ("zh-TW", "TWD", "$", '.', ',', Before),
        ("zh-CN", "CNY", "¥", '.', ',', Before),
        ("th-TH", "THB", "฿", '.', ',', Before),
        ("ar-SA", "SAR", "ر.س", '.', ',', After),
        ("cs-CZ", "CZK", "Kč", ',', NoBreak, After),
        ("da-DK", "DKK", "kr.", ',', '.', After),
        ("hu-HU", "HUF", "Ft", ',', NoBreak, After),
        ("id-ID", "IDR", "Rp", ',', '.', BeforeWithSpace),
        ("nb-NO", "NOK", "kr", ',', NoBreak, After),
        ("ro-RO", "RON", "RON", ',', '.', After),
        ("sv-SE", "SEK", "kr", ',', NoBreak, After),
        ("vi-VN", "VND", "₫", ',', '.', After),
    ];

    private static readonly string[] _withoutCents = ["JPY", "KRW", "VND"];

    /// <summary>
    /// An amount in the format of the player's language, if the currency is used where that is spoken; else in that of the first
    /// country that uses it.
    /// </summary>
    /// <param name="currency">The currency's code, such as "EUR".</param>
    /// <param name="value">The amount.</param>
    /// <param name="format">The .NET format, such as "C" or "C0".</param>
    public static string LocalizeToCurrency(string currency, double value, string format = "C")
    {
        IReadOnlyList<string> spoken = LanguageCodes.GetLanguageCodes(LocalizationDB.ActiveTextLanguage) ?? [];
        var known = _cultures.Where(row => row.Currency == currency).ToArray();
        // For an unknown currency, the code is used as its symbol.
        var culture = known.Length == 0 ? _cultures[0] with { Symbol = currency } : known.FirstOrDefault(row => spoken.Contains(row.Culture), known[0]);
        return value.ToString(format, new NumberFormatInfo
        {
            CurrencySymbol = culture.Symbol,
            CurrencyDecimalSeparator = $"{culture.Decimal}",
            CurrencyGroupSeparator = $"{culture.Group}",
            CurrencyPositivePattern = culture.Pattern,
            CurrencyNegativePattern = culture.Pattern switch { Before => 1, BeforeWithSpace => 9, _ => 8 },
            CurrencyDecimalDigits = _withoutCents.Contains(currency) ? 0 : 2,
        });
    }
}
