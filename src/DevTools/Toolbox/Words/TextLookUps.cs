using System.Globalization;
using System.Text;

namespace Zarn.DevTools.Toolbox.Words;

/// <summary>
/// Finds texts by their ids, for tools that don't use <see cref="TextData"/>. In the mode that shows ids instead of texts, the id is
/// returned.
/// </summary>
public static class TextLookUps
{
    public static bool IsActiveLanguageRightToLeft => LocalizationDB.ActiveTextLanguage == LanguageID.Arabic;

    /// <summary>The text in the current language; empty when there is none.</summary>
    public static string Localize(long id) => Localize(id, out string text) ? text : "";

    /// <inheritdoc cref="Localize(long)"/>
    public static bool Localize(long id, out string text)
    {
        text = "";
        return id != TextId.Invalid && Localize(id, LocalizationDB.ActiveTextLanguage, out text);
    }

    /// <summary>The text in a certain language.</summary>
    public static bool Localize(long id, LanguageID language, out string text)
    {
        if (!LocalizationDB.TryLocalize(id, language, out text))
            return false;
        if (LocalizationDB.IsDebugShowLocIDActive)
            text = id.ToString(CultureInfo.InvariantCulture);
        return true;
    }

    /// <summary>The text with its placeholders {0}, {1} and so on filled; empty when there is none.</summary>
    public static string LocalizeFormat(long id, params object?[] values)
    {
        StringBuilder result = new();
        return LocalizeAppendFormat(id, result, values) ? $"{result}" : "";
    }

    /// <summary>Writes the filled text into a builder, and replaces its content.</summary>
    public static bool LocalizeFormat(long id, StringBuilder builder, params object?[] values) => LocalizeAppendFormat(id, builder.Clear(), values);

    /// <summary>Appends the filled text to a builder. Does nothing when there is no such text.</summary>
    public static bool LocalizeAppendFormat(long id, StringBuilder builder, params object?[] values)
    {
        if (!Localize(id, out string text))
            return false;
        builder.AppendFormat(CultureInfo.InvariantCulture, text, values);
        return true;
    }

    /// <summary>All texts of a language, by id; null when there is no language with this index.</summary>
    /// <param name="setIndex">The index among the available languages, from 0.</param>
    public static IReadOnlyDictionary<long, string>? GetLanguageSet(int setIndex) =>
        setIndex >= 0 && setIndex < Languages.Offered.Count ? LocalizationDB.TextsOf(Languages.Offered[setIndex]) : null;
}

/// <summary>The result of looking up a text.</summary>
public readonly record struct LocalizedString(string? Text)
{
    public static LocalizedString Empty { get; } = new("");
}
