using SkiaSharp;

namespace Zarn.UI.Football;

/// <summary>The images of all drawings in use. Those that weren't drawn for the longest time are removed for new ones. Main thread only.</summary>
internal static class ArtworkCache
{
    /// <summary>Memory for images that aren't on the screen any more.</summary>
    private const long BesideScreen = 64L << 20;

    /// <summary>Memory for images on the screen, in windows full of pixels. Drawings lie on top of each other, so one isn't enough.</summary>
    private const int WindowsFull = 3;

    /// <summary>About as many as are visible at once. If a thousand cards are made in one frame, only the first ones are visible soon.</summary>
    private const int MostExpectedPerFrame = 32;

    /// <summary>The limit for known images. They are small without their pixels, but a season has many.</summary>
    private const int MostKnown = 10_000;

    private static readonly Dictionary<(Artwork Artwork, int Width), ArtworkImage> _known = [];
    private static readonly List<ArtworkImage> _held = [];
    private static long _uses;
    private static (long Frame, int Count) _expected;

    static ArtworkCache() => Statics.OnReset(Clear);

    /// <summary>The memory of all pixels, in bytes.</summary>
    public static long Bytes { get; private set; }

    /// <summary>The image of a drawing in this width. It has no pixels until it is used.</summary>
    public static ArtworkImage Get(Artwork artwork, int width)
    {
        if (_known.TryGetValue((artwork, width), out ArtworkImage? image))
            return image;
        if (_known.Count >= MostKnown)
            _known.Clear();
        return _known[(artwork, width)] = new ArtworkImage(artwork, width);
    }

    /// <summary>Makes the image of a drawing that is shown soon, in the background.</summary>
    public static void Prepare(Artwork artwork, float width) => Use(Get(artwork, (int)MathF.Round(width * Stage.Current.PixelsPerUnit)));

    /// <summary>Called when an image may soon be drawn. It is then made in the background, up to a limit for each frame.</summary>
    public static void Expect(ArtworkImage image)
    {
        if (image.IsHeld)
            return;
        _expected = _expected.Frame == Time.Frame ? (Time.Frame, _expected.Count + 1) : (Time.Frame, 1);
        if (_expected.Count <= MostExpectedPerFrame)
            Use(image);
    }

    /// <summary>Called when an image is drawn or about to be. If it has no pixels, another thread starts to make them.</summary>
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
        // Frees a quarter at once, so that a long scroll doesn't have to search for the oldest image at every card.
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
