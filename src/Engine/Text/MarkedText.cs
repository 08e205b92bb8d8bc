using SkiaSharp;
using Zarn.Engine.Drawing;

namespace Zarn.Engine.Text;

/// <summary>A text without its tags, and the parts in which the tags change its look.</summary>
public readonly struct MarkedText
{
    private readonly string? _characters;
    private readonly TextPart[]? _parts;

    internal MarkedText(string characters, TextPart[]? parts)
    {
        // Fonts have no glyph for a tab.
        _characters = characters.Replace('\t', ' ');
        _parts = parts;
    }

    public string Characters => _characters ?? "";

    /// <summary>The ids of its links, in order.</summary>
    public IEnumerable<string> Links => (_parts ?? []).Select(part => part.Link).OfType<string>();

    /// <summary>Whether the whole text has the same look.</summary>
    internal bool IsLiteral => _parts is null;

    /// <summary>The parts, in order and without gaps; empty when the whole text has the same look.</summary>
    internal ReadOnlySpan<TextPart> Parts => _parts;

    /// <summary>A text without tags. For text from players, clubs and feeds.</summary>
    public static MarkedText Literal(string text) => new(text, parts: null);

    /// <summary>A text with tags, such as &lt;b&gt; or &lt;link="id"&gt;. Tags that can't be read are left out.</summary>
    public static MarkedText Parse(string markup) =>
        markup.AsSpan().ContainsAny('<', '\\') ? new MarkupParser(markup).Parse() : Literal(markup);

    /// <summary>Escapes text from outside, so that it can be put into a text with tags and is shown unchanged.</summary>
    public static string Escape(string text) =>
        text.AsSpan().ContainsAny('<', '\\')
            ? text.Replace("\\", "\\\\", StringComparison.Ordinal).Replace("<", "\\<", StringComparison.Ordinal)
            : text;
}

/// <summary>A part of a text, and the look that tags give it.</summary>
internal sealed record TextPart(int Start, int End)
{
    public bool Bold { get; init; }

    public bool Italic { get; init; }

    public bool Underlined { get; init; }

    /// <summary>Null for the text's own colour.</summary>
    public ColorSetting? Color { get; init; }

    public TextSize Size { get; init; }

    public string? Link { get; init; }

    /// <summary>A picture that replaces the part, which is a single character.</summary>
    public SKPath? Picture { get; init; }
}

/// <summary>A font size: an absolute one, or a difference to the text's size.</summary>
internal readonly record struct TextSize(float Units, bool Absolute)
{
    public float From(float size) => Math.Max(1, Absolute ? Units : size + Units);
}
