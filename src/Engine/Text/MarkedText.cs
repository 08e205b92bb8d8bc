using SkiaSharp;
using Zarn.Engine.Drawing;

namespace Zarn.Engine.Text;

/// <summary>The characters that a reader sees, and how parts of them differ from the text's style.</summary>
public readonly struct MarkedText
{
    private readonly string? _characters;
    private readonly TextPart[]? _parts;

    internal MarkedText(string characters, TextPart[]? parts)
    {
        // No font has a glyph for a tab.
        _characters = characters.Replace('\t', ' ');
        _parts = parts;
    }

    public string Characters => _characters ?? "";

    /// <summary>The ids of its links, in their order.</summary>
    public IEnumerable<string> Links => (_parts ?? []).Select(part => part.Link).OfType<string>();

    /// <summary>Whether all of it looks the same.</summary>
    internal bool IsLiteral => _parts is null;

    /// <summary>Gapless and in order; empty where the whole text has one look.</summary>
    internal ReadOnlySpan<TextPart> Parts => _parts;

    /// <summary>Text from players, clubs and feeds: shown as it is.</summary>
    public static MarkedText Literal(string text) => new(text, parts: null);

    /// <summary>Text of our own, with tags such as &lt;b&gt; or &lt;link="id"&gt;. Broken tags are left out.</summary>
    public static MarkedText Parse(string markup) =>
        markup.AsSpan().ContainsAny('<', '\\') ? new MarkupParser(markup).Parse() : Literal(markup);

    /// <summary>Writes text from outside so that it comes out unchanged when it stands in a text with tags.</summary>
    public static string Escape(string text) =>
        text.AsSpan().ContainsAny('<', '\\')
            ? text.Replace("\\", "\\\\", StringComparison.Ordinal).Replace("<", "\\<", StringComparison.Ordinal)
            : text;
}

/// <summary>What tags say about a part of a text.</summary>
internal sealed record TextPart(int Start, int End)
{
    public bool Bold { get; init; }

    public bool Italic { get; init; }

    public bool Underlined { get; init; }

    /// <summary>The text's own colour where it is null.</summary>
    public ColorSetting? Color { get; init; }

    public TextSize Size { get; init; }

    public string? Link { get; init; }

    /// <summary>The part is one character, and this picture takes its place.</summary>
    public SKPath? Picture { get; init; }
}

/// <summary>A size of its own, or more or less than the text's.</summary>
internal readonly record struct TextSize(float Units, bool Absolute)
{
    public float From(float size) => Math.Max(1, Absolute ? Units : size + Units);
}
