using System.Globalization;

namespace Zarn.DevTools.Toolbox.Words;

/// <summary>Writes money of any country as people write it there.</summary>
public static class CurrencyWords
{
    private const char NoBreak = '\u00A0', NarrowNoBreak = '\u202F';

    /// <summary>Where the symbol stands, as the framework numbers it.</summary>
    private const int Before = 0, BeforeWithSpace = 2, After = 3;

    /// <summary>The game brings no cultures of the machine along, so that it writes the same everywhere. The first row that fits wins.</summary>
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

    /// <summary>An amount as the player's language writes it where that currency is used, else as the first who use it do.</summary>
    /// <param name="currency">Its code, such as "EUR".</param>
    /// <param name="value">How much.</param>
    /// <param name="format">How it is written, such as "C" or "C0".</param>
    public static string LocalizeToCurrency(string currency, double value, string format = "C")
    {
        IReadOnlyList<string> spoken = LanguageCodes.GetLanguageCodes(LocalizationDB.ActiveTextLanguage) ?? [];
        var known = _cultures.Where(row => row.Currency == currency).ToArray();
        // Of a currency that nobody uses the code is all that one can say.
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
