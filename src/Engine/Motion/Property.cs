/*
 * Pairs the arithmetic of a value type with functions that read and write one value on an element.
 * A ValueTween reads through such an entry when it begins, unless it was given a start, then mixes
 * start and end with the arithmetic and writes the result at each update. The entries hold no
 * element, so many motions can share one.
 */
using System.Numerics;
using Zarn.Engine.Drawing;

namespace Zarn.Engine.Motion;

/// <summary>A property of elements that can be animated.</summary>
internal sealed record Property<T>(Arithmetic<T> Arithmetic, Func<Element, T> Read, Action<Element, T> Write);

/// <summary>All such properties. Elements that lack one are left as they are.</summary>
internal static class Property
{
    /// <summary>
    /// Must stay above ThrownPosition, which copies it: static initializers run in textual order,
    /// and the copy would fail on null.
    /// </summary>
    public static Property<Vector2> Position { get; } = new(Arithmetic.Pairs, static e => e.Position, static (e, v) => e.Position = v);

    /// <summary>The position, moved along the path of a thrown ball.</summary>
    public static Property<Vector2> ThrownPosition { get; } = Position with { Arithmetic = Arithmetic.Pairs with { Mix = Arc.At } };

    public static Property<float> Rotation { get; } = new(Arithmetic.Floats, static e => e.Rotation, static (e, v) => e.Rotation = v);

    public static Property<Vector2> Scale { get; } = new(Arithmetic.Pairs, static e => e.Scale, static (e, v) => e.Scale = v);

    public static Property<float> Opacity { get; } = new(Arithmetic.Floats, static e => e.Opacity, static (e, v) => e.Opacity = v);

    public static Property<float> Brightness { get; } = new(Arithmetic.Floats, static e => e.Brightness, static (e, v) => e.Brightness = v);

    /// <summary>
    /// An element without ITinted reads as white and ignores writes, so its motion still runs its
    /// full time and completes.
    /// </summary>
    public static Property<ColorSetting> Tint { get; } = new(Arithmetic.ColorSettings,
        static e => e.Get<ITinted>()?.Tint ?? Color.White,
        static (e, v) => { if (e.Get<ITinted>() is { } graphic) graphic.Tint = v; });

    /// <summary>
    /// Without IFilled it reads as 1, a full picture, and writes do nothing.
    /// </summary>
    public static Property<float> Fill { get; } = new(Arithmetic.Floats,
        static e => e.Get<IFilled>()?.Fill ?? 1,
        static (e, v) => { if (e.Get<IFilled>() is { } graphic) graphic.Fill = v; });

    /// <summary>
    /// Reads the laid-out size but writes Width and Height separately, so a motion of Size sets
    /// both axes even if only one changes.
    /// </summary>
    public static Property<Vector2> Size { get; } = new(Arithmetic.Pairs, static e => SizeOf(e), static (e, v) => (e.Width, e.Height) = (v.X, v.Y));

    /// <summary>
    /// Writes the width alone, leaving the height setting untouched.
    /// </summary>
    public static Property<float> Width { get; } = new(Arithmetic.Floats, static e => SizeOf(e).X, static (e, v) => e.Width = v);

    public static Property<float> Height { get; } = new(Arithmetic.Floats, static e => SizeOf(e).Y, static (e, v) => e.Height = v);

    public static Property<Vector2> Least { get; } = new(Arithmetic.Pairs, static e => e.Least, static (e, v) => e.Least = v);

    public static Property<Vector2> Pivot { get; } = new(Arithmetic.Pairs, static e => e.Pivot, static (e, v) => e.Pivot = v);

    public static Property<Vector2> AnchorMin { get; } = new(Arithmetic.Pairs, static e => e.AnchorMin, static (e, v) => e.AnchorMin = v);

    public static Property<Vector2> AnchorMax { get; } = new(Arithmetic.Pairs, static e => e.AnchorMax, static (e, v) => e.AnchorMax = v);

    /// <summary>An element that was built or filled in this frame has no size until it is laid out.</summary>
    private static Vector2 SizeOf(Element element)
    {
        // Laying out first gives a motion that begins in the frame its element was built a real
        // size to start from.
        Stage.Current.LayOut();
        return element.Size;
    }
}
