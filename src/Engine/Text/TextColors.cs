using Zarn.Engine.Drawing;

namespace Zarn.Engine.Text;

/// <summary>The colours that a tag can name: hexadecimal digits after "#", or one of a few words.</summary>
internal static class TextColors
{
    private static readonly Dictionary<string, Color> Words = new(StringComparer.OrdinalIgnoreCase)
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

    public static Color? Parse(ReadOnlySpan<char> text)
    {
        if (text.StartsWith("#")) return Color.Parse(text);
        return Words.GetAlternateLookup<ReadOnlySpan<char>>().TryGetValue(text, out Color word) ? word : null;
    }
}
