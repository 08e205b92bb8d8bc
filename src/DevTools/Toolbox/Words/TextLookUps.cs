using System.Globalization;
using System.Text;

namespace Zarn.DevTools.Toolbox.Words;

/// <summary>
/// Texts by their id alone, as they are written: for tools that know nothing of <see cref="TextData"/>. In the mode that shows ids
/// they are the id.
/// </summary>
public static class TextLookUps
{
    public static bool IsActiveLanguageRightToLeft => LocalizationDB.ActiveTextLanguage == LanguageID.Arabic;

    /// <summary>The text in the active language; empty when there is none.</summary>
    public static string Localize(long id) => Localize(id, out string text) ? text : "";

    /// <inheritdoc cref="Localize(long)"/>
    public static bool Localize(long id, out string text)
    {
        text = "";
        return id != TextId.Invalid && Localize(id, LocalizationDB.ActiveTextLanguage, out text);
    }

    /// <summary>The text in any language.</summary>
    public static bool Localize(long id, LanguageID language, out string text)
    {
        if (!LocalizationDB.TryLocalize(id, language, out text))
            return false;
        if (LocalizationDB.IsDebugShowLocIDActive)
            text = id.ToString(CultureInfo.InvariantCulture);
        return true;
    }

    /// <summary>The text with its {0}, {1} and so on filled; empty when there is none.</summary>
    public static string LocalizeFormat(long id, params object?[] values)
    {
        StringBuilder result = new();
        return LocalizeAppendFormat(id, result, values) ? $"{result}" : "";
    }

    /// <summary>Writes it in place of what the builder holds.</summary>
    public static bool LocalizeFormat(long id, StringBuilder builder, params object?[] values) => LocalizeAppendFormat(id, builder.Clear(), values);

    /// <summary>Writes it after what the builder holds, which stays as it is when there is no such text.</summary>
    public static bool LocalizeAppendFormat(long id, StringBuilder builder, params object?[] values)
    {
        if (!Localize(id, out string text))
            return false;
        builder.AppendFormat(CultureInfo.InvariantCulture, text, values);
        return true;
    }

    /// <summary>All texts of a language by their ids; null beyond the last language.</summary>
    /// <param name="setIndex">Its place among those that are offered, from 0.</param>
    public static IReadOnlyDictionary<long, string>? GetLanguageSet(int setIndex) =>
        setIndex >= 0 && setIndex < Languages.Offered.Count ? LocalizationDB.TextsOf(Languages.Offered[setIndex]) : null;
}

/// <summary>A text that has been looked up already.</summary>
public readonly record struct LocalizedString(string? Text)
{
    public static LocalizedString Empty { get; } = new("");
}
