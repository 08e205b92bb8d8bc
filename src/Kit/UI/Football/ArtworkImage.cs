using SkiaSharp;

namespace Zarn.UI.Football;

/// <summary>The image of a drawing in one width. Making and releasing its pixels allocates nothing on the main thread.</summary>
internal sealed class ArtworkImage(Artwork artwork, int width) : IThreadPoolWorkItem
{
    private readonly Lock _making = new();
    private readonly float _scale = width / artwork.Box.Width;
    private SKImage? _image;
    private bool _wanted, _awaited;

    /// <summary>The width in pixels, without the margins.</summary>
    public int Width => width;

    /// <summary>Pixels around the drawing for parts that reach beyond its size.</summary>
    public int Margin { get; } = (int)MathF.Ceiling(artwork.Overhang * width / artwork.Box.Width);

    /// <summary>The cache's counter at the last use.</summary>
    public long LastUse { get; set; }

    /// <summary>Whether the cache counts its memory.</summary>
    public bool IsHeld { get; set; }

    /// <summary>The memory of its pixels.</summary>
    public long Bytes => Info.BytesSize64;

    private SKImageInfo Info => new(width + 2 * Margin, (int)MathF.Ceiling(artwork.Box.Height * _scale) + 2 * Margin);

    /// <summary>The image. If it isn't ready, the caller makes it, or waits for the thread that does.</summary>
    public SKImage Image
    {
        get
        {
            lock (_making) return _image ??= Make();
        }
    }

    /// <summary>Whether the image is made already.</summary>
    public bool IsReady => Volatile.Read(ref _image) is not null;

    /// <summary>The image; null while another thread makes it. When it is ready, the stage is drawn again.</summary>
    public SKImage? ImageIfReady
    {
        get
        {
            if (Volatile.Read(ref _image) is { } ready)
                return ready;
            // The other thread reads this flag when the image is done. That may just have happened, so look for the image again.
            Interlocked.Exchange(ref _awaited, true);
            return Volatile.Read(ref _image);
        }
    }

    /// <summary>Lets another thread make the image.</summary>
    public void Request()
    {
        lock (_making) _wanted = true;
        ThreadPool.UnsafeQueueUserWorkItem(this, preferLocal: false);
    }

    /// <summary>Frees the pixels.</summary>
    public void Release()
    {
        lock (_making)
        {
            _wanted = false;
            _image?.Dispose();
            _image = null;
        }
    }

    void IThreadPoolWorkItem.Execute()
    {
        lock (_making)
        {
            // If the drawing fails, the error is logged here, and thrown again where the image is needed.
            if (_wanted)
                Guard.Call(this, static image => image._image ??= image.Make());
        }
        if (Interlocked.Exchange(ref _awaited, false))
            MainThread.Post(static () => Stage.Current.Root.Redraw());
    }

    private SKImage Make()
    {
        SKImageInfo info = Info;
        using SKSurface surface = SKSurface.Create(info) ?? throw new InvalidOperationException($"No memory for a drawing of {info.Width} × {info.Height}.");
        surface.Canvas.Translate(Margin, Margin);
        surface.Canvas.Scale(_scale);
        artwork.Draw(surface.Canvas);
        return surface.Snapshot();
    }
}
