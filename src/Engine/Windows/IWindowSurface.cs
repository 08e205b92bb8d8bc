using SkiaSharp;

namespace Zarn.Engine.Windows;

/// <summary>How pictures reach a window.</summary>
internal interface IWindowSurface : IDisposable
{
    SKCanvas? Begin(SKSizeI size);

    void Show();
}
