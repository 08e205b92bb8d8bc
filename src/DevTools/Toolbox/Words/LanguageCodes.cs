namespace Zarn.DevTools.Toolbox.Words;

/// <summary>Further codes for languages, as services and consoles use them.</summary>
public static class LanguageCodes
{
    private static readonly LanguageID[] _spoken = [LanguageID.English, LanguageID.French];

    /// <summary>The consoles' short codes and the numbers of their settings. The first row that fits is used.</summary>
    private static readonly (LanguageID Language, string? Code, int[] Settings)[] _consoles =
    [
        (LanguageID.English, "en", [1, 18]),
        (LanguageID.French, "fr", [2, 22]),
        (LanguageID.German, "de", [4]),
        (LanguageID.LatamSpanish, "es", [3, 20]),
        (LanguageID.Brazilian, null, [17, 7]),
        (LanguageID.Italian, "it", [5]),
        (LanguageID.Spanish, "es", [3, 20]),
        (LanguageID.Polish, "pl", [16]),
        (LanguageID.Russian, "ru", [8]),
        (LanguageID.Turkish, "tr", [19]),
        (LanguageID.Korean, "ko", [9]),
        (LanguageID.Japanese, "ja", [0]),
        (LanguageID.TraditionalChinese, "zh-TW", [10]),
        (LanguageID.SimplifiedChinese, "zh-CN", [11]),
        (LanguageID.Arabic, "ar", [21]),
        (LanguageID.Portuguese, "pt", [7, 17]),
        (LanguageID.Danish, "da", [14]),
        (LanguageID.Dutch, "nl", [6]),
        (LanguageID.Finnish, "fi", [12]),
        (LanguageID.Norwegian, "no", [15]),
        (LanguageID.Swedish, "sv", [13]),
    ];

    /// <summary>All codes of a language, the main one first; null for an unknown language.</summary>
    public static IReadOnlyList<string>? GetLanguageCodes(LanguageID language) => Languages.Table.FirstOrDefault(row => row.Language == language).Codes;

    /// <summary>The machine's preferred language, also one without texts; <see cref="LanguageID.Invalid"/> if it is unknown.</summary>
    public static LanguageID GetSystemLanguageID() => Languages.MachineCodes.Select(Languages.FromCode).FirstOrDefault();

    /// <summary>
    /// The language for a code, in exactly this form. Returns false for an unknown code, but not for that of
    /// <see cref="LanguageID.Invalid"/>.
    /// </summary>
    public static bool TryGetLanguageIDFromStandardCode(string standardCode, out LanguageID language)
    {
        (language, string[]? codes) = Languages.Table.FirstOrDefault(row => row.Codes.Contains(standardCode));
        return codes is not null;
    }

    /// <summary>The code for voice chat; null when it is the same as for texts.</summary>
    public static string? GetVoiceChatLanguageCode(LanguageID language) => language switch
    {
        LanguageID.Invalid => "",
        LanguageID.TraditionalChinese or LanguageID.SimplifiedChinese => "zh",
        LanguageID.Vietnamese => "vi-VN",
        _ => GetLanguageCodes(language)?[0],
    };

    /// <summary>The console's short code; null when it has none.</summary>
    public static string? GetConsoleCode(LanguageID language) => _consoles.FirstOrDefault(row => row.Language == language).Code;

    /// <summary>The language for a console's setting; <see cref="LanguageID.Invalid"/> for an unknown setting.</summary>
    public static LanguageID GetLanguageIDFromConsoleSetting(int setting) => _consoles.FirstOrDefault(row => row.Settings?.Contains(setting) == true).Language;

    public static bool IsSupportedTextLanguage(LanguageID language) => Languages.Offered.Contains(language);

    /// <summary>Whether there are spoken texts in this language.</summary>
    public static bool IsSupportedVoiceLanguage(LanguageID language) => _spoken.Contains(language);
}
