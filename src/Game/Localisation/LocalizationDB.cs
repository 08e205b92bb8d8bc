using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using Zarn.Core;

namespace Zarn.Localisation;

/// <summary>The texts of all languages by their ids, and the language that the player reads. For the main thread.</summary>
public static class LocalizationDB
{
    private const string TextFolder = "content/texts";

    private static Dictionary<LanguageID, Dictionary<long, string>> _texts = [];
    private static Dictionary<long, string>? _active;

    static LocalizationDB() => Statics.OnReset(() =>
    {
        _texts = [];
        _active = null;
        Version = "";
        ActiveTextLanguage = LanguageID.Invalid;
        IsDebugShowLocIDActive = false;
        OnActiveTextLanguageChanged = null;
    });

    /// <summary>Every text that is shown must be built anew: the language has changed, or the texts have.</summary>
    public static event Action<LanguageID>? OnActiveTextLanguageChanged;

    public static bool IsInitialized => _active is not null;

    public static LanguageID ActiveTextLanguage { get; private set; }

    /// <summary>The active language as services know it, such as "en-US".</summary>
    public static string ActiveLocaleCode =>
        ActiveTextLanguage == LanguageID.Invalid ? Languages.DefaultCode : Languages.GetLanguageMainCode(ActiveTextLanguage);

    /// <summary>Developers see the ends of the ids in place of the texts.</summary>
    public static bool IsDebugShowLocIDActive { get; private set; }

    /// <summary>Where the texts are from, "L" for built in and "R" for sent by the league, and of which day.</summary>
    public static string Version { get; private set; } = "";

    /// <summary>Reads the built-in texts and makes <paramref name="language"/> active. <see cref="Languages.Choose"/> knows which.</summary>
    public static void Init(LanguageID language)
    {
        if (IsInitialized)
            return;
        string folder = Path.Combine(AppContext.BaseDirectory, TextFolder);
        Dictionary<string, string> ids = TextFile.Read(File.ReadLines(Path.Combine(folder, "ids.txt"))).ToDictionary();
        DateTime newest = DateTime.MinValue;
        foreach (LanguageID offered in Languages.Offered)
        {
            string file = Path.Combine(folder, $"{offered}.txt");
            var texts = new Dictionary<long, string>();
            foreach ((string name, string text) in TextFile.Read(File.ReadLines(file)))
                texts[TextId.TryParse(ids.GetValueOrDefault(name), out long id) ? id : TextId.FromName(name)] = text;
            _texts[offered] = texts;
            newest = File.GetLastWriteTimeUtc(file) is var written && written > newest ? written : newest;
        }
        Version = string.Create(CultureInfo.InvariantCulture, $"L {newest:yyyy-MM-dd}");
        SetTextLanguage(language);
    }

    /// <summary>Switches the language of every text at once. False when there are no texts in it.</summary>
    public static bool SetTextLanguage(LanguageID language)
    {
        if (language == ActiveTextLanguage)
            return true;
        if (!_texts.TryGetValue(language, out Dictionary<long, string>? texts))
        {
            Logger.ErrorAll(LogCategory.Core, "Language not found: {0}", language);
            return false;
        }
        _active = texts;
        ActiveTextLanguage = language;
        OnActiveTextLanguageChanged?.Invoke(language);
        return true;
    }

    public static void SetDebugShowLocIDActive(bool show)
    {
        if (show == IsDebugShowLocIDActive)
            return;
        IsDebugShowLocIDActive = show;
        OnActiveTextLanguageChanged?.Invoke(ActiveTextLanguage);
    }

    /// <summary>The text as it is written, its tags unfilled, in the active language or in the given one.</summary>
    internal static bool TryLocalize(long id, LanguageID? language, [NotNullWhen(true)] out string text)
    {
        Dictionary<long, string>? texts = language is { } other ? _texts.GetValueOrDefault(other) : _active;
        text = texts?.GetValueOrDefault(id) ?? "";
        return texts?.ContainsKey(id) ?? false;
    }
}
