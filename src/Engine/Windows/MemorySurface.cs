/*
 * Wraps the pixels of SDL's own window surface in a Skia surface, so that drawing lands there
 * directly and Show only has to present it.
 */
using SDL;
using SkiaSharp;

namespace Zarn.Engine.Windows;

/// <summary>Draws in memory and copies the picture to the window. For machines without OpenGL.</summary>
internal sealed unsafe class MemorySurface(SDL_Window* window) : IWindowSurface
{
    private SKSurface? _surface;

    public SKCanvas? Begin(SKSizeI size)
    {
        // Fetched for each picture, because resizing the window makes SDL's earlier surface
        // invalid. Its own width, height and pitch count, not the size argument.
        SDL_Surface* pixels = SDL3.SDL_GetWindowSurface(window);
        if (pixels is null)
            return null;
        _surface?.Dispose();
        _surface = SKSurface.Create(new SKImageInfo(pixels->w, pixels->h, SKColorType.Bgra8888, SKAlphaType.Opaque), pixels->pixels, pixels->pitch);
        return _surface?.Canvas;
    }

    public void Show() => SDL3.SDL_UpdateWindowSurface(window);

    public void Dispose() => _surface?.Dispose();
}
