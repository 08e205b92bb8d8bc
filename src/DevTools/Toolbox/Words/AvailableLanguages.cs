namespace Zarn.DevTools.Toolbox.Words;

/// <summary>The names of languages, in the current language.</summary>
public static class AvailableLanguages
{
    public static IReadOnlyDictionary<LanguageID, TextData> Names { get; } = new Dictionary<LanguageID, TextData>
    {
        [LanguageID.LatamSpanish] = Texts.AvailableLanguage_LatamSpanish,
        [LanguageID.Turkish] = Texts.AvailableLanguage_Turkish,
        [LanguageID.Arabic] = Texts.AvailableLanguage_Arabic,
        [LanguageID.Thai] = Texts.AvailableLanguage_Thai,
        [LanguageID.SimplifiedChinese] = Texts.AvailableLanguage_SimplifiedChinese,
        [LanguageID.TraditionalChinese] = Texts.AvailableLanguage_TraditionalChinese,
        [LanguageID.Korean] = Texts.AvailableLanguage_Korean,
        [LanguageID.Japanese] = Texts.AvailableLanguage_Japanese,
        [LanguageID.Brazilian] = Texts.AvailableLanguage_Brazilian,
        [LanguageID.Russian] = Texts.AvailableLanguage_Russian,
        [LanguageID.Polish] = Texts.AvailableLanguage_Polish,
        [LanguageID.Spanish] = Texts.AvailableLanguage_Spanish,
        [LanguageID.German] = Texts.AvailableLanguage_German,
        [LanguageID.Italian] = Texts.AvailableLanguage_Italian,
        [LanguageID.French] = Texts.AvailableLanguage_French,
        [LanguageID.English] = Texts.AvailableLanguage_English,
    };
}
