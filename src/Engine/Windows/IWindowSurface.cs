using SkiaSharp;

namespace Zarn.Engine.Windows;

/// <summary>Draws pictures and shows them in a window.</summary>
internal interface IWindowSurface : IDisposable
{
    SKCanvas? Begin(SKSizeI size);

    void Show();
}
