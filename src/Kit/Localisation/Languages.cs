using Zarn.Engine.Devices;

namespace Zarn.Localisation;

/// <summary>The language codes of machines and services, and the five languages of the game.</summary>
public static class Languages
{
    /// <summary>The code sent to services while no language is active.</summary>
    public const string DefaultCode = "en-US";

    private const string UnknownCode = "ot-OT";

    // The first variable that is set counts.
    private static readonly string[] _machineSettings = ["LC_ALL", "LC_MESSAGES", "LANG"];

    // The first row that fits counts: every kind of Spanish and Portuguese gets the texts that we have.
    internal static IReadOnlyList<(LanguageID Language, string[] Codes)> Table { get; } =
    [
        (LanguageID.Invalid, [UnknownCode]),
        (LanguageID.English, ["en-US", "en-CA"]),
        (LanguageID.French, ["fr-FR", "fr-CA"]),
        (LanguageID.German, ["de-DE"]),
        (LanguageID.LatamSpanish, ["es-ES", "es-419"]),
        (LanguageID.Brazilian, ["pt-BR", "pt-PT"]),
        (LanguageID.Italian, ["it-IT"]),
        (LanguageID.Spanish, ["es-ES"]),
        (LanguageID.Polish, ["pl-PL"]),
        (LanguageID.Russian, ["ru-RU"]),
        (LanguageID.Turkish, ["tr-TR"]),
        (LanguageID.Korean, ["ko-KR"]),
        (LanguageID.Japanese, ["ja-JP"]),
        (LanguageID.TraditionalChinese, ["zh-TW"]),
        (LanguageID.SimplifiedChinese, ["zh-CN"]),
        (LanguageID.Thai, ["th-TH"]),
        (LanguageID.Arabic, ["ar-SA"]),
        (LanguageID.Portuguese, ["pt-PT"]),
        (LanguageID.Czech, ["cs-CZ"]),
        (LanguageID.Danish, ["da-DK"]),
        (LanguageID.Dutch, ["nl-NL"]),
        (LanguageID.Finnish, ["fi-FI"]),
        (LanguageID.Greek, ["el-GR"]),
        (LanguageID.Hungarian, ["hu-HU"]),
        (LanguageID.Indonesian, ["id-ID"]),
        (LanguageID.Norwegian, ["nb-NO"]),
        (LanguageID.Romanian, ["ro-RO"]),
        (LanguageID.Swedish, ["sv-SE"]),
        (LanguageID.Vietnamese, ["vi-VI"]),
    ];

    /// <summary>The languages the player can choose, in the order of the settings.</summary>
    public static IReadOnlyList<LanguageID> Offered { get; } =
        [LanguageID.English, LanguageID.French, LanguageID.German, LanguageID.LatamSpanish, LanguageID.Brazilian];

    /// <summary>The codes of the machine's languages, the preferred one first; empty if it doesn't tell.</summary>
    public static IReadOnlyList<string> MachineCodes =>
        _machineSettings.Select(Environment.GetEnvironmentVariable).FirstOrDefault(static code => !string.IsNullOrEmpty(code)) is { } set ? [set] : Machine.Languages;

    /// <summary>A language's own name for itself, for players who can't read the active language.</summary>
    public static TextData GetLocalizedLanguageName(LanguageID language)
    {
        switch (language)
        {
            case LanguageID.English: return Texts.Language_English;
            case LanguageID.French: return Texts.Language_French;
            case LanguageID.German: return Texts.Language_German;
            case LanguageID.LatamSpanish: return Texts.Language_LatamSpanish;
            case LanguageID.Brazilian: return Texts.Language_Brazilian;
            default:
                Logger.WarningAll(LogCategory.PlayerProfile, "No name for the language {0}", language);
                return TextData.Empty;
        }
    }

    /// <summary>The code of a language for services.</summary>
    public static string GetLanguageMainCode(LanguageID language) =>
        Table.FirstOrDefault(row => row.Language == language).Codes?[0] ?? UnknownCode;

    /// <summary>The language at the start: the player's choice, else the machine's first language that has texts, else English.</summary>
    public static LanguageID Choose(string? chosenName, params IEnumerable<string> machineCodes)
    {
        if (Enum.TryParse(chosenName, ignoreCase: true, out LanguageID chosen) && Offered.Contains(chosen))
            return chosen;
        return machineCodes.Select(FromCode).Append(LanguageID.English).First(Offered.Contains);
    }

    /// <summary>The language of a code such as "es-MX" or "es_MX.UTF-8". If the whole code is unknown, its first part counts.</summary>
    internal static LanguageID FromCode(string code)
    {
        string name = code.Split('.', '@')[0].Replace('_', '-');
        string language = name.Split('-')[0];
        return Find(known => known.Equals(name, StringComparison.OrdinalIgnoreCase))
            ?? Find(known => known.Split('-')[0].Equals(language, StringComparison.OrdinalIgnoreCase))
            ?? LanguageID.Invalid;
    }

    private static LanguageID? Find(Predicate<string> fits)
    {
        foreach ((LanguageID language, string[] codes) in Table)
        {
            if (Array.Exists(codes, fits))
                return language;
        }
        return null;
    }
}
