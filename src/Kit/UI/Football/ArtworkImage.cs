using SkiaSharp;

namespace Zarn.UI.Football;

/// <summary>A drawing as an image of one width. Its pixels come and go; once known, neither leaves garbage on the main thread.</summary>
internal sealed class ArtworkImage(Artwork artwork, int width) : IThreadPoolWorkItem
{
    private readonly Lock _making = new();
    private readonly float _scale = width / artwork.Box.Width;
    private SKImage? _image;
    private bool _wanted, _awaited;

    /// <summary>Pixels from side to side of the box.</summary>
    public int Width => width;

    /// <summary>Pixels around the box, for what sticks out of it.</summary>
    public int Margin { get; } = (int)MathF.Ceiling(artwork.Overhang * width / artwork.Box.Width);

    /// <summary>When it was last drawn, by the cache's count.</summary>
    public long LastUse { get; set; }

    /// <summary>Whether the cache counts its memory.</summary>
    public bool IsHeld { get; set; }

    /// <summary>Memory that its pixels take.</summary>
    public long Bytes => Info.BytesSize64;

    private SKImageInfo Info => new(width + 2 * Margin, (int)MathF.Ceiling(artwork.Box.Height * _scale) + 2 * Margin);

    /// <summary>The image. Whoever needs it before it is ready makes it, or waits for the moment that it still takes.</summary>
    public SKImage Image
    {
        get
        {
            lock (_making) return _image ??= Make();
        }
    }

    /// <summary>Whether nobody would wait for it.</summary>
    public bool IsReady => Volatile.Read(ref _image) is not null;

    /// <summary>The image, or null as long as another thread makes it. Once it is there, the stage is drawn again.</summary>
    public SKImage? ImageIfReady
    {
        get
        {
            if (Volatile.Read(ref _image) is { } ready)
                return ready;
            // Whoever makes it looks at this once it is there, which may be now.
            Interlocked.Exchange(ref _awaited, true);
            return Volatile.Read(ref _image);
        }
    }

    /// <summary>Has it made on another thread.</summary>
    public void Request()
    {
        lock (_making) _wanted = true;
        ThreadPool.UnsafeQueueUserWorkItem(this, preferLocal: false);
    }

    /// <summary>Gives the pixels back.</summary>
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
            // A drawing that fails is told once here, and again where it is drawn.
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
