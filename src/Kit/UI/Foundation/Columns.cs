namespace Zarn.UI.Foundation;

/// <summary>The places of screens in a window. A wide window has two columns in its middle, in front of the stadium.</summary>
/// <param name="Window">The window's width, in canvas units.</param>
public readonly record struct Columns(float Window)
{
    /// <summary>The width of a column's shadow.</summary>
    public const float Shadow = 80;

    private const float Gap = 40, Widest = 1280;

    /// <summary>Whether the window is wide enough for two columns.</summary>
    public bool AreTwo => Window >= Stage.WideCanvas;

    /// <summary>The width of a column.</summary>
    public float Width => Math.Min((Window - Gap) / 2, Widest);

    /// <summary>The left edge of the right column.</summary>
    public float Right => (Window + Gap) / 2;

    /// <summary>
    /// The left edge of a screen in a place, counted from the right: 0 is the right column, 1 the left one; -1 and 2 are outside of the
    /// window. Fractions are on the way between two.
    /// </summary>
    public float At(float place)
    {
        ReadOnlySpan<float> places = [Window + Shadow, Right, (Window - Gap) / 2 - Width, -Width - Shadow];
        float way = Math.Clamp(place + 1, 0, places.Length - 1);
        int passed = Math.Min((int)way, places.Length - 2);
        return float.Lerp(places[passed], places[passed + 1], way - passed);
    }

    /// <summary>The whole column at a place, from the top of the window to the bottom.</summary>
    public Place PlaceAt(float place) => PlaceAt(place, Width);

    /// <summary>A narrower place in the middle of such a column.</summary>
    public Place PlaceAt(float place, float width) => new(default, new(0, 1), default, new(At(place) + (Width - width) / 2, 0), new(width, 0));
}
