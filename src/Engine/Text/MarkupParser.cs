/*
 * Turns markup into plain characters and the parts that carry a look. Parse goes through the
 * markup once, copies text into a buffer and hands tags to ReadTag. Opening and closing tags
 * change counters and stacks, and Part takes a snapshot of these for the run that has just ended.
 * A run must therefore be ended before a tag changes that state. Nothing is reset afterwards, so
 * an instance can parse just once.
 */
using System.Globalization;
using Zarn.Engine.Drawing;

namespace Zarn.Engine.Text;

/// <summary>Parses a text with tags. A tag with a mistake is left out, and the text around it stays.</summary>
internal sealed class MarkupParser(string markup)
{
    /// <summary>Stands for a picture in the text.</summary>
    private const char PicturePlace = '\uFFFC';

    /// <summary>
    /// Long enough for any result: an escape turns two characters into one, and a picture's whole
    /// tag becomes a single character.
    /// </summary>
    private readonly char[] _characters = new char[markup.Length];
    private readonly List<TextPart> _parts = [];
    /// <summary>
    /// Each kind of tag has its own stack or count, so different kinds may overlap: in
    /// "&lt;b&gt;&lt;i&gt;x&lt;/b&gt;y", y is still italic.
    /// </summary>
    private readonly Stack<ColorSetting?> _colors = [];
    private readonly Stack<TextSize> _sizes = [];
    private readonly Stack<string?> _links = [];
    private int _length;
    private int _bold;
    private int _italic;
    private int _underlined;

    public MarkedText Parse()
    {
        int at = 0;
        while (at < markup.Length)
        {
            // At the end of the markup this matches no case below, so a last backslash or "<" is
            // copied as text.
            char next = at + 1 < markup.Length ? markup[at + 1] : '\0';
            if (markup[at] == '\\' && next is '<' or '\\')
            {
                _characters[_length++] = next;
                at += 2;
            }
            else if (markup[at] == '<' && (char.IsAsciiLetter(next) || next is '/' or '#'))
            {
                // Other uses of "<" stay text, as in "a < b" or "<3".
                at = ReadTag(at + 1);
            }
            else
            {
                _characters[_length++] = markup[at++];
            }
        }

        EndPart();
        // Without any difference in look the parts are dropped, which makes the text literal.
        // "a<b></b>c" gives two plain parts and so ends up as null.
        return new MarkedText(new string(_characters, 0, _length), _parts.Exists(Differs) ? [.. _parts] : null);
    }

    private static bool Differs(TextPart part) => part != new TextPart(part.Start, part.End);

    /// <returns>The index after the tag.</returns>
    private int ReadTag(int start)
    {
        int end = EndOfTag(start);
        // An unclosed tag loses its first word alone: "<b text" leaves " text".
        if (end < 0)
            return EndOfWord(start);

        ReadOnlySpan<char> tag = markup.AsSpan(start, end - start).Trim();
        // The text so far still has the old look, so its part must be made before Open or Close
        // runs.
        EndPart();
        if (tag[0] == '/')
            Close(tag[1..]);
        else
            Open(tag);
        return end + 1;
    }

    // A closing bracket in quotes is a part of the value, unless the closing quote is missing.
    private int EndOfTag(int start)
    {
        bool quoted = false;
        int firstBracket = -1;
        for (int i = start; i < markup.Length && markup[i] != '\n'; i++)
        {
            if (markup[i] == '"')
                quoted = !quoted;
            else if (markup[i] == '>' && !quoted)
                return i;
            else if (markup[i] == '>' && firstBracket < 0)
                firstBracket = i;
            else if (markup[i] == '<' && !quoted)
                break;
        }

        // Still -1 if no bracket was found before the line's end or the next tag.
        return firstBracket;
    }

    private int EndOfWord(int start)
    {
        int length = markup.AsSpan(start).IndexOfAny(" \n<");
        return length < 0 ? markup.Length : start + length;
    }

    private void Open(ReadOnlySpan<char> tag)
    {
        if (tag[0] == '#')
        {
            _colors.Push(ReadColor(tag));
            return;
        }

        int end = tag.IndexOfAny('=', ' ');
        ReadOnlySpan<char> name = end < 0 ? tag : tag[..end];
        // With a space after the name there is no direct value; AddPicture reads its attributes
        // from the whole tag instead.
        ReadOnlySpan<char> value = end < 0 || tag[end] == ' ' ? [] : FirstValue(tag[(end + 1)..]);
        switch (name)
        {
            case "b": _bold++; break;
            case "i": _italic++; break;
            case "u": _underlined++; break;
            case "color": _colors.Push(ReadColor(value)); break;
            case "size": _sizes.Push(Size(value)); break;
            // A link without an id pushes null, which suspends an outer link until the closing
            // tag.
            case "link": _links.Push(value.IsEmpty ? null : value.ToString()); break;
            case "sprite": AddPicture(tag); break;
            default: break;
        }
    }

    private void Close(ReadOnlySpan<char> name)
    {
        switch (name)
        {
            // Stops at zero, or the surplus closing tag in "</b><b>x" would cancel the opening
            // one.
            case "b": _bold = Math.Max(0, _bold - 1); break;
            case "i": _italic = Math.Max(0, _italic - 1); break;
            case "u": _underlined = Math.Max(0, _underlined - 1); break;
            case "color": _colors.TryPop(out _); break;
            case "size": _sizes.TryPop(out _); break;
            case "link": _links.TryPop(out _); break;
            default: break;
        }
    }

    private void AddPicture(ReadOnlySpan<char> tag)
    {
        // The leading space keeps the search from matching the end of a longer attribute name.
        if (Drawing.IconShapes.Find(Attribute(tag, " name=")) is not { } picture)
            return;
        _characters[_length++] = PicturePlace;
        // ReadTag has already ended the text before, so this part covers exactly the one character
        // just added.
        _parts.Add(Part() with { Picture = picture, Color = ReadColor(Attribute(tag, " color=")) });
    }

    private void EndPart()
    {
        // Adjacent tags have no text between them and make no empty part.
        if (_length > PartStart())
            _parts.Add(Part());
    }

    private int PartStart() => _parts.Count == 0 ? 0 : _parts[^1].End;

    private TextPart Part() => new(PartStart(), _length)
    {
        Bold = _bold > 0,
        Italic = _italic > 0,
        Underlined = _underlined > 0,
        Color = CurrentColor(),
        Size = _sizes.TryPeek(out TextSize size) ? size : default,
        Link = _links.TryPeek(out string? link) ? link : null,
    };

    private ColorSetting? CurrentColor() => _colors.TryPeek(out ColorSetting? color) ? color : null;

    // For an unknown colour, the current one is kept, so that the closing tag still has an opening one.
    private ColorSetting? ReadColor(ReadOnlySpan<char> value) => TextColors.Parse(value) ?? CurrentColor();

    private TextSize Size(ReadOnlySpan<char> value)
    {
        // A size that can't be read, or is infinite or NaN, repeats the current one, so that its
        // closing tag doesn't remove an outer size.
        if (!float.TryParse(value, NumberStyles.Float, CultureInfo.InvariantCulture, out float units) || !float.IsFinite(units))
            return _sizes.TryPeek(out TextSize current) ? current : default;
        // "24" is absolute, "+4" and "-4" are differences. Nested sizes don't add up, since Part
        // takes the innermost.
        return new TextSize(units, Absolute: value[0] is not ('+' or '-'));
    }

    private static ReadOnlySpan<char> Attribute(ReadOnlySpan<char> tag, string name)
    {
        int at = tag.IndexOf(name);
        return at < 0 ? [] : FirstValue(tag[(at + name.Length)..]);
    }

    private static ReadOnlySpan<char> FirstValue(ReadOnlySpan<char> text)
    {
        char end = ' ';
        if (text.StartsWith("\""))
        {
            text = text[1..];
            end = '"';
        }

        // A quoted value may contain spaces, an unquoted one ends at the first; without an end
        // mark, the rest is the value.
        int length = text.IndexOf(end);
        return length < 0 ? text : text[..length];
    }
}
