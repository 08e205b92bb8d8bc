using SkiaSharp;

namespace Zarn.UI.Football;

/// <summary>The images of all drawings in use. What wasn't drawn for longest makes room for new ones. Main thread only.</summary>
internal static class ArtworkCache
{
    /// <summary>Room for what was seen before.</summary>
    private const long BesideScreen = 64L << 20;

    /// <summary>Room for what is seen: drawings lie over one another, and nothing on the screen ever has to go.</summary>
    private const int WindowsFull = 3;

    /// <summary>About what is seen at once. Of a thousand cards that are built together, the first are the first to be seen.</summary>
    private const int MostExpectedPerFrame = 32;

    /// <summary>Without its pixels an image is small, but a season has many.</summary>
    private const int MostKnown = 10_000;

    private static readonly Dictionary<(Artwork Artwork, int Width), ArtworkImage> _known = [];
    private static readonly List<ArtworkImage> _held = [];
    private static long _uses;
    private static (long Frame, int Count) _expected;

    static ArtworkCache() => Statics.OnReset(Clear);

    /// <summary>Memory of all pixels.</summary>
    public static long Bytes { get; private set; }

    /// <summary>The drawing as wide as that many pixels. It has no pixels before it is used.</summary>
    public static ArtworkImage Get(Artwork artwork, int width)
    {
        if (_known.TryGetValue((artwork, width), out ArtworkImage? image))
            return image;
        if (_known.Count >= MostKnown)
            _known.Clear();
        return _known[(artwork, width)] = new ArtworkImage(artwork, width);
    }

    /// <summary>Has a drawing made that comes soon, so wide on the canvas, while something else goes on.</summary>
    public static void Prepare(Artwork artwork, float width) => Use(Get(artwork, (int)MathF.Round(width * Stage.Current.PixelsPerUnit)));

    /// <summary>Tells that an image may soon be drawn, so that many new ones are made at the same time.</summary>
    public static void Expect(ArtworkImage image)
    {
        if (image.IsHeld)
            return;
        _expected = _expected.Frame == Time.Frame ? (Time.Frame, _expected.Count + 1) : (Time.Frame, 1);
        if (_expected.Count <= MostExpectedPerFrame)
            Use(image);
    }

    /// <summary>Tells that an image is on the screen or about to be. If it has no pixels, they are begun on another thread.</summary>
    public static void Use(ArtworkImage image)
    {
        image.LastUse = ++_uses;
        if (image.IsHeld)
            return;
        MakeRoom(image.Bytes);
        image.IsHeld = true;
        _held.Add(image);
        Bytes += image.Bytes;
        image.Request();
    }

    private static void MakeRoom(long bytes)
    {
        SKSizeI window = Stage.Current.Window.Size;
        long most = BesideScreen + WindowsFull * new SKImageInfo(window.Width, window.Height).BytesSize64;
        if (Bytes + bytes <= most)
            return;
        // A quarter at once, so that a long scroll doesn't look for the oldest one at every card.
        _held.Sort(static (a, b) => a.LastUse.CompareTo(b.LastUse));
        int count = 0;
        while (count < _held.Count && Bytes + bytes > most * 3 / 4)
            Release(_held[count++]);
        _held.RemoveRange(0, count);
    }

    private static void Release(ArtworkImage image)
    {
        image.Release();
        image.IsHeld = false;
        Bytes -= image.Bytes;
    }

    private static void Clear()
    {
        foreach (ArtworkImage image in _held)
            Release(image);
        _held.Clear();
        _known.Clear();
        (Bytes, _uses, _expected) = (0, 0, default);
    }
}
