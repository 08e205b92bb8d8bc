using System.Collections.Concurrent;
using System.Text;
using SkiaSharp;

namespace Zarn.Engine.Text;

/// <summary>A font in all weights, with the fonts that replace it for characters it lacks.</summary>
public sealed class FontFamily
{
    /// <summary>Coloured pictures of emoji.</summary>
    public static FontFamily Emoji { get; } = new("Noto Color Emoji");

    /// <summary>The font for all running text.</summary>
    public static FontFamily Inter { get; } = new("Inter", Emoji) { LineSpacing = 1.4f };

    /// <summary>The font for numbers, titles and codes. It has only capitals, and shows small letters as such too.</summary>
    public static FontFamily BebasNeue { get; } = new("Bebas Neue", Inter, Emoji)
    {
        Replacement = new FontReplacement(Inter, Weight: 800, Scale: 0.85f),
    };

    private const int LightestWeight = 100;
    private const int HeaviestWeight = 900;

    private static readonly ConcurrentDictionary<int, FontFace?> _systemFaces = new();
    private static readonly ConcurrentDictionary<string, FontFace> _systemFacesByName = new();

    private readonly FontFamily[] _fallbacks;
    private readonly FontFace?[] _upright = new FontFace?[HeaviestWeight / LightestWeight];
    private readonly FontFace?[] _italic = new FontFace?[HeaviestWeight / LightestWeight];
    private readonly Lock _loading = new();
    private bool _missed;

    public FontFamily(string name, params FontFamily[] fallbacks)
    {
        Name = name;
        _fallbacks = fallbacks;
    }

    public string Name { get; }

    /// <summary>The distance between baselines, as a multiple of the size. Styles can set another one.</summary>
    public float LineSpacing { get; init; } = 1.1f;

    /// <summary>The font for a whole text in which this font lacks a letter; null to replace only the missing letters.</summary>
    public FontReplacement? Replacement { get; init; }

    /// <summary>Whether this font itself, without the fonts that replace it, has all characters of the text.</summary>
    public bool Holds(ReadOnlySpan<char> text)
    {
        // All weights have the same characters, so any loaded one will do.
        FontFace face = Array.Find(_upright, loaded => loaded is not null) ?? Face(400, italic: false);
        foreach (Rune rune in text.EnumerateRunes())
        {
            if (!Rune.IsControl(rune) && !face.Holds(rune.Value))
                return false;
        }

        return true;
    }

    internal FontFace Face(int weight, bool italic)
    {
        FontFace?[] faces = italic ? _italic : _upright;
        int index = Math.Clamp((weight + 50) / 100, 1, faces.Length) - 1;
        return Volatile.Read(ref faces[index]) ?? LoadFace(faces, index, italic);
    }

    /// <summary>The face that has this character: of this font, else of the first that replaces it, else of any font in the system.</summary>
    internal FontFace FaceFor(int codePoint, bool asEmoji, int weight, bool italic)
    {
        FontFace own = Face(weight, italic);
        if (asEmoji && Emoji.Face(400, italic: false) is var emoji && emoji.Holds(codePoint))
            return emoji;
        if (own.Holds(codePoint))
            return own;
        foreach (FontFamily fallback in _fallbacks)
        {
            if (fallback.Face(weight, italic) is var face && face.Holds(codePoint))
                return face;
        }

        return _systemFaces.GetOrAdd(codePoint, FindInSystem) ?? own;
    }

    private FontFace LoadFace(FontFace?[] faces, int index, bool italic)
    {
        lock (_loading)
            return faces[index] ??= Load((index + 1) * LightestWeight, italic);
    }

    private FontFace Load(int weight, bool italic)
    {
        if (this == Emoji && (weight != 400 || italic))
            return Face(400, italic: false);
        if (FontFiles.Load(Name, weight, italic) is { } exact)
            return new FontFace(exact, slanted: false);
        if (italic && FontFiles.Load(Name, weight, italic: false) is { } upright)
            return new FontFace(upright, slanted: true);

        if (!_missed)
            EngineLog.Warning($"The font {Name} is missing or incomplete. The system's sans-serif takes its place.");
        _missed = true;
        return new FontFace(FontFiles.SansSerif(weight, italic), slanted: false);
    }

    // Many characters are found in the same system font. A face takes much memory, so there is one for each typeface.
    private static FontFace? FindInSystem(int codePoint)
    {
        SKTypeface? found = SKFontManager.Default.MatchCharacter(codePoint);
        if (found is null || found.IsEmpty)
            return null;
        FontFace face = _systemFacesByName.GetOrAdd(found.PostScriptName ?? found.FamilyName, static (_, typeface) => new(typeface, slanted: false), found);
        return face.Holds(codePoint) ? face : null;
    }
}

/// <summary>The font, weight and relative size for texts in which the usual font lacks a letter.</summary>
public sealed record FontReplacement(FontFamily Family, int Weight, float Scale);
