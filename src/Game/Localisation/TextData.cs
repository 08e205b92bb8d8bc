using Zarn.Core;

namespace Zarn.Localisation;

/// <summary>
/// A text for the player: one of ours, looked up in the active language when it is shown, or one from outside.
/// Tags in square brackets stand for other texts, which are looked up with it.
/// </summary>
/// <remarks>The texts of the game are in <see cref="Texts"/>. What a conversion gives may hold the markup of the text widget.</remarks>
public readonly struct TextData : IEquatable<TextData>
{
    /// <summary>Texts for tags that mean the same everywhere, such as icons. Filled once at start-up.</summary>
    public static Dictionary<string, TextData> GlobalTagReplacements { get; } = [];

    // A text that contains itself is cut here.
    private const int DeepestNesting = 50;
    private const int ShownIdDigits = 4;

    private readonly Kind _kind;
    private readonly bool _globalTags;
    private readonly string? _text;
    private readonly long _number;
    private readonly Replacement? _replacements;

    static TextData() => Statics.OnReset(GlobalTagReplacements.Clear);

    private TextData(Kind kind, string? text, long number, bool globalTags, Replacement? replacements = null)
    {
        _kind = kind;
        _text = text;
        _number = number;
        _globalTags = globalTags;
        _replacements = replacements;
    }

    private enum Kind : byte
    {
        Empty,
        Raw,
        Number,
        Localised,
    }

    public static TextData Empty => default;

    public bool IsLocalized => _kind == Kind.Localised;

    public bool IsNullOrEmpty => _kind == Kind.Empty || (_kind == Kind.Raw && string.IsNullOrEmpty(_text));

    /// <summary>The text with this id. The fallback is shown, after the end of the id, where the language lacks it.</summary>
    public static TextData Localized(long id, string? fallback = null) => new(Kind.Localised, fallback, id, globalTags: true);

    /// <summary>The text with an id that came as "0x" and hexadecimal digits.</summary>
    public static TextData Localized(string? hexadecimalId, string? fallback = null) =>
        Localized(TextId.TryParse(hexadecimalId, out long id) ? id : TextId.Invalid, fallback);

    /// <summary>A text from outside, such as a name: the player sees exactly these characters.</summary>
    public static TextData Literal(string? text) =>
        new(Kind.Raw, text?.Replace("<", "\\<", StringComparison.Ordinal), 0, globalTags: false);

    /// <summary>A text of ours that has no id. It may hold tags and markup, so never pass anything from outside.</summary>
    public static TextData Markup(string? text) => new(Kind.Raw, text, 0, globalTags: true);

    /// <summary>A whole number in plain digits.</summary>
    public static TextData Value(long number) => new(Kind.Number, null, number, globalTags: false);

    /// <summary>This text with one more tag filled; <paramref name="tag"/> is written with its brackets.</summary>
    public TextData With(string tag, TagValue value) =>
        new(_kind, _text, _number, _globalTags, new Replacement(tag, value.Text, _replacements));

    /// <summary>The text in the active language.</summary>
    public override string ToString() => Localize();

    /// <summary>The text in the active language or in the given one.</summary>
    public string Localize(LanguageID? language = null)
    {
        if (_kind != Kind.Number && Lookup(language, out bool found) is var text && !HasTags(text, found))
            return text;
        using (StringBuilderLitePool.Take(out StringBuilderLite result))
        {
            AppendTo(result, language);
            return result.ToString();
        }
    }

    /// <summary>Writes the text without making a string of it, for texts that change every frame.</summary>
    public void AppendTo(StringBuilderLite result, LanguageID? language = null) => AppendTo(result, language, 0);

    public static bool operator ==(TextData left, TextData right) => left.Equals(right);

    public static bool operator !=(TextData left, TextData right) => !left.Equals(right);

    public bool Equals(TextData other) =>
        _kind == other._kind && _number == other._number && _globalTags == other._globalTags && _text == other._text
        && Equals(_replacements, other._replacements);

    public override bool Equals(object? obj) => obj is TextData other && Equals(other);

    public override int GetHashCode() => HashCode.Combine(_kind, _number, _text, _replacements);

    private void AppendTo(StringBuilderLite result, LanguageID? language, int depth)
    {
        if (_kind == Kind.Number)
        {
            result.Append(_number);
            return;
        }
        if (depth > DeepestNesting)
        {
            Logger.ErrorAll(LogCategory.Core, "A tag of this text leads back to the text itself: {0}", _text ?? ShownId);
            return;
        }

        ReadOnlySpan<char> rest = Lookup(language, out bool found);
        if (LocalizationDB.IsDebugShowLocIDActive)
        {
            result.Append(rest);
            return;
        }
        for (int end = rest.IndexOf(']'); end >= 0; end = rest.IndexOf(']'))
        {
            int begin = rest[..end].LastIndexOf('[');
            if (begin >= 0 && Find(rest[begin..(end + 1)], _globalTags && found) is { } replacement)
            {
                result.Append(rest[..begin]);
                replacement.AppendTo(result, language, depth + 1);
            }
            else
                result.Append(rest[..(end + 1)]);
            rest = rest[(end + 1)..];
        }
        result.Append(rest);
    }

    private bool HasTags(string text, bool found) =>
        !LocalizationDB.IsDebugShowLocIDActive && (_replacements is not null || (_globalTags && found)) && text.Contains('[', StringComparison.Ordinal);

    private TextData? Find(ReadOnlySpan<char> tag, bool globalTags)
    {
        for (Replacement? replacement = _replacements; replacement is not null; replacement = replacement.Next)
        {
            if (tag.SequenceEqual(replacement.Tag))
                return replacement.Value;
        }
        return globalTags && GlobalTagReplacements.GetAlternateLookup<ReadOnlySpan<char>>().TryGetValue(tag, out TextData value) ? value : null;
    }

    /// <summary>The text before its tags are filled, or a mark by which the missing one can be found.</summary>
    private string Lookup(LanguageID? language, out bool found)
    {
        found = true;
        if (_kind != Kind.Localised)
            return _text ?? "";
        if (LocalizationDB.IsDebugShowLocIDActive)
            return ShownId;
        if (LocalizationDB.TryLocalize(_number, language, out string text))
            return text;
        found = false;
        return _number == TextId.Invalid ? "(-1)No Ferrow Id" : $"({ShownId}){(string.IsNullOrEmpty(_text) ? "FAILED LOCALIZATION" : _text)}";
    }

    private string ShownId => _number.ToString("X16", System.Globalization.CultureInfo.InvariantCulture)[^ShownIdDigits..];

    private sealed record Replacement(string Tag, TextData Value, Replacement? Next);
}
