using System.Collections.Concurrent;
using System.Text;
using SkiaSharp;

namespace Zarn.Engine.Text;

/// <summary>A font in all its weights, with the fonts that stand in for the characters it lacks.</summary>
public sealed class FontFamily
{
    /// <summary>Colour pictures of Unicode's emoji.</summary>
    public static FontFamily Emoji { get; } = new("Noto Color Emoji");

    /// <summary>Everything that is read.</summary>
    public static FontFamily Inter { get; } = new("Inter", Emoji) { LineSpacing = 1.4f };

    /// <summary>Numbers, titles and codes. It has capitals only and shows small letters as such.</summary>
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

    /// <summary>From baseline to baseline, as a multiple of the size, where a style names nothing else.</summary>
    public float LineSpacing { get; init; } = 1.1f;

    /// <summary>What a whole text is set in as soon as one of its letters is missing; null mixes the fonts instead.</summary>
    public FontReplacement? Replacement { get; init; }

    /// <summary>Does this font itself, without its fallbacks, have every character of the text?</summary>
    public bool Holds(ReadOnlySpan<char> text)
    {
        // All weights of a family have the same characters, so whichever is loaded can answer.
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

    /// <summary>The face that shows this character: this font's own, else the first fallback's, else any of the system's.</summary>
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

    // Many code points share one system font, and a face is costly: one for each typeface is enough.
    private static FontFace? FindInSystem(int codePoint)
    {
        SKTypeface? found = SKFontManager.Default.MatchCharacter(codePoint);
        if (found is null || found.IsEmpty)
            return null;
        FontFace face = _systemFacesByName.GetOrAdd(found.PostScriptName ?? found.FamilyName, static (_, typeface) => new(typeface, slanted: false), found);
        return face.Holds(codePoint) ? face : null;
    }
}

/// <summary>The font, weight and share of the size in which a text is set when its own font lacks a letter.</summary>
public sealed record FontReplacement(FontFamily Family, int Weight, float Scale);
