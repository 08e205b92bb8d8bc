using SkiaSharp;

namespace Zarn.Engine.Text;

/// <summary>Finds the file of a certain face, such as Inter at weight 600, without searching all fonts of the system.</summary>
internal static class FontFiles
{
    private static readonly string[] _faceNames =
        ["Thin", "ExtraLight", "Light", "Regular", "Medium", "SemiBold", "Bold", "ExtraBold", "Black"];

    /// <summary>The last folder comes with the program, for systems without these fonts.</summary>
    private static readonly string[] _roots = ["/usr/share/fonts", "/usr/local/share/fonts", Path.Combine(AppContext.BaseDirectory, "fonts")];
    private static readonly string[] _kinds = ["opentype", "truetype"];
    private static readonly string[] _endings = [".otf", ".ttf"];

    /// <summary>The typeface, or null when the system doesn't have it.</summary>
    public static SKTypeface? Load(string family, int weight, bool italic)
    {
        foreach (string path in LikelyPaths(family, weight, italic))
        {
            if (File.Exists(path) && SKTypeface.FromFile(path) is { } typeface)
                return typeface;
        }

        return AskTheSystem(family, weight, italic);
    }

    /// <summary>The system's usual sans-serif font. There always is one, although it may have no glyphs.</summary>
    public static SKTypeface SansSerif(int weight, bool italic) =>
        SKFontManager.Default.MatchFamily("sans-serif", Style(weight, italic)) ?? SKTypeface.Default;

    private static IEnumerable<string> LikelyPaths(string family, int weight, bool italic)
    {
        string folder = family.ToLowerInvariant().Replace(' ', '-');
        string vendorFolder = folder.Split('-')[0];
        string file = family.Replace(" ", "", StringComparison.Ordinal);
        string face = _faceNames[FaceIndex(weight)] + (italic ? "Italic" : "");
        foreach (string root in _roots)
        {
            foreach (string kind in _kinds)
            {
                foreach (string ending in _endings)
                {
                    yield return $"{root}/{kind}/{folder}/{file}-{face}{ending}";
                    if (weight == 400 && !italic)
                        yield return $"{root}/{kind}/{vendorFolder}/{file}{ending}";
                }
            }
        }
    }

    // The system returns a similar font when it doesn't have the right one, so the result is checked.
    private static SKTypeface? AskTheSystem(string family, int weight, bool italic)
    {
        SKTypeface? found = SKFontManager.Default.MatchFamily(family, Style(weight, italic));
        bool exact = found is not null
            && found.FamilyName.Equals(family, StringComparison.OrdinalIgnoreCase)
            && FaceIndex(found.FontWeight) == FaceIndex(weight)
            && found.IsItalic == italic;
        return exact ? found : null;
    }

    private static int FaceIndex(int weight) => Math.Clamp((weight + 50) / 100, 1, _faceNames.Length) - 1;

    private static SKFontStyle Style(int weight, bool italic) =>
        new(weight, (int)SKFontStyleWidth.Normal, italic ? SKFontStyleSlant.Italic : SKFontStyleSlant.Upright);
}
