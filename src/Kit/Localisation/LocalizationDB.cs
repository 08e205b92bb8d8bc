using System.Globalization;
using Zarn.Engine.Devices;

namespace Zarn.Localisation;

/// <summary>The texts of all languages by their ids, and the active language. For the main thread.</summary>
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

    /// <summary>The active language. A change is also raised when texts were replaced, as all texts on the screen must be built again then.</summary>
    public static ILive<LanguageID> Language => _language;

    /// <summary>Rises with every such change. A text that was hidden at the time finds out by it that it is out of date.</summary>
    public static int Revision { get; private set; }

    public static bool IsInitialized => _texts.Count > 0;

    public static LanguageID ActiveTextLanguage => _language.Value;

    /// <summary>The code of the active language for services, such as "en-US".</summary>
    public static string ActiveLocaleCode =>
        ActiveTextLanguage == LanguageID.Invalid ? Languages.DefaultCode : Languages.GetLanguageMainCode(ActiveTextLanguage);

    /// <summary>Whether the last digits of the ids are shown in place of the texts. For developers.</summary>
    public static bool IsDebugShowLocIDActive { get; private set; }

    /// <summary>The origin of the texts, "L" for built-in ones and "R" for those of the league, and their date.</summary>
    public static string Version { get; private set; } = "";

    /// <summary>Reads the built-in texts, and activates the language that the player has chosen or that the machine uses.</summary>
    public static void Init() => Init(Languages.Choose(Preferences.GetText(ChosenLanguage), Languages.MachineCodes));

    /// <summary>
    /// Reads the built-in texts and activates <paramref name="language"/>. If another thread is already reading them, it waits for that.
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

    /// <summary>Replaces built-in texts by those that the league has sent. If any part of the file is broken, nothing changes.</summary>
    public static bool TryInstall(ReadOnlySpan<byte> remoteTexts)
    {
        if (RemoteTexts.Read(remoteTexts) is not { } remote)
            return false;
        // Texts that the league doesn't have keep their built-in wording.
        _texts = new(_builtIn);
        foreach ((LanguageID language, IReadOnlyList<RemoteTexts.Text> texts) in remote.Languages)
            Replace(language, texts);
        Version = remote.Version;
        TellChange(ActiveTextLanguage);
        return true;
    }

    /// <summary>Switches to the language that the player has chosen, and stores the choice. False if it has no texts.</summary>
    public static bool ChooseTextLanguage(LanguageID language)
    {
        if (!SetTextLanguage(language))
            return false;
        Preferences.Set(ChosenLanguage, $"{language}");
        return true;
    }

    /// <summary>Switches the language of all texts. False if it has no texts.</summary>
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
        Logger.InfoAll(LogCategory.Core, "Language text set to {0}", language);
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

    /// <summary>Replaces single texts of a language, until the league sends new ones.</summary>
    internal static void Patch(LanguageID language, IEnumerable<RemoteTexts.Text> texts)
    {
        Replace(language, texts);
        TellChange(ActiveTextLanguage);
    }

    /// <summary>All texts of a language with their tags unfilled, for developers' tools.</summary>
    internal static IReadOnlyDictionary<long, string> TextsOf(LanguageID language) => _texts[language];

    /// <summary>Finds a text, with its tags unfilled.</summary>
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

    /// <summary>Replaces the texts in a copy, so that the built-in ones stay as they are.</summary>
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
