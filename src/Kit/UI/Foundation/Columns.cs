namespace Zarn.UI.Foundation;

/// <summary>Where screens stand in a window. In a wide one that's two columns before the stadium, together in its middle.</summary>
/// <param name="Window">Width of the window, in canvas units.</param>
public readonly record struct Columns(float Window)
{
    /// <summary>How far a column throws its shadow.</summary>
    public const float Shadow = 80;

    private const float Gap = 40, Widest = 1280;

    /// <summary>Whether there are two.</summary>
    public bool AreTwo => Window >= Stage.WideCanvas;

    /// <summary>Width of each.</summary>
    public float Width => Math.Min((Window - Gap) / 2, Widest);

    /// <summary>Where the right one begins.</summary>
    public float Right => (Window + Gap) / 2;

    /// <summary>Where a screen is that has been moved so many places to the left: 0 is the right column, 1 the left one; -1 and 2 lie outside the window.</summary>
    public float At(float place)
    {
        ReadOnlySpan<float> places = [Window + Shadow, Right, (Window - Gap) / 2 - Width, -Width - Shadow];
        float way = Math.Clamp(place + 1, 0, places.Length - 1);
        int passed = Math.Min((int)way, places.Length - 2);
        return float.Lerp(places[passed], places[passed + 1], way - passed);
    }

    /// <summary>The same as a place in the window, from its upper edge to its foot.</summary>
    public Place PlaceAt(float place) => PlaceAt(place, Width);

    /// <summary>The same for something that is less wide, and stands in the middle of the column.</summary>
    public Place PlaceAt(float place, float width) => new(default, new(0, 1), default, new(At(place) + (Width - width) / 2, 0), new(width, 0));
}
