using System.Globalization;
using System.Text.Json.Serialization;
using SkiaSharp;

namespace Zarn.Engine.Drawing;

/// <summary>A colour with its red, green, blue and alpha, each from 0 to 1.</summary>
[JsonConverter(typeof(ColorConverter))]
public readonly record struct Color(float R, float G, float B, float A = 1)
{
    /// <summary>Opaque white.</summary>
    public static Color White => new(1, 1, 1);

    /// <summary>Fully transparent.</summary>
    public static Color Clear => default;

    /// <summary>From 0xRRGGBB.</summary>
    public static Color Rgb(uint rgb) => new((rgb >> 16 & 255) / 255f, (rgb >> 8 & 255) / 255f, (rgb & 255) / 255f);

    /// <summary>From RRGGBB or RRGGBBAA, or from their short forms RGB and RGBA, with or without "#"; null when it is none of them.</summary>
    public static Color? Parse(ReadOnlySpan<char> text)
    {
        if (text.Length > 0 && text[0] == '#')
            text = text[1..];
        // Each digit of a short form stands for two.
        if (text.Length is 3 or 4)
            text = string.Concat(text.ToArray().Select(static digit => new string(digit, 2)));
        if (text.Length is not (6 or 8) || !uint.TryParse(text, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out uint value))
            return null;
        return text.Length == 6 ? Rgb(value) : Rgb(value >> 8) with { A = (value & 255) / 255f };
    }

    /// <summary>The same colour with its alpha multiplied.</summary>
    public Color Fade(float alpha) => this with { A = A * alpha };

    /// <summary>Changes each part by this share of its distance to the other colour.</summary>
    public Color Mix(in Color other, float share) =>
        new(R + (other.R - R) * share, G + (other.G - G) * share, B + (other.B - B) * share, A + (other.A - A) * share);

    /// <summary>How bright it appears, from 0 for black to 1 for white.</summary>
    public float Luminance
    {
        get
        {
            return 0.2126f * Linear(R) + 0.7152f * Linear(G) + 0.0722f * Linear(B);
            static float Linear(float part) => part <= 0.04045f ? part / 12.92f : MathF.Pow((part + 0.055f) / 1.055f, 2.4f);
        }
    }

    /// <summary>The contrast between the two, from 1 for the same brightness to 21 for black and white. Running text needs 4.5.</summary>
    public float ContrastTo(in Color other)
    {
        float a = Luminance, b = other.Luminance;
        return (Math.Max(a, b) + 0.05f) / (Math.Min(a, b) + 0.05f);
    }

    /// <summary>RRGGBB, or RRGGBBAA when it isn't opaque.</summary>
    public override string ToString()
    {
        SKColor color = this;
        return color.Alpha == 255 ? $"{color.Red:X2}{color.Green:X2}{color.Blue:X2}" : $"{color.Red:X2}{color.Green:X2}{color.Blue:X2}{color.Alpha:X2}";
    }

    /// <summary>Converts the colour for Skia.</summary>
    public static implicit operator SKColor(Color color) => new(Part(color.R), Part(color.G), Part(color.B), Part(color.A));

    /// <summary>Converts the colour for those of Skia's calls that take fractions.</summary>
    public static implicit operator SKColorF(Color color) => new(color.R, color.G, color.B, color.A);

    private static byte Part(float part) => (byte)MathF.Round(Math.Clamp(part, 0, 1) * 255);
}
