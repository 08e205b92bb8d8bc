using SkiaSharp;
using Zarn.Engine.Input;

namespace Zarn.Engine.Windows;

/// <summary>The window of a stage. It passes input on to <see cref="Stage.Input"/> and provides a canvas to draw on.</summary>
public interface IWindow : IDisposable
{
    /// <summary>Size of the drawing area in pixels.</summary>
    SKSizeI Size { get; }

    /// <summary>Whether it is minimised, or hidden in another way.</summary>
    bool IsMinimised { get; }

    /// <summary>Whether the stage wants typed text. The window then turns the input method on.</summary>
    bool WantsText { set; }

    /// <summary>The shape of the pointer.</summary>
    Cursor Cursor { set; }

    /// <summary>The place of the caret, in pixels, so that an input method can open beside it.</summary>
    Area TypingAt { set; }

    /// <summary>The clipboard's text, which other programs share; empty when there is none.</summary>
    string Clipboard { get; set; }

    /// <summary>The memory of the graphics card; zeros when it isn't known, or isn't used.</summary>
    GraphicsMemory GraphicsMemory => default;

    /// <summary>Opens a page in the system's browser. False when that fails.</summary>
    bool Open(Uri address);

    /// <summary>A canvas for the next picture; null when none is available at the moment.</summary>
    SKCanvas? BeginDrawing();

    /// <summary>Shows the picture.</summary>
    void EndDrawing();
}

/// <summary>Memory of the graphics card, in bytes.</summary>
/// <param name="Used">What the game's textures take.</param>
/// <param name="Total">What the card has.</param>
public readonly record struct GraphicsMemory(long Used, long Total);
