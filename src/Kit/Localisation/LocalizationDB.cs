using System.Globalization;
using Zarn.Engine.Devices;

namespace Zarn.Localisation;

/// <summary>The texts of all languages by their ids, and the language that the player reads. For the main thread.</summary>
public static class LocalizationDB
{
    private const string TextFolder = "content/texts";
    private const string ChosenLanguage = "TextLanguage";

    private static readonly Lock _reading = new();
    private static Dictionary<LanguageID, Dictionary<long, string>> _builtIn = [], _texts = [];
    private static Live<LanguageID> _language = new(LanguageID.Invalid);

    static LocalizationDB() => Statics.OnReset(() =>
    {
        (_builtIn, _texts) = ([], []);
        Version = "";
        _language = new Live<LanguageID>(LanguageID.Invalid);
        IsDebugShowLocIDActive = false;
    });

    /// <summary>The active language. It tells whenever every text that is shown must be built anew, also because the texts have changed.</summary>
    public static ILive<LanguageID> Language => _language;

    /// <summary>Goes up with every such change, so that a text that was hidden meanwhile knows that it is old.</summary>
    public static int Revision { get; private set; }

    public static bool IsInitialized => _texts.Count > 0;

    public static LanguageID ActiveTextLanguage => _language.Value;

    /// <summary>The active language as services know it, such as "en-US".</summary>
    public static string ActiveLocaleCode =>
        ActiveTextLanguage == LanguageID.Invalid ? Languages.DefaultCode : Languages.GetLanguageMainCode(ActiveTextLanguage);

    /// <summary>Developers see the ends of the ids in place of the texts.</summary>
    public static bool IsDebugShowLocIDActive { get; private set; }

    /// <summary>Where the texts are from, "L" for built in and "R" for sent by the league, and of which day.</summary>
    public static string Version { get; private set; } = "";

    /// <summary>Reads the built-in texts, and speaks the language that the player chose or the machine speaks.</summary>
    public static void Init() => Init(Languages.Choose(Preferences.GetText(ChosenLanguage), Languages.MachineCodes));

    /// <summary>
    /// Reads the built-in texts and makes <paramref name="language"/> active. Another thread may have begun: then this waits for it.
    /// </summary>
    public static void Init(LanguageID language)
    {
        lock (_reading)
        {
            if (!IsInitialized)
                Read(language);
        }
    }

    private static void Read(LanguageID language)
    {
        string folder = Path.Combine(AppContext.BaseDirectory, TextFolder);
        Dictionary<string, string> ids = TextFile.Read(File.ReadLines(Path.Combine(folder, "ids.txt"))).ToDictionary();
        Dictionary<LanguageID, Dictionary<long, string>> texts = [];
        DateTime newest = DateTime.MinValue;
        foreach (LanguageID offered in Languages.Offered)
        {
            string file = Path.Combine(folder, $"{offered}.txt");
            texts[offered] = TextFile.Read(File.ReadLines(file)).ToDictionary(text => IdOf(text.Key, ids), text => text.Value);
            newest = File.GetLastWriteTimeUtc(file) is var written && written > newest ? written : newest;
        }
        (_builtIn, _texts) = (texts, new(texts));
        Version = string.Create(CultureInfo.InvariantCulture, $"L {newest:yyyy-MM-dd}");
        TextTags.Publish();
        SetTextLanguage(language);
    }

    /// <summary>Puts texts sent by the league in the place of the built-in ones. A file with a single fault changes nothing.</summary>
    public static bool TryInstall(ReadOnlySpan<byte> remoteTexts)
    {
        if (RemoteTexts.Read(remoteTexts) is not { } remote)
            return false;
        // What the league doesn't know yet keeps its built-in text.
        _texts = new(_builtIn);
        foreach ((LanguageID language, IReadOnlyList<RemoteTexts.Text> texts) in remote.Languages)
            Replace(language, texts);
        Version = remote.Version;
        TellChange(ActiveTextLanguage);
        return true;
    }

    /// <summary>Switches to the language that the player chose, for this time and all later ones. False when there are no texts in it.</summary>
    public static bool ChooseTextLanguage(LanguageID language)
    {
        if (!SetTextLanguage(language))
            return false;
        Preferences.Set(ChosenLanguage, $"{language}");
        return true;
    }

    /// <summary>Switches the language of every text at once. False when there are no texts in it.</summary>
    public static bool SetTextLanguage(LanguageID language)
    {
        if (language == ActiveTextLanguage)
            return true;
        if (!HasTexts(language))
        {
            Logger.ErrorAll(LogCategory.Core, "Language not found: {0}", language);
            return false;
        }
        TellChange(language);
        return true;
    }

    public static void SetDebugShowLocIDActive(bool show)
    {
        if (show == IsDebugShowLocIDActive)
            return;
        IsDebugShowLocIDActive = show;
        TellChange(ActiveTextLanguage);
    }

    internal static bool HasTexts(LanguageID language) => _texts.ContainsKey(language);

    /// <summary>Changes single texts of a language, until the league sends others.</summary>
    internal static void Patch(LanguageID language, IEnumerable<RemoteTexts.Text> texts)
    {
        Replace(language, texts);
        TellChange(ActiveTextLanguage);
    }

    /// <summary>All texts of a language as they are written, for tools that look at them together.</summary>
    internal static IReadOnlyDictionary<long, string> TextsOf(LanguageID language) => _texts[language];

    /// <summary>The text as it is written, its tags unfilled.</summary>
    internal static bool TryLocalize(long id, LanguageID language, out string text)
    {
        if (_texts.TryGetValue(language, out Dictionary<long, string>? texts) && texts.TryGetValue(id, out string? found))
        {
            text = found;
            return true;
        }
        text = "";
        return false;
    }

    /// <summary>The built-in texts themselves stay as they are.</summary>
    private static void Replace(LanguageID language, IEnumerable<RemoteTexts.Text> texts)
    {
        Dictionary<long, string> all = _texts.TryGetValue(language, out Dictionary<long, string>? known) ? new(known) : [];
        foreach (RemoteTexts.Text text in texts)
            all[text.UniqueID] = text.Content;
        _texts[language] = all;
    }

    private static void TellChange(LanguageID language)
    {
        Revision++;
        _language.Value = language;
    }

    private static long IdOf(string name, Dictionary<string, string> ids) =>
        ids.TryGetValue(name, out string? written) && StringToNumHelper.HexStringToLong(written, out long id) ? id : TextId.FromName(name);
}
