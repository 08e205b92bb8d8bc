using System.Globalization;
using SkiaSharp;

namespace Zarn.DevTools.Toolbox.Inspector;

/// <summary>Colours for the property panel, and pictures of one pixel to fill boxes with them.</summary>
public static class PropertyAttributeUtils
{
    private static readonly Dictionary<Color, SKImage> _textures = [];

    public static Color FieldBackgroundYellow => Color.Rgb(0xF5F39D);

    public static Color FieldBackgroundTextBlue => Color.Rgb(0x8FCDFF);

    public static Color FieldBackgroundRed => Color.Rgb(0xD65858);

    public static Color FieldBackgroundTextGreen => Color.Rgb(0xB1FF69);

    internal static Color Grey => new(0.5f, 0.5f, 0.5f);

    /// <summary>
    /// Parses a colour of four numbers from 0 to 255: "255,0,0,255". Returns the default when there aren't four parts, and throws when
    /// one isn't such a number.
    /// </summary>
    public static Color ColorFromStringHex(string? colorName, Color defaultColorIfInvalid)
    {
        if (colorName?.Split(',') is not { Length: 4 } parts)
            return defaultColorIfInvalid;
        return new Color(Part(parts[0]), Part(parts[1]), Part(parts[2]), Part(parts[3]));

        static float Part(string text) => byte.Parse(text, CultureInfo.InvariantCulture) / 255f;
    }

    /// <summary>Creates a picture, which the caller must dispose of; null when there is no text.</summary>
    public static SKImage? BuildTextureFromColor(string? color) =>
        string.IsNullOrEmpty(color) ? null : Texture(ColorFromStringHex(color, Grey));

    public static SKImage GetTextureBlack() => Shared(new Color(0, 0, 0));

    public static SKImage GetTextureWhite() => Shared(Color.White);

    public static SKImage GetTextureDarkGrey() => Shared(new Color(0.4f, 0.4f, 0.4f));

    public static SKImage GetTextureLightGrey() => Shared(new Color(0.7f, 0.7f, 0.7f));

    public static SKImage GetTextureYellow() => Shared(FieldBackgroundYellow);

    public static SKImage GetTextureGreen() => Shared(FieldBackgroundTextGreen);

    public static SKImage GetTextureBlue() => Shared(FieldBackgroundTextBlue);

    public static SKImage GetTextureRed() => Shared(FieldBackgroundRed);

    /// <summary>A shared picture. It is made once, and again if it was disposed of.</summary>
    private static SKImage Shared(Color color)
    {
        lock (_textures)
        {
            if (!_textures.TryGetValue(color, out SKImage? texture) || texture.Handle == IntPtr.Zero)
                _textures[color] = texture = Texture(color);
            return texture;
        }
    }

    private static SKImage Texture(SKColor color)
    {
        byte[] pixel = [color.Red, color.Green, color.Blue, color.Alpha];
        return SKImage.FromPixelCopy(new SKImageInfo(1, 1, SKColorType.Rgba8888, SKAlphaType.Unpremul), pixel);
    }
}
