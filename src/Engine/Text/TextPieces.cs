using System.Globalization;
using System.Text;

namespace Zarn.Engine.Text;

/// <summary>A piece of text with one face, size, look and direction.</summary>
internal readonly record struct TextPiece(GlyphRun Run, int Start, int End, float Size, TextPart? Part, byte Level);

/// <summary>Divides a text into such pieces, and works out their glyphs.</summary>
internal sealed class TextPieces
{
    private const int BoldWeight = 700;

    /// <summary>The height of pictures in a text, compared with capitals: a little more, like icons beside numbers.</summary>
    private const float PictureToCapitals = 1.4f;

    private readonly List<TextPiece> _pieces = [];
    private byte[] _levels = [];
    private bool _bothDirections;
    private string _text = "";

    /// <summary>The style in which the last text was set. It differs from the requested one when the font lacks a letter.</summary>
    public TextStyle ActualStyle { get; private set; } = TextStyle.Body;

    public List<TextPiece> Split(MarkedText text, TextStyle style)
    {
        _pieces.Clear();
        _text = text.Characters;
        ActualStyle = style;
        if (_text.Length == 0)
            return _pieces;

        FontFace face = style.Family.Face(style.Weight, style.Italic);
        if (text.Parts.IsEmpty && face.Known(_text, style.EqualDigits) is { } known)
        {
            _pieces.Add(new TextPiece(known, 0, _text.Length, style.Size, Part: null, Level: 0));
            return _pieces;
        }

        FindDirections();
        ActualStyle = WithAllLetters(style, face);
        if (text.Parts.IsEmpty)
            AddPart(ActualStyle, 0, _text.Length, part: null);
        foreach (TextPart part in text.Parts)
            AddPart(Apply(part, ActualStyle, style.Size), part.Start, part.End, part);
        return _pieces;
    }

    private void FindDirections()
    {
        _bothDirections = ReadingDirection.HasRightToLeft(_text);
        if (!_bothDirections)
            return;
        if (_levels.Length < _text.Length)
            _levels = new byte[_text.Length];
        ReadingDirection.Levels(_text, _levels);
    }

    private TextStyle WithAllLetters(TextStyle style, FontFace face)
    {
        if (style.Family.Replacement is not { } replacement)
            return style;
        foreach (Rune rune in _text.EnumerateRunes())
        {
            if (BelongsToWords(rune) && !face.Holds(rune.Value))
                return style with { Family = replacement.Family, Weight = replacement.Weight, Size = style.Size * replacement.Scale };
        }

        return style;
    }

    /// <summary>
    /// Whether the character is a letter or an accent on one. Variation selectors have the same category as accents, but don't count.
    /// </summary>
    private static bool BelongsToWords(Rune rune) =>
        Rune.IsLetter(rune) || (Rune.GetUnicodeCategory(rune) is UnicodeCategory.NonSpacingMark && rune.Value is not (>= 0xFE00 and <= 0xFE0F));

    private static TextStyle Apply(TextPart part, TextStyle style, float wantedSize) => style with
    {
        Weight = part.Bold ? Math.Max(style.Weight, BoldWeight) : style.Weight,
        Italic = style.Italic || part.Italic,
        Size = style.Size * part.Size.From(wantedSize) / wantedSize,
    };

    private void AddPart(TextStyle style, int start, int end, TextPart? part)
    {
        if (part?.Picture is { } picture)
        {
            FontFace beside = style.Family.Face(style.Weight, style.Italic);
            GlyphRun run = new(beside, picture, beside.CapitalHeight * PictureToCapitals);
            _pieces.Add(new TextPiece(run, start, end, style.Size, part, LevelAt(start)));
            return;
        }

        int pieceStart = start;
        FontFace? pieceFace = null;
        int at = start;
        while (at < end)
        {
            int next = at + CharacterLength(at, end);
            FontFace? face = char.IsControl(_text[at]) ? null : FaceOf(at, next, style);
            if (face != pieceFace || LevelAt(at) != LevelAt(pieceStart))
            {
                AddPiece(pieceFace, pieceStart, at, style, part);
                pieceStart = at;
                pieceFace = face;
            }

            at = next;
        }

        AddPiece(pieceFace, pieceStart, end, style, part);
    }

    // Control characters, such as line ends, have no face and no glyphs.
    private void AddPiece(FontFace? face, int start, int end, TextStyle style, TextPart? part)
    {
        if (face is null || start == end)
            return;
        byte level = LevelAt(start);
        GlyphRun run = face.Shape(_text.AsSpan(start, end - start), style.EqualDigits, rightToLeft: level % 2 == 1);
        _pieces.Add(new TextPiece(run, start, end, style.Size, part, level));
    }

    private byte LevelAt(int index) => _bothDirections ? _levels[index] : (byte)0;

    /// <summary>The length of a visible character, which may consist of several characters in memory, as many emoji do.</summary>
    private int CharacterLength(int at, int end)
    {
        const char FirstThatJoins = '\u0300';
        bool alone = _text[at] < FirstThatJoins && (at + 1 == end || _text[at + 1] < FirstThatJoins);
        return alone ? 1 : StringInfo.GetNextTextElementLength(_text.AsSpan(at, end - at));
    }

    private FontFace FaceOf(int start, int end, TextStyle style)
    {
        ReadOnlySpan<char> character = _text.AsSpan(start, end - start);
        Rune.DecodeFromUtf16(character, out Rune first, out _);
        bool asEmoji = first.Value is >= 0x1F000 and < 0x1FB00 || (end > start + 1 && character.ContainsAny('\uFE0F', '\u20E3'));
        return style.Family.FaceFor(first.Value, asEmoji, style.Weight, style.Italic);
    }
}
