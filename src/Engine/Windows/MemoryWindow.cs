using SkiaSharp;
using Zarn.Engine.Input;

namespace Zarn.Engine.Windows;

/// <summary>An invisible window, for tests, the gallery and screenshots.</summary>
public sealed class MemoryWindow(int width, int height) : IWindow
{
    private SKSurface? _surface;
    // Kept, because asking the surface for its canvas makes garbage every time.
    private SKCanvas? _canvas;
    private int _asked;

    public SKSizeI Size { get; private set; } = new(width, height);

    public bool IsMinimised { get; set; }

    public bool WantsText { get; set; }

    public Cursor Cursor { get; set; }

    public Area TypingAt { get; set; }

    public string Clipboard { get; set; } = "";

    /// <summary>The page that was last opened.</summary>
    public Uri? OpenedPage { get; private set; }

    /// <summary>Draws only one of so many pictures, to save time in long tests.</summary>
    public int DrawsOneIn { get; set; } = 1;

    /// <summary>The number of pictures that were drawn.</summary>
    public int Pictures { get; private set; }

    /// <summary>Gives the window another size.</summary>
    public void Resize(int width, int height)
    {
        Size = new SKSizeI(width, height);
        Dispose();
    }

    public bool Open(Uri address)
    {
        OpenedPage = address;
        return true;
    }

    public SKCanvas? BeginDrawing() => ++_asked % DrawsOneIn == 0 ? GetCanvas() : null;

    public void EndDrawing() => Pictures++;

    /// <summary>The last picture.</summary>
    public SKImage Snapshot()
    {
        GetCanvas();
        return _surface!.Snapshot();
    }

    public void Dispose()
    {
        _surface?.Dispose();
        (_surface, _canvas) = (null, null);
    }

    private SKCanvas GetCanvas()
    {
        _surface ??= SKSurface.Create(new SKImageInfo(Size.Width, Size.Height))
            ?? throw new InvalidOperationException($"No memory for a picture of {Size.Width} × {Size.Height}.");
        return _canvas ??= _surface.Canvas;
    }
}
