using System.Numerics;
using Zarn.Engine.Drawing;

namespace Zarn.Engine.Motion;

/// <summary>How to add and mix values of a type, so that they can be animated. Shares below 0 and above 1 go beyond the ends.</summary>
internal sealed record Arithmetic<T>(Func<T, T, T> Add, Func<T, T, float, T> Mix);

/// <summary>The types that can be animated.</summary>
internal static class Arithmetic
{
    public static Arithmetic<float> Floats { get; } = new(static (a, b) => a + b, float.Lerp);

    public static Arithmetic<int> Integers { get; } =
        new(static (a, b) => a + b, static (a, b, share) => a + (int)Math.Round(((double)b - a) * share));

    public static Arithmetic<Vector2> Pairs { get; } = new(Vector2.Add, Vector2.Lerp);

    public static Arithmetic<Color> Colors { get; } =
        new(static (a, b) => new(a.R + b.R, a.G + b.G, a.B + b.B, a.A + b.A), static (a, b, share) => a.Mix(b, share));

    /// <summary>At both ends named colours are kept by name, so that they still follow the theme.</summary>
    public static Arithmetic<ColorSetting> ColorSettings { get; } = new(
        static (a, b) => Colors.Add(a.GetColor(), b.GetColor()),
        static (a, b, share) => share == 0 ? a : a.GetColor().Mix(b.GetColor(), share));
}
