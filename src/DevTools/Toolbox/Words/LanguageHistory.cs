namespace Zarn.DevTools.Toolbox.Words;

/// <summary>Which language each of several users of a machine has chosen last, for as long as the game runs.</summary>
/// <example><code>
/// LanguageHistory written = new(LocalizationDB.ChooseTextLanguage);
/// written.SetWithUserHistory(userId, LanguageID.French);
/// </code></example>
/// <param name="choose">Switches the language, and tells whether there is such a one.</param>
public sealed class LanguageHistory(Func<LanguageID, bool> choose)
{
    private readonly Dictionary<string, LanguageID> _previous = [];

    /// <summary>Switches the language for a user, and remembers it if there is such a one.</summary>
    public bool SetWithUserHistory(string? userId, LanguageID language)
    {
        if (!choose(language))
            return false;
        _previous[userId ?? ""] = language;
        return true;
    }

    /// <summary>What the user has chosen last; null for whoever hasn't.</summary>
    public LanguageID? GetPrevious(string? userId) => _previous.TryGetValue(userId ?? "", out LanguageID language) ? language : null;
}
