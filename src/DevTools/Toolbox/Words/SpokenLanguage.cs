using Zarn.Engine.Devices;

namespace Zarn.DevTools.Toolbox.Words;

/// <summary>The language of spoken texts, which can differ from that of written ones.</summary>
public sealed class SpokenLanguage
{
    private const string ChosenLanguage = "VoiceLanguage";

    private readonly Live<LanguageID> _language = new(LanguageID.Invalid);

    /// <summary>Starts with the last choice, or with English.</summary>
    public SpokenLanguage()
    {
        if (Enum.TryParse(Preferences.GetText(ChosenLanguage, $"{LanguageID.English}"), ignoreCase: true, out LanguageID chosen))
            SetActiveVoiceLanguage(chosen);
    }

    public ILive<LanguageID> Language => _language;

    /// <summary>Changes the language and saves the choice. False when there are no texts in it.</summary>
    public bool SetActiveVoiceLanguage(LanguageID language)
    {
        if (!LocalizationDB.HasTexts(language))
            return false;
        if (language == _language.Value)
            return true;
        Logger.InfoAll(LogCategory.Core, "Language voice set to {0}", language);
        _language.Value = language;
        Preferences.Set(ChosenLanguage, $"{language}");
        return true;
    }
}
