using SkiaSharp;

namespace Zarn.Engine.Windows;

/// <summary>Draws pictures and shows them in a window.</summary>
internal interface IWindowSurface : IDisposable
{
    GraphicsMemory Memory => default;

    SKCanvas? Begin(SKSizeI size);

    void Show();
}
