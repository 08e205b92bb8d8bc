using SkiaSharp;
using Zarn.Engine.Input;

namespace Zarn.Engine.Windows;

/// <summary>Where a stage is shown. It reports input to the stage's <see cref="Stage.Input"/> and gives a canvas to draw on.</summary>
public interface IWindow : IDisposable
{
    /// <summary>Size of the drawing area in pixels.</summary>
    SKSizeI Size { get; }

    /// <summary>Whether anybody can see it.</summary>
    bool IsMinimised { get; }

    /// <summary>Whether the window should deliver typed text and show an input method.</summary>
    bool WantsText { set; }

    /// <summary>What the pointer looks like.</summary>
    Cursor Cursor { set; }

    /// <summary>Where the caret is, in pixels, so that an input method can open beside it.</summary>
    Area TypingAt { set; }

    /// <summary>The text that is copied and pasted, also by other programs; empty when there is none.</summary>
    string Clipboard { get; set; }

    /// <summary>Shows a page in the system's browser. False when none answers.</summary>
    bool Open(Uri address);

    /// <summary>A canvas for the next picture; null when there is none to be had now.</summary>
    SKCanvas? BeginDrawing();

    /// <summary>Shows the picture.</summary>
    void EndDrawing();
}
