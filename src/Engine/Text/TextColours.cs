/*
 * Turns the colour in a tag into a Skia colour by packing words and digits alike as RRGGBBAA,
 * which FromRgba splits into bytes; unknown or malformed text gives null.
 */
using System.Globalization;
using SkiaSharp;

namespace Zarn.Engine.Text;

/// <summary>The colours that a tag can name: #RGB, #RRGGBB, #RRGGBBAA and a few words.</summary>
internal static class TextColours
{
    private static readonly Dictionary<string, uint> Words = new(StringComparer.OrdinalIgnoreCase)
    {
        ["black"] = 0x000000FF,
        ["white"] = 0xFFFFFFFF,
        ["grey"] = 0x808080FF,
        ["red"] = 0xFF0000FF,
        ["orange"] = 0xFF8000FF,
        ["yellow"] = 0xFFFF00FF,
        ["green"] = 0x00FF00FF,
        ["blue"] = 0x0000FFFF,
        ["purple"] = 0xA020F0FF,
        ["brown"] = 0xA52A2AFF,
    };

    public static SKColorF? Parse(ReadOnlySpan<char> text)
    {
        if (!text.StartsWith("#"))
            return Words.GetAlternateLookup<ReadOnlySpan<char>>().TryGetValue(text, out uint word) ? FromRgba(word) : null;
        // A lone "#", a sign, a space or a value beyond 32 bits fails here and gives null.
        if (!uint.TryParse(text[1..], NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out uint digits))
            return null;
        // The length includes the "#". Three digits are doubled and made opaque: #F80 gives
        // FF000000, 00880000 and 0 for the channels, together FF8800FF.
        return text.Length switch
        {
            4 => FromRgba(((digits & 0xF00) * 0x110000) | ((digits & 0xF0) * 0x11000) | ((digits & 0xF) * 0x1100) | 0xFF),
            7 => FromRgba((digits << 8) | 0xFF),
            9 => FromRgba(digits),
            _ => null,
        };
    }

    private static SKColorF FromRgba(uint rgba) =>
        new SKColor((byte)(rgba >> 24), (byte)(rgba >> 16), (byte)(rgba >> 8), (byte)rgba);
}
