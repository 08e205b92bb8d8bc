using System.Diagnostics.CodeAnalysis;

namespace Zarn.Localisation;

/// <summary>
/// A text for the player: one of the game's, looked up in the active language when it is shown, or one from outside.
/// Tags in square brackets stand for other texts, which are looked up at the same time.
/// </summary>
/// <remarks>The game's texts are in <see cref="Texts"/>. The resulting string may contain markup for the text widget.</remarks>
public readonly struct TextData : IEquatable<TextData>
{
    /// <summary>More tags than any of our texts has. It stops a text that contains itself.</summary>
    private const int MostTags = 500;

    /// <summary>The tag for the colour of an icon, inside the text of the icon's own tag.</summary>
    internal const string ColorTag = "[ts_Color]";

    private readonly Kind _kind;
    private readonly bool _ignoresGlobalTags;
    private readonly object? _content;
    private readonly long _number;
    private readonly Replacement? _replacements;

    static TextData() => Statics.OnReset(static () => GlobalTagReplacements.Clear());

    private TextData(Kind kind, object? content, long number, Replacement? replacements = null)
    {
        _kind = kind;
        _content = content;
        _number = number;
        _replacements = replacements;
    }

    /// <summary>Writes a value in a way that differs between languages in more than its words.</summary>
    internal delegate void Writer(StringBuilderLite result, long value, LanguageID language);

    private enum Kind : byte
    {
        Literal,
        Markup,
        Written,
        Localised,
    }

    /// <summary>The texts of tags that mean the same everywhere, such as icons. Filled once at the start.</summary>
    public static Dictionary<string, TextData> GlobalTagReplacements { get; } = [];

    public static TextData Empty => default;

    public bool IsLocalized => _kind == Kind.Localised;

    /// <summary>Whether tags such as [coins] are filled in this text, as usual. False shows them as they are written, for a text that explains them.</summary>
    public bool ApplyGlobalTags { get => _kind != Kind.Literal && !_ignoresGlobalTags; init => _ignoresGlobalTags = !value; }

    /// <summary>The colour of the icons that tags such as [coins] put into this text; null for the colour of the text around them.</summary>
    public Color? GlobalTagColor
    {
        get => FindReplacement(ColorTag) is { } color ? Color.Parse($"{color.Value}") : null;
        init => _replacements = new Replacement(ColorTag, value is { } color ? Markup($"{color}") : Empty, _replacements);
    }

    public bool IsNullOrEmpty => _kind is Kind.Literal or Kind.Markup && string.IsNullOrEmpty(Content);

    private string? Content => _content as string;

    /// <summary>The last digits of the id: enough to find the text, and short enough for a button.</summary>
    private string ShownId => _number.ToString("X4", System.Globalization.CultureInfo.InvariantCulture)[^4..];

    /// <summary>The text with this id. If the language lacks it, the fallback is shown after the end of the id.</summary>
    public static TextData Localized(long id, string? fallback = null) => new(Kind.Localised, fallback, id);

    /// <summary>The text with an id that is written as "0x" and hexadecimal digits.</summary>
    public static TextData Localized(string? hexadecimalId, string? fallback = null) =>
        Localized(StringToNumHelper.HexStringToLong(hexadecimalId ?? "", out long id) ? id : TextId.Invalid, fallback);

    /// <summary>
    /// This text with a replacement for languages that lack it, shown without the id. Like <see cref="Markup"/> it may hold tags and markup.
    /// </summary>
    public TextData OrMarkup(string text) => new(_kind, new Substitute(text), _number, _replacements) { ApplyGlobalTags = !_ignoresGlobalTags };

    /// <summary>A text from outside, such as a name. The player sees exactly these characters.</summary>
    public static TextData Literal(string? text) => new(Kind.Literal, text is null ? null : MarkedText.Escape(text), 0);

    /// <summary>A text of the game that has no id. It may hold tags and markup, so never pass text from outside.</summary>
    public static TextData Markup(string? text) => new(Kind.Markup, text, 0);

    /// <summary>
    /// A whole number, "14,500". For other formats use <see cref="NumberLocalizationHelper"/>. Years, versions and codes are no numbers but words:
    /// pass them as strings.
    /// </summary>
    public static TextData Value(long number) => Written(number, NumberLocalizationHelper.Whole);

    internal static TextData Written(long value, Writer writer) => new(Kind.Written, writer, value);

    /// <summary>A copy with the value of one more tag. Write <paramref name="tag"/> with its brackets.</summary>
    public TextData With(string tag, TagValue value) => new(_kind, _content, _number, new Replacement(tag, value.Text, _replacements)) { ApplyGlobalTags = !_ignoresGlobalTags };

    /// <summary>The text itself, with its tags, if it isn't one of the game's. For tools that look into a text instead of showing it, like the following.</summary>
    public bool TryGetUnderlyingRawString([NotNullWhen(true)] out string? text)
    {
        text = _kind switch
        {
            Kind.Localised => null,
            Kind.Written => Localize(),
            Kind.Markup => Content ?? "",
            _ => MarkedText.Parse(Content ?? "").Characters,
        };
        return text is not null;
    }

    /// <summary>The id, if it is one of the game's texts.</summary>
    public bool TryGetUnderlyingLocalizationId(out long id)
    {
        id = IsLocalized ? _number : 0;
        return IsLocalized;
    }

    /// <summary>The text that is shown when the language lacks this one; null if there is none.</summary>
    public bool TryGetUnderlyingFailedLocalizationText(out string? fallback)
    {
        fallback = !IsLocalized ? null : _content is Substitute substitute ? substitute.Text : Content;
        return IsLocalized;
    }

    /// <summary>A copy that shows another text when the language lacks this one. False for texts that need none.</summary>
    public bool TrySetUnderlyingFailedLocalizationText(string? fallback, out TextData changed)
    {
        changed = IsLocalized ? new TextData(_kind, fallback, _number, _replacements) { ApplyGlobalTags = !_ignoresGlobalTags } : this;
        return IsLocalized;
    }

    /// <summary>The text in the active language.</summary>
    public override string ToString() => Localize();

    /// <summary>The text in the active language or in the given one.</summary>
    public string Localize(LanguageID? language = null)
    {
        LanguageID spoken = language ?? LocalizationDB.ActiveTextLanguage;
        if (_kind is not Kind.Written && Lookup(spoken, out _) is var text && !text.Contains('[', StringComparison.Ordinal))
            return text;
        using (StringBuilderLitePool.Take(out StringBuilderLite result))
        {
            AppendTo(result, spoken);
            return result.ToString();
        }
    }

    /// <summary>Writes the text without allocating a string, for texts that change every frame.</summary>
    public void AppendTo(StringBuilderLite result, LanguageID? language = null)
    {
        int tags = 0;
        AppendTo(result, language ?? LocalizationDB.ActiveTextLanguage, ref tags);
        if (tags > MostTags)
            Logger.ErrorAll(LogCategory.Core, "A tag of this text leads back to the text itself: {0}", Content ?? ShownId);
    }

    public static bool operator ==(TextData left, TextData right) => left.Equals(right);

    public static bool operator !=(TextData left, TextData right) => !left.Equals(right);

    public bool Equals(TextData other) =>
        _kind == other._kind && _ignoresGlobalTags == other._ignoresGlobalTags && _number == other._number && Equals(_content, other._content) && Equals(_replacements, other._replacements);

    public override bool Equals(object? obj) => obj is TextData other && Equals(other);

    public override int GetHashCode() => HashCode.Combine(_kind, _number, _content, _replacements);

    /// <summary>Writes the text into another one. A name from outside is enclosed, so that it can't reverse or break the line.</summary>
    private void AppendInside(StringBuilderLite result, LanguageID language, ref int tags)
    {
        if (_kind != Kind.Literal)
        {
            AppendTo(result, language, ref tags);
            return;
        }
        ReadOnlySpan<char> name = Content;
        bool turns = ReadingDirection.HasRightToLeft(name);
        if (turns)
            result.Append(ReadingDirection.Isolate);
        foreach (char letter in name)
            result.Append(letter == '\n' ? ' ' : letter);
        if (turns)
            result.Append(ReadingDirection.EndOfIsolate);
    }

    /// <param name="result">The text written so far.</param>
    /// <param name="language">The language to write in.</param>
    /// <param name="tags">The number of tags filled so far in the whole text. At the limit nothing more is written.</param>
    private void AppendTo(StringBuilderLite result, LanguageID language, ref int tags)
    {
        if (_content is Writer write)
            write(result, _number, language);
        else
            AppendWithTags(result, language, ref tags);
    }

    private void AppendWithTags(StringBuilderLite result, LanguageID language, ref int tags)
    {
        ReadOnlySpan<char> rest = Lookup(language, out bool globalTags);
        for (int end = rest.IndexOf(']'); end >= 0; end = rest.IndexOf(']'))
        {
            int begin = rest[..end].LastIndexOf('[');
            ReadOnlySpan<char> tag = begin < 0 ? [] : rest[begin..(end + 1)];
            result.Append(begin < 0 ? rest[..(end + 1)] : rest[..begin]);
            if (!tag.IsEmpty && !TryAppendTag(result, tag, globalTags, language, ref tags))
                result.Append(tag);
            if (tags > MostTags)
                return;
            rest = rest[(end + 1)..];
        }
        result.Append(rest);
    }

    /// <summary>Writes the value of "[NAME]", or for "[NAME:one|several]" the form that fits the number in NAME.</summary>
    private bool TryAppendTag(StringBuilderLite result, ReadOnlySpan<char> tag, bool globalTags, LanguageID language, ref int tags)
    {
        int colon = tag.IndexOf(':');
        ReadOnlySpan<char> name = tag[1..(colon < 0 ? ^1 : colon)];
        for (Replacement? replacement = _replacements; replacement is not null; replacement = replacement.Next)
        {
            if (!name.SequenceEqual(replacement.Tag.AsSpan(1..^1)))
                continue;
            if (++tags > MostTags)
                return true;
            if (colon < 0)
                replacement.Value.AppendInside(result, language, ref tags);
            else
                result.Append(Grammar.Choose(tag[(colon + 1)..^1], replacement.Value.Count, language));
            return true;
        }
        if (!globalTags || !GlobalTagReplacements.GetAlternateLookup<ReadOnlySpan<char>>().TryGetValue(tag, out TextData text))
            return false;
        if (++tags <= MostTags)
            (FindReplacement(ColorTag) is { } color ? text.With(ColorTag, color.Value) : text).AppendTo(result, language, ref tags);
        return true;
    }

    private Replacement? FindReplacement(string tag)
    {
        Replacement? replacement = _replacements;
        while (replacement is not null && replacement.Tag != tag)
            replacement = replacement.Next;
        return replacement;
    }

    /// <summary>The number that decides the forms of the words around it; null for texts such as "1.2K".</summary>
    private Quantity? Count => _kind switch
    {
        Kind.Written => NumberLocalizationHelper.GetQuantity(_number, (Writer)_content!),
        _ => null,
    };

    /// <summary>The text with its tags unfilled. A missing text is replaced by its id, so that it can be found.</summary>
    private string Lookup(LanguageID language, out bool globalTags)
    {
        globalTags = ApplyGlobalTags;
        if (_kind != Kind.Localised)
            return Content ?? "";
        if (LocalizationDB.IsDebugShowLocIDActive)
            return ShownId;
        if (LocalizationDB.TryLocalize(_number, language, out string text))
            return text;
        if (_content is Substitute substitute)
            return substitute.Text;
        globalTags = false;
        return _number == TextId.Invalid ? "(-1)No Ferrow Id" : $"({ShownId}){(string.IsNullOrEmpty(Content) ? "FAILED LOCALIZATION" : Content)}";
    }

    private sealed record Substitute(string Text);

    private sealed record Replacement(string Tag, TextData Value, Replacement? Next);
}
