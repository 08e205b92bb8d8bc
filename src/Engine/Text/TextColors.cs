using System.Collections.Concurrent;
using Zarn.Engine.Drawing;

namespace Zarn.Engine.Text;

/// <summary>Reads the colours in tags: hexadecimal digits after "#", or a name.</summary>
public static class TextColors
{
    private static readonly ConcurrentDictionary<string, ColorSetting> _words = new(StringComparer.OrdinalIgnoreCase)
    {
        ["black"] = Color.Rgb(0x000000),
        ["white"] = Color.White,
        ["grey"] = Color.Rgb(0x808080),
        ["red"] = Color.Rgb(0xFF0000),
        ["orange"] = Color.Rgb(0xFF8000),
        ["yellow"] = Color.Rgb(0xFFFF00),
        ["green"] = Color.Rgb(0x00FF00),
        ["blue"] = Color.Rgb(0x0000FF),
        ["purple"] = Color.Rgb(0xA020F0),
        ["brown"] = Color.Rgb(0xA52A2A),
    };

    /// <summary>Adds a name for a colour. It works in texts that are set afterwards.</summary>
    public static void Name(string word, ColorSetting color) => _words[word] = color;

    internal static ColorSetting? Parse(ReadOnlySpan<char> text)
    {
        if (text.StartsWith("#"))
            return Color.Parse(text);
        return _words.GetAlternateLookup<ReadOnlySpan<char>>().TryGetValue(text, out ColorSetting word) ? (ColorSetting?)word : null;
    }
}
