using Zarn.Engine.Devices;

namespace Zarn.DevTools.Toolbox.Words;

/// <summary>The language in which the game would speak, apart from the one in which it writes.</summary>
public sealed class SpokenLanguage
{
    private const string ChosenLanguage = "VoiceLanguage";

    private readonly Live<LanguageID> _language = new(LanguageID.Invalid);

    /// <summary>Begins with the one that was chosen last, or with English.</summary>
    public SpokenLanguage()
    {
        if (Enum.TryParse(Preferences.GetText(ChosenLanguage, $"{LanguageID.English}"), ignoreCase: true, out LanguageID chosen))
            SetActiveVoiceLanguage(chosen);
    }

    public ILive<LanguageID> Language => _language;

    /// <summary>Switches for this time and all later ones. False when there are no texts in it.</summary>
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
