namespace Zarn.DevTools.Toolbox.Words;

/// <summary>Remembers the last language of each user of the machine while the game runs.</summary>
/// <example><code>
/// LanguageHistory written = new(LocalizationDB.ChooseTextLanguage);
/// written.SetWithUserHistory(userId, LanguageID.French);
/// </code></example>
/// <param name="choose">Changes the language. Returns false when it isn't available.</param>
public sealed class LanguageHistory(Func<LanguageID, bool> choose)
{
    private readonly Dictionary<string, LanguageID> _previous = [];

    /// <summary>Changes the language for a user, and remembers it if it is available.</summary>
    public bool SetWithUserHistory(string? userId, LanguageID language)
    {
        if (!choose(language))
            return false;
        _previous[userId ?? ""] = language;
        return true;
    }

    /// <summary>The user's last language; null when he has chosen none.</summary>
    public LanguageID? GetPrevious(string? userId) => _previous.TryGetValue(userId ?? "", out LanguageID language) ? language : null;
}
